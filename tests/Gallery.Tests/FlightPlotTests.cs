using Bravonauts.Casting;

namespace Gallery.Tests;

public sealed class FlightPlotTests() : PlaygroundTest("Flight")
{
    [Fact]
    public void A_touch_on_the_sky_calls_somebody_who_can_fly_and_lets_her_go_again()
    {
        Finger.Tap(Spot.Viewport(0.3f, 0.85f));
        Assert.True(RunUntil(() => Flyer() != null, 0.5f));
        MonoActor flyer = Flyer()!;
        Assert.True(RunUntil(() => flyer.Transform.Position is { Y: > 3.5f, X: < -1 }, 4), $"{flyer.Transform.Position}");
        Assert.True(RunUntil(() => flyer.Transform.Position.Y < 0.05f && flyer.Has(Traits.Idle), 12), $"{flyer.Transform.Position}");
        Assert.False(flyer.Has(Traits.Flying));
    }

    [Fact]
    public void She_follows_a_finger_that_stays_down()
    {
        Finger.Down(Spot.Viewport(0.3f, 0.85f));
        Stage.Run(1.5f);
        Finger.MoveTo(Spot.Viewport(0.75f, 0.85f), 0.5f);
        MonoActor flyer = Flyer()!;
        Assert.True(RunUntil(() => flyer.Transform.Position.X > 2, 4), $"{flyer.Transform.Position}");
        Finger.Up();
    }

    private MonoActor? Flyer() => Plot.FindAll<MonoActor>().FirstOrDefault(static actor => actor.Has(Traits.Flying));
}
