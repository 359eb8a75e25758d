/*
 * Builds what each hero shoots with as a list of mappings for the shooting activity. AddTo puts
 * one arc and one straight flight factory under the game object, and Mapping pairs a hero with one
 * of them, a speed, a sound and its looks. Projectile turns each look into an object with a fading
 * trail, which serves as the item of a weighted entry.
 */
using Bravonauts.Shooting;
using Bravonauts.Sounds;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Kippo shoots yarn, Thudd hurls bricks, and Voltan's sparks fly straight.</summary>
internal static class HeroShots
{
    private static readonly Model Brick = new("Thrown brick", make =>
    {
        make.IsOffGround = true;
        make.Brick(2, 2, 2, new Vector3(0, -0.2f, 0), Bright.Blue);
    });

    public static List<HeroProjectileMapping> AddTo(SceneObject game)
    {
        // Each factory sits on its own child of the game, and Kippo and Thudd share the arc one,
        // so a change to it alters both.
        SceneObject high = new("High shots", game.Transform);
        SceneObject straight = new("Straight shots", game.Transform);
        BaseProjectileUpdaterFactory arc = high.Add<ArcHomingProjectileUpdaterFactory>();
        BaseProjectileUpdaterFactory line = straight.Add<StraightHomingProjectileUpdaterFactory>();
        return
        [
            Mapping(Traits.Kippo, arc, speed: 1, "sfx_vtdt_yarn_shot", Toys.OrangeYarn, Toys.MintYarn, Toys.LemonYarn),
            Mapping(Traits.Thudd, arc, speed: 0.9f, "sfx_vtdt_brick_shot", Brick),
            Mapping(Traits.Voltan, line, speed: 17, "sfx_vtdt_spark_shot", Toys.SparkBall),
        ];
    }

    private static HeroProjectileMapping Mapping(Trait hero, BaseProjectileUpdaterFactory flight, float speed, string sound,
        params Model[] looks) => new()
        {
            heroTrait = hero,
            type = flight,
            speed = speed,
            projectiles = [.. looks.Select(static look => new WeightedProjectiles { item = Projectile(look) })],
            projectileFiredSoundData = new SoundData(sound),
        };

    private static ShootingRangeProjectileBase Projectile(Model look)
    {
        // The model's name also becomes the projectileID, so two looks with the same name would
        // share one.
        var projectile = new SceneObject(look.Name);
        look.Make(projectile.Transform, scale: 0.8f);
        TrailRenderer trail = projectile.Add<TrailRenderer>(it =>
        {
            (it.SharedMaterial, it.addsLight, it.lifetime) = (EffectPictures.Ribbon, true, 0.18f);
            (it.startWidth, it.endWidth) = (0.36f, 0.05f);
            (it.startColor, it.endColor) = (RobotLook.Yellow.WithAlpha(0.7f), RobotLook.Orange.WithAlpha(0));
        });
        // The controller is given the trail made just before, so the trail has to come first.
        projectile.Add<TrailRendererController>(it => it.trails = [trail]);
        return projectile.Add<ShootingRangeProjectile>(it => it.projectileID = look.Name);
    }
}
