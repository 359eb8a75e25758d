/*
 * Watches the boat rock on the spot, then lets a tap call a captain and waits until it has sailed.
 */
namespace Gallery.Tests;

public sealed class BoatPlotTests() : PlaygroundTest("Boat")
{
    [Fact]
    public void A_boat_rocks_while_it_waits_and_sails_when_a_tap_has_called_somebody()
    {
        SceneObject boat = Plot.Find("Boat")!;
        Transform body = boat.Find("Body")!.Transform;
        Quaternion before = body.LocalRotation;
        float start = boat.Transform.Position.X;
        Stage.Run(0.6f);
        Assert.NotEqual(before, body.LocalRotation);
        Assert.Equal(start, boat.Transform.Position.X);

        for (int round = 0; round < 2; round++)
        {
            // Taken anew in each round, since the boat may lie elsewhere after a trip. The
            // distance is absolute, so sailing either way counts.
            start = boat.Transform.Position.X;
            Finger.Tap(body.SceneObject);
            Assert.True(Happens(() => MathF.Abs(boat.Transform.Position.X - start) > 1, 10));
            // Single also fails when two are sitting.
            MonoActor captain = Plot.FindAll<MonoActor>().Single(actor => actor.Has(Traits.Sitting));
            Finger.Drag(captain, Spot.Viewport(0.5f, 0.1f), 0.5f);
            Assert.True(Happens(() => IsBackOnGround(captain), 4));
        }
    }
}
