using Bravonauts.Casting;
using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A part that a finger can pick and a bolt can hit.</summary>
[Authored]
public sealed class TargetDataMapping
{
    /// <summary>Is hidden when the part is gone.</summary>
    public Transform? target;
    public Collider? collider;

    /// <summary>Carries the <see cref="ITouchInputComponent"/>.</summary>
    public SceneObject? touchInputObj;

    public IShootableTarget Make(ShootableTargetFactory factory) => factory.Create(collider!, target!, touchInputObj!.Get<ITouchInputComponent>()!);
}

/// <summary>Something to shoot at that drifts through space. It comes and goes again and again.</summary>
public abstract class SpaceObject : Component, IShootableEntity, IAsteroidSystemEntity, IAsteroidEntityMovementComponent
{
    /// <summary>Units per second.</summary>
    public float entityMinSpeed = 1;

    /// <summary>How far outside the picture its journey ends.</summary>
    public float despawnDistance = 1;

    private readonly ObservableList<IShootableTarget> targets = new();
    private readonly Subject<SpaceObject> despawned = new();
    private Action? onDespawn;

    [Inject]
    private readonly IAsteroidActivityLaserService laserService = null!;

    [Inject]
    private readonly IAsteroidEntityService entityService = null!;

    public Observable<IShootableTarget> Targeted => field ??= targets.Each.SelectMany(static part => part.Targeted).Share();

    public ReadOnlyObservableList<IShootableTarget> Targets => targets;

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

    protected void AddPart(IShootableTarget part) => targets.Add(part);

    protected void Score(int points) => entityService.UpdateScoreboard(points);

    /// <summary>Shows all parts. When none is left, it leaves the game.</summary>
    protected void ActivateAll()
    {
        foreach (IShootableTarget part in targets)
        {
            part.Activate();
        }

        Observable.Merge(targets.Select(static part => part.IsAlive.Where(static isAlive => !isAlive)))
            .Skip(targets.Count - 1).Take(1)
            .Until(despawned)
            .Subscribe(_ => Despawn())
            .AddTo(this);
    }

    /// <summary>Turns for ever, about an axis and at a pace of its own.</summary>
    protected static void Tumble(Transform piece, float degreesPerSecond) => piece
        .RotateTo(Rng.InBall() * 360, degreesPerSecond, RotateMode.Beyond360)
        .SpeedBased().Ease(Ease.Linear).LoopForever(TweenLoop.Incremental);
}
