/*
 * Checks the encounters around the ride: a villain and a billboard, greetings at a stop, tapped
 * riders, bumped cars, a rolling companion and a campfire. The base class opens the scene but does
 * not wait, so a test calls WaitForRide itself where it needs riders under way. Positions are
 * mostly judged in the viewport, where X runs from 0 at the left to 1 at the right, and sounds
 * through Heard and IsHumming.
 */
using Bravonauts.Places.RoadTrip;
using Bravonauts.TapToys;

namespace Bravonauts.Places.Tests;

/// <summary>What happens beside and on the road besides the trip itself.</summary>
public sealed class RoadsideTests : RoadTest
{
    [Fact]
    public void A_villain_in_a_van_knocks_the_sign_askew_and_a_hero_pulls_it_straight()
    {
        DrivingBillboard sign = Road.FindAll<DrivingBillboard>().Single();
        MonoActor? villain = null;
        // The lambda stores its find in villain, so the actor that ended the wait is the one
        // followed from here on.
        Assert.True(Happens(
            () => (villain = Road.FindAll<MonoActor>().Find(actor => actor.Has(Traits.Villain) && actor.IsSeenBy(Eye))) != null, within: 5));
        Assert.True(Eye.WorldToViewport(villain!.Place()).X < 0.5f, "He doesn't come from the left.");
        Assert.Equal((0, 1), (Tilt(), Light()));
        Assert.True(Happens(() => Tilt() > 15, within: 9));
        Assert.Equal(1, Heard("billboard_crash"));
        float last = 0;
        Assert.True(Happens(() => villain.Exists() && Plays(villain, "Throw"), within: 5), "He shows nobody what he thinks of them.");
        Assert.True(Happens(() => Light() < 0.05f, within: 1), "Its lights still burn.");
        // While he exists, last is refreshed; once he is gone, the first half ends the wait and
        // last keeps its value. If he vanishes at 1.02, the next check still sees 1.02 and passes.
        Assert.True(Happens(() => !villain.Exists() || (last = Eye.WorldToViewport(villain.Place()).X) > 1.05f, within: 9));
        Assert.True(last > 1, "He doesn't flee to the right.");
        Assert.True(Happens(AllRide, within: 12));
        Assert.True(Happens(() => MathF.Abs(Tilt()) < 1 && Light() > 0.9f, within: 6));

        float Tilt() => Rotations.DeltaAngle(0, sign.billboardTop!.LocalEulerAngles.Z);
        float Light() => sign.lights[0].color.A;
    }

    [Fact]
    public void Who_gets_off_greets_the_child_and_who_stays_behind_waves_until_the_road_has_taken_him_away()
    {
        WaitForRide();
        Assert.True(Happens(() => !Driving.IsDriving.Value, within: 150));
        // Gathers heroes over the whole wait, because they need not salute at the same moment;
        // being a set, it counts a hero once however long he salutes.
        HashSet<IActor> greeting = [];
        Assert.True(Happens(() =>
        {
            greeting.UnionWith(Driving.GetDrivers().Where(hero => Plays(hero, "Salute") && FacesChild(hero)));
            return greeting.Count == Driving.GetDrivers().Count();
        }, within: 15));
        Assert.True(Heard("bike_stops") > 0 && IsHumming("crickets") && !IsHumming("bike_hums"));
        Assert.True(Happens(() => Driving.GetDrivers().All(static hero => hero.Has(Traits.Idle)), within: 5));
        SetOff();
        // SetOff calls and seats the first rider, so another map leads to a hero who has just been
        // left at the roadside.
        MonoActor left = Driving.DriverVehicleMaps.First(map => map != First).driver!;
        Assert.True(Happens(() => Plays(left, "Wave") && FacesChild(left), within: 4));
        float before = left.Place().X;
        Stage.Run(1);
        Assert.True(left.Place().X < before - 1);
        Assert.True(IsHumming("bike_hums") && IsHumming("wind_of_road"));
    }

    [Fact]
    public void A_touched_rider_waves_or_rides_on_the_rear_wheel()
    {
        WaitForRide();
        Transform body = First.vehicle!.Get<WeighsOnSprings>()!.tilt!;
        (bool waves, bool rears) = (false, false);
        // Which reaction a tap brings is not known beforehand, so up to 16 taps are tried until
        // both have been seen.
        for (int tap = 0; tap < 16 && !(waves && rears); tap++)
        {
            Finger.Tap(First.driver!);
            // Happens serves as a sampler here: the callback returns false, so it runs for the
            // full 3 and the flags collect whatever shows up meanwhile. A Forward.Y of 0.25 means
            // a nose raised by about 14 degrees.
            Happens(() =>
            {
                waves |= Plays(First.Driver, "Wave");
                rears |= body.Forward.Y > 0.25f;
                Assert.True(body.Forward.Y > -0.15f, "It stands on its front wheel.");
                return false;
            }, within: 3);
        }

        Assert.True(waves && rears, $"waves {waves}, rears {rears}");
    }

