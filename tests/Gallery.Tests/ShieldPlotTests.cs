/*
 * Follows a hero's shield from the moment it appears until it is put away. One test taps the hero,
 * the other the stand; both judge the throw by the distance between the shield and the hero's hold
 * point, and both end with no shield in the scene and nothing in his hands.
 */
namespace Gallery.Tests;

public sealed class ShieldPlotTests() : PlaygroundTest("Shield")
{
    private IEnumerable<MonoActor> Shields => Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Shield));

    [Fact]
    public void A_tapped_hero_takes_one_from_its_back_sooner_or_later()
    {
        MonoActor hero = Actor("Voltan");
        // One tap need not bring out a shield, so up to six are tried, and the loop stops at the
        // first one seen. If none comes, Single fails.
        for (int i = 0; i < 6 && !Shields.Any(); i++)
        {
            Finger.Tap(hero.SceneObject);
            Stage.Run(1.1f);
        }

        MonoActor shield = Shields.Single();
        Assert.True(Happens(() => Vector3.Distance(shield.Place(), hero.Place("hold")) > 1.8f, 4));
        // The hero is dragged away while the shield is in the air, and the shield must still not
        // be left behind.
        Finger.Drag(hero, Spot.Viewport(0.2f, 0.3f), 0.4f);
        Assert.True(Happens(() => IsBackOnGround(hero), 8));
        Assert.Empty(Shields);
        Assert.False(hero.Has(Traits.HoldingItem));
    }

    [Fact]
    public void A_hero_throws_its_shield_catches_it_and_puts_it_away()
    {
        MonoActor hero = Actor("Voltan");
        Finger.Tap(Plot.Find("Shield stand")!);
        Assert.True(Happens(() => Shields.Any(), 2));
        MonoActor shield = Shields.Single();
        Assert.True(Happens(() => Vector3.Distance(shield.Place(), hero.Place("hold")) > 1.8f, 3));
        // Checked after the flight, so the shield has to come back into his hand before it
        // disappears.
        Assert.True(Happens(() => hero.Holds(shield), 4));
        Assert.True(Happens(() => IsBackOnGround(hero), 4));
        Assert.Empty(Shields);
        Assert.False(hero.Has(Traits.HoldingItem));
    }
}
