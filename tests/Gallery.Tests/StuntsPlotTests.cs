/*
 * Checks how eight heroes perform stunts: dropped from high up, called onto a tower, pulled off
 * half way and summoned by a bell. Nearly all tests end in AssertComesDown, which waits for the
 * landing and then makes sure that no trait, scale, tilt or stretched arm is left over. Where the
 * tower has to choose a certain hero, the test first signals that hero as active and only then
 * touches the tower.
 */
using Bravonauts.Behaviours;

namespace Gallery.Tests;

public sealed class StuntsPlotTests() : PlaygroundTest("Stunts")
{
    /// <summary>The tower's platform.</summary>
    private const float Top = 3.1f;

    /// <summary>
    /// Feeds both the theories and the tests that go through all heroes, so a name added here is
    /// covered by each of them.
    /// </summary>
    private static readonly string[] Names = ["Kippo", "Twirlo", "Driftwing", "Thudd", "Zuvia", "Hummera", "Pintor", "Voltan"];

    public static TheoryData<string> Heroes => [.. Names];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void A_hero_that_is_dropped_from_high_up_lands_on_its_feet_and_is_free(string name)
    {
        MonoActor hero = Actor(name);
        Finger.Drag(hero.SceneObject, Spot.Viewport(0.12f, 0.95f), 0.4f);
        Assert.True(Happens(() => hero.Has(Traits.InStunt), 1), $"{name} falls like anybody.");
        AssertComesDown(hero);
    }

    [Fact]
    public void No_two_heroes_come_down_alike()
    {
        string[] ways = [.. Names.Select(name =>
        {
            Transform hero = Actor(name).Transform;
            // All start from the same point, so that only the way of falling can tell their
            // heights apart.
            hero.Position = new Vector3(-4.5f, 5, -1);
            string way = "";
            // Takes 12 samples 0.2 seconds apart, 2.4 seconds in all. Heights are written with one
            // decimal, so two heroes pass as different only if at least one sample differs after
            // rounding.
            for (int i = 0; i < 12; i++)
            {
                Stage.Run(0.2f);
                way += $"{hero.Position.Y:0.0} ";
            }

            return way;
        })];
        Assert.Distinct(ways);
    }

    [Theory]
    [MemberData(nameof(Heroes))]
    public void A_tap_on_the_tower_brings_the_childs_hero_up_and_it_comes_down_by_itself(string name)
    {
        MonoActor hero = Actor(name);
        // Must come before the tower is touched, since this is what makes the named hero the one
        // to be called.
        Plot.Container.Require<IActorActivityTracker>().SignalAsActive(hero);

        // Who stands up there already would hover above the board, or sink into it.
        SceneObject tower = Plot.Find("Stunt tower")!;
        Finger.Hold(tower, 0.1f);
        Assert.Equal(Top, tower.Find("Top")!.Transform.Position.Y, 0.01f);
        Vector3 before = default;
        // IsAtRest has to stay first: it stores the current position in before, which the
        // comparisons after it read. The hero must stand still within 0.05 of the platform's
        // height and less than 1.2 from the middle.
        Assert.True(Happens(() => IsAtRest() && MathF.Abs(before.Y - Top) < 0.05f && MathF.Abs(before.X) < 1.2f, 8), $"{name} is at {before}.");
        Stage.Run(1);
        Assert.True(Happens(() => hero.Transform.Position.Y < 0.05f, 12), $"{name} stays at {hero.Transform.Position}.");
        AssertComesDown(hero);

        // True when the hero has not moved since the previous call. Each call overwrites before,
        // so calling it twice in one check would always report rest.
        bool IsAtRest()
        {
            Vector3 last = before;
            before = hero.Transform.Position;
            return before == last;
        }
    }

    /// <summary>At any moment of the way a finger can come between.</summary>
    [Theory]
    [InlineData("Thudd", 1.1f)]
    [InlineData("Zuvia", 0.5f)]
    [InlineData("Zuvia", 1)]
    [InlineData("Pintor", 0.9f)]
    [InlineData("Voltan", 0.6f)]
    [InlineData("Kippo", 0.7f)]
    public void Who_is_pulled_off_half_way_is_as_before(string name, float seconds)
    {
        MonoActor hero = Actor(name);
        Plot.Container.Require<IActorActivityTracker>().SignalAsActive(hero);
        Finger.Tap(Plot.Find("Stunt tower")!);
        Stage.Run(seconds);
        // The finger stays down after the move, so that the Dragged trait can be checked before Up
        // lets the hero fall.
        Finger.Down(hero.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.6f), 0.4f);
        Assert.True(hero.Has(Traits.Dragged));
        Finger.Up();
        AssertComesDown(hero);
    }

    [Fact]
    public void The_bell_makes_all_heroes_show_a_stunt()
    {
        MonoActor[] heroes = [.. Names.Select(Actor)];
        var highest = new float[heroes.Length];
        Finger.Tap(Plot.Find("Show bell")!);
        // Steps frame by frame, 480 in all, and keeps each hero's peak, because the heroes need
        // not be up at the same time.
        for (int frame = 0; frame < 60 * 8; frame++)
        {
            Stage.Step();
            for (int i = 0; i < heroes.Length; i++)
            {
                highest[i] = MathF.Max(highest[i], heroes[i].Transform.Position.Y);
            }
        }

        Assert.All(highest, height => Assert.True(height > 0.8f));
        Assert.All(heroes, AssertComesDown);
    }

    /// <summary>
    /// Waits for the hero to be down, idle and out of its stunt, then gives it 1.5 seconds to
    /// settle before looking for remains.
    /// </summary>
    private void AssertComesDown(MonoActor hero)
    {
        Assert.True(Happens(() => hero.Transform.Position.Y < 0.05f && hero.Has(Traits.Idle) && !hero.Has(Traits.InStunt), 12),
            $"{hero} is stuck at {hero.Transform.Position}.");
        Stage.Run(1.5f);
        Assert.Equal((false, false, false, false),
            (hero.Has(Traits.InAir), hero.Has(Traits.Flying), hero.Has(Traits.Swinging), hero.Has(Traits.Falling)));
        // Rounded to two decimals, so 0.996 still counts as full size or upright while 0.99 does
        // not.
        Assert.Equal((1, 1), (MathF.Round(hero.Transform.LocalScale.Y, 2), MathF.Round(hero.Transform.Up.Y, 2)));
        // A hero without stretchy arms yields an empty list and skips this check. For the others
        // the stretched mesh must be hidden and the normal arm visible again.
        foreach (StretchyArmBoneActorComponent.Arm arm in hero.Get<StretchyArmBoneActorComponent>()?.arms.Values.ToArray() ?? [])
        {
            Assert.Equal((false, true), (arm.MeshRenderers[0].Enabled, arm.NormalArmMeshRenderers[0].Enabled));
        }
    }
}
