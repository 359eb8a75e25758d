/*
 * Loads the seesaw with no, one or two riders and follows the angle of its plank. Riders come by a
 * tap on the plank or by being dragged to a seat, and Riders reads them back from the seats. As
 * either end may sink, the tests work with the sign or the size of Tilt. Most checks wait for an
 * angle to be reached, because the plank swings before it rests.
 */
using Bravonauts.Rides;

namespace Gallery.Tests;

public sealed class SeesawPlotTests() : PlaygroundTest("Seesaw")
{
    private SceneObject Plank => Plot.Find("Plank")!;

    /// <summary>Above 0 the left end is down.</summary>
    private float Tilt => Rotations.DeltaAngle(0, Plank.Transform.EulerAngles.Z);

    [Fact]
    public void One_rider_sinks_and_a_tap_sends_the_plank_over_for_a_moment()
    {
        for (int round = 0; round < 2; round++)
        {
            Finger.Tap(Plank);
            Assert.True(Happens(() => Riders().Count == 1, 5));
            Assert.True(Happens(() => MathF.Abs(Tilt) > 16, 3));
            Stage.Run(0.5f);
            // Remembers which end the rider pulled down, so the checks hold for either seat: a
            // Tilt of -18 with side -1 gives 18.
            float side = MathF.Sign(Tilt);
            Finger.Tap(Riders()[0]);
            // The plank must first pass level to the other side and only then come back under the
            // weight.
            Assert.True(Happens(() => Tilt * side < -5, 3));
            Assert.True(Happens(() => Tilt * side > 16, 4));
            Finger.Drag(Riders()[0], Spot.Viewport(0.5f, 0.12f), 0.5f);
            Assert.True(Happens(() => Riders().Count == 0 && MathF.Abs(Tilt) < 0.5f, 7));
        }
    }

    [Fact]
    public void Two_riders_bounce_for_a_while_and_rest_as_they_weigh_until_the_next_tap()
    {
        Finger.Drag(Actor("Kippo"), Plot.Find("Seat B")!, 0.8f);
        Stage.Run(1);
        Finger.Drag(Actor("Pip"), Plot.Find("Seat A")!, 0.8f);
        Assert.True(Happens(() => Riders().Count == 2, 2));
        // The waits run one after the other, so this demands a real swing: one way, then the
        // other, then back again.
        Assert.True(Happens(() => Tilt > 2, 4) && Happens(() => Tilt < -10, 4) && Happens(() => Tilt > 2, 4));
        Stage.Run(14);
        Assert.True(Tilt < -16, "the heavier one is down");
        Finger.Tap(Plank);
        Assert.True(Happens(() => Tilt > 2, 3));
    }

    [Fact]
    public void The_plank_follows_the_finger()
    {
        // Takes the seat further right, since the signs expected below depend on which end the
        // finger holds. Pulling the right end down makes Tilt negative.
        Finger.Down(Plot.Find("Seat B")!.Transform.Position.X > Plot.Find("Seat A")!.Transform.Position.X ? Plot.Find("Seat B")! : Plot.Find("Seat A")!);
        Vector2 end = Finger.Position;
        Finger.MoveTo(end - new Vector2(0, 60), 0.3f);
        Assert.True(Tilt < -2, $"{Tilt}");
        Finger.MoveTo(end + new Vector2(0, 60), 0.3f);
        Assert.True(Tilt > 2, $"{Tilt}");
        Finger.Up();
    }

    [Fact]
    public void A_rider_can_be_pulled_off_and_leaves_the_seat_to_the_next()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Drag(kippo, Plot.Find("Seat A")!, 0.8f);
        Assert.True(Happens(() => kippo.Has(Traits.Sitting), 1));
        Stage.Run(1);
        Finger.Drag(kippo, Spot.Viewport(0.5f, 0.12f), 0.5f);
        Assert.True(Happens(() => IsBackOnGround(kippo), 3));
        Assert.True(Happens(() => MathF.Abs(Tilt) < 0.5f, 4));
        Finger.Tap(Plank);
        Assert.True(Happens(() => Riders().Count == 1, 5));
    }

    /// <summary>
    /// Empty seats give null, which OfType drops, so the count is the number of taken seats.
    /// </summary>
    private List<MonoActor> Riders() => [.. Plot.FindAll<SeesawSeat>().Select(seat => seat.SeatedActors.Value).OfType<MonoActor>()];
}
