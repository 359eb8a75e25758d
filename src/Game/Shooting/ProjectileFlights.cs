using System.Numerics;
using R3;

namespace Bravonauts.Shooting;

/// <summary>
/// What every owner of projectiles needs: who can be shot at, the flights, and the projectiles that wait for their next one.
/// A projectile comes back when it hits something, or a while after it has lost its target.
/// </summary>
/// <param name="owner">All ends with it.</param>
public sealed class ProjectileFlights(Component owner)
{
    private const float SecondsLost = 3;

    private readonly Dictionary<string, Queue<ShootingRangeProjectileBase>> resting = [];
    private readonly ObservableList<IShootableEntity> entities = new();
    private readonly Subject<(ShootingRangeProjectileBase Projectile, IShootableEntity Entity)> begun = new();
    private readonly Subject<ShootingRangeProjectileBase> returned = new();

    /// <summary>Where projectiles wait.</summary>
    public required Transform Storage { get; init; }

    /// <summary>Who can be shot at now.</summary>
    public ReadOnlyObservableList<IShootableEntity> Entities => entities;

    public Observable<(ShootingRangeProjectileBase Projectile, IShootableEntity Entity)> Begun => begun;

    public void Register(IShootableEntity entity)
    {
        entities.Add(entity);
        entity.Despawned.Take(1).Subscribe(_ => entities.Remove(entity)).AddTo(owner);
    }

    public Observable<ShootingRangeProjectileBase> WhenProjectileDestroyed(ShootingRangeProjectileBase projectile) =>
        returned.Where(other => other == projectile).Take(1);

    /// <summary>The one that has waited longest, or a new one.</summary>
    public ShootingRangeProjectileBase GetProjectile(Vector3 position, ShootingRangeProjectileBase template)
    {
        if (!resting.TryGetValue(template.ProjectileID, out Queue<ShootingRangeProjectileBase>? queue))
        {
            resting.Add(template.ProjectileID, queue = []);
        }

        if (!queue.TryDequeue(out ShootingRangeProjectileBase? projectile))
        {
            return template.Spawn(position, Quaternion.Identity, owner.Transform);
        }

        // Without a streak from where it has waited.
        projectile.Get<TrailRendererController>()?.ClearTrailRenderers();
        projectile.Transform.Position = position;
        projectile.Get<TrailRendererController>()?.EnableTrailRenderers();
        return projectile;
    }

    /// <summary>Each frame, when everything else has moved, and once more when its target leaves the game.</summary>
    public void Begin(ShootingRangeProjectileBase projectile, ProjectileUpdater updater, IShootableEntity entity)
    {
        begun.OnNext((projectile, entity));
        Every.LateFrame.Select(static _ => false)
            .Merge(entity.Despawned.Take(1).Select(static _ => true))
            .Until(WhenProjectileDestroyed(projectile))
            .Subscribe(isEntityDespawned => updater.Update(entities, isEntityDespawned)())
            .AddTo(owner);
    }

    public void CleanUpProjectile(ShootingRangeProjectileBase projectile)
    {
        returned.OnNext(projectile);
        TrailRendererController? trails = projectile.Get<TrailRendererController>();
        trails?.ClearTrailRenderers();
        trails?.DisableTrailRenderers();
        projectile.Transform.Position = Storage.Position;
        if (resting.TryGetValue(projectile.ProjectileID, out Queue<ShootingRangeProjectileBase>? queue))
        {
            queue.Enqueue(projectile);
        }
    }

    /// <summary>Unless it comes back by itself before.</summary>
    public void CleanUpLater(ShootingRangeProjectileBase projectile) => After.Seconds(SecondsLost)
        .Until(WhenProjectileDestroyed(projectile))
        .Subscribe(_ => CleanUpProjectile(projectile))
        .AddTo(owner);
}
