using Bravonauts.Places.RoadTrip;

namespace Bravonauts.Places.Tests;

/// <summary>A child calls riders, sets off, and pulls somebody off in full ride.</summary>
public sealed class RidingTests : RoadTest
{
    public RidingTests() => WaitForRide();

    [Fact]
    public void At_a_stop_one_tap_calls_the_rider_the_next_one_sets_off_and_the_others_follow()
    {
        WaitForStop();
        GetOn();
        Assert.False(Driving.IsDriving.Value);

        Finger.Tap(First.vehicle!.SceneObject);
        Assert.True(Happens(() => Driving.DrivingSpeed.Value > 7, within: 8));
        Assert.True(Happens(AllRide, within: 20));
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
        SetOff();
    }

    [Fact]
    public void Whoever_is_pulled_off_in_full_ride_runs_after_his_motorbike_and_hops_on_again()
    {
        Finger.Drag(First.driver!.SceneObject, new Vector2(900, 600), seconds: 0.6f);
        Assert.False(Sits(First));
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
