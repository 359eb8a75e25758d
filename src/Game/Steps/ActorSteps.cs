/*
 * Single steps that an actor can be put through: play a move, turn, walk, stop something, set off
 * effects or wait. Each DoAction returns a stream that tells when the step is done, and a step
 * with nothing to do answers at once so that a sequence goes on. Several begin their work when
 * DoAction is called and not when the stream is subscribed to, so a step that has to wait for
 * another must not be called before its turn.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Steps;

/// <summary>Lets the actor do one of several things, or nothing if it turns out that it can't do that.</summary>
public sealed class DoRandomBehaviourActorAction : Component, IActorActionActivityComponent
{
    public List<BehaviourDescriptor> behaviours = [];

    /// <summary>Never the same twice in a row, even if there is nothing else to do.</summary>
    public bool nonRepeating;

    /// <summary>
    /// The last pick of this component, whichever actor it was for. It is null at first and after a
    /// pick that the actor couldn't do.
    /// </summary>
    private IPlayOnceBehaviour? lastBehaviour;

    public Observable<Unit> DoAction(IActor actor)
    {
        // A move that the actor can't do stays in the list as null and can be picked, which means
        // doing nothing.
        List<IPlayOnceBehaviour?> choice = [.. behaviours.Select(move => move.Run<IPlayOnceBehaviour>(actor).Behaviour)];
        if (nonRepeating)
        {
            // Takes out nulls too while lastBehaviour is null. Say the actor can do only one of
            // two moves: the first call plays it, the second has only the null left and does
            // nothing, and the third plays it again.
            choice.RemoveAll(behaviour => behaviour == lastBehaviour);
        }

        if (choice.Count > 0)
        {
            lastBehaviour = Rng.Pick(choice);
            return lastBehaviour?.Activate().WhenEnded() ?? Observable.Return(Unit.Default);
        }

        return Observable.Return(Unit.Default);
    }
}

/// <summary>Turns the actor to the nearest of several points.</summary>
public sealed class FacePointClosestPointInCollectionActorAction : Component, IActorActionActivityComponent
{
    private const float Seconds = 0.1f;

    public List<Transform> targets = [];

    public Observable<Unit> DoAction(IActor actor)
    {
        Vector3 place = actor.Place(AnchoringComponent.OwnAnchor);
        // Squared distances give the same order as real ones and need no root. With no targets at
        // all, the actor turns towards the world's origin.
        Vector3 nearest = targets.MinBy(target => Vector3.DistanceSquared(target.Position, place))?.Position ?? Vector3.Zero;
        // Without the height the actor stays upright: from (0, 0, 0) to a point at (3, 2, 4) it
        // looks along (3, 0, 4). An actor that has no anchoring is done at once.
        return actor.GetActorComponent<IAnchoringComponent>()?.RotateToTarget(Rotations.Look((nearest - place) with { Y = 0 }), Seconds, Ease.OutSine)
            ?? Observable.Return(Unit.Default);
    }
}

/// <summary>Sends the actor somewhere.</summary>
public sealed class NavigationStrategyActorAction : Component, IActorActionActivityComponent
{
    /// <summary>So that two who are sent there don't stand exactly in each other.</summary>
    private const float MostAside = 0.01f;

    /// <summary>Carries the <see cref="INavigationStrategy"/>.</summary>
    [Required] public SceneObject? navigationStrategyObject;
    [Required] public Transform? targetPoint;

    public Observable<Unit> DoAction(IActor actor)
    {
        // Shifts the goal along the world's Z axis only: a target at Z 5 gives something from 4.99
        // to 5.01.
        Vector3 place = targetPoint!.Position + new Vector3(0, 0, Rng.Range(-MostAside, MostAside));
        return navigationStrategyObject!.Get<INavigationStrategy>()!.NavigateToTarget(actor, new NavTargetData(place, place, [])).AsUnitObservable();
    }
}

/// <summary>Ends something that the actor keeps doing.</summary>
public sealed class StopSimpleBehaviourActorAction : Component, IActorActionActivityComponent
{
    public BehaviourDescriptor simpleBehaviourDescriptor = new();

    public Observable<Unit> DoAction(IActor actor)
    {
        // If the actor has no such behaviour, nothing is stopped and the step is done all the
        // same.
        simpleBehaviourDescriptor.Run<ISimpleBehaviour>(actor).Behaviour?.Stop();
        return Observable.Return(Unit.Default);
    }
}

/// <summary>Makes something happen around the actor.</summary>
public sealed class TriggerEffectsActorAction : Component, IActorActionActivityComponent
{
    public string anchor = "base";
    /// <summary>
    /// Added along the world's axes, so it doesn't turn with the actor.
    /// </summary>
    public Vector3 offset;

    /// <summary>Templates that end by themselves.</summary>
    public List<ParticleSystem> particles = [];
    public List<string> soundGroups = [];
    public List<string> customEvents = [];
    public bool shakeCamera;
    public float cameraShakeDuration = 1;
    public float cameraShakeStrength = 0.4f;
    public bool fadeOutCameraShake = true;
    public Ease cameraShakeEase = Ease.OutQuad;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    public Observable<Unit> DoAction(IActor actor)
    {
        Vector3 place = actor.Place(anchor) + offset;
        particles.ForEach(effect => effect.Spawn(place, Quaternion.Identity).Play());
        soundGroups.ForEach(group => audioService.PlaySoundGroup(group, place));
        // These are told with this component's own transform, unlike particles and sounds, which
        // get the actor's place.
        customEvents.ForEach(told => audioService.TriggerCustomEvent(told, Transform));
        if (shakeCamera)
        {
            cameraShaker.ShakeCamera(cameraShakeDuration, cameraShakeStrength, fadeOutCameraShake, cameraShakeEase);
        }

        // Doesn't wait for particles, sounds or the shaking, so the next step of a sequence begins
        // while they still go on.
        return Observable.Return(Unit.Default);
    }
}

/// <summary>
/// Leaves the actor alone and only holds up whatever comes after it in a sequence.
/// </summary>
public sealed class WaitForSecondsActorAction : Component, IActorActionActivityComponent
{
    public float duration = 1;

    public Observable<Unit> DoAction(IActor actor) => After.Seconds(duration);
}

public sealed class TurnToTargetActorAction : Component, IActorActionActivityComponent
{
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    [Required] public Transform? target;

    /// <summary>
    /// The target's position is read once, at the call. If the target moves during the turn, the
    /// actor doesn't follow it.
    /// </summary>
    public Observable<Unit> DoAction(IActor actor) => turnToBehaviourDescriptor.Turn(actor, target!.Position);
}
