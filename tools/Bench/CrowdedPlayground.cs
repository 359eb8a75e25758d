/*
 * Measures frames of a playground in which figures keep being sent to rides. Open loads the scene,
 * collects figures and rides, and starts a first game. Run only steps the stage, while Rest counts
 * frames and now and then calls Play, so that handing out rides is not on the clock. Figures and
 * rides are looked up once and kept for the whole benchmark.
 */
using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Places;
using Engine;
using Gallery;

namespace Bench;

/// <summary>Forty figures among twenty rides. Whoever can ride does, and nobody touches anything meanwhile.</summary>
internal sealed class CrowdedPlayground : Benchmark
{
    private const int FramesBetweenGames = 600;
    private const int MostAsked = 6;

    private readonly string folder = Directory.CreateTempSubdirectory("bravonauts").FullName;
    private Stage stage = null!;
    private List<MonoActor> friends = null!;
    private List<IActivity> rides = null!;
    private int frame;

    public override string Name => "playground: 40 figures, 20 rides";

    public override double? Limit => 3;

    public override bool IsLimitForSlowest => true;

    public override int Runs => 6000;

    public override double ReadClock() => OwnTime.Milliseconds();

    public override void Open()
    {
        stage = new Stage();
        // Set before any scene is opened, so that the playground works with an empty folder of its
        // own.
        stage.Get<Folders>().Data = folder;
        AllPlaces.Register(stage);
        GalleryScenes.Register(stage);
        Scene scene = stage.Scenes.Open(Playground.Crowded);
        stage.Run(3);
        friends = [.. scene.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Humanoid))];
        // Only these two kinds can be offered somebody, and Play casts whatever is not the first
        // kind to the second. Another kind let in here would make that cast throw.
        rides = [.. scene.FindAll<Component>().OfType<IActivity>().Where(activity => activity is IOfferableActivity or ICompleteComposableActivity)];
        Play();
        stage.Run(5);
    }

    public override void Run() => stage.Step();

    public override void Rest()
    {
        // With 6000 runs there is a new game after each 600, ten in all besides the one in Open.
        if (++frame % FramesBetweenGames == 0)
        {
            Play();
        }
    }

    public override void Close()
    {
        // The stage goes first, so that nothing in it still uses the folder when that is deleted.
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Offers everybody who is free to the rides, the nearest first.</summary>
    private void Play()
    {
        // The filter is lazy: whether a friend is idle is asked when his turn comes, after the
        // offers to those before him.
        foreach (MonoActor friend in friends.Where(friend => friend.Has(Traits.Idle)))
        {
            // The search stops at the first ride that accepts, so nobody is offered to a second
            // one. Only when all asked refuse is the friend tapped.
            if (!Array.Exists(NearestTo(friend),
                ride => ride is IOfferableActivity open ? open.Offer(friend) : ((ICompleteComposableActivity)ride).OfferToFree(friend)))
            {
                // Some rides are boarded by a tap.
                friend.SceneObject.Send(PointerEvent.Click, new PointerData(0));
            }
        }
    }

    /// <summary>
    /// The cast holds because the rides were picked from the scene's components.
    /// </summary>
    private IActivity[] NearestTo(MonoActor friend) =>
        [.. rides.OrderBy(ride => Vector3.DistanceSquared(((Component)ride).Transform.Position, friend.Transform.Position)).Take(MostAsked)];
}
