using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Something to shoot at that drifts through space. It comes and goes again and again.</summary>
public abstract class SpaceObject : Component, IShootableEntity, IAsteroidSystemEntity, IAsteroidEntityMovementComponent
{
    /// <summary>Units per second.</summary>
    public float entityMinSpeed = 1;

    /// <summary>How far outside the picture its journey ends.</summary>
    public float despawnDistance = 1;

    private readonly ShootableParts parts = new();
    private readonly Subject<SpaceObject> despawned = new();
    private Action? onDespawn;

    [Inject]
    private readonly IAsteroidActivityLaserService laserService = null!;

    [Inject]
    private readonly IAsteroidEntityService entityService = null!;

    public Observable<IShootableTarget> Targeted => parts.Targeted;

    public ReadOnlyObservableList<IShootableTarget> Targets => parts.All;

    public Vector3 Position => Transform.Position;

    public float DespawnDistance => despawnDistance;

    Observable<IShootableEntity> IShootableEntity.Despawned => despawned.Select(static it => (IShootableEntity)it);

    Observable<IAsteroidSystemEntity> IAsteroidSystemEntity.Despawned => despawned.Select(static it => (IAsteroidSystemEntity)it);

    protected Observable<SpaceObject> Left => despawned;

    protected ShootableTargetFactory Factory { get; } = new();

    /// <summary>Drawn anew for each journey.</summary>
    protected virtual float Speed => entityMinSpeed;

    public void Initialize(Action onDespawnCallback)
    {
        onDespawn = onDespawnCallback;
        Appear();
        laserService.RegisterShootableEntity(this);
    }

    public void Despawn()
    {
        despawned.OnNext(this);
        onDespawn?.Invoke();
    }

    public void SetPosition(Vector3 position) => Transform.Position = position;

    public T? GetAsteroidEntityComponent<T>() where T : class, IAsteroidSystemEntityComponent => Get<T>();

    public Observable<Unit> Move(Vector3 targetPosition) =>
        Transform.MoveTo(targetPosition, Speed).SpeedBased().Ease(Ease.Linear).ToObservable().AsUnitObservable();

    /// <summary>Makes itself ready for a journey.</summary>
    protected abstract void Appear();

    protected void AddPart(IShootableTarget part) => parts.Add(part);

    protected void Score(int points) => entityService.UpdateScoreboard(points);

    /// <summary>Shows all parts. When none is left, it leaves the game.</summary>
    protected void ActivateAll() => parts.Revive().Until(despawned).Subscribe(_ => Despawn()).AddTo(this);

    /// <summary>Turns for ever, about an axis and at a pace of its own.</summary>
    protected static void Tumble(Transform piece, float degreesPerSecond) => piece
        .RotateTo(Rng.InBall() * 360, degreesPerSecond, RotateMode.Beyond360)
        .SpeedBased().Ease(Ease.Linear).LoopForever(TweenLoop.Incremental);
}
