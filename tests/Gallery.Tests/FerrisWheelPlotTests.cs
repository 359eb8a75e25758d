/*
 * Plays the Ferris wheel plot through simulated touches and checks who sits, who is back on the
 * ground and how far the wheel has turned. The base constructor gets the plot's name, and the
 * constructor here then takes the single ride and its spinner from that plot. xUnit builds a new
 * instance for each test, so both fields are filled afresh every time. A test touches something,
 * lets the stage run until the movement has had its time, and only then looks at seats, traits and
 * heights.
 */
using Bravonauts.Rides;
using R3;

namespace Gallery.Tests;

public sealed class FerrisWheelPlotTests : PlaygroundTest
{
    private readonly FerrisWheelActivity ride;
    private readonly FerrisWheelSpinner wheel;

    public FerrisWheelPlotTests() : base("Ferris wheel")
    {
        ride = Plot.FindAll<FerrisWheelActivity>().Single();
        wheel = ride.Get<FerrisWheelSpinner>()!;
    }

    /// <summary>
    /// Searched anew at each read, so it may name another seat once the wheel has turned. A test
    /// that has to follow one gondola must keep it in a local first.
    /// </summary>
    private FerrisWheelSeat Lowest => ride.seats.MinBy(seat => seat.peg!.Transform.Position.Y)!;

    [Fact]
    public void Who_is_tapped_rides_and_gets_off_when_it_is_tapped_again()
    {
        MonoActor pip = Actor("Pip");
        // The second round starts from what the first one left behind, so a seat that stayed
        // claimed or a trait that was not given back shows up here.
        for (int round = 0; round < 2; round++)
        {
            Finger.Tap(pip);
            Stage.Run(5);
            Assert.Same(pip, Lowest.ownerOfSeat);
            Assert.True(pip.Has(Traits.Sitting));

            Finger.Tap(ride.SceneObject);
            Stage.Run(5);
            Assert.True(pip.Place().Y > 1, "The wheel took nobody along.");
            Assert.False(wheel.IsTurning.Value);
            Assert.InRange(Lowest.peg!.Transform.Position.Y, 0.25f, 0.35f);

            Finger.Tap(pip);
            Stage.Run(8);
            Assert.False(pip.Has(Traits.Sitting));
            Assert.True(pip.Has(Traits.Idle));
            Assert.Equal(0, pip.Place().Y, 0.05f);
            Assert.DoesNotContain(ride.seats, seat => seat.seatClaimed);
        }
    }

    [Fact]
    public void A_tap_on_an_empty_gondola_brings_it_down_and_the_next_one_a_friend()
    {
        // Kept before the tap, because the same gondola must afterwards be the lowest.
        FerrisWheelSeat highest = ride.seats.MaxBy(seat => seat.peg!.Transform.Position.Y)!;
        Finger.Tap(highest.peg!);
        Stage.Run(6);
        Assert.Same(highest, Lowest);
        Finger.Tap(highest.peg!);
        Stage.Run(5);
        Assert.NotNull(highest.peg!.PeggedActors.Value);
    }

    [Fact]
    public void A_finger_cranks_the_wheel_and_pulls_a_rider_off_high_up()
    {
        MonoActor momo = Actor("Momo");
        FerrisWheelSeat seat = Lowest;
        Finger.Drag(momo, seat.peg!, 0.7f);
        Stage.Run(1);
        Assert.Same(momo, seat.ownerOfSeat);

        float before = ride.Transform.LocalEulerAngles.Z;
        // The drag goes left and up from near the middle. The difference must be positive, so a
        // wheel that turns the other way fails as well as one that stands still.
        Finger.Drag(Spot.Viewport(0.5f, 0.6f), Spot.Viewport(0.4f, 0.74f), 0.4f);
        Assert.True(Rotations.DeltaAngle(before, ride.Transform.LocalEulerAngles.Z) > 30, "The wheel did not follow the finger.");
        Stage.Run(8);
        Assert.True(momo.Place().Y > 1);

        Finger.Drag(momo, Spot.Viewport(0.15f, 0.3f), 0.8f);
        Stage.Run(3);
        Assert.False(seat.seatClaimed);
        Assert.True(momo.Has(Traits.Idle));
        Assert.Equal(0, momo.Place().Y, 0.05f);
    }

    [Fact]
    public void Who_is_slowly_pulled_out_of_a_gondola_was_not_tapped()
    {
        MonoActor momo = Actor("Momo");
        Finger.Drag(momo, Lowest.peg!, 0.7f).Wait(1);
        int taps = 0;
        // Subscribed only once Momo has been put into the gondola, so that the touches which
        // brought him there are not counted.
        momo.Clicks().Subscribe(_ => taps++);
        Finger.Down(momo);
        // The first stretch is slow, 4 for 150 pixels, and the second quick, so the finger stays
        // down far longer than in a tap before it lets go.
        Finger.MoveTo(Finger.Position + new Vector2(-150, 0), 4).MoveTo(Spot.Viewport(0.15f, 0.3f), 0.5f).Up();
        Assert.Equal((false, 0), (momo.Has(Traits.Sitting), taps));
    }

    [Fact]
    public void Who_was_asked_down_comes_down_even_if_a_finger_holds_the_wheel_meanwhile()
    {
        MonoActor momo = Actor("Momo");
        Finger.Drag(momo, Lowest.peg!, 0.7f);
        Finger.Tap(ride.SceneObject).Wait(6);
        Assert.True(momo.Place().Y > 1);
        // The short wait leaves the descent unfinished, so that the following drag takes hold of
        // the wheel while it is still bringing Momo down.
        Finger.Tap(momo).Wait(0.2f);
        Finger.Drag(Spot.Viewport(0.5f, 0.6f), Spot.Viewport(0.46f, 0.64f), 0.3f);
        Assert.True(Happens(() => IsBackOnGround(momo), 12));
    }

    [Fact]
    public void All_leave_a_wheel_that_breaks_and_come_back_when_it_is_mended()
    {
        MonoActor[] friends = [Actor("Pip"), Actor("Kippo"), Actor("Momo")];
        Finger.Drag(friends[0], ride.seats[1].peg!, 0.7f);
        Finger.Drag(friends[1], ride.seats[5].peg!, 0.7f);
        Finger.Tap(friends[2]);
        // The wheel is switched off before its riders are sent away, and the tilt is ordered last.
        // The callback sets the flag, which shows that RotateTo still runs to its end on an
        // inactive wheel.
        wheel.SetWheelActive(false);
        ride.RemoveAllActors();
        bool isBroken = false;
        wheel.RotateTo(new Vector3(0, 180, 75), () => isBroken = true, actionDelay: 0.5f);
        Stage.Run(5);
        Assert.True(isBroken);
        Assert.All(friends, friend => Assert.True(friend.Has(Traits.Idle)));
        // A tap on the broken wheel must not move it: the angle has to stay within 1.5 of the 75
        // it was tilted to.
        Finger.Tap(ride.SceneObject);
        Stage.Run(1);
        Assert.Equal(75, ride.Transform.LocalEulerAngles.Z, 1.5f);

        wheel.SetWheelActive(true);
        wheel.RotateTo(new Vector3(0, -180, 60));
        Stage.Run(3);
        Finger.Tap(friends[1]);
        Stage.Run(5);
        Assert.True(friends[1].Has(Traits.Sitting));
        // A rider who is destroyed cannot get off by himself, yet his seat must be free again
        // after a moment.
        friends[1].DestroyIt();
        Stage.Run(0.1f);
        Assert.DoesNotContain(ride.seats, seat => seat.seatClaimed);
    }
}
