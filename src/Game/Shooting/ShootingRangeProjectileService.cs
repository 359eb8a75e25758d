using System.Numerics;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Shooting;

/// <summary>One shot to come.</summary>
/// <param name="FactoryType">How it flies.</param>
/// <param name="Speed">Units per second.</param>
/// <param name="Projectile">Its template.</param>
/// <param name="SoundData">Heard when it is fired.</param>
public sealed record ProjectileData(
    BaseProjectileUpdaterFactory FactoryType,
    float Speed,
    ShootingRangeProjectileBase Projectile,
    Vector3 SpawnPosition,
    SoundData? SoundData);

/// <summary>
/// Owns the projectiles of target practice. It tells what the child wants to be shot at; somebody else then asks for the shot.
/// Only one projectile at a time flies at each entity: until it is gone, nobody can pick that one again.
/// </summary>
public sealed class ShootingRangeProjectileService : MonoInterfaceInstaller<IAsteroidActivityLaserService>, IAsteroidActivityLaserService
{
    [Required] public ShootingRangeStateController? stateController;

    /// <summary>Where projectiles wait, out of sight.</summary>
    [Required] public Transform? projectileStorage;
    public int hitLayer = Layers.DefaultMask;
    public SceneEvent? laserFired;

    /// <summary>Each carries an <see cref="IShootableEntity"/> that can be shot at from the start.</summary>
    public List<SceneObject> startingShootableEntities = [];

    private readonly Subject<(IShootableEntity Entity, IShootableTarget Target)> entityTargeted = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    public Observable<(IShootableEntity Entity, IShootableTarget Target)> EntityTargetedStream => entityTargeted;

    private ProjectileFlights Flights => field ??= new ProjectileFlights(this) { Storage = projectileStorage! };

    public void RegisterShootableEntity(IShootableEntity entity) => Flights.Register(entity);

    public bool HasEntityBeenRemoved(IShootableEntity entity) => !Flights.Entities.Contains(entity);

    public void SpawnProjectile(IShootableEntity entity, IShootableTarget target, ProjectileData data)
    {
        if (laserFired != null)
        {
            sceneEvents.OneShot(laserFired);
        }

        ShootingRangeProjectileBase projectile = Flights.GetProjectile(data.SpawnPosition, data.Projectile);
        if (HasEntityBeenRemoved(entity))
        {
            entity = new DummyEntityObject(After.Frames(), this);
        }

        if (data.SoundData != null)
        {
            audioService.PlaySoundData(data.SoundData);
        }

        ProjectileUpdater updater = data.FactoryType.CreateProjectileUpdater(
            projectile, data.Speed, entity, target, hitLayer, Flights.CleanUpProjectile, Flights.CleanUpLater);
        Flights.Begin(projectile, updater, entity);
    }

    protected override void OnStart()
    {
        stateController!.IsActivityActive
            .While(() => Flights.Entities.Each.SelectMany(PicksOf))
            .Subscribe(entityTargeted.OnNext)
            .AddTo(this);
        foreach (SceneObject starting in startingShootableEntities)
        {
            RegisterShootableEntity(starting.Get<IShootableEntity>()!);
        }
    }

    private Observable<(IShootableEntity, IShootableTarget)> PicksOf(IShootableEntity entity) => Flights.Begun
        .Where(shot => shot.Entity == entity)
        .Select(shot => Flights.WhenProjectileDestroyed(shot.Projectile).SelectMany(_ => After.Frames()).Select(_ => true).StartWith(false))
        .Switch()
        .StartWith(true)
        .While(() => entity.Targeted)
        .Select(target => (entity, target))
        .Until(Flights.Entities.Removed.Where(removed => removed == entity));
}
