/*
 * Moves or turns an actor: walking, jumping, swinging, following a path, turning, looking, or
 * being placed at once. CanPerform checks what the move needs, mostly that the host owns the
 * actor, and StartQuest then looks up the actor's behaviour or component and activates it. Moves
 * that take time mostly go through AsQuest, which gets the casting service, the actor and the
 * host, and where there is one the seat; looking and placing give their own Free. Most of the work
 * waits in Cold.Defer until subscription, so positions are mostly read then and not when the quest
 * is handed out.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;
using QuestReturn = quillory.bulkavalorix.castingSystem.IActorQuest.QuestReturn;

namespace Bravonauts.Quests;

/// <summary>Walks or runs somewhere.</summary>
public sealed class GoToQuest : Component, IActorQuest
{
    /// <summary>
    /// Must be set in the scene: distance and destination are both read from it without a check.
    /// </summary>
    [Required] public Transform? target;

    /// <summary>So far from the target it may end, so that not all stand on one spot.</summary>
    public float randomOffsetRadius;

    /// <summary>Only for actors that are farther away than this.</summary>
    public float minDistance = -1;

    /// <summary>Who is nearer than this is there already.</summary>
    public float minDistanceToSkip;
    /// <summary>
    /// Names the behaviour to look up on the actor; Walk asks for it first in its running form,
    /// then in its plain one.
    /// </summary>
    public BehaviourDescriptor goTo = Can.GoTo;

    /// <summary>On while it is under way.</summary>
    public SimpleBehavioursActivactor simpleBehaviourActivator = new();
    public float stoppingDistance = 0.2f;
    public bool run;
    public bool usePathfinding = true;

    /// <summary>The seat to which it goes. If somebody else sits down there first, it gives up.</summary>
    public MonoSnapPeg? optionalSnapPeg;

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>
    /// A minDistance of zero or less, such as the default -1, switches the distance test off. With
    /// 3, an actor 3 units away is refused, as 9 is not more than 9, and one at 4 units is
    /// accepted.
    /// </summary>
    public bool CanPerform(IActor actor, IActivity hostActivity) =>
        (!optionalSnapPeg.Exists() || optionalSnapPeg.IsEmpty())
        && castingService.IsOwner(actor, hostActivity)
        && (minDistance <= 0 || DistanceSquared(actor) > minDistance * minDistance);

    /// <summary>
    /// The skip test runs on subscription, from where the actor stands then, and gives Free without
    /// a step taken. Zero, the default, turns it off. Share lets subscribers that overlap follow
    /// one walk instead of each sending the actor off anew.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
        minDistanceToSkip > 0 && DistanceSquared(actor) < minDistanceToSkip * minDistanceToSkip
            ? Observable.Return(QuestReturn.Free)
            : Walk(actor).AsQuest(hasArrived => hasArrived, castingService, actor, hostActivity, optionalSnapPeg.OrNull())
            .With(simpleBehaviourActivator, castingService, actor, hostActivity))
        .Share();

    /// <summary>
    /// Left squared to spare the root, so the limits it is compared with have to be squared as
    /// well.
    /// </summary>
    private float DistanceSquared(IActor actor) =>
        Vector3.DistanceSquared(actor.Place("default"), target!.Position);

    /// <summary>
    /// Emits whether the actor has arrived. An actor with neither behaviour gives an empty stream,
    /// so no arrival is reported.
    /// </summary>
    private Observable<bool> Walk(IActor actor)
    {
        // Drawn anew for each walk, so actors sharing this quest get different spots.
        Vector2 offset = Rng.InDisc() * randomOffsetRadius;
        // The second coordinate of the disc goes to Z, so the spread lies flat and the height
        // stays that of the target. With radius 2, a point (0.5, -0.25) shifts the destination by
        // (1, 0, -0.5).
        Vector3 destination = target!.Position + new Vector3(offset.X, 0, offset.Y);
        // The running form comes first because only it takes run and usePathfinding; with the
        // fallback these two settings have no effect.
        return goTo.Run<IRunToBehaviour>(actor).Behaviour?.Activate((destination, stoppingDistance, run, usePathfinding))
            ?? goTo.Run<IGoToBehaviour>(actor).Behaviour?.Activate((destination, stoppingDistance))
            ?? Observable.Empty<bool>();
    }
}

/// <summary>Jumps somewhere, and leaves the actor's own walking off.</summary>
public sealed class JumpToQuest : Component, IActorQuest
{
    public BehaviourDescriptor jumpTo = Can.JumpTo;
    [Required] public Transform? target;

    /// <inheritdoc cref="GoToQuest.optionalSnapPeg"/>
    public MonoSnapPeg? optionalSnapPeg;

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) =>
        (!optionalSnapPeg.Exists() || optionalSnapPeg.IsEmpty()) && castingService.IsOwner(actor, hostActivity);

    /// <summary>
    /// Walking goes off even when the actor has no jump behaviour, and nothing in this quest turns
    /// it on again. Without a jump the stream is empty, so no arrival is reported.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        IMoveToBehaviour? jump = jumpTo.Run<IMoveToBehaviour>(actor).Behaviour;
        actor.SwitchWalkingOff();
        return (jump?.Activate(target!.Position) ?? Observable.Empty<bool>())
            .AsQuest(hasArrived => hasArrived, castingService, actor, hostActivity, optionalSnapPeg.OrNull());
    }).Share();
}

/// <summary>Swings somewhere on a line, and leaves the actor's own walking off.</summary>
public sealed class SwingToQuest : Component, IActorQuest
{
    /// <summary>Where it lands.</summary>
    [Required] public Transform? goToTarget;

    /// <summary>Where the line holds.</summary>
    [Required] public Transform? webAttachment;
    public BehaviourDescriptor webSwing = Can.Do("WebSwing");

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => castingService.IsOwner(actor, hostActivity);

    /// <summary>
    /// An actor that can't swing counts as done at once, since a single Unit stands in for the end
    /// of the swing. The end itself is the success here, hence the test that is always true.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        actor.SwitchWalkingOff();
        var swingTarget = new WebSwingTargetable(goToTarget!.Position, webAttachment!.Position);
        return (webSwing.Run<ISwingToBehaviour>(actor).Behaviour?.Activate(swingTarget).WhenEnded() ?? Observable.Return(Unit.Default))
            .AsQuest(_ => true, castingService, actor, hostActivity);
    }).Share();

    /// <summary>
    /// Holds both points as they were when the swing began; if the scene objects move afterwards,
    /// the swing is not told.
    /// </summary>
    public sealed class WebSwingTargetable(Vector3 actorDestination, Vector3 webAttachPoint) : IWebSwingTargetable
    {
        public Vector3 ActorDestination => actorDestination;

        public Vector3 WebAttachPoint => webAttachPoint;

        public UseHandPolicy UseHandPolicy => UseHandPolicy.Either;

        public string Anchor => "default";

        public bool CheckCollisionAtSwingEnd => true;

        public bool IsManual => false;
    }
}

/// <summary>Carries the actor along a path.</summary>
public sealed class DoPathQuest : Component, IActorQuest
{
    [Required] public Transform[] pathPoints = [];

    /// <summary>Seconds, or units a second.</summary>
    public float duration;
    public Ease ease;
    public bool setSpeedBased;

    /// <summary>The anchor that follows the path.</summary>
    public string transformOffsetAnchor = "default";
    public PathType pathType;

    /// <summary>Faces where it goes.</summary>
    public bool lookAhead;

    /// <summary>On while it is under way.</summary>
    public SimpleBehavioursActivactor simpleBehaviourActivator = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>
    /// Only the anchoring component is asked for, not ownership. StartQuest relies on this answer
    /// and uses the component without a check.
    /// </summary>
    public bool CanPerform(IActor actor, IActivity hostActivity) => actor.GetActorComponent<IAnchoringComponent>() != null;

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        // Read when StartQuest is called, ahead of the subscription, so points that move in
        // between don't change the path.
        Vector3[] path = Array.ConvertAll(pathPoints, point => point.Position);
        return Cold.Defer(() => actor.GetActorComponent<IAnchoringComponent>()!
            .MoveAnchorOnPath(path, duration, ease, setSpeedBased, transformOffsetAnchor, pathType, lookAhead)
            .AsQuest(_ => true, castingService, actor, hostActivity)
            .With(simpleBehaviourActivator, castingService, actor, hostActivity)).Share();
    }
}

/// <summary>
/// Turns the actor towards where the target is at the moment of subscription. The stream is not
/// shared, so a second subscriber makes the actor turn again.
/// </summary>
public sealed class TurnToQuest : Component, IActorQuest
{
    [Required] public Transform? target;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => castingService.IsOwner(actor, hostActivity);

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) =>
        Cold.Defer(() => turnToBehaviour.Turn(actor, target!.Position).AsQuest(_ => true, castingService, actor, hostActivity));
}

/// <summary>Looks at something for a while.</summary>
public sealed class LookAtQuest : Component, IActorQuest
{
    [Required] public Transform? lookTarget;

    /// <summary>Seconds.</summary>
    public float lookDuration;

    public bool CanPerform(IActor actor, IActivity hostActivity) => actor.GetActorComponent<IUltimateLookingController>() != null;

    /// <summary>
    /// The result hangs on the timer alone: it comes after lookDuration even if the actor changes
    /// owner meanwhile or has lost its looking component.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        actor.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(lookTarget!, lookDuration);
        return After.Seconds(lookDuration).Select(_ => QuestReturn.Free);
    });
}

/// <summary>Puts the actor somewhere at once.</summary>
public sealed class SetPositionQuest : Component, IActorQuest
{
    [Required] public Transform? target;

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => castingService.IsOwner(actor, hostActivity);

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        // Places the actor by its "base" anchor, while the distance tests of walking measure from
        // "default". Without an anchoring component nothing moves, and the result is Free all the
        // same.
        actor.GetActorComponent<IAnchoringComponent>()?.SetPosition(target!.Position, "base");
        return Observable.Return(QuestReturn.Free);
    });
}
