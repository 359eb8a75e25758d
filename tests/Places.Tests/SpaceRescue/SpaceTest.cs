using Bravonauts.Places.SpaceRescue;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>Plays in endless space, with words for what all its tests do there.</summary>
public abstract class SpaceTest : PlaceTest
{
    private protected SpaceTest()
    {
        Stage.Scenes.Open("Voltan_ShuttleRescue");

        // He rises and says hello.
        Stage.Run(6);
        (Action isSwitchedOn, float speed) = (NoteHowItIs(), Boots.MaxSpeed);
        AllIsAsBefore = () =>
        {
            isSwitchedOn();
            Assert.Equal(speed, Boots.MaxSpeed);
            Assert.DoesNotContain(Here.FindAll<Wishgem>(), static gem => gem.Transform.Parent == null);
        };
    }

    /// <summary>To be asked when he is free again.</summary>
    private protected Action AllIsAsBefore { get; }

    private protected static Voltan Hero => Voltan.Instance!;

    private protected static JetBootsFlyingAgent Boots => Hero.JetBootsFlyingAgent;

    private protected OrderedGameObjectActivator Missions => Here.FindAll<OrderedGameObjectActivator>().Single();

    private protected Camera Camera => Here.FindAll<CameraDemo>().Single().Get<Camera>()!;

    private protected T Find<T>() where T : Component => Here.FindAll<T>(includeInactive: true).Single();

    /// <summary>It comes as it comes to a child who flies that way, only at once.</summary>
    private protected T Begin<T>() where T : ActivityController
    {
        T activity = Find<T>();
        if (!activity.SceneObject.ActiveSelf)
        {
            Missions.SetNextActiveGO(activity.SceneObject);
        }

        FlyUntil(() => activity.SceneObject.ActiveInHierarchy, new Vector2(0.9f, 0.85f));
        return activity;
    }

    /// <summary>The same once more, and nobody touches anything: he asks the child, and waits.</summary>
    private protected void HeWaits<T>() where T : ActivityController
    {
        T activity = Find<T>();
        FlyUntil(() => !activity.SceneObject.ActiveSelf, new Vector2(0.03f, 0.5f));
        Begin<T>();
        Assert.False(Happens(() => Hero.CurrentActivity != activity || Hero.HeldItem != null, within: 90),
            $"{Hero.CurrentActivity}, {Hero.HeldItem}");
    }

    /// <summary>A finger lies in the sky and leads him.</summary>
    private protected void FlyUntil(Func<bool> isThere, Vector2 finger, float within = 40)
    {
        Finger.Down(Spot.Viewport(finger.X, finger.Y));
        Happens(isThere, within);
        Finger.Up();
        Assert.True(isThere(), $"{Hero.CurrentActivity}, {Missions.LastActiveGameObject}, {Hero.Transform.Position}");
    }

    /// <summary>A child who has understood only that one can tap him.</summary>
    private protected void TapHeroUntil(Func<bool> isDone, float within)
    {
        for (float end = Time.Now + within; Time.Now < end && !isDone();)
        {
            Finger.Tap(Hero.SceneObject).Wait(1.5f);
        }

        Assert.True(isDone());
    }
}
