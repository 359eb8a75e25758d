/*
 * Plays the child's part with taps, drags and long waits, and then checks who sits, which
 * motorbike is under way and whether the road drives. The constructor waits until the riders are
 * mounted and moving, so a test that skips WaitForStop acts in full ride. Tests about getting on
 * let the road halt first and then work on First, the first pair of driver and vehicle.
 */
using Bravonauts.Places.RoadTrip;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>A child calls riders, sets off, and pulls somebody off in full ride.</summary>
public sealed class RidingTests : RoadTest
{
    public RidingTests() => WaitForRide();

    [Fact]
    public void At_a_stop_one_tap_calls_the_rider_the_next_one_sets_off_and_the_others_follow()
    {
        WaitForStop();
        Transform body = First.vehicle!.Get<WeighsOnSprings>()!.body!;
        // Read before he gets on, because GetOn returns as soon as he sits and the dip must show
        // within 0.3 after that.
        float height = body.LocalPosition.Y;
        GetOn();
        // GetOn taps once, so a road still at rest proves that calling him and setting off take
        // separate taps.
        Assert.False(Driving.IsDriving.Value);
        Assert.True(Happens(() => body.LocalPosition.Y < height - 0.03f, within: 0.3f), "It doesn't dip under him.");

        Finger.Tap(First.vehicle!.SceneObject);
        Assert.True(Happens(() => Driving.DrivingSpeed.Value > 7, within: 8));
        Assert.True(Happens(AllRide, within: 20));
    }

    /// <summary>Somebody who touches something else every few seconds would never hear them otherwise.</summary>
    [Fact]
    public void Motorbikes_call_also_while_the_child_plays_with_other_things()
    {
        WaitForStop();
        int calls = 0;
        using IDisposable listening = Stage.Get<SoundSystem>().Started
            .Subscribe(sound => calls += sound.Clip.Name.Contains("bike_starts") ? 1 : 0);
        // Ten rounds of 8 make about 80 of play: at least one call must come through in that time,
        // yet no more than three.
        for (int taps = 0; taps < 10; taps++)
        {
            Finger.Tap(new Vector2(60, 700)).Wait(8);
        }

        Assert.InRange(calls, 1, 3);
    }

    /// <summary>The child may want to stay.</summary>
    [Fact]
    public void As_long_as_a_child_plays_on_at_a_stop_nobody_gets_on()
    {
        WaitForStop();
        for (int taps = 0; taps < 24; taps++)
        {
            Finger.Tap(First.driver!.SceneObject).Wait(5);
        }

        Assert.DoesNotContain(Driving.DriverVehicleMaps, Sits);
    }

    [Fact]
    public void Whom_the_child_puts_onto_his_own_motorbike_rides_it()
    {
        WaitForStop();
        Finger.Drag(First.driver!.SceneObject, First.peg!.SceneObject, seconds: 0.8f);
        Assert.True(Happens(() => Sits(First), within: 3), "He doesn't sit down.");
        Finger.Tap(First.vehicle!.SceneObject);
        Assert.True(Happens(() => Driving.IsDriving.Value, within: 3), "He doesn't set off.");
        Stage.Run(2);
        Assert.True(Sits(First), "It drives off without him.");
    }

    [Fact]
    public void Whoever_is_pulled_off_at_a_stop_stays_there_until_he_is_called_again()
    {
        WaitForStop();
        GetOn();
        Finger.Drag(First.driver!.SceneObject, new Vector2(1100, 500), seconds: 0.6f);
        Stage.Run(3);
        Assert.False(Sits(First));
        Assert.False(Driving.IsDriving.Value);
        // SetOff begins with GetOn, so its first tap has to bring the pulled-off rider back before
        // the second one starts the road.
        SetOff();
    }

    [Fact]
    public void Whoever_is_pulled_off_in_full_ride_runs_after_his_motorbike_and_hops_on_again()
    {
        Finger.Drag(First.driver!.SceneObject, new Vector2(900, 600), seconds: 0.6f);
        Assert.False(Sits(First));
        // The riderless motorbike must stay under way; he then has 12 to get back onto its peg
        // without being tapped.
        Assert.True(First.Vehicle.Has(RoadTraits.UnderWay));
        Assert.True(Happens(() => Sits(First), within: 12));
    }

    [Fact]
    public void A_motorbike_is_pushed_over_the_road_and_drives_on_with_its_rider()
    {
        Finger.Drag(First.vehicle!.SceneObject, new Vector2(1500, 300), seconds: 0.8f);
        Stage.Run(2);
        Assert.True(Sits(First));
        Assert.True(First.Vehicle.Has(RoadTraits.UnderWay));
        Assert.InRange(First.Vehicle.Place().Y, -0.1f, 0.1f);
    }
}
