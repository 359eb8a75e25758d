/*
 * Touches the sweeper, a planet, the sky and a plant, and judges each by comparing places or
 * angles before and after a stretch of simulated time. Way and Turn let half a second pass
 * themselves, so each call to them is also a step in the test's timing, and moving or repeating
 * one shifts what follows.
 */
using Bravonauts.Places.SpaceStation;

namespace Bravonauts.Places.Tests;

/// <summary>What drives about in the station, and what one sees of space from there.</summary>
public sealed class StationToysTests : CornerTest
{
    [Fact]
    public void A_touched_sweeper_spins_on_the_spot_and_then_goes_the_other_way()
    {
        Sweeper sweeper = Open<Sweeper>(SceneName.BristleandBarkusSpace_main, seconds: 0.2f);
        float home = sweeper.Transform.Position.X;
        float before = Way();
        Assert.True(MathF.Abs(before) > 0.2f);
        TimesHeard("", sweeper);
        Touch(sweeper);
        // Covers the half second right after the touch, in which it may turn but not move along.
        Assert.Equal(0, Way());
        Assert.Equal(1, TimesHeard("squeak", sweeper));
        Stage.Run(0.4f);
        // Two ways of opposite sign give a negative product, such as 0.5 and -0.5 giving -0.25.
        // Standing still gives 0 and fails too.
        Assert.True(Way() * before < 0);
        // More than 0.99 along Z leaves about eight degrees to either side.
        Assert.True(sweeper.Transform.Forward.Z > 0.99f, "It looks at the child.");
        // Passes only if the whole 25 seconds go by without the sweeper straying more than 3.6
        // from where it began.
        Assert.False(Happens(() => MathF.Abs(sweeper.Transform.Position.X - home) > 3.6f, within: 25));

        float Way()
        {
            float from = sweeper.Transform.Position.X;
            Stage.Run(0.5f);
            return sweeper.Transform.Position.X - from;
        }
    }

    [Fact]
    public void A_pushed_planet_turns_faster_the_same_way_and_slows_down()
    {
        TurnsWhenPushed planet = Open<TurnsWhenPushed>(SceneName.BristleandBarkusSpace_main, seconds: 1);
        // The unhurried turn in half a second, by which both later turns are divided. A ratio
        // above 0 also means the same direction.
        float slow = Turn();
        Touch(planet.GetInChildren<TouchInputComponent>()!);
        Assert.Equal(1, TimesHeard("planet_push", planet));
        Assert.InRange(Turn() / slow, 5, 40);
        Stage.Run(8);
        Assert.InRange(Turn() / slow, 0.9f, 1.5f);

        float Turn()
        {
            float before = planet.Transform.LocalEulerAngles.Y;
            Stage.Run(0.5f);
            // The angle starts over at 360, so a plain difference would go wrong there: from 350
            // to 10 is 20 degrees and not -340.
            return Rotations.DeltaAngle(before, planet.Transform.LocalEulerAngles.Y);
        }
    }

    [Fact]
    public void A_star_falls_where_a_finger_points_at_the_sky()
    {
        ShootingStars sky = Open<ShootingStars>(SceneName.BristleandBarkusSpace_main, seconds: 1);
        Camera eye = Here.Container.Require<Camera>("main");
        var finger = new PointerData { Position = new Vector2(900, 700) };
        sky.GetInChildren<TouchInputComponent>()!.SceneObject.Send(PointerEvent.Down, finger);
        Transform star = Here.Find("Shooting star")!.Transform;
        Vector3 from = eye.WorldToScreen(star.Position);
        // It starts to the right of and above the finger, past (950, 720), and 0.7 seconds later
        // must be beyond (850, 680) on the other side. So its path leads across the point that was
        // touched.
        Assert.True(from.X > finger.Position.X + 50 && from.Y > finger.Position.Y + 20);
        Stage.Run(0.7f);
        Vector3 to = eye.WorldToScreen(star.Position);
        Assert.True(to.X < finger.Position.X - 50 && to.Y < finger.Position.Y - 20);
        Assert.Equal(1, TimesHeard("star", sky));
        Assert.True(Happens(() => !star.Exists(), within: 3));
    }

    [Fact]
    public void A_plant_lifts_its_head_a_piece_higher_with_water_and_sun_by_turns()
    {
        Open<PlantVoiceMappingProvider>(SceneName.BristleandBarkusSpace_main, seconds: 1);
        GrowablePlant plant = PlantKinds.Sunflower().growablePlantPrefab!.Spawn(default, Quaternion.Identity).Get<GrowablePlant>()!;
        Stage.Run(1.5f);
        Transform head = Part(plant, "Head");
        // Each helping with whether it is the right one. The plant starts by needing water, so sun
        // does nothing, water helps, more water does nothing, and then sun and water help.
        foreach ((Action feed, bool isRight) in new (Action, bool)[]
                 { (plant.ApplySun, false), (plant.ApplyWater, true), (plant.ApplyWater, false), (plant.ApplySun, true), (plant.ApplyWater, true) })
        {
            float before = head.Position.Y;
            feed();
            Stage.Run(1.5f);
            // Only a right helping lifts the head by more than 0.4. The next check keeps any
            // single step under 0.8, so no stage is skipped.
            Assert.Equal(isRight, head.Position.Y > before + 0.4f);
            Assert.True(head.Position.Y < before + 0.8f);
        }

        Assert.Equal(PlantNeed.None, plant.CurrentNeed.Value);
    }
}
