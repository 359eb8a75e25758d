using Bravonauts.Places.RoadTrip;
using Bravonauts.Rides;
using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.Tests;

/// <summary>The trip goes on and on: a child sets off at each stop.</summary>
public sealed class TripTests : RoadTest
{
    private SceneLightingController Sky => Road.FindAll<SceneLightingController>().Single();

    [Fact]
    public void It_leads_through_every_landscape_to_every_stop_at_every_time_of_day()
    {
        HashSet<ITrait> landscapes = [];
        HashSet<DayNightCycle> times = [Sky.CurrentTimeOfDay];
        WaitForRide();
        for (int leg = 0; leg < 10; leg++)
        {
            times.Add(Sky.CurrentTimeOfDay);
            WaitForStop();
            times.Add(Sky.CurrentTimeOfDay);
            landscapes.UnionWith(Pieces.GetModuleClosestTo(Vector3.Zero)!.Traits.Where(static trait => RoadTraits.Landscapes.Contains(trait)));
            SetOff();
        }

        Assert.Equal(RoadTraits.Landscapes.Count, landscapes.Count);
        Assert.Equal(5, times.Count);
        Assert.InRange(Pieces.Modules.Count, 8, 20);
    }

    [Fact]
    public void At_the_camp_everybody_creeps_into_a_tent_and_the_night_passes()
    {
        WaitForRide();
        WaitForStop();
        while (Road.FindAll<TentActivity>().Count == 0)
        {
            SetOff();
            WaitForStop();
        }

        Assert.Equal(DayNightCycle.Night, Sky.CurrentTimeOfDay);
        foreach (TentActivity tent in Road.FindAll<TentActivity>())
        {
            Finger.Tap(tent.SceneObject);
            Assert.True(Happens(() => tent.isSleeping.Value, within: 15), "Nobody sleeps in a tent.");
        }

        Assert.Equal(DayNightCycle.Dawn, Sky.CurrentTimeOfDay);
        Assert.True(Happens(() => Driving.GetDrivers().All(static hero => hero.Has(Traits.Idle)), within: 15), "Somebody sleeps on in the morning.");
        SetOff();
        Assert.True(Happens(AllRide, within: 30), "Somebody is left in his tent.");
    }
}
