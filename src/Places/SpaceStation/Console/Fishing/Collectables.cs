/*
 * Holds what drifts through the asteroid game and can be pulled in by the beam. The base class
 * turns a touch into Targeted, moves the entity towards the beam's end in TractorBeamPull, and
 * lets Collect hand out an actor for the station. Its two subclasses differ in that actor:
 * CollectableObject gives away the one it carries, CollectableAlien spawns a new one. Initialize
 * has to come before Despawn, since it supplies the callback that Despawn runs at the end.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Something that nobody shoots at: a touch calls the tractor beam, and what is caught comes into the station.</summary>
public abstract class AsteroidCollectable : Component, IAsteroidSystemEntity, IAsteroidEntityMovementComponent, IAsteroidEntityCollectableComponent
{
    /// <summary>Units per second.</summary>
    public float entityMinSpeed = 1;
    public float entityMaxSpeed = 3;
    public float despawnDistance = 1;

    /// <summary>Shown as long as the beam holds it.</summary>
    public ParticleSystem? forceField;
    public SoundData? onCaughtByTractorBeamSoundData;
    public SoundData? onReleasedFromTractorBeamSoundData;

    private readonly Subject<IAsteroidSystemEntity> despawned = new();
    /// <summary>
    /// Null until Initialize; Despawn then still tells its listeners but has nothing further to
    /// run.
    /// </summary>
    private Action? onDespawn;

    [Inject]
    private readonly IAudioService audioService = null!;

    public Observable<IAsteroidSystemEntity> Despawned => despawned;

    /// <summary>
    /// Built at the first reading and kept, so later readings share one stream and do not look up
    /// Touch again, which for a CollectableObject would fail once its actor has left.
    /// </summary>
    public Observable<Unit> Targeted => field ??= Touch.OnPointerDown.AsUnitObservable();

    public Vector3 Position => Transform.Position;

    public float DespawnDistance => despawnDistance;

    protected abstract ITouchInputComponent Touch { get; }

    /// <summary>
    /// Drawn anew at each reading, so two readers get different speeds. Whoever needs one steady
    /// value has to keep it.
    /// </summary>
    protected float Speed => Rng.Range(entityMinSpeed, entityMaxSpeed);

    public virtual void Initialize(Action onDespawnCallback) => onDespawn = onDespawnCallback;

    public virtual void Despawn()
    {
        forceField?.Stop();
        // Listeners hear of it before the callback runs, as the callback may destroy this object.
        despawned.OnNext(this);
        onDespawn?.Invoke();
    }

    public void SetPosition(Vector3 position) => Transform.Position = position;

    public T? GetAsteroidEntityComponent<T>() where T : class, IAsteroidSystemEntityComponent => Get<T>();

    public abstract Observable<Unit> Move(Vector3 targetPosition);

    /// <summary>
    /// SpeedBased makes pullSpeed units per second instead of a duration: 10 units at a speed of 5
    /// take 2 seconds.
    /// </summary>
    public Observable<Unit> TractorBeamPull(Vector3 position, float pullSpeed)
    {
        forceField?.Play();
        Play(onCaughtByTractorBeamSoundData);
        return Transform.MoveTo(position, pullSpeed).SpeedBased().Ease(Ease.Linear).ToObservable().AsUnitObservable();
    }

    public IActor Collect(Vector3 position)
    {
        IActor actor = GiveActor(position);
        forceField?.Stop();
        Play(onReleasedFromTractorBeamSoundData);
        return actor;
    }

    protected abstract IActor GiveActor(Vector3 position);

    protected void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }
}

/// <summary>A thing that tumbles about. It is the very thing that arrives in the station, so that it flies only once.</summary>
public sealed class CollectableObject : AsteroidCollectable
{
    /// <summary>Sits inside this one's template.</summary>
    [Required] public MonoActor? collectableActor;
    public SoundData? onSpawnedFromAsteroidSoundData;

    private IDisposable? tumbling;

    protected override ITouchInputComponent Touch => collectableActor!.GetActorComponent<ITouchInputComponent>()!;

    /// <summary>
    /// Walking stays off while it drifts; the arrival handler switches it on again in the station.
    /// </summary>
    public override void Initialize(Action onDespawnCallback)
    {
        base.Initialize(onDespawnCallback);
        Play(onSpawnedFromAsteroidSoundData);
        collectableActor!.SwitchWalkingOff();
    }

    public override Observable<Unit> Move(Vector3 targetPosition) =>
        Transform.MoveTo(targetPosition, Speed).SpeedBased().Ease(Ease.Linear).ToObservable().AsUnitObservable();

    public override void Despawn()
    {
        base.Despawn();
        // Null here means that GiveActor has handed the actor over. What is left is an empty
        // shell, and it is destroyed whatever the callback did.
        if (collectableActor == null)
        {
            SceneObject.Destroy();
        }
    }

    protected override void OnStart()
    {
        // Turns a speed into degrees: a speed of 1 gives 50. The speed is drawn separately from
        // that of the flight, so a slow thing may tumble fast.
        const float degreesPerUnit = 50;
        tumbling = collectableActor!.GetActorComponent<IAnchoringComponent>()!
            .RotateInfinitely(Rng.InBall() * 360, Speed * degreesPerUnit, Ease.Linear, speedBased: true)
            .Subscribe().AddTo(this);
    }

    protected override IActor GiveActor(Vector3 position)
    {
        MonoActor actor = collectableActor!;
        // Tells Despawn that the actor is gone. From here on Touch has nothing to look into.
        collectableActor = null;
        // The tumbling is tied to this shell and not to the actor, so it has to be ended here or
        // it would go on turning the actor.
        tumbling?.Dispose();
        actor.Transform.LeaveImage();
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        // Taken out of the shell first, so that the shell's destruction does not take the actor
        // along.
        anchoring.SetActorParent(null);
        anchoring.SetPosition(position, AnchoringComponent.OwnAnchor);
        return actor;
    }
}

/// <summary>Somebody who strays past. Another one of the same kind arrives in the station.</summary>
public sealed class CollectableAlien : AsteroidCollectable
{
    /// <summary>How far it strays to the sides.</summary>
    public float pathVariation = 1;
    [Required] public MonoActor? collectableActorPrefab;
    [Required] public SceneObject? touchInputComponent;

    /// <summary>Heard as long as it drifts.</summary>
    public AudioSource? movementAudioSource;

    protected override ITouchInputComponent Touch => touchInputComponent!.Get<ITouchInputComponent>()!;

    public override Observable<Unit> Move(Vector3 targetPosition)
    {
        movementAudioSource?.Play();
        return Transform.MoveAlong([.. Stray(targetPosition)], Speed).SpeedBased().Ease(Ease.Linear).ToObservable().AsUnitObservable();
    }

    public override void Despawn()
    {
        // Before the base method, whose callback may destroy the particles and the sound source.
        Calm();
        base.Despawn();
    }

    protected override IActor GiveActor(Vector3 position)
    {
        Calm();
        // The drifting figure stays behind until Despawn; the actor is a fresh copy that starts
        // with walking off.
        MonoActor actor = collectableActorPrefab!.Spawn(position, Quaternion.Identity);
        actor.SwitchWalkingOff();
        return actor;
    }

    private void Calm()
    {
        forceField?.Stop();
        forceField?.Clear();
        movementAudioSource?.Stop();
    }

    /// <summary>A point for each unit of the way, none of them quite on it.</summary>
    private IEnumerable<Vector3> Stray(Vector3 target)
    {
        Vector3 start = Transform.Position;
        float distance = Vector3.Distance(start, target);
        // Start and target in the same place would mean dividing by zero; the way is then zero and
        // the points just scatter round the start.
        Vector3 way = distance <= 0.00001f ? Vector3.Zero : (target - start) / distance;
        // The count is rounded up, so the last point may lie past the target: for a distance of
        // 3.4, i runs from 0 to 4, which gives five points, the last one 0.6 too far.
        for (int i = 0; i <= MathF.Ceiling(distance); i++)
        {
            // Strays in x and y but not in depth.
            yield return start + way * i + new Vector3(Rng.Range(-pathVariation, pathVariation), Rng.Range(-pathVariation, pathVariation), 0);
        }
    }
}
