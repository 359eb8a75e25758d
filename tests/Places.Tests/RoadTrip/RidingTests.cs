using Bravonauts.Places.RoadTrip;

namespace Bravonauts.Places.Tests;

/// <summary>A child calls riders, sets off, and pulls somebody off in full ride.</summary>
public sealed class RidingTests : PlaceTest
{
    private readonly Scene road;
    private readonly IDrivingManager driving;

    public RidingTests()
    {
        road = Stage.Scenes.Open(SceneName.PimsyOnAMotorbike_main);
        Stage.Step();
        driving = road.Container.Require<IDrivingManager>();
    }

    private DriverVehicleMap First => driving.DriverVehicleMaps.First();

    [Fact]
    public void One_tap_calls_the_rider_the_next_one_sets_off_and_the_others_follow()
    {
        Finger.Tap(First.vehicle!.SceneObject);
        Assert.True(Happens(() => Sits(First), within: 8));
        Assert.False(driving.IsDriving.Value);

        Finger.Tap(First.vehicle!.SceneObject);
        Assert.True(Happens(() => driving.DrivingSpeed.Value > 7, within: 8));
        Assert.True(Happens(() => driving.DriverVehicleMaps.All(map => Sits(map) && map.Vehicle.Has(RoadTraits.UnderWay)), within: 20));
    }

    [Fact]
    public void Whoever_is_pulled_off_in_full_ride_runs_after_his_motorbike_and_hops_on_again()
    {
        SetOff();
        Finger.Drag(First.driver!.SceneObject, new Vector2(900, 600), seconds: 0.6f);
        Assert.False(Sits(First));
        Assert.True(First.Vehicle.Has(RoadTraits.UnderWay));
        Assert.True(Happens(() => Sits(First), within: 12));
    }

    private static bool Sits(DriverVehicleMap map) => map.Peg.PeggedActors.Value == map.Driver;

    private void SetOff()
    {
        Finger.Tap(First.vehicle!.SceneObject);
        Assert.True(Happens(() => Sits(First), within: 8));
        Finger.Tap(First.vehicle!.SceneObject);
        Assert.True(Happens(() => driving.DriverVehicleMaps.All(map => Sits(map) && map.Vehicle.Has(RoadTraits.UnderWay)), within: 30));
        Stage.Run(4);
    }
}
