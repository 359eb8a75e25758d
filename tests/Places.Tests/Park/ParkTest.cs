/*
 * Opens the park and lets it run for seven seconds before the casting service is fetched and the
 * raid's four waits are cut to between 3 and 6, so that derived tests begin with the actors in
 * place and raids come soon. The other helpers search the current scene anew at each call and
 * share nothing but the casting service kept by the constructor.
 */
using Bravonauts.Places.Park;

namespace Bravonauts.Places.Tests;

/// <summary>Opens the park, where Cacklor need not be waited for long.</summary>
public abstract class ParkTest : PlaceTest
{
    protected ParkTest()
    {
        Stage.Scenes.Open(SceneName.KippoHq);

        // By then the heroes have arrived.
        Stage.Run(7);
        Casting = Here.Container.Require<ICastingService>();
        CacklorActivityCooldownSettings waits = Raid.cooldownSettings;
        waits.minSceneResetCooldown = 3;
        waits.maxSceneResetCooldown = 6;
        waits.minDefeatedCooldown = 3;
        waits.maxDefeatedCooldown = 6;
    }

    private protected static string[] Heroes { get; } = ["Kippo", "Twirlo", "Driftwing"];

    private protected ICastingService Casting { get; }

    /// <summary>
    /// Single throws unless exactly one raid activity is in the scene, and the constructor relies
    /// on it as well.
    /// </summary>
    private protected CacklorActivity Raid => Here.FindAll<CacklorActivity>().Single();

    /// <summary>For those who want to know why.</summary>
    private protected string Where() => string.Join("; ", Heroes.Append("Passerby1").Select(name => $"{name} with {Casting.GetActorOwner(Actor(name))} at {Actor(name).Place()}, {string.Join(' ', Traits.All.Where(Actor(name).Has).Select(static trait => trait.Name))}"));

    private protected void GiveBalloon(MonoActor friend)
    {
        // The balloon comes second: the friend is first released by whatever activity owns him at
        // that moment.
        Casting.Free(friend, Casting.GetActorOwner(friend));
        Give(friend, Thing.Make(BalloonCart.Balloon(Color.White), Traits.Balloon));
    }

    private protected MonoActor Actor(string name) =>
        Here.FindAll<MonoActor>().First(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));

    /// <summary>The picture goes along with the hero.</summary>
    private protected void LeadTo(float x)
    {
        Camera camera = Here.Container.Require<Camera>("main");
        // Starts at 1, outside the tolerance, so that at least one drag happens. The place is
        // measured before each drag, so the loop ends one drag after x was seen within 0.1 of the
        // middle, or after twenty drags.
        float goal = 1;
        for (int drags = 0; drags < 20 && MathF.Abs(goal - 0.5f) > 0.1f; drags++)
        {
            goal = camera.WorldToViewport(new Vector3(x, 0, 0)).X;
            // A goal outside the picture is clamped to its edge: at 1.7 the finger goes to 0.94,
            // and the next round measures again from where the camera has come to.
            Finger.Drag(Actor("Kippo").SceneObject, Spot.Viewport(Math.Clamp(goal, 0.06f, 0.94f), 0.4f), 1).Wait(3);
        }

        Assert.InRange(goal, 0.4f, 0.6f);
    }
}
