/*
 * Opens the road scene and gives the road tests their shared steps: wait for the ride, wait for a
 * stop, get on, set off. The steps build on each other and fail with a message when their time
 * runs out. First is looked up anew at each access, and a rider counts as seated when the peg of
 * his map holds him.
 */
using Bravonauts.Places.RoadTrip;

namespace Bravonauts.Places.Tests;

/// <summary>Plays on the road: the heroes have ridden in and are under way.</summary>
public abstract class RoadTest : CornerTest
{
    protected RoadTest()
    {
        Road = Stage.Scenes.Open(SceneName.PimsyOnAMotorbike_main);
        Stage.Step();
        Driving = Road.Container.Require<IDrivingManager>();
        Pieces = Road.Container.Require<IScrollingTransitionManager>();
    }

    protected Scene Road { get; }

    protected IDrivingManager Driving { get; }

    protected IScrollingTransitionManager Pieces { get; }

    protected DriverVehicleMap First => Driving.DriverVehicleMaps.First();

    protected static bool Sits(DriverVehicleMap map) => map.Peg.PeggedActors.Value == map.Driver;

    protected bool AllRide() => Driving.DriverVehicleMaps.All(map => Sits(map) && map.Vehicle.Has(RoadTraits.UnderWay));

    protected void WaitForRide()
    {
        Assert.True(Happens(AllRide, within: 20), "Nobody rides in.");
        Stage.Run(3);
    }

    /// <summary>The road stops by itself.</summary>
    protected void WaitForStop()
    {
        Assert.True(Happens(() => !Driving.IsDriving.Value, within: 150), $"No stop among {Pieces.Modules.Count} pieces.");
        // A halted road does not mean that the riders are down, so this second wait comes before
        // anybody is called.
        Assert.True(Happens(() => Driving.GetDrivers().All(static hero => hero.Has(Traits.Idle)), within: 15), "Somebody doesn't get off.");
    }

    protected void GetOn()
    {
        Finger.Tap(First.vehicle!.SceneObject);
        Assert.True(Happens(() => Sits(First), within: 12), "He doesn't get on.");
    }

    protected void SetOff()
    {
        // Meant for a rider who is off his motorbike: the tap in GetOn calls him, and the one
        // after it starts the road.
        GetOn();
        Finger.Tap(First.vehicle!.SceneObject);
        Assert.True(Happens(() => Driving.IsDriving.Value, within: 3), "He doesn't set off.");
    }
}
