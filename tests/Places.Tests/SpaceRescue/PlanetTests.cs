using Bravonauts.Places.SpaceRescue;

namespace Bravonauts.Places.Tests;

/// <summary>He lands on planets, walks all around them, and leaves again. Ten gems make a feast.</summary>
public sealed class PlanetTests : SpaceTest
{
    [Fact]
    public void He_lands_on_every_planet_walks_and_leaves()
    {
        PlanetExploreActivity[] planets = [.. Here.FindAll<PlanetExploreActivity>(includeInactive: true)];
        Assert.True(planets.Length >= 4);
        foreach (PlanetExploreActivity planet in planets)
        {
            Meet(planet);
            TapHeroUntil(() => !Hero.IsInFlightMode, within: 20);

            // In the middle of his jump down a finger calls him up again.
            Finger.Hold(Spot.Viewport(0.5f, 0.9f), 0.5f);
            Assert.True(Hero.IsInFlightMode, planet.SceneObject.Name);
            TapHeroUntil(() => !Hero.IsInFlightMode, within: 20);
            Assert.True(Happens(() => !Hero.IsInAir, within: 5));
            Stage.Run(1);
            Vector3 landed = Hero.Transform.Position;
            Finger.Tap(Spot.Viewport(0.6f, 0.2f));
            Assert.True(Happens(() => Vector3.Distance(Hero.Transform.Position, landed) > 0.3f, within: 8), planet.SceneObject.Name);
            Assert.False(Hero.IsInFlightMode);
            FlyUntil(() => !planet.SceneObject.ActiveSelf, new Vector2(0.5f, 0.97f), within: 60);
            Assert.True(Hero.IsInFlightMode);
        }
    }

    /// <summary>A child who only taps him lands, takes off, and isn't there for good.</summary>
    [Fact]
    public void Taps_on_him_alone_take_him_off_again()
    {
        foreach (PlanetExploreActivity planet in Here.FindAll<PlanetExploreActivity>(includeInactive: true).ToArray())
        {
            Meet(planet);
            TapHeroUntil(() => !Hero.IsInFlightMode, within: 20);
            TapHeroUntil(() => Hero.CurrentActivity is FreeFlightActivityController, within: 40);
            FlyUntil(() => !planet.SceneObject.ActiveSelf, new Vector2(0.03f, 0.6f), within: 60);
        }
    }

    [Fact]
    public void Gems_are_counted_up_to_a_feast_and_from_the_beginning()
    {
        SpaceExploreMasterController gems = Find<SpaceExploreMasterController>();
        for (int i = 1; i <= gems.numberOfBricks + 1; i++)
        {
            FlyingWishgemActivityController gem = Begin<FlyingWishgemActivityController>();
            int before = gems.WishgemCount;
            TapHeroUntil(() => gems.WishgemCount != before, within: 20);
            Assert.Equal(i % gems.numberOfBricks, gems.WishgemCount);
            Assert.Equal(i == gems.numberOfBricks, Happens(() => Hero.CurrentActivity is EnergyBricksCelebrationActivityController, within: 8));
            Assert.True(Happens(() => Hero.CurrentActivity is not EnergyBricksCelebrationActivityController, within: 40));
            FlyUntil(() => !gem.SceneObject.ActiveSelf, new Vector2(0.03f, 0.5f));
        }
    }

    /// <summary>If he passes it by, it comes again.</summary>
    private void Meet(PlanetExploreActivity planet) => FlyUntil(
        () =>
        {
            if (!planet.SceneObject.ActiveSelf)
            {
                Missions.SetNextActiveGO(planet.SceneObject);
            }

            return Hero.CurrentActivity == planet;
        },
        new Vector2(0.93f, 0.5f));
}
