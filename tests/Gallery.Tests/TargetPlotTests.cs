namespace Gallery.Tests;

public sealed class TargetPlotTests() : PlaygroundTest("Target")
{
    [Fact]
    public void A_tap_lets_a_hero_throw_and_the_target_tips_over_and_comes_up_again()
    {
        Transform board = Plot.Find("Board")!.Transform;
        Finger.Tap(Plot.Find("Throwing target")!);
        Assert.True(Happens(() => board.Up.Y < 0.5f, 4));
        Assert.True(Happens(() => board.Up.Y > 0.999f, 3));
        Assert.True(Happens(() => Actor("Thudd").Has(Traits.Idle) && Actor("Zuvia").Has(Traits.Idle), 4));
    }
}
