/*
 * Checks that what a thing shows agrees with the state behind it. A test opens the scene that
 * holds the thing, sets it going by a call, an event or a tap, or just lets time pass, and then
 * reads scales, angles, colours or active objects. Happens polls a condition until it is true or
 * its seconds are over, while Stage.Run lets a fixed time go by before a value is read. Angles go
 * through DeltaAngle, so that a turn across 0 degrees keeps its sign.
 */
using Bravonauts.Places.BuildingSite;
using Bravonauts.Places.Funfair;
using Bravonauts.Places.PartyTower;
using Bravonauts.Places.RoadTrip;
using Bravonauts.Places.SpaceStation;
using Bravonauts.Places.TrickOrTreat;
using Bravonauts.Places.Underwater;
using Bravonauts.Places.WinterFun;
using Bravonauts.Places.Zoo;
using Bravonauts.TimeOfDay;
using BulkaValorix.VFX;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Lamps, doors, dials and signs show what is really so.</summary>
public sealed class ShownTests : CornerTest
{
    /// <summary>
    /// Samples the number of lit lamps until the action stream fires, then judges the whole series:
    /// it starts at none, ends at all, and climbs by single steps.
    /// </summary>
    [Fact]
    public void The_lamps_of_the_street_go_on_one_after_the_other()
    {
        LightsUp lights = Open<LightsUp>(SceneName.BravonautsTrickOrTreat_main);
        bool isOver = false;
        List<int> lit = [];
        lights.ActionStream().Subscribe(_ => isOver = true).AddTo(lights);
        Assert.True(Happens(() =>
        {
            // Counting inside the condition leaves one sample per poll. It comes before the
            // return, so the poll that ends the wait is recorded too and becomes lit[^1].
            lit.Add(Lit());
            return isOver;
        }, within: 20));
        Assert.Equal((0, lights.things.Count), (lit[0], lit[^1]));
        // Pairs each sample with the next. 0, 0, 1, 2 gives steps of 0, 1, 1 and passes; a jump
        // from 1 to 3 fails, and so does a lamp that goes out on the way.
        Assert.All(lit.Zip(lit.Skip(1)), static frame => Assert.InRange(frame.Second - frame.First, 0, 1));
        // IndexOf finds the first sample with all lamps lit, so its index tells how many polls the
        // climb took.
        Assert.True(lit.IndexOf(lights.things.Count) > 0.7f * Clock.FramesPerSecond, "They all go on at once.");

        int Lit() => lights.things.Count(static thing => thing.Find("Light")!.ActiveSelf);
    }

    [Fact]
    public void The_zoos_gate_opens_outwards_on_both_sides_and_closes_again()
    {
        GateLeaves gate = Open<GateLeaves>(SceneName.NightclawAnimalEscapades_main);
        // The signs differ because the leaves swing in opposite directions: a leaf at 260 degrees
        // reads as -100 here and counts as open.
        Assert.True(Happens(() => Angle("Left leaf") > 90 && Angle("Right leaf") < -90, within: 12));
        Assert.True(Happens(() => MathF.Abs(Angle("Left leaf")) < 1 && MathF.Abs(Angle("Right leaf")) < 1, within: 9));

        float Angle(string leaf) => Rotations.DeltaAngle(0, gate.SceneObject.Find(leaf)!.Transform.LocalEulerAngles.Y);
    }

    [Fact]
    public void The_lifts_doors_become_narrow_and_wide_again()
    {
        ElevatorDoors doors = Open<ElevatorDoors>(SceneName.PintorAndHummera_main);
        Stage.Run(0.5f);
        // The width of the first leaf when shut is the measure for every leaf, so the test holds
        // for any scale as long as the leaves are equally wide. Open means less than half of it.
        float shut = doors.doorTransforms[0].LocalScale.X;
        doors.OpenDoors().Subscribe().AddTo(doors);
        Assert.True(Happens(() => doors.doorTransforms.TrueForAll(leaf => leaf.LocalScale.X < shut / 2), within: 6));
        doors.CloseDoors().Subscribe().AddTo(doors);
        Assert.True(Happens(() => doors.doorTransforms.TrueForAll(leaf => MathF.Abs(leaf.LocalScale.X - shut) < 0.01f), within: 6));
    }

