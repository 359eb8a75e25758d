using Bravonauts.Projectiles;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Gives each Sparkjaw of a scene something to throw. One controller serves them all.</summary>
internal static class SparkjawThrows
{
    public static void AddTo(Scene scene, MonoActor sparkjaw) => Controller(scene).projectileActorMappings.Add(Electricity.ThrownBy(sparkjaw));

    private static HeroProjectileController Controller(Scene scene) => scene.FindAll<HeroProjectileController>(includeInactive: true).FirstOrDefault()
        ?? scene.Create("Projectiles").Add<HeroProjectileController>(throws =>
            throws.traitBasedActorFilter = scene.FilterFor(Traits.Hero));
}
