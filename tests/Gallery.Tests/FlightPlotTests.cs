/*
 * Checks three plots in which a touch on the sky makes somebody fly: one who comes back after a
 * tap, a bird that is led by a finger, and one who stays in the air until she is dragged away. The
 * tests find the flyer by her trait, then wait for positions with Happens, which takes a condition
 * and a time limit. Where a position is awaited, it is also the failure message, so that a failed
 * run tells how far she came.
 */
namespace Gallery.Tests;

public sealed class FlightPlotTests() : PlaygroundTest("Flight")
{
    [Fact]
    public void A_touch_on_the_sky_calls_somebody_who_can_fly_and_lets_her_go_again()
    {
        Finger.Tap(Spot.Viewport(0.3f, 0.85f));
        Assert.True(Happens(() => Flyer() != null, 0.5f));
        // Kept in a local, because Flyer() looks for the Flying trait and would no longer find her
        // after the landing.
        MonoActor flyer = Flyer()!;
        Assert.True(Happens(() => flyer.Transform.Position is { Y: > 3.5f, X: < -1 }, 4), $"{flyer.Transform.Position}");
        Assert.True(Happens(() => flyer.Transform.Position.Y < 0.05f && flyer.Has(Traits.Idle), 12), $"{flyer.Transform.Position}");
        Assert.False(flyer.Has(Traits.Flying));
    }

    [Fact]
    public void She_follows_a_finger_that_stays_down()
    {
        Finger.Down(Spot.Viewport(0.3f, 0.85f));
        Stage.Run(1.5f);
        Finger.MoveTo(Spot.Viewport(0.75f, 0.85f), 0.5f);
        MonoActor flyer = Flyer()!;
        Assert.True(Happens(() => flyer.Transform.Position.X > 2, 4), $"{flyer.Transform.Position}");
        // The finger is lifted only after the check, so she must have crossed to the right while
        // it was still down.
        Finger.Up();
    }

    private MonoActor? Flyer() => Plot.FindAll<MonoActor>().FirstOrDefault(static actor => actor.Has(Traits.Flying));
}

public sealed class BirdCallPlotTests() : PlaygroundTest("Bird call")
{
    [Fact]
    public void A_bird_follows_the_finger_with_its_back_up_and_comes_down_again()
    {
        Finger.Down(Spot.Viewport(0.3f, 0.85f));
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Exists(static actor => actor.Has(Traits.Flying)), 0.5f));
        MonoActor bird = Plot.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Flying));
        Assert.True(bird.Has(Traits.Bird));
        Assert.True(Happens(() => bird.Transform.Position is { Y: > 3, X: < -1 }, 5), $"{bird.Transform.Position}");
        Finger.MoveTo(Spot.Viewport(0.75f, 0.85f), 0.5f);
        Assert.True(Happens(() => bird.Transform.Position.X > 1.5f, 5), $"{bird.Transform.Position}");
        // Up.Y is the cosine of the tilt, so 0.6 allows the bird to lean up to about 53 degrees
        // while it turns after the finger.
        Assert.True(bird.Transform.Up.Y > 0.6f);
        Finger.Up();
        Assert.True(Happens(() => IsBackOnGround(bird), 14), $"{bird.Transform.Position}");
    }
}

public sealed class FreeFlightPlotTests() : PlaygroundTest("Free flight")
{
    [Fact]
    public void She_hovers_where_she_was_called_until_a_finger_takes_her_out()
    {
        MonoActor hummera = Actor("Hummera");
        Finger.Tap(Spot.Viewport(0.3f, 0.85f));
        Stage.Run(4);
        Assert.True(hummera.Has(Traits.Flying) && hummera.Transform.Position is { Y: > 3, X: < -1 }, $"{hummera.Transform.Position}");
        // Nothing touches her in this stretch, which tells hovering from a slow way down.
        Stage.Run(5);
        Assert.True(hummera.Transform.Position.Y > 3 && hummera.Has(Traits.Resident));

        Finger.Drag(hummera.SceneObject, Spot.Viewport(0.6f, 0.5f), 0.5f);
        Assert.True(Happens(() => hummera.Transform.Position.Y < 0.05f && hummera.Has(Traits.Idle), 8), $"{hummera.Transform.Position}");
        Assert.False(hummera.HasAny([Traits.Flying, Traits.Resident]));
        // With a tolerance of 0.01 she may lean by no more than about 8 degrees, so she has to
        // stand upright again after the flight.
        Assert.Equal(1, hummera.Transform.Up.Y, 0.01f);
    }
}
