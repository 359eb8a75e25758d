/*
 * Sends friends through the pipe by tapping its parts or by dropping them at a mouth. The
 * constructor subscribes to Entered, so travellers lists the actors in the order in which they
 * went in, and the tests use its length and indexes to tell who is on the way. Because X is below
 * -3 at one end and above 3 at the other, the place where a friend comes out shows that the ride
 * went right through.
 */
using Bravonauts.Rides;
using R3;

namespace Gallery.Tests;

public sealed class PipePlotTests : PlaygroundTest
{
    private readonly List<IActor> travellers = [];

    public PipePlotTests() : base("Pipe") => Plot.FindAll<VivadPipeActivity>().Single().Entered.Subscribe(actor => travellers.Add(actor));

    [Fact]
    public void A_tap_on_either_end_sends_the_friend_whom_the_child_used_last()
    {
        MonoActor kippo = Actor("Kippo");
        // Moving Kippo by hand makes him the friend used last, so the tap on the mouth should
        // choose him.
        Finger.Drag(kippo, Spot.Viewport(0.5f, 0.2f), 0.4f);
        Stage.Run(1);
        Finger.Tap(Plot.Find("Mouth B")!);
        Assert.True(Happens(() => travellers.Contains(kippo), 2));
        (Vector3 last, float longestLeap, float smallest) = (kippo.Place(), 0, 1);
        // Samples him at the end of each frame, and the using statement removes the hook after the
        // ride. The leap is measured before last is overwritten; the other way round it would
        // always be 0.
        using (Stage.On(FramePhase.EndOfFrame, () =>
        {
            longestLeap = MathF.Max(longestLeap, Vector3.Distance(last, kippo.Place()));
            (last, smallest) = (kippo.Place(), MathF.Min(smallest, kippo.Transform.WorldScale.Y));
        }))
        {
            Assert.True(Happens(() => IsBackOnGround(kippo), 8));
        }

        // He fits in there, and rushes through from end to end.
        Assert.InRange(smallest, 0.3f, 0.8f);
        // No single frame may carry him further than 1, which a jump straight from one end to the
        // other would do.
        Assert.InRange(longestLeap, 0, 1);
        Assert.True(kippo.Place().X < -3);
        Finger.Tap(Plot.Find("Half A")!);
        Assert.True(Happens(() => travellers.Count == 2, 2));
        Assert.Equal(kippo, travellers[1]);
        Assert.True(Happens(() => IsBackOnGround(kippo), 8));
        Assert.True(kippo.Place().X > 3);
    }

    [Fact]
    public void Who_is_dropped_before_a_mouth_is_sucked_in_and_cannot_be_pulled_out_on_the_way()
    {
        MonoActor momo = Actor("Momo");
        Finger.Drag(momo, Plot.Find("Mouth B")!, 0.6f);
        Assert.True(Happens(() => travellers.Contains(momo), 2));
        // The finger tries to take Momo while she is inside. She must still come out at the far
        // end and not where the finger went.
        Finger.Drag(momo, Spot.Viewport(0.5f, 0.2f), 0.3f);
        Assert.True(Happens(() => IsBackOnGround(momo), 8));
        Assert.True(momo.Place().X < -3);
    }

    [Fact]
    public void Nobody_meets_another_in_a_mouth_and_a_traveller_that_vanishes_leaves_it_open()
    {
        Finger.Tap(Plot.Find("Mouth A")!);
        Assert.True(Happens(() => travellers.Count == 1, 2));
        Stage.Run(3.5f);
        Finger.Tap(Plot.Find("Mouth B")!);
        Stage.Run(0.6f);
        // The second friend has to wait while the first is still using the pipe. Once that
        // traveller is destroyed, the pipe must open again without its ever having come out.
        Assert.Single(travellers);
        travellers[0].DestroyIt();
        Finger.Tap(Plot.Find("Mouth B")!);
        Assert.True(Happens(() => travellers.Count == 2, 2));
    }

    [Fact]
    public void Who_came_out_makes_room_for_the_next_also_in_a_crowd()
    {
        for (int i = 0; i < 2; i++)
        {
            Finger.Tap(Plot.Find("Mouth A")!);
            // The count is checked first, so the index is not used before this traveller exists.
            Assert.True(Happens(() => travellers.Count > i && travellers[i].Has(Traits.Idle), 8));
        }

        Stage.Run(1);
        Assert.True(Vector3.Distance(travellers[0].Place(), travellers[1].Place()) > 0.8f);
    }
}
