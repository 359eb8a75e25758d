using Bravonauts.Content.Effects;
using Bravonauts.Projectiles;
using Bravonauts.SceneServices;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Who is to throw needs something to throw: each Sparkjaw of a scene is told here. A scene has one controller for all.</summary>
internal static class SparkjawThrows
{
    private const float Speed = 8;

    public static void AddTo(Scene scene, MonoActor sparkjaw) => Controller(scene).projectileActorMappings.Add(new ProjectileActorMapping
    {
        actor = sparkjaw,
        projectile = Toys.PumpkinBomb.Make(),
        projectileDestructionEffect = Particles.Sparks,
        projectileSpeed = Speed,
        soundId = SoundIds.LineShot,
    });

    private static HeroProjectileController Controller(Scene scene) => scene.FindAll<HeroProjectileController>(includeInactive: true).FirstOrDefault()
        ?? scene.Create("Projectiles").Add<HeroProjectileController>(throws =>
            throws.traitBasedActorFilter = scene.Carrier<TraitBasedActorFilter>(who => who.mustHaveAll = [Traits.Hero]));
}
