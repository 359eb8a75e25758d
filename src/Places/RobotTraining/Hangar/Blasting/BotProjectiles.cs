/*
 * Describes three projectiles by look, reach and push, and turns such a description into a scene
 * object. Make puts the body, the trail and the BapProjectileData on the same root, because
 * BAPDestroyer looks for the first two on the projectile it has spawned. It shoots the body off
 * with an impulse and reads reach and push from the data when the projectile goes off.
 */
using Bravonauts.Sounds;

namespace Bravonauts.Places.RobotTraining;

/// <summary>What the robot shoots depends on its body: a boiler fires plungers, a washing machine socks, and a clock its cuckoo.</summary>
internal sealed record BotProjectiles(Model Look, float Reach, float Push)
{
    /// <summary>
    /// Reach and Push are weighed against each other. Full strength holds up to the innerRadius of
    /// 0.8 and fades to nothing at Reach: with the cuckoo, a distance of 1.1 gives half, 280 of
    /// 560. Reach should stay above 0.8, or there is no fading.
    /// </summary>
    public static readonly BotProjectiles[] All =
    [
        new(new Model("Plunger", make =>
        {
            make.IsOffGround = true;
            make.Rod(new Vector3(0, 0, 0.1f), new Vector3(0, 0, 0.6f), 0.06f, RobotLook.Caramel);
            // Turned by 90 degrees, the wide rim looks to negative z, and the neck ends at 0.12,
            // just over the start of the stick.
            make.Turned([new(0.32f, 0), new(0.27f, 0.16f), new(0.1f, 0.28f), new(0, 0.28f)], new Vector3(0, 0, -0.16f),
                Bright.Cherry, new Vector3(90, 0, 0));
        }), Reach: 1.7f, Push: 420),
        new(new Model("Rolled sock", make =>
        {
            make.IsOffGround = true;
            make.Ball(new Vector3(0.3f, 0.26f, 0.3f), default, Bright.Pink);
            make.Tube([new(-0.27f, 0, 0), new(0, 0.27f, 0), new(0.27f, 0, 0)], 0.07f, Bright.White);
            make.Ball(new Vector3(0.16f, 0.12f, 0.2f), new Vector3(0.24f, 0.1f, -0.14f), Bright.Rose);
        }), Reach: 2.3f, Push: 320),
        new(new Model("Cuckoo", make =>
        {
            make.IsOffGround = true;
            make.Ball(new Vector3(0.22f, 0.22f, 0.3f), default, RobotLook.Yellow);
            make.Ball(0.17f, new Vector3(0, 0.16f, -0.22f), RobotLook.Yellow);
            make.Ball(new Vector3(0.06f, 0.05f, 0.12f), new Vector3(0, 0.14f, -0.42f), RobotLook.Orange);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                make.Ball(0.035f, new Vector3(side * 0.08f, 0.22f, -0.35f), Bright.Ink);
                // The tilt takes the sign of the side, so both wing tips point up.
                make.Ball(new Vector3(0.3f, 0.04f, 0.14f), new Vector3(side * 0.3f, 0.04f, 0.04f), Bright.Cream, new Vector3(0, 0, side * 16));
            }
        }), Reach: 1.4f, Push: 560),
    ];

    public BapProjectileData Make()
    {
        var projectile = new SceneObject(Look.Name);

        // Away from the child.
        Look.Make(projectile.Transform, turn: 180);
        // Without gravity it flies straight at the tapped point. BAPDestroyer works out the moment
        // of impact from distance and speed alone, so a falling or braked projectile would go off
        // in the wrong place.
        projectile.Add<Body>(body => (body.useGravity, body.spinDrag) = (false, 0));
        projectile.Add<TrailRenderer>(trail =>
        {
            (trail.SharedMaterial, trail.addsLight, trail.lifetime) = (EffectPictures.Ribbon, true, 0.25f);
            (trail.startWidth, trail.endWidth) = (0.5f, 0.05f);
            (trail.startColor, trail.endColor) = (RobotLook.Yellow.WithAlpha(0.6f), RobotLook.Orange.WithAlpha(0));
        });
        return projectile.Add<BapProjectileData>(it =>
        {
            (it.maxRadius, it.radialForceMultiplier) = (Reach, Push);
            it.primaryVfxPrefab = Particles.Smoke.Get<ParticleSystem>();
            (it.fireSoundData, it.hitSoundData) = (new SoundData("sfx_vtdt_cannon"), new SoundData("sfx_vtdt_bricks_burst"));
        });
    }
}
