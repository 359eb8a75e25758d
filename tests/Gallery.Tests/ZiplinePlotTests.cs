/*
 * Plays the "Zipline" scene by touch and watches where its actors end up. Each test brings actors
 * onto the wire by a tap or a drag and uses Happens to wait for a condition within a limit.
 * OnSwing marks a ride in progress, and the cloned hook must be gone once the rider is back on the
 * ground.
 */
namespace Gallery.Tests;

public sealed class ZiplinePlotTests() : PlaygroundTest("Zipline")
{
    [Fact]
    public void Who_is_tapped_at_the_higher_end_slides_down_to_the_lower_one()
    {
        MonoActor twirlo = Actor("Twirlo");
        Finger.Tap(twirlo);
        Assert.True(Happens(() => twirlo.Place().Y > 3, 2));
        Assert.True(Happens(() => twirlo.Has(Traits.OnSwing), 1));
        // The rider hangs more than one unit below the hook. Finding the hook here also gives the
        // later null check its meaning: it did exist and was removed.
        Assert.True(twirlo.Place().Y < Plot.Find("Hook(Clone)")!.Transform.Position.Y - 1);
        Assert.True(Happens(() => IsBackOnGround(twirlo), 8));
        Assert.True(twirlo.Place().X > 2.5f);
        Assert.Null(Plot.Find("Hook(Clone)"));

        // That was fun: once more.
        Finger.Drag(twirlo, Plot.Find("Wire")!, 0.5f);
        Assert.True(Happens(() => twirlo.Has(Traits.OnSwing), 1));
        Assert.True(Happens(() => IsBackOnGround(twirlo), 8));
        Assert.True(twirlo.Place().X > 2.5f);
        Assert.Null(Plot.Find("Hook(Clone)"));
    }

    [Fact]
    public void A_rider_that_is_pulled_off_leaves_the_wire_to_the_next_who_is_let_go_over_it()
    {
        MonoActor twirlo = Actor("Twirlo");
        MonoActor pip = Actor("Pip");
        Finger.Tap(twirlo);
        Assert.True(Happens(() => twirlo.Place().X > -2, 4));
        // The pull comes once X has passed -2, and the landing must be left of 0, well short of
        // the 2.5 that a full ride passes.
        Finger.Drag(twirlo, Spot.Viewport(0.3f, 0.2f), 0.3f);
        Assert.True(Happens(() => IsBackOnGround(twirlo), 3));
        Assert.True(twirlo.Place().X < 0);
        Assert.Null(Plot.Find("Hook(Clone)"));

        Finger.Drag(pip, Plot.Find("Wire")!, 0.5f);
        Assert.True(Happens(() => pip.Has(Traits.OnSwing), 1));
        Assert.True(Happens(() => IsBackOnGround(pip), 8));
        Assert.True(pip.Place().X > 2.5f);
    }

    [Fact]
    public void A_tap_on_the_wire_calls_somebody_and_several_ride_at_once()
    {
        Finger.Tap(Plot.Find("Wire")!);
        Stage.Run(0.5f);
        Finger.Tap(Plot.Find("Wire")!);
        // The second tap comes half a second after the first, so the first ride must still be on
        // for the count to reach exactly 2.
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Count(friend => friend.Has(Traits.OnSwing)) == 2, 1));
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().All(friend => !friend.Has(Traits.OnSwing)), 8));
    }
}