    [Fact]
    public void The_dial_of_the_concert_swings_to_the_right_when_the_crowd_likes_it()
    {
        ConcertBossBattleRockOMeter meter = Open<ConcertBossBattleRockOMeter>(SceneName.PimsyOnAMotorbike_concert);
        float start = meter.dial!.LocalEulerAngles.Z;
        meter.CrowdLikesIt();
        Stage.Run(1);
        // A negative turn about Z is clockwise, which is to the right. From 10 to 330 degrees
        // DeltaAngle gives -40, where plain subtraction would give 320.
        Assert.InRange(Rotations.DeltaAngle(start, meter.dial.LocalEulerAngles.Z), -80, -20);
        meter.CrowdDoesNotLikeIt();
        Stage.Run(2);
        Assert.Equal(0, Rotations.DeltaAngle(start, meter.dial.LocalEulerAngles.Z), 1f);
    }

    [Fact]
    public void Weeds_grow_across_the_way_and_draw_back()
    {
        Open<WeedCurtain>(SceneName.VoltanUnderWater);
        // A curtain that isn't grown is inactive, so the search has to include inactive objects;
        // the one that Open finds may be grown already.
        WeedCurtain weeds = Here.FindAll<WeedCurtain>(includeInactive: true).First(static weeds => !weeds.isGrown);
        Assert.False(weeds.SceneObject.ActiveSelf);
        weeds.Grow();
        Stage.Run(1.2f);
        // Compares the two scales with each other, so the final size needn't be known here.
        Assert.Equal(weeds.Transform.LocalScale.X, weeds.Transform.LocalScale.Y, 0.01f);
        weeds.DrawBack();
        Stage.Run(1.2f);
        Assert.False(weeds.SceneObject.ActiveSelf);
    }

    [Theory]
    [InlineData(StrengthTier.Weak, 2)]
    [InlineData(StrengthTier.Medium, 5)]
    public void As_many_lamps_light_up_as_the_blow_was_strong_and_go_out_again(StrengthTier strength, int reached)
    {
        HighStrikerLampController striker = Open<HighStrikerLampController>(SceneName.FunfairCapefolkHighStriker);

        // Those of an earlier one are about to go out.
        striker.TurnLamps(StrengthTier.Weak);
        // The second blow comes just when the lamps of the first are due to go out. If that older
        // reset still ran on, it would darken lamps that belong to the new blow.
        Stage.Run(striker.resetTime);
        striker.TurnLamps(strength);
        Assert.True(Happens(() => !striker.IsClimbing, within: 5));
        // Index pairs each lamp with its position. With reached = 2, lamps 0 and 1 must be lit and
        // those from 2 on must not.
        Assert.All(striker.lamps.Index(), lamp => Assert.Equal(lamp.Index < reached, IsLit(lamp.Item)));
        Assert.True(Happens(() => !striker.lamps.Exists(IsLit), within: striker.resetTime + 1));

        static bool IsLit(GlowController lamp) => lamp.fill!.color == lamp.fillOn;
    }

    [Fact]
    public void The_stations_clock_goes_the_right_way_round()
    {
        StationClock clock = Open<StationClock>(SceneName.BristleandBarkusSpace_main);
        Transform hand = clock.SceneObject.Find("Long hand")!.Transform;
        clock.Run();
        float before = hand.LocalEulerAngles.Z;
        Stage.Run(1);
        // Clockwise is negative: a hand that goes from 5 to 335 degrees has turned by -30.
        Assert.InRange(Rotations.DeltaAngle(before, hand.LocalEulerAngles.Z), -60, -10);
    }

