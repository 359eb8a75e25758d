/*
 * Measures the swing's angle while a rider is put on, tapped and taken off, and while the empty
 * seat is pulled back and released. In both cases the swing has to come to rest at zero, and the
 * ride is repeated to show that it works a second time.
 */
namespace Gallery.Tests;

public sealed class SwingPlotTests() : PlaygroundTest("Swing")
{
    /// <summary>
    /// Signed, so that both directions can be told apart: an Euler angle of 350 degrees reads as
    /// -10.
    /// </summary>
    private float Angle => Rotations.DeltaAngle(0, Plot.Find("Swing")!.Transform.LocalEulerAngles.X);

    [Fact]
    public void A_rider_flies_high_after_a_tap_until_it_is_taken_off()
    {
        MonoActor kippo = Actor("Kippo");
        for (int round = 0; round < 2; round++)
        {
            Finger.Drag(kippo, Plot.Find("Seat")!, 0.8f);
            Assert.True(Happens(() => kippo.Has(Traits.OnSwing), 1));
            Stage.Run(2);
            Assert.Equal(0, Angle, 0.01f);
            Finger.Tap(kippo);
            // The waits run one after another, so the swing must go past 40 one way, past 40 the
            // other way and back again.
            Assert.True(Happens(() => Angle > 40, 3) && Happens(() => Angle < -40, 3) && Happens(() => Angle > 40, 3));
            Finger.Drag(kippo, Spot.Viewport(0.3f, 0.12f), 0.5f);
            Assert.True(Happens(() => IsBackOnGround(kippo), 3));
            Stage.Run(6);
            Assert.Equal(0, Angle, 0.01f);
        }
    }

    [Fact]
    public void An_empty_swing_can_be_pulled_back_and_let_go()
    {
        Vector2 seat = Plot.FindAll<Camera>()[0].WorldToScreen(Plot.Find("Seat")!.Transform.Position).XY();
        Finger.Drag(seat, seat + new Vector2(200, 60), 0.4f);
        Assert.True(Happens(() => Angle > 40, 2));
        Assert.True(Happens(() => Angle < -25, 3));
        Stage.Run(16);
        Assert.Equal(0, Angle, 0.01f);
    }
}
