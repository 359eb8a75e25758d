/*
 * Plays the sea scene with a simulated finger and checks how Voltan, the submarine, the shoal,
 * chests and rocks answer. xUnit builds the class anew for each test, so the constructor opens the
 * scene and removes the mission activator every time. The tests then let stage time pass with
 * Stage.Run, or with Happens, which polls a condition up to a limit, and compare positions, traits
 * or active objects. Some of the polled conditions also gather samples as they go.
 */
using Bravonauts.Places.Underwater;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The sea with all that swims in it and can be poked.</summary>
public sealed class SeaTests : PlaceTest
{
    private readonly Scene sea;
    private readonly ICastingService casting;

    public SeaTests()
    {
        sea = Stage.Scenes.Open(SceneName.VoltanUnderWater);

        // Nobody needs help meanwhile.
        sea.FindAll<VUW_GlobalMissionActivator>().Single().SceneObject.Destroy();
        // Time passes only after the activator is destroyed, so that it can't start a mission in
        // this second.
        Stage.Run(1);
        casting = sea.Container.Require<ICastingService>();
    }

    private MonoActor Voltan => sea.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Voltan));

    private SubmarinePatrolController Patrol => sea.FindAll<SubmarinePatrolController>().Single();

    /// <summary>
    /// Null while nobody has the trait. Two drivers at once would make SingleOrDefault throw, so
    /// each read also checks that at most one sits there.
    /// </summary>
    private IActor? Driver => casting.AllActors.SingleOrDefault(static actor => actor.Has(SeaTraits.SubmarineDriver));

    [Fact]
    public void A_finger_leads_him_and_then_he_has_time_again()
    {
        Vector3 start = Voltan.Place();
        Finger.Hold(Spot.Viewport(0.9f, 0.6f), 3);
        Assert.True(Voltan.Place().X > start.X + 9, $"{Voltan.Place()}");
        Assert.True(Happens(() => Voltan.Has(Traits.Idle), within: 5));
        Assert.InRange(Voltan.Place().Z, -0.6f, 0.6f);

        // He floats where he was left, also by a hand.
        Finger.Drag(Voltan.SceneObject, Spot.Viewport(0.3f, 0.7f));
        // This second lets him come to rest after the drag; only his drift in the three seconds
        // after it is measured.
        Stage.Run(1);
        Vector3 left = Voltan.Place();
        Stage.Run(3);
        Assert.InRange(Vector3.Distance(left, Voltan.Place()), 0, 0.2f);
    }

    [Fact]
    public void Where_the_sea_ends_all_of_him_stays_in_the_picture()
    {
        Finger.Hold(Spot.Viewport(0.99f, 0.5f), 12);
        Stage.Run(3);
        Camera camera = sea.Container.Require<Camera>("main");
        // The point half a unit to his right must lie in the last fifth of the picture: 0.8 shows
        // that he did reach the edge, 1 that he isn't cut off there. The check of his head below
        // works alike, 1.8 units up.
        Assert.InRange(camera.WorldToViewport(Voltan.Place() + new Vector3(0.5f, 0, 0)).X, 0.8f, 1);

        Finger.Hold(Spot.Viewport(0.5f, 0.99f), 30);
        Assert.InRange(camera.WorldToViewport(Voltan.Place() + new Vector3(0, 1.8f, 0)).Y, 0.8f, 1);
    }

    [Fact]
    public void Whoever_looks_into_the_scene_can_send_his_eyes_elsewhere()
    {
        CaveRescueMission cave = sea.FindAll<CaveRescueMission>().Single();
        ILookAtTargetBehaviour look = Can.Do("LookAt").Run<ILookAtTargetBehaviour>(Voltan).Behaviour!;
        // The finger stays down to the end of the test, so that only the mission's Stop and
        // Activate differ between the three checks.
        Finger.Down(Spot.Viewport(0.9f, 0.6f)).Wait(0.3f);
        Assert.True(look.IsActive.Value);
        cave.Stop();
        Assert.False(look.IsActive.Value);
        cave.Activate();
        Assert.True(look.IsActive.Value);
    }

    [Fact]
    public void The_submarine_keeps_away_from_whales_on_its_lap()
    {
        MonoActor mother = sea.FindAll<LostBabyWhaleMission>().Single().motherWhaleActor!;
        mother.SceneObject.SetActive(true);
        // The whale is put one unit below a point of the patrol's own path, so a submarine that
        // ignored her would pass much closer than 3.5.
        mother.Transform.Position = Patrol.pathPoints[3].Position - new Vector3(0, 1, 0);
        Vector3 middle = mother.Place("center");
        // Starts at infinity so that the first sample replaces it. The condition below updates it
        // at each poll until the patrol heads for point 6, well past the whale at point 3.
        float nearest = float.PositiveInfinity;
        Assert.True(Happens(() =>
        {
            nearest = MathF.Min(nearest, Vector2.Distance(Patrol.submarine!.Position.XY(), middle.XY()));
            return Patrol.ActiveWaypointIndex.Value == 6;
        }, within: 30));
        // The lower bound shows that it made way, the upper one that it still came by and didn't
        // just stay far off. Depth is left out of the distance.
        Assert.InRange(nearest, 3.5f, 7);
    }

    [Fact]
    public void The_shoal_comes_to_every_finger()
    {
        MonoActor[] fish = [.. sea.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Fish))];
        Camera camera = sea.Container.Require<Camera>("main");
        // Two places on opposite sides: a shoal that happened to be at the first must still swim
        // across for the second.
        foreach (Vector2 place in (Vector2[])[new(0.25f, 0.5f), new(0.75f, 0.45f)])
        {
            Finger.Tap(Spot.Viewport(place.X, place.Y));
            Vector3 called = camera.ScreenToWorld(new Vector3(Spot.Viewport(place.X, place.Y).Find(Stage), 16.6f));
            // The average counts, so a single straggler doesn't fail the test.
            Assert.True(Happens(() => fish.Average(one => Vector2.Distance(one.Place().XY(), called.XY())) < 2.6f, within: 4),
                $"{called} {string.Join(' ', fish.Select(static one => one.Place()))}");
        }
    }

    [Fact]
    public void A_chest_opens_once_and_shuts_when_nobody_looks()
    {
        UnderwaterChest chest = sea.FindAll<UnderwaterChest>().MinBy(one => MathF.Abs(one.Transform.Position.X - Voltan.Place().X))!;
        // Must be shorter than the eight seconds run below: the chest is then past its time and
        // still open, because it is in view.
        chest.timeToClose = 5;
        Finger.Tap(chest.SceneObject);
        Assert.True(chest.chestAnimator!.GetBool("Open") && chest.optionalGlow!.ActiveSelf);
        Stage.Run(8);
        Assert.True(chest.chestAnimator.GetBool("Open"), "It shut before the child's eyes.");
        // Leads him off to the left until the chest is out of the picture; only then may it shut.
        Finger.Hold(Spot.Viewport(0.03f, 0.6f), 6);
        Assert.True(Happens(() => !chest.chestAnimator.GetBool("Open"), within: 3));
        Assert.False(chest.optionalGlow.ActiveSelf);
    }

    [Fact]
    public void His_light_cracks_a_rock_and_wakes_who_sleeps_in_it()
    {
        CrackedRock rock = sea.FindAll<CrackedRock>().MinBy(one => MathF.Abs(one.Transform.Position.X - Voltan.Place().X))!;
        Assert.True(Voltan.Has(SeaTraits.ReadyToBlast));

        // With a hand that is full he can't.
        sea.FindAll<VoltanBlastingController>().Single().aimMappings.RemoveAll(static way => way.aimAnchor == "leftHand");
        GiveApple(Voltan);
        Finger.Tap(Voltan).Wait(4);
        Assert.True(rock.shell!.ActiveSelf);
        // Ends the holding, and the same tap that did nothing before now cracks the rock.
        Can.HoldRight.Run<IHoldActorBehaviour>(Voltan).Behaviour!.Stop();
        Finger.Tap(Voltan);
        Assert.True(Happens(() => rock.sleeper!.ActiveSelf && !rock.shell!.ActiveSelf, within: 4));
        Assert.False(Voltan.Has(SeaTraits.ReadyToBlast));

        // When nobody looks, it is whole again.
        Stage.Run(26);
        // Still broken after 26 seconds in view, so time alone doesn't mend it.
        Assert.False(rock.shell!.ActiveSelf);
        Finger.Hold(Spot.Viewport(0.03f, 0.6f), 6);
        Assert.True(Happens(() => rock.shell!.ActiveSelf, within: 3));
    }

    [Fact]
    public void Who_is_let_go_above_the_surface_falls_back_and_lies_on_the_waves()
    {
        // A jellyfish may be in the way.
        for (int i = 0; i < 12 && Voltan.Place().Y < 53.5f; i++)
        {
            // The spot moves on with each try, at 0.3, 0.5 and 0.7 of the width and then from 0.3
            // again, so that one obstacle can't block all twelve.
            Finger.Hold(Spot.Viewport(0.3f + (i % 3 * 0.2f), 0.95f), 3);
        }

        Assert.True(Happens(() => Voltan.Has(Traits.Reclining), within: 15), $"{Voltan.Place()}");
        Assert.InRange(Voltan.Place().Y, 51, 53.5f);

        // A finger leads him down again.
        Finger.Hold(Spot.Viewport(0.35f, 0.1f), 2).Hold(Spot.Viewport(0.6f, 0.2f), 2);
        Assert.False(Voltan.Has(Traits.Reclining));
        Assert.True(Voltan.Place().Y < 50, $"{Voltan.Place()}");
    }

    [Fact]
    public void The_submarine_goes_round_and_goes_on_where_it_stopped()
    {
        HashSet<int> downward = [];
        HashSet<int> seen = [];
        Patrol.speed = 12;
        Patrol.StopPatrol();
        Vector3 stopped = Patrol.submarine!.Position;
        Stage.Run(1);
        Assert.Equal(stopped, Patrol.submarine.Position);
        for (int i = 0; i < 3; i++)
        {
            Patrol.ResumePatrol();
            int last = Patrol.ActiveWaypointIndex.Value;
            Assert.True(Happens(() => Patrol.ActiveWaypointIndex.Value != last, within: 5));
            // The path is a ring of 16 points: after 15 comes (15 + 1) % 16 = 0. A patrol that
            // began anew after a stop would break this.
            Assert.Equal((last + 1) % 16, Patrol.ActiveWaypointIndex.Value);
            // Look returns false each time, so this runs the full nine seconds and samples at
            // every poll. The result is dropped on purpose.
            Happens(() => Look(), within: 9);
            Patrol.StopPatrol();
        }

        Assert.Equal(16, seen.Count);
        Assert.Equal([12, 13, 14], downward.Order());

        bool Look()
        {
            int index = Patrol.ActiveWaypointIndex.Value;
            seen.Add(index);
            if (Patrol.IsFacingDown.Value)
            {
                downward.Add(index);
            }

            return false;
        }
    }

    [Fact]
    public void Friends_take_turns_at_the_wheel_out_of_sight()
    {
        List<IActor> drivers = [Driver!];
        Assert.True(drivers[0].Has(Traits.Sitting));

        // Whoever is taken out before the child's eyes stays out.
        Patrol.StopPatrol();
        Finger.Drag((MonoActor)drivers[0], Spot.Viewport(0.5f, 0.5f));
        Stage.Run(12);
        Assert.False(drivers[0].Has(Traits.Sitting));
        Assert.Null(Driver);
        Patrol.ResumePatrol();
        SubmarineAnimationController engine = Patrol.Get<SubmarineAnimationController>()!;
        // Ends with the fourth entry or after 150 seconds. Only a driver other than the last one
        // is added, so the same friend staying on is not counted twice.
        for (float end = Time.Now + 150; Time.Now < end && drivers.Count < 4;)
        {
            // It may be squashed just when they get in.
            engine.FailedStartAnimation().Subscribe();
            Stage.Run(0.5f);
            if (Driver is MonoActor driver && driver != drivers[^1])
            {
                drivers.Add(driver);
                Stage.Run(2);
                // World scale includes that of the parents, so a driver who got in while the
                // submarine was squashed and kept the wrong size would show here.
                Assert.Equal(1, driver.Transform.WorldScale.Y, 0.01f);
            }
        }

        // Four entries with three different friends, the fourth being the first again: the turns
        // go round in a ring, and the one who was dragged out gets his turn too.
        Assert.Equal(3, drivers.Distinct().Count());
        Assert.Same(drivers[0], drivers[3]);
    }
}
