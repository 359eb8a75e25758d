/*
 * Sends friends down the peel slide by dropping them on its seat, and checks where they end up
 * when the barrier, the switch or a finger steps in. Each ride must finish with the friend idle on
 * the ground, whatever happened on the way.
 */
namespace Gallery.Tests;

public sealed class PeelSlidePlotTests : PlaygroundTest
{
    private readonly MonoActor momo;
    private readonly MonoActor pip;

    public PeelSlidePlotTests() : base("Peel slide") => (momo, pip) = (Actor("Momo"), Actor("Pip"));

    [Fact]
    public void One_winds_down_to_the_ground_and_stops_wherever_the_barrier_is_lowered()
    {
        Finger.Drag(momo, Plot.Find("Seat")!, 0.7f);
        Stage.Run(1.2f);
        Assert.True(momo.Has(Traits.Sliding));
        Finger.Tap(Plot.Find("Barrier")!);
        // Taken right after the tap and compared exactly one run later, so the barrier has to stop
        // her at once, without a drift.
        Vector3 place = momo.Place();
        Stage.Run(1);
        Assert.Equal(place, momo.Place());
        Assert.InRange(place.Y, 1.5f, 3.7f);

        Finger.Tap(Plot.Find("Barrier")!);
        Stage.Run(5);
        Assert.True(momo.Has(Traits.Idle));
        Assert.False(momo.Has(Traits.Sliding));
        Assert.Equal(0, momo.Place().Y, 0.05f);

        // A barrier that the child forgets opens by itself.
        Finger.Tap(Plot.Find("Barrier")!).Drag(momo, Plot.Find("Seat")!, 0.7f);
        // The barrier was lowered before this ride and nobody taps it again, so the long limit
        // covers the wait until it opens as well as the ride.
        Assert.True(Happens(() => IsBackOnGround(momo), 16));
    }

    [Fact]
    public void The_switch_sends_one_through_the_air_and_a_finger_takes_another_off_half_way()
    {
        Finger.Tap(Plot.Find("Switch")!);
        Finger.Drag(pip, Plot.Find("Seat")!, 0.7f);
        Stage.Run(5);
        Assert.True(pip.Has(Traits.Idle));
        // How far he is along X tells the flight from the ordinary ride, since both end with him
        // idle.
        Assert.True(pip.Place().X > 2, "He did not land on the cushion.");

        Finger.Drag(momo, Plot.Find("Seat")!, 0.7f);
        Stage.Run(0.7f);
        Finger.Drag(momo, Spot.Viewport(0.3f, 0.2f), 0.5f);
        Stage.Run(2);
        Assert.True(momo.Has(Traits.Idle));
        Assert.Equal(0, momo.Place().Y, 0.05f);
    }
}
