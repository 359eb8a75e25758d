namespace Bravonauts.Places.RobotTraining;

/// <summary>Who trains here. Each scene has them in this order.</summary>
internal static class RobotHeroes
{
    public static readonly (Figure Figure, Trait Trait)[] All =
        [(Heroes.Kippo, Traits.Kippo), (Heroes.Thudd, Traits.Thudd), (Heroes.Voltan, Traits.Voltan)];

    public static List<TraitHeroMapping> Map(IReadOnlyList<MonoActor> heroes) =>
        [.. All.Zip(heroes, static (hero, actor) => new TraitHeroMapping { trait = hero.Trait, actor = actor })];
}
