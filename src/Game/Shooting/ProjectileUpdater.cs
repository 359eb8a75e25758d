using System.Numerics;

namespace Bravonauts.Shooting;

/// <summary>
/// Flies one projectile for one shot: to the part that was aimed at, to another one of the same entity when that has gone, and
/// straight on when none is left. It hits whatever part lies in its way.
/// </summary>
public class ProjectileUpdater(
    ShootingRangeProjectileBase projectile,
    float laserSpeed,
    IShootableEntity entity,
    IShootableTarget initialTarget,
    int hitLayer,
    Action<ShootingRangeProjectileBase> cleanupProjectile,
    Action<ShootingRangeProjectileBase> killAfterSeconds)
{
    private const float Nearest = 0.00001f;

    /// <summary>So far ahead, in seconds, lies the point to which a lost projectile flies.</summary>
    private const float FarAhead = 100;

    private static readonly Action Nothing = static () => { };

    private readonly Hit[] hits = new Hit[8];
    private bool startKillTimer;

    /// <summary>What it flies to, unless it is lost, and how to know where that is.</summary>
    protected (IShootableTarget? Target, Func<Vector3> GetTargetPosition) TargetData { get; private set; } =
        (initialTarget, () => initialTarget.Position);

    /// <summary>The last step.</summary>
    protected Vector3 MoveDelta { get; private set; }

    protected float LaserSpeed => laserSpeed;

    protected Transform Flying => projectile.Transform;

    /// <summary>Moves the projectile by one frame. The answer is to be run at once.</summary>
    /// <param name="isEntityDespawned">What was shot at has just left the game.</param>
    public virtual Action Update(ReadOnlyObservableList<IShootableEntity> shootableEntities, bool isEntityDespawned)
    {
        if (isEntityDespawned || TargetData.Target is { IsAlive.Value: false })
        {
            SetNewTarget(isEntityDespawned);
        }

        MoveDelta = NextStep(TargetData.GetTargetPosition());
        if (PartInWay(shootableEntities) is var (part, place))
        {
            Flying.Position = place;
            return () =>
            {
                cleanupProjectile(projectile);
                part.HitTarget();
                projectile.PlayOnHitSound();
            };
        }

        Flying.Position += MoveDelta;
        Turn();
        if (!startKillTimer)
        {
            return Nothing;
        }

        startKillTimer = false;
        return () => killAfterSeconds(projectile);
    }

    public virtual void SetNewTarget(bool isEntityDespawned)
    {
        if (!isEntityDespawned)
        {
            foreach (IShootableTarget part in entity.Targets)
            {
                if (part.IsAlive.Value)
                {
                    TargetData = (part, () => part.Position);
                    return;
                }
            }
        }

        startKillTimer = true;
        TargetData = (null, WayOn());
    }

    /// <summary>Whether a collider belongs to a part that can be hit, of whatever entity.</summary>
    public static bool TryGetHitTarget(Collider hitCollider, ReadOnlyObservableList<IShootableEntity> shootableEntities,
        out IShootableTarget? hitTarget)
    {
        foreach (IShootableEntity candidate in shootableEntities)
        {
            foreach (IShootableTarget part in candidate.Targets)
            {
                if (part.Collider != hitCollider)
                {
                    continue;
                }

                if (part.IsAlive.Value)
                {
                    hitTarget = part;
                    return true;
                }

                break;
            }
        }

        hitTarget = null;
        return false;
    }

    /// <summary>Where it flies when it has lost its target.</summary>
    protected virtual Func<Vector3> WayOn()
    {
        Vector3 farAhead = Flying.Position + MoveDelta.Normalized() * laserSpeed * FarAhead;
        return () => farAhead;
    }

    protected virtual Vector3 NextStep(Vector3 target)
    {
        Vector3 way = target - Flying.Position;
        return way.Length() <= Nearest ? Vector3.Zero : way.Normalized() * laserSpeed * Time.Delta;
    }

    /// <summary>How far ahead it feels for parts.</summary>
    protected virtual float Reach(float step) => step;

    protected virtual void Turn()
    {
    }

    /// <summary>Also what the projectile is already in: parts come towards it.</summary>
    private (IShootableTarget Part, Vector3 Place)? PartInWay(ReadOnlyObservableList<IShootableEntity> shootableEntities)
    {
        int count = projectile.Stage.Get<PhysicsWorld>().RaycastAll(new Ray(Flying.Position, MoveDelta), hits, Reach(MoveDelta.Length()), hitLayer);
        foreach (Hit hit in hits.AsSpan(0, count))
        {
            if (TryGetHitTarget(hit.Collider, shootableEntities, out IShootableTarget? part))
            {
                return (part!, hit.Distance > 0 ? hit.Point : Flying.Position);
            }
        }

        return null;
    }
}
