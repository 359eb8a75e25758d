using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Projectiles;

namespace Bravonauts.Content.Cast;

/// <summary>What <see cref="Villains.Sparkjaw"/> throws, and the lines through which he drinks power.</summary>
public static class Electricity
{
    /// <summary>Throws a ball of it at a point, as an <see cref="IAimedBehaviour"/>.</summary>
    public static readonly BehaviourDescriptor ThrowAt = Can.Do("ThrowElectricityAt");

    /// <summary>A ball that crackles. It bursts with <see cref="Particles.ElectricBurst"/>.</summary>
    public static readonly SceneObject Ball = MakeBall();

    public static readonly IReadOnlyList<ActorTraitBehavioursGroupVo> Groups =
    [
        new()
        {
            actorTrait = Traits.Sparkjaw,
            behaviours =
            [
                new ThrowAtBehaviourSo
                {
                    Tags = ThrowAt.mustHaves,
                    throwing = Actions.ThrowBomb.Until("release"),
                    projectile = Ball,
                    burst = Particles.ElectricBurst,
                    ground = 0.2f,
                },
            ],
        },
    ];

    /// <summary>For a <see cref="HeroProjectileController"/>.</summary>
    public static ProjectileActorMapping ThrownBy(MonoActor villain) => new()
    {
        actor = villain,
        projectile = Ball,
        projectileDestructionEffect = Particles.ElectricBurst,
        projectileSpeed = 11,
        soundId = SoundIds.Zap,
    };

    public static void Equip(SceneObject character) => character.Add<WebController>(lines => lines.webPrefab = MakeLine());

    /// <summary>The template of a line that flickers between two points.</summary>
    public static LineRenderer MakeLine(float width = 0.16f) => new SceneObject("Electricity").Add<LineRenderer>(line =>
    {
        line.form = line.SceneObject.Add<Bolt>();
        line.SharedMaterial = EffectPictures.Beam;
        line.startWidth = line.endWidth = width;
        line.startColor = line.endColor = Bright.Spark;
    });

    private static SceneObject MakeBall()
    {
        SceneObject ball = Toys.SparkBall.Make();
        new SceneObject("Crackle", ball.Transform).Add<ParticleSystem>(Particles.MakeCrackle);
        return ball;
    }
}
