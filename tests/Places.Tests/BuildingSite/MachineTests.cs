/*
 * Plays the building site of ThuddSmash with a simulated finger and checks what its machines, crew
 * and heroes do. xUnit constructs the class anew for each test, so the constructor opens the scene
 * again and no test sees what another one broke. Tests act through Finger or directly on
 * components, let scene time pass with Stage.Run, and wait for results with Happens, which gets a
 * limit in seconds. World places become finger positions through the camera in eye.
 */
using Bravonauts.Places.BuildingSite;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The crane, the jackhammer, and those who work with more zeal than skill.</summary>
public sealed class MachineTests : PlaceTest
{
    private readonly Camera eye;

    /// <summary>
    /// The camera comes out of the scene's container, so the scene has to be open before it is
    /// asked for. The half second lets the scene get going before a test touches it.
    /// </summary>
    public MachineTests()
    {
        Stage.Scenes.Open(SceneName.ThuddSmash);
        eye = Here.Container.Require<Camera>("main");
        Stage.Run(0.5f);
    }

    /// <summary>
    /// Looked up again at each use, and a piece drops out while it isn't idle. A test that follows
    /// the same pieces over time has to keep one copy of the array.
    /// </summary>
    private BuildingModule[] Loose => [.. Here.FindAll<BuildingModule>().Where(static module => module.IsIdle.Value)];

    [Fact]
    public void The_ball_falls_once_and_the_rubble_of_a_house_is_cleared_away()
    {
        LookAt(17);
        bool isDown = false;
        // Subscribed before the crane is tapped, so that the event can't slip by unheard.
        Here.Container.Require<ISceneEventsController>().When(SiteEvents.BuildingDestroyed).Subscribe(_ => isDown = true);
        SceneObject crane = Here.Find("Wrecking crane")!;
        SceneObject ball = crane.Find("Ball")!;
        Finger.Tap(crane);
        Assert.True(Happens(() => !ball.Exists(), within: 3), "The ball did not fall.");
        PhysicsBuildingPiece[] bricks = [.. Here.FindAll<PhysicsBuildingPiece>()];
        // Ends at the first brick that is gone or inactive, or after 14 taps, about ten seconds.
        // Since it stops there, the sorting below doesn't ask a vanished brick for its position.
        for (int tap = 0; tap < 14 && Array.TrueForAll(bricks, static brick => brick.Exists() && brick.SceneObject.ActiveInHierarchy); tap++)
        {
            // Takes the fourth highest brick, so at least four are needed. The click goes straight
            // to the component, and whatever covers the brick on the screen doesn't matter.
            bricks.OrderByDescending(static brick => brick.PiecePosition.Y).ElementAt(3).Get<TouchInputComponent>()!
                .ForcePointerClick(new PointerData(0));
            Stage.Run(0.7f);
        }

        Happens(() => isDown, within: 3);
        Assert.True(isDown, "The house stands like a rock.");
        DemolitionCleanupActivity cleaning = Here.FindAll<DemolitionCleanupActivity>().Single();
        // Height tells where the worker is: above 0.3 he is on the rubble, below 0.1 and idle he
        // is back on the ground.
        Assert.True(Happens(() => cleaning.workerActor!.Place().Y > 0.3f, within: 10), "Nobody climbs onto the rubble.");
        Assert.True(Happens(() => cleaning.workerActor!.Has(Traits.Idle) && cleaning.workerActor!.Place().Y < 0.1f, within: 25),
            "The worker never comes home.");
    }

    [Fact]
    public void The_clumsy_crew_lifts_what_lies_about_but_tips_nothing_over_and_lets_the_child_have_it()
    {
        // Kept once, because a piece that is being lifted may not be idle and would be missing
        // from a new look at Loose.
        BuildingModule[] modules = Loose;
        MonoActor[] crew = [.. Here.FindAll<ClumsyConstructionCrewActivity>().Single().clumsyCrew];
        Transform[] heads = [.. crew.Select(static worker =>
            worker.SceneObject.GetAllInChildren<Transform>().First(static part => part.SceneObject.Name == Skeleton.Head))];
        float highest = 0;
        for (float time = 0; time < 40; time += 0.1f)
        {
            Stage.Run(0.1f);
            // The greatest upward speed of any piece in the 40 seconds. It proves below that
            // somebody has really lifted, for otherwise pieces that nobody touched would pass the
            // test too.
            highest = MathF.Max(highest, modules.Max(static module => module.Body.Velocity.Y));
            Assert.DoesNotContain(heads,
                head => Array.Exists(modules, module => module.Exists() && module.Get<Collider>()!.Bounds.Contains(head.Position)));
        }

        Assert.True(highest > 0.3f, "Nobody tried.");
        // The dot product is the cosine of the tilt: 0.8 allows about 37 degrees, while a piece on
        // its side gives 0.
        Assert.All(modules.Where(static module => module.Exists()),
            static module => Assert.True(Vector3.Dot(module.Transform.Up, Vector3.UnitY) > 0.8f, $"{module} lies on its side."));

        MonoActor worker = crew[1];
        Finger.Drag(worker, eye.WorldToScreen(new Vector3(3, 2, -2)).XY(), seconds: 0.5f);
        Stage.Run(2);
        Assert.False(worker.HasAny([Traits.InAir, Traits.Dragged]));
        Assert.False(worker.Has(Traits.Stressed));
    }

