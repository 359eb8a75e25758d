/*
 * Taps a throwing target and follows the result: one of two heroes takes aim with an object in the
 * matching hand, the board tips over and rights itself, and both heroes become idle again.
 */
namespace Gallery.Tests;

public sealed class TargetPlotTests() : PlaygroundTest("Target")
{
    [Fact]
    public void A_tap_lets_a_hero_throw_and_the_target_tips_over_and_comes_up_again()
    {
        Transform board = Plot.Find("Board")!.Transform;
        // What hangs on the hands is counted before the tap, so that only the difference matters
        // later.
        MonoActor[] heroes = [Actor("Thudd"), Actor("Zuvia")];
        (int Right, int Left)[] empty = [.. heroes.Select(HeldBy)];
        Finger.Tap(Plot.Find("Throwing target")!);
        Assert.True(Happens(() => heroes.Any(static hero => Plays(hero, "Aim right") || Plays(hero, "Aim left")), 3));

        // It is in the hand that takes aim.
        int thrower = Array.FindIndex(heroes, static hero => Plays(hero, "Aim right") || Plays(hero, "Aim left"));
        (int right, int left) = HeldBy(heroes[thrower]);
        Assert.Equal(Plays(heroes[thrower], "Aim right") ? (1, 0) : (0, 1), (right - empty[thrower].Right, left - empty[thrower].Left));
        // Below 0.5 the board leans by more than 60 degrees; above 0.999 it is practically
        // upright.
        Assert.True(Happens(() => board.Up.Y < 0.5f, 4));
        Assert.True(Happens(() => board.Up.Y > 0.999f, 3));
        Assert.True(Happens(() => Actor("Thudd").Has(Traits.Idle) && Actor("Zuvia").Has(Traits.Idle), 4));

        // Without PrefabReferences both counts are zero.
        static (int Right, int Left) HeldBy(MonoActor hero) => hero.Get<PrefabReferences>() is { } body
            ? (body.RightHandAnchor!.Children.Count, body.LeftHandAnchor!.Children.Count) : default;
    }
}
