/*
 * Lets a component choose the way of flying: whoever holds the base type gets an updater without
 * knowing its kind. Each call builds a new updater, because an updater keeps the state of a single
 * flight, such as its current target and last step.
 */
namespace Bravonauts.Shooting;

/// <summary>Says how somebody's shots fly.</summary>
public abstract class BaseProjectileUpdaterFactory : Component
{
    /// <summary>
    /// Neither action runs here: the updater's Update returns work that calls cleanUpAction after a
    /// hit, or killAfterSecondsAction once the target is lost.
    /// </summary>
    public abstract ProjectileUpdater CreateProjectileUpdater(
        ShootingRangeProjectileBase projectile,
        float speed,
        IShootableEntity entity,
        IShootableTarget target,
        int hitLayer,
        Action<ShootingRangeProjectileBase> cleanUpAction,
        Action<ShootingRangeProjectileBase> killAfterSecondsAction);
}

public sealed class StraightHomingProjectileUpdaterFactory : BaseProjectileUpdaterFactory
{
    /// <summary>
    /// Copied into each updater when it is made, so a change reaches only later shots.
    /// </summary>
    public bool rotateToTarget;

    public override ProjectileUpdater CreateProjectileUpdater(
        ShootingRangeProjectileBase projectile,
        float speed,
        IShootableEntity entity,
        IShootableTarget target,
        int hitLayer,
        Action<ShootingRangeProjectileBase> cleanUpAction,
        Action<ShootingRangeProjectileBase> killAfterSecondsAction) =>
        new StraightHomingProjectileUpdater(projectile, speed, entity, target, hitLayer, cleanUpAction, killAfterSecondsAction, rotateToTarget);
}

public sealed class ArcHomingProjectileUpdaterFactory : BaseProjectileUpdaterFactory
{
    public override ProjectileUpdater CreateProjectileUpdater(
        ShootingRangeProjectileBase projectile,
        float speed,
        IShootableEntity entity,
        IShootableTarget target,
        int hitLayer,
        Action<ShootingRangeProjectileBase> cleanUpAction,
        Action<ShootingRangeProjectileBase> killAfterSecondsAction) =>
        new ArcHomingProjectileUpdater(projectile, speed, entity, target, hitLayer, cleanUpAction, killAfterSecondsAction);
}
