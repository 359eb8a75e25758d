/*
 * Sends passengers through the cable car and checks that car and station are ready for the next
 * one afterwards. The constructor finds the single gondola and its station; WaitForRider and
 * AssertReady mark the beginning and the end of a trip. Between them the tests disturb it: they
 * pull at the rider, destroy him, stop his movement or leave nobody above to receive him.
 */
namespace Gallery.Tests;

public sealed class CableCarPlotTests : PlaygroundTest
{
    private readonly Gondola car;
    private readonly GondolaStationActivity station;

    public CableCarPlotTests() : base("Cable car") =>
        (car, station) = (Plot.FindAll<Gondola>().Single(), Plot.FindAll<GondolaStationActivity>().Single());

    [Fact]
    public void A_tap_on_the_station_sends_one_passenger_up_and_down_the_chute()
    {
        // The second round shows that the first one has left nothing behind.
        for (int round = 0; round < 2; round++)
        {
            Assert.Equal(DoorState.Open, station.Get<PromptableDoor>()!.CurrentDoorState.Value);
            Finger.Tap(station.SceneObject);
            // Pip is tapped while somebody is being called already; still there may be just one
            // rider.
            Finger.Tap(Actor("Pip"));
            WaitForRider();
            MonoActor rider = (MonoActor)car.HeldActor.Value!;
            Stage.Run(3);
            Assert.Equal(DoorState.Closed, station.Get<PromptableDoor>()!.CurrentDoorState.Value);
            Assert.InRange(rider.Place().Y, 0.8f, 2.9f);

            // Nobody falls out.
            Finger.Drag(rider, Spot.Viewport(0.5f, 0.2f), 0.5f);
            Assert.Same(rider, car.HeldActor.Value);
            Stage.Run(8);
            Assert.True(rider.Has(Traits.Idle));
            Assert.Equal(0, rider.Place().Y, 0.05f);
            AssertReady();
        }
    }

    [Fact]
    public void Whom_nobody_wants_above_comes_back_and_a_rider_who_is_gone_leaves_the_car_free()
    {
        // Without section areas the slide takes nobody over, so the rider has to come back down
        // with the car.
        Plot.FindAll<MultiSlideActivity>().Single().sectionAreas.Clear();
        Finger.Tap(station.SceneObject);
        WaitForRider();
        MonoActor rider = (MonoActor)car.HeldActor.Value!;
        Stage.Run(17);
        Assert.True(rider.Has(Traits.Idle));
        Assert.Equal(0, rider.Place().Y, 0.05f);
        AssertReady();

        Finger.Tap(station.SceneObject);
        WaitForRider();
        Stage.Run(2);
        ((MonoActor)car.HeldActor.Value!).DestroyIt();
        Stage.Run(0.2f);
        AssertReady();
    }

    [Fact]
    public void Whoever_is_halted_in_the_station_boards_all_the_same()
    {
        Finger.Tap(station.SceneObject);
        Assert.True(Happens(() => !station.IsReadyToLoad.Value, 10));
        // The station is taken although the car is still empty, so somebody is on the way but not
        // yet aboard.
        Assert.Null(car.HeldActor.Value);
        Stage.Run(0.3f);
        foreach (MonoActor actor in Plot.FindAll<MonoActor>().Where(actor => !actor.Has(Traits.Idle)))
        {
            // Ends the tweens that move him, so boarding can't depend on their completion.
            actor.Transform.KillTweens();
        }

        WaitForRider();
    }

    [Fact]
    public void Whoever_gets_no_farther_on_the_way_is_free_again_and_walks_through_no_walls()
    {
        MonoActor momo = Actor("Momo");
        Finger.Tap(momo);
        Stage.Run(0.5f);
        Assert.False(momo.Has(Traits.Idle));
        // Without his agent he can't walk on; within a second he must give up and be idle, and the
        // station must be ready again.
        momo.SceneObject.Get<NavAgent>()!.Enabled = false;
        Assert.True(Happens(() => momo.Has(Traits.Idle), 1));
        AssertReady();
    }

    private void WaitForRider()
    {
        // Looks once a second, so a rider may have been aboard for up to a second when this
        // returns.
        for (int seconds = 0; seconds < 10 && car.HeldActor.Value == null; seconds++)
        {
            Stage.Run(1);
        }

        Assert.NotNull(car.HeldActor.Value);
    }

    private void AssertReady()
    {
        Assert.True(car.IsDocked.Value);
        Assert.True(car.IsGondolaEmpty.Value);
        Assert.True(station.IsReadyToLoad.Value);
    }
}
