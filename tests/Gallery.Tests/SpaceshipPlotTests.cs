/*
 * Plays one flight with simulated fingers: dragging a figure onto the seat lifts the ship's body,
 * dragging it off lets the body sink, and a tap then starts another ascent.
 */
namespace Gallery.Tests;

public sealed class SpaceshipPlotTests() : PlaygroundTest("Spaceship")
{
    [Fact]
    public void A_spaceship_takes_off_with_its_rider_and_lands_when_that_one_is_pulled_off()
    {
        SceneObject ship = Plot.Find("Spaceship")!;
        Transform body = ship.Find("Body")!.Transform;
        MonoActor pip = Actor("Pip");
        // Read before anyone boards, because each later height is judged against it rather than
        // against zero.
        float ground = body.Position.Y;
        Finger.Drag(pip.SceneObject, ship.Find("Seat")!, 0.5f);
        Assert.True(Happens(() => body.Position.Y > ground + 0.9f, 4));
        Assert.True(pip.Place().Y > 1, "goes up with it");

        Finger.Drag(pip.SceneObject, Spot.Viewport(0.5f, 0.1f), 0.5f);
        Assert.True(Happens(() => body.Position.Y < ground + 0.05f, 5));
        Assert.True(Happens(() => IsBackOnGround(pip), 6));

        // The next one is called by a tap.
        Finger.Tap(body.SceneObject);
        Assert.True(Happens(() => body.Position.Y > ground + 0.9f, 10));
    }
}
