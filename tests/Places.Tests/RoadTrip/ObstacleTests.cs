/*
 * Rides over obstacles of one chosen kind. `LeaveOnly` thins out the spawner's list before the
 * ride is awaited, and `WaitForJump` builds on it and returns a vehicle that is higher than
 * `InTheAir`. The tests then wait until the riders are back on their way.
 */
using Bravonauts.Places.RoadTrip;

namespace Bravonauts.Places.Tests;

/// <summary>Ramps, and what else lies on the road.</summary>
public sealed class ObstacleTests : RoadTest
{
    private const float InTheAir = 0.8f;

    private static readonly Func<DriverVehicleMap, bool> Flies = static map => map.Vehicle.Place("default").Y > InTheAir;

    [Fact]
    public void A_ramp_lifts_the_motorbikes_and_they_ride_on()
    {
        WaitForJump();
        Assert.True(Happens(() => !Driving.DriverVehicleMaps.Any(Flies) && AllRide(), within: 6));
    }

    [Fact]
    public void Whoever_is_pulled_off_over_the_ramp_gets_on_again()
    {
        DriverVehicleMap jumping = WaitForJump();
        Finger.Down(jumping.driver!.SceneObject);
        Finger.MoveTo(new Vector2(900, 600));
        // The finger still holds the driver here, so he can't get on again before it lets go.
        Stage.Run(0.8f);
        Assert.False(Sits(jumping));
        Finger.Up();
        // Both have to be true at once: he sits, and the vehicle is down again.
        Assert.True(Happens(() => Sits(jumping) && !Flies(jumping), within: 15));
    }

    [Fact]
    public void What_lies_on_the_road_flies_off_and_the_rider_rides_on()
    {
        ObstacleSpawner spawner = LeaveOnly(static obstacle => obstacle.GetInChildren<VehicleSpinningByObstacleActivity>() != null);
        WaitForRide();
        Assert.True(Happens(() => spawner.SceneObject.GetAllInChildren<Body>().Any(static body => !body.isKinematic), within: 15));
        Assert.True(Happens(AllRide, within: 6));
    }

    private DriverVehicleMap WaitForJump()
    {
        LeaveOnly(static obstacle => obstacle.GetInChildren<VehicleJumpingOnObstacleActivity>() != null);
        WaitForRide();
        Assert.True(Happens(() => Driving.DriverVehicleMaps.Any(Flies), within: 15));
        return Driving.DriverVehicleMaps.First(Flies);
    }

    private ObstacleSpawner LeaveOnly(Predicate<SceneObject> isMeant)
    {
        ObstacleSpawner spawner = Road.FindAll<ObstacleSpawner>().Single();
        spawner.obstacles = spawner.obstacles.FindAll(isMeant);
        // Emptied as well, so that the filtered list alone is left to choose from.
        spawner.obstacleBiomeMappers = [];
        return spawner;
    }
}