    [Fact]
    public void A_motorbike_leans_to_where_it_is_steered_and_dips_under_who_sits_down()
    {
        WaitForRide();
        WeighsOnSprings springs = First.vehicle!.Get<WeighsOnSprings>()!;
        float along = 0;
        foreach (int way in (int[])[1, -1, 1, -1])
        {
            First.vehicle!.Transform.MoveTo(First.vehicle.Transform.Position + new Vector3(0, 0, way * 0.8f), 0.5f);
            float last = First.vehicle.Transform.Position.Z;
            Happens(() =>
            {
                // Adds sideways movement times lean: 0.1 with an Up.Z of 0.2 gives 0.02, and -0.1
                // with -0.2 gives 0.02 as well. Leaning into the movement sums up positive both
                // ways, while a fixed lean would nearly cancel out over the four alternating
                // moves.
                along += (First.vehicle.Transform.Position.Z - last) * springs.tilt!.Up.Z;
                last = First.vehicle.Transform.Position.Z;
                return false;
            }, within: 0.5f);
        }

        Assert.True(along > 0, "It leans the other way.");
        float height = springs.body!.LocalPosition.Y;
        springs.Squash();
        Assert.True(Happens(() => springs.body.LocalPosition.Y < height - 0.03f, within: 0.2f));
    }

    /// <summary>Whoever runs into one from behind drives it on, and whoever is run into drives it back.</summary>
    [Theory]
    [InlineData(3.5f)]
    [InlineData(-3.5f)]
    public void A_car_that_is_bumped_flees_from_the_motorbike(float ahead)
    {
        WaitForRide();
        Assert.True(Happens(() => Road.FindAll<MonoActor>().Exists(static actor => actor.Has(RoadTraits.Traffic)), within: 20));
        MonoActor car = Road.FindAll<MonoActor>().Find(static actor => actor.Has(RoadTraits.Traffic))!;
        // Put 3.5 ahead of or behind the motorbike, so that the bump is due within 2 and its side
        // is known.
        car.Transform.Position = First.Vehicle.Place("default") + new Vector3(ahead, 0, 0);
        Hush();
        Assert.True(Happens(() => Heard("billboard_crash") > 0, within: 2));
        float last = 0;
        // The NaN pattern is there for the sake of the assignment: an ordinary position does not
        // match it, so the wait ends when the car is gone, and last holds where it was shortly
        // before.
        Assert.True(Happens(() => !car.Exists() || (last = Eye.WorldToViewport(car.Place()).X) is float.NaN, within: 9));
        Assert.Equal(ahead > 0, last > 0.5f);
    }

    [Fact]
    public void Somebody_rolls_along_beside_them_hops_when_he_is_touched_and_lies_still_when_they_stop()
    {
        WaitForRide();
        RacesAlong race = Road.FindAll<RacesAlong>().Single();
        SceneObject racer = Assert.Single(race.racers, static one => one.ActiveSelf);
        Assert.True(Happens(() => Driving.DrivingSpeed.Value > 6, within: 9));
        Stage.Run(2);
        Assert.True(TurnOf(race.Transform, seconds: 0.5f) < -180, "He doesn't roll to the right.");
        Touch(racer);
        Assert.True(Happens(() => race.Transform.Position.Y > 0.9f, within: 0.5f));
        Assert.Equal(1, Heard("boing_small", racer));
        Road.FindAll<BackgroundScroller>().Single().StopScrolling(0);
        Stage.Run(4);
        Assert.Equal(0, TurnOf(race.Transform, seconds: 0.5f), 1f);
    }

    [Fact]
    public void Each_tap_blows_into_the_campfire_until_it_is_full_and_one_more_puts_it_out()
    {
        SceneObject fire = Campfire.AddTo(Road, new Vector3(0, 0, 6));
        Stage.Run(0.1f);
        Transform flame = fire.Find("Flame")!.Transform;
        Lamp shine = fire.GetInChildren<Lamp>()!;
        List<(float Height, float Light)> seen = [(flame.LocalScale.Y, shine.intensity)];
        Assert.Equal(0, flame.LocalScale.Y);
        for (int tap = 1; tap <= 3; tap++)
        {
            Touch(fire);
            Stage.Run(1.2f);
            // Compared with the state before this tap, beginning with the unlit fire, so three
            // taps must raise the flame by more than 0.6 in all.
            Assert.True(flame.LocalScale.Y > seen[^1].Height + 0.2f && shine.intensity > seen[^1].Light + 0.1f);
            Assert.True(IsHumming("campfire_loop"));
            seen.Add((flame.LocalScale.Y, shine.intensity));
        }

        Touch(fire);
        Stage.Run(1.2f);
        Assert.Equal(0, flame.LocalScale.Y, 0.01f);
        Assert.False(IsHumming("campfire_loop"));
        // The tap that puts the fire out sounds like the three that feed it, hence four.
        Assert.Equal(4, Heard("campfire_grows", fire));
    }
}
