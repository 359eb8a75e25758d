/*
 * Follows the trip over many legs and checks what must hold along the way: variety of landscape
 * and hour, random choice without early repeats, things carried off by the road, and a night at
 * the camp. Most tests wait for the ride and then alternate WaitForStop and SetOff, an order that
 * matters because setting off needs a rider who has got off. The selector test stands apart and
 * draws from states it makes itself.
 */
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
            // Read while riding and again at the stop, since the hour may change on the way.
            times.Add(Sky.CurrentTimeOfDay);
            WaitForStop();
            times.Add(Sky.CurrentTimeOfDay);
            landscapes.UnionWith(Pieces.GetModuleClosestTo(Vector3.Zero)!.Traits.Where(static trait => RoadTraits.Landscapes.Contains(trait)));
            SetOff();
        }

        Assert.Equal(RoadTraits.Landscapes.Count, landscapes.Count);
        Assert.Equal(5, times.Count);
        // After ten legs the number of pieces must still be bounded, so old road has to go while
        // new road is added.
        Assert.InRange(Pieces.Modules.Count, 8, 20);
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(5, 3)]
    public void What_comes_next_is_none_of_the_latest(int count, int latest)
    {
        SceneObject legs = Road.Create("Legs");
        RandomStateSelector selector =
            legs.Add<RandomStateSelector>(it =>
                (it.latestMaxCount, it.states) = (latest, [.. Enumerable.Range(0, count).Select(_ => legs.Add<DrivingGameContext>())]));
        PoabGameContext[] drawn = [.. Enumerable.Range(0, 100).Select(_ => selector.GetState()!)];
        Assert.Equal(count, drawn.Distinct().Count());
        // For count 5 and latest 3, draw 3 is compared with draws 0 to 2, draw 4 with draws 1 to
        // 3, and so on; that leaves two states to choose from each time.
        Assert.All(Enumerable.Range(latest, drawn.Length - latest), i => Assert.DoesNotContain(drawn[i], drawn[(i - latest)..i]));
    }

    [Fact]
    public void What_is_dropped_on_the_road_stays_behind_in_the_first_landscape_too()
    {
        WaitForRide();
        SceneObject made = Thing.Make(Food.Apple);
        Road.Add(made);
        made.Transform.Position = new Vector3(3, 0, 6);
        Road.Container.Require<ICastingService>().RegisterActor(made.Get<MonoActor>()!);
        Stage.Run(2);
        // From 3 to below -4, the apple must travel more than 7 to the left during Run(2).
        Assert.True(made.Transform.Position.X < -4, $"It is still at {made.Transform.Position.X}.");
    }

    /// <summary>The new road is built before the old one goes. A piece that is missing is an error in the log.</summary>
    [Fact]
    public void A_road_that_begins_anew_has_all_its_pieces()
    {
        Stage.Run(5);
        Stage.Scenes.Open(SceneName.PimsyOnAMotorbike_main);
        Stage.Run(40);
    }

    /// <summary>It stands still: one that passes by is out of the picture before its joke is over.</summary>
    [Fact]
    public void A_tickled_cactus_gets_its_flower_back_from_the_helmet()
    {
        WaitForRide();
        SceneObject roadside = RoadPieces.Make(Landscapes.Canyon, seed: 17);
        Road.Add(roadside);
        Stage.Run(0.1f);
        TicklishCactus cactus = roadside.GetAllInChildren<TicklishCactus>().MinBy(static it => it.Transform.Position.Z)!;
        Finger.Tap(cactus);
        // The parent tells where the flower is: gone while it hangs on something else, back when
        // it is the cactus again.
        Assert.True(Happens(() => cactus.flower!.Parent != cactus.Transform, within: 2), "It keeps its flower.");
        Assert.True(Happens(() => cactus.flower!.Parent == cactus.Transform, within: 8), "It is without its flower for good.");
    }

    [Fact]
    public void At_the_camp_everybody_creeps_into_a_tent_and_the_night_passes()
    {
        WaitForCamp();
        Assert.Equal(DayNightCycle.Night, Sky.CurrentTimeOfDay);
        foreach (TentActivity tent in Road.FindAll<TentActivity>())
        {
            Finger.Tap(tent.SceneObject);
            Assert.True(Happens(() => tent.isSleeping.Value, within: 15), "Nobody sleeps in a tent.");
        }

        // The loop has waited for a sleeper in each tent, and it must be dawn as soon as the last
        // one sleeps.
        Assert.Equal(DayNightCycle.Dawn, Sky.CurrentTimeOfDay);
        Stage.Run(15);
        Assert.All(Road.FindAll<TentActivity>(), static tent => Assert.True(tent.isSleeping.Value, "Nobody has touched his tent."));
        Road.FindAll<BoomBox>().ForEach(box => Finger.Tap(box.SceneObject));

        // Who sleeps hears nobody call him to his motorbike.
        Finger.Tap(Road.FindAll<TentActivity>().Single(tent => tent.snapPeg!.PeggedActors.Value == First.Driver).SceneObject).Wait(4);
        SetOff();
        Stage.Run(1.5f);
        // Skip(1) leaves out the first driver, who was woken and has set off; the others must
        // stand more than 1.5 away from the tents.
        Assert.All(Driving.GetDrivers().Skip(1), hero => Assert.All(Road.FindAll<TentActivity>(), tent =>
            Assert.True(Vector3.Distance(hero.Place(), tent.Transform.Position) > 1.5f, $"{hero.Name} waves where nobody sees him.")));
        Assert.True(Happens(AllRide, within: 30), "Somebody is left in his tent.");
        Assert.DoesNotContain(Stage.Get<SoundSystem>().Playing, static sound => sound.Clip.Name is "boom_box" or "crickets_loop");
    }

    private void WaitForCamp()
    {
        WaitForRide();
        WaitForStop();
        // One stop comes before the loop and up to twelve in it; the search ends at the first stop
        // where the scene has a tent.
        for (int stops = 0; stops < 12 && Road.FindAll<TentActivity>().Count == 0; stops++)
        {
            SetOff();
            WaitForStop();
        }
    }
}
