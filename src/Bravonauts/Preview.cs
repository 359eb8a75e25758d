using System.Numerics;
using Bravonauts.Menus;
using Bravonauts.Places;

namespace Bravonauts;

/// <summary>
/// Opens a place where nobody sees it, and then plays with all that is there: what is compiled at the first touch of a toy would
/// hold up the picture, and there are hundreds of such firsts in each place.
/// </summary>
internal sealed class Preview
{
    /// <summary>Of the game's time, which take some seconds. What happens later than that is rare.</summary>
    private const float SecondsOfPlay = 60;

    private const float SecondsBetweenLooks = 5;
    private const int Fingers = 4;

    /// <summary>Of an idle finger, in each frame.</summary>
    private const float Eagerness = 0.1f;

    private readonly TaskCompletionSource stands = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private volatile bool isOver;

    public Preview(string place) => Over = DryRun.Begin(stage => Play(stage, place)).ContinueWith(_ => Leave(), TaskScheduler.Default);

    /// <summary>The place has been built once, so it opens quickly from now on.</summary>
    public Task Stands => stands.Task;

    public Task Over { get; }

    /// <summary>The child is going somewhere else.</summary>
    public void End() => isOver = true;

    private void Play(Stage stage, string name)
    {
        AllPlaces.Register(stage);
        Scene place = stage.Scenes.Open(name);
        stage.Run(0.2f);
        stands.SetResult();

        place.FindAll<WayOut>().ForEach(static way => way.Destroy());
        place.FindAll<HomeButton>().ForEach(static way => way.Destroy());
        var chance = new RandomSource(1);
        Finger[] fingers = [.. Enumerable.Range(0, Fingers).Select(id => new Finger(stage, id) { PlaysStage = false })];
        for (float played = 0; played < SecondsOfPlay && !isOver; played += SecondsBetweenLooks)
        {
            SceneObject[] toys = [.. place.FindAll<Component>().Select(static part => part.SceneObject).Distinct().Where(IsTouchable)];
            for (int frame = 0; frame < SecondsBetweenLooks * Clock.FramesPerSecond && !isOver; frame++)
            {
                foreach (Finger finger in fingers)
                {
                    if (!finger.IsBusy && toys.Length > 0 && chance.Value < Eagerness)
                    {
                        Touch(toys[chance.Range(0, toys.Length)], finger, chance);
                    }
                }

                stage.Step();
            }
        }
    }

    private static bool IsTouchable(SceneObject toy) =>
        toy.Hears(PointerEvent.Down) || toy.Hears(PointerEvent.Click) || toy.Hears(PointerEvent.BeginDrag);

    private static void Touch(SceneObject toy, Finger finger, RandomSource chance)
    {
        if (toy.IsDestroyed || !toy.ActiveInHierarchy || !ScreenPlaces.TryFindTouchable(toy, out Vector2 spot))
        {
            return;
        }

        _ = chance.Value < 0.5f ? finger.Tap(spot) : finger.Drag(spot, Spot.Viewport(chance.Value, chance.Value), chance.Value);
    }

    private void Leave()
    {
        stands.TrySetResult();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
