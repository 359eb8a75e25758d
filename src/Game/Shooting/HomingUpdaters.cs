/*
 * Two ways of flying that plug into ProjectileUpdater: straight on, and along an arc. The base
 * Update gets its step from NextStep, feels ahead as far as Reach says and, if no part is in the
 * way, moves the projectile and calls Turn. The arc also replaces WayOn, which says where to go
 * once the target is lost.
 */
using System.Numerics;

namespace Bravonauts.Shooting;

/// <summary>Flies straight, and may look where it flies.</summary>
public sealed class StraightHomingProjectileUpdater(
    ShootingRangeProjectileBase projectile,
    float laserSpeed,
    IShootableEntity entity,
    IShootableTarget initialTarget,
    int hitLayer,
    Action<ShootingRangeProjectileBase> cleanupProjectile,
    Action<ShootingRangeProjectileBase> killAfterSeconds,
    bool rotateToTarget)
    : ProjectileUpdater(projectile, laserSpeed, entity, initialTarget, hitLayer, cleanupProjectile, killAfterSeconds)
{
    protected override void Turn()
    {
        // A zero step has no direction to look in, so the rotation then stays as it was.
        if (rotateToTarget && MoveDelta != Vector3.Zero)
        {
            Flying.Rotation = Rotations.Look(MoveDelta);
        }
    }
}

/// <summary>Rises first, then bends towards its target, and spins on the way.</summary>
public sealed class ArcHomingProjectileUpdater : ProjectileUpdater
{
    private const float LeastReach = 1;
    private const float TurnsPerSecond = 1;

    private readonly Vector3 randomSpinAxis = Rng.OnSphere();
    private float sampleTime;
    private Vector3 previousPosition;

    public ArcHomingProjectileUpdater(
        ShootingRangeProjectileBase projectile,
        float laserSpeed,
        IShootableEntity entity,
        IShootableTarget initialTarget,
        int hitLayer,
        Action<ShootingRangeProjectileBase> cleanupProjectile,
        Action<ShootingRangeProjectileBase> killAfterSeconds)
        : base(projectile, laserSpeed, entity, initialTarget, hitLayer, cleanupProjectile, killAfterSeconds) =>
        projectile.Transform.Rotation = Rotations.Look(initialTarget.Position);

    /// <summary>The curve begins anew at each step, with more and more of it done at once.</summary>
    protected override Vector3 NextStep(Vector3 target)
    {
        // Kept so that WayOn can go on from the point last aimed at.
        previousPosition = target;
        sampleTime += Time.Delta * LaserSpeed;
        // With LaserSpeed 2 and frames of 0.1 seconds, t is 0.2, then 0.4; from 1 on, the step
        // ends on the target itself.
        float t = Math.Clamp(sampleTime, 0, 1);
        Vector3 start = Flying.Position;
        Vector3 control = start + new Vector3(0, LaserSpeed * 0.5f, 0);
        // At t = 0.2 the raised control point weighs 0.32 and the target only 0.04, hence the rise
        // at first.
        return Vector3.Lerp(Vector3.Lerp(start, control, t), Vector3.Lerp(control, target, t), t) - start;
    }

    /// <summary>
    /// A step of 0.3 still feels one whole unit ahead, a step of 2.5 its full length.
    /// </summary>
    protected override float Reach(float step) => MathF.Max(step, LeastReach);

    /// <summary>
    /// Unlike the base's fixed point, this one moves on with each read.
    /// </summary>
    protected override Func<Vector3> WayOn() => () => previousPosition += MoveDelta.Normalized() * LaserSpeed * Time.Delta;

    protected override void Turn() => Flying.Rotation *= Rotations.About(randomSpinAxis, 360 * TurnsPerSecond * Time.Delta);
}
