using Bravonauts.Places.RoadTrip;
using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.Tests;

/// <summary>The trip goes on and on: a child sets off at each stop.</summary>
public sealed class TripTests : PlaceTest
{
    private readonly Scene road;
    private readonly IDrivingManager driving;
    private readonly IScrollingTransitionManager pieces;

    public TripTests()
    {
        road = Stage.Scenes.Open(SceneName.PimsyOnAMotorbike_main);
        Stage.Step();
        driving = road.Container.Require<IDrivingManager>();
        pieces = road.Container.Require<IScrollingTransitionManager>();
    }

    [Fact]
    public void It_leads_through_every_landscape_to_every_stop_at_every_time_of_day()
    {
        SceneLightingController sky = road.FindAll<SceneLightingController>().Single();
        HashSet<ITrait> landscapes = [];
        HashSet<DayNightCycle> times = [];
        int stops = 0;
        Look();
        for (int leg = 0; leg < 14; leg++)
        {
            SetOff();
            Assert.True(Happens(() => Look() && !driving.IsDriving.Value, within: 150), $"No stop after {stops} stops, among {pieces.Modules.Count} pieces.");
            stops++;
            Assert.True(Happens(() => Look() && driving.GetDrivers().All(hero => hero.Has(Traits.Idle)), within: 15), "Somebody doesn't get off.");
        }

        Assert.Equal(RoadTraits.Landscapes.Count, landscapes.Count);
        Assert.Equal(5, times.Count);
        Assert.InRange(pieces.Modules.Count, 8, 20);

        bool Look()
        {
            times.Add(sky.CurrentTimeOfDay);
            landscapes.UnionWith(pieces.GetModuleClosestTo(Vector3.Zero)!.Traits.Where(trait => RoadTraits.Landscapes.Contains(trait)));
            return true;
        }
    }

    private void SetOff()
    {
        DriverVehicleMap map = driving.DriverVehicleMaps.First();
        Finger.Tap(map.vehicle!.SceneObject);
        Assert.True(Happens(() => map.Peg.PeggedActors.Value == map.Driver, within: 12), "He doesn't get on.");
        Finger.Tap(map.vehicle!.SceneObject);
        Assert.True(Happens(() => driving.IsDriving.Value, within: 3), "He doesn't set off.");
    }
}
