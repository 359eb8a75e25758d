namespace Bravonauts.Shooting;

/// <summary>Says how somebody's shots fly.</summary>
public class BaseProjectileUpdaterFactory : Component
{
    public virtual ProjectileUpdater CreateProjectileUpdater(
        ShootingRangeProjectileBase projectile,
        float speed,
        IShootableEntity entity,
        IShootableTarget target,
        int hitLayer,
        Action<ShootingRangeProjectileBase> cleanUpAction,
        Action<ShootingRangeProjectileBase> killAfterSecondsAction) =>
        throw new ArgumentException("Invalid projectile updater type");
}

public sealed class StraightHomingProjectileUpdaterFactory : BaseProjectileUpdaterFactory
{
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