    [Fact]
    public void The_bulb_over_the_wires_beams_as_long_as_they_are_whole()
    {
        LightBulb bulb = Open<LightBulb>(SceneName.PintorAndHummera_circuit);
        ISceneEventsController events = Here.Container.Require<ISceneEventsController>();
        // Ends with whole again, so that a bulb which can't recover from a broken circuit is found
        // out.
        foreach (bool isWhole in (bool[])[true, false, true])
        {
            events.StartEvent(isWhole ? LightBulb.CircuitFixed : LightBulb.CircuitBroken);
            Stage.Step();
            Assert.Equal((isWhole, !isWhole), (bulb.shining!.ActiveSelf, bulb.sleeping!.ActiveSelf));
        }
    }

    [Fact]
    public void It_rains_at_dusk_and_only_then()
    {
        PHPTFlyingBaloonLightingController day = Open<PHPTFlyingBaloonLightingController>(SceneName.PintorAndHummera_balloon);
        HashSet<(bool, bool)> seen = [];
        for (int half = 0; half < 6; half++)
        {
            // Looks one second before the end of each half minute, at 29, 59, 89 seconds and so on
            // up to 179.
            Stage.Run(29);
            seen.Add((day.lightingController!.CurrentTimeOfDay == DayNightCycle.Dusk, day.rain!.Count > 0));
            Stage.Run(1);
        }

        // The set merges equal samples, so this asks for two things: dusk with rain and another
        // time without rain have both been seen, and neither dusk without rain nor rain at another
        // time has.
        Assert.Equal([(false, false), (true, true)], seen.Order());
    }

    [Fact]
    public void A_signpost_calls_the_heroes_to_the_place_that_it_shows()
    {
        NavSign sign = Open<NavSign>(SceneName.BravonautsWinterFun_main);
        Stage.Run(16);
        sign.HandlePointerTap(new PointerData());
        // All heroes have to be near the mark at the same poll; passing by one after the other
        // isn't enough.
        Assert.True(Happens(() => sign.heroCharacters.TrueForAll(hero => Vector3.Distance(hero.Transform.Position, sign.targetFloorMark!.Position) < 2.5f), within: 25));
    }

    [Fact]
    public void A_bulb_glows_in_its_colour_when_it_is_on()
    {
        ChristmasBulb bulb = Open<ChristmasBulb>(SceneName.BravonautsWinterFun_main);
        foreach (bool isOn in (bool[])[true, false])
        {
            bulb.SetSwitchedOnState(isOn);
            Assert.Equal(isOn, bulb.HaloRenderer.SceneObject.ActiveSelf);
        }
    }

    [Fact]
    public void Each_bed_shows_what_its_plant_needs()
    {
        Open<PlantGrowingDisplay>(SceneName.BristleandBarkusSpace_main);
        Assert.All(Here.FindAll<PlantGrowingDisplay>(), static display =>
        {
            bool isSown = display.plantMapping!.Plant.Value != null;
            // Single fails both when no need is shown and when two are shown at once.
            PlantGrowingDisplay.NeedMapping shown = Assert.Single(display.needMappings, static need => need.needDisplay!.ActiveSelf);
            // Works both ways: an empty bed must ask for seed, and a sown one must ask for
            // something else.
            Assert.Equal(!isSown, shown.plantNeed == PlantNeed.Seed);
        });
    }

    [Fact]
    public void No_light_is_scattered_without_a_beam()
    {
        ScattersLight ball = Open<ScattersLight>(SceneName.BravonautsTrickOrTreat_laserPuzzle);
        // Takes away the beams themselves, then gives the ball a second to switch off rays it may
        // have shown.
        ball.light!.beams = [];
        Stage.Run(1);
        Assert.DoesNotContain(ball.rays, static ray => ray.Enabled);
    }
}