    [Fact]
    public void A_piece_that_is_held_by_something_else_is_a_job_too_and_says_so()
    {
        SceneObject model = ModuleKit.MakeStorey(1);
        // The usual target gives way to the one with its own collider before Spawn, so that the
        // spawned piece has just that one.
        model.Get<ClumsyCrewTarget>()!.Destroy();
        BoxCollider handle = new SceneObject("Handle", model.Transform, new Vector3(0, 0, 0.8f)).Add<BoxCollider>(box => box.IsTrigger = true);
        model.Add<ClumsyCrewTargetWithExternalCollider>(it => it.myCollider = handle);
        ClumsyCrewTargetWithExternalCollider target = model.Spawn(new Vector3(2, 0.4f, -2.5f), Quaternion.Identity)
            .Get<ClumsyCrewTargetWithExternalCollider>()!;
        Stage.Run(1);
        Assert.True(target.IsActive.Value);
        Assert.Contains(target.Directions, static axis => Vector3.Distance(axis, -Vector3.UnitY) < 0.01f);
        List<float> path = [];
        // The second callback of Subscribe runs when the stream completes, which is expected once
        // the target is destroyed.
        bool isGone = false;
        using IDisposable watching = target.GetPositionStream().Subscribe(place => path.Add(place.X), _ => isGone = true);
        target.Transform.Position = new Vector3(12, 0.4f, -2.5f);
        Stage.Run(0.5f);
        Assert.False(target.IsActive.Value);
        // The first value has to come from the old place at 2 and the last from the new one at 12,
        // so the stream must report before the move as well as after it.
        Assert.Equal(2, path[0], 0.2f);
        Assert.Equal(12, path[^1], 0.2f);
        // Other messages may stand in the log, so only the last two that contain " is " count:
        // active first, then inactive after the move.
        Assert.Equal([$"{target} is True", $"{target} is False"],
            Messages.Select(static message => message.Text)
                .Where(static text => text.Contains(" is ", StringComparison.Ordinal)).TakeLast(2));
        target.SceneObject.Destroy();
        Stage.Run(0.1f);
        Assert.True(isGone);
    }

    [Fact]
    public void Each_tap_drills_up_a_boulder_until_all_places_are_taken_and_he_comes_back_to_his_hammer()
    {
        LookAt(27);
        Boulders boulders = Here.FindAll<Boulders>().Single();
        JackhammerActivity drilling = Here.FindAll<JackhammerActivity>().Single();
        Finger.Drag(drilling.workerActor!, eye.WorldToScreen(new Vector3(24, 2, -2)).XY(), seconds: 0.5f);
        Stage.Run(4);
        Assert.True(drilling.workerActor!.Place().X < 26, "He doesn't stay where the child has put him.");
        for (int tap = 0; tap < 5; tap++)
        {
            Finger.Tap(drilling.workerActor!);
            Stage.Run(5);
        }

        // Five taps at five seconds each have to fill the spawn points. With as many free boulders
        // as points there is no room for another, and he must have stopped drilling.
        Assert.Equal(drilling.boulderSpawnPoints.Count, boulders.Free.Count());
        Assert.False(drilling.workerActor!.Has(Traits.Drilling));
        // Makes room again. No tap follows, so a new boulder can only come from his own drilling.
        boulders.CrumbleAll();
        Assert.True(Happens(() => boulders.Free.Any(), within: 15), "He doesn't drill by himself.");
    }

    [Fact]
    public void Who_holds_a_boulder_bursts_a_house_of_the_child_with_it()
    {
        Stage.Run(8);
        MonoActor kippo = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Kippo));
        GiveBoulder(kippo);
        BuildingModule ground = Here.FindAll<BuildingModule>().Where(static module => module.IsFixed)
            .MinBy(static module => module.Transform.Position.X)!;
        // GetAllChildren leaves out the ground piece itself, so house[0] is a storey above it, and
        // the house needs at least one.
        BuildingModule[] house = [.. BuildingModule.GetAllChildren(ground)];
        Finger.Tap(house[0]);
        Assert.True(Happens(() => house.All(static storey => !storey.Exists() || !storey.Merged), within: 5), "It stands like a rock.");
        Assert.False(kippo.Held().Any());
    }

    [Fact]
    public void Who_holds_a_boulder_throws_it_at_the_house()
    {
        LookAt(14);
        MonoActor hero = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Pintor));
        GiveBoulder(hero);
        PhysicsBuildingPiece[] bricks = [.. Here.FindAll<PhysicsBuildingPiece>()];
        // Noted before the throw. One brick that is gone or has moved by more than 0.3 is enough
        // to show that the boulder hit.
        Vector3[] places = [.. bricks.Select(static brick => brick.PiecePosition)];
        Finger.Tap(bricks[bricks.Length / 2]);
        Assert.True(Happens(() => !hero.Held().Any(), within: 4), "He keeps it.");
        Stage.Run(2);
        Assert.Contains(bricks.Zip(places),
            static brick => !brick.First.Exists() || Vector3.Distance(brick.First.PiecePosition, brick.Second) > 0.3f);
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 4));
    }

    /// <summary>
    /// Makes a boulder beside the hero and drags it to his "hold" place on the screen, so the
    /// camera has to show him already. It returns a second after he has taken it, and fails the
    /// test if he hasn't within three.
    /// </summary>
    private void GiveBoulder(MonoActor hero)
    {
        SceneObject boulder = Here.FindAll<Boulders>().Single().Make(hero.Place() + new Vector3(1.3f, 0, -0.4f));
        Stage.Run(0.5f);
        Finger.Drag(boulder, eye.WorldToScreen(hero.Place("hold")).XY(), seconds: 0.6f);
        Assert.True(Happens(() => hero.Held().Any(), within: 3), "The hero didn't take it.");
        Stage.Run(1);
    }
}
