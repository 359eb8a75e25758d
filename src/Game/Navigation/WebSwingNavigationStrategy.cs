/*
 * Takes an actor to a navigation target in two steps: it turns towards the place, then swings
 * there on a web fastened at the touched point. NavigateToTarget gathers what the swing needs into
 * one WebSwingTarget and chains TurnTo and WebSwingTo, so the swing waits for the turn to emit.
 * The traits in the fields decide on the hand, the anchor, the collision check and whether the
 * turn is left out.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Turns to the target and swings there on a line from where the child tapped.</summary>
public sealed class WebSwingNavigationStrategy : Component, INavigationStrategy
{
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor webSwingBehaviourDescriptor = Can.Do("WebSwing");

    /// <summary>Who has one of these needs its right hand for something else.</summary>
    public List<Trait> rightHandBlockedTraits = [];
    public List<Trait> leftHandBlockedTraits = [];

    /// <summary>Who is in the air, or comes from a fall, has no time to turn.</summary>
    public Trait? inAirTrait = Traits.Floating;
    public Trait? webSwingingTrait = Traits.Swinging;

    /// <summary>The activity that lets actors fall shows it.</summary>
    public Trait? fallingTrait;
    public Trait? floorTrait = Traits.ExactPlace;
    public Trait? pegSpotTrait = Traits.ExactPlace;
    public Trait? isManualTrait;
    public bool allowCasting;

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanCast(IActor actor) => allowCasting;

    public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target)
    {
        actor.SwitchWalkingOff(isInWay: true);
        // Built before the turn, so a hand trait that changes while turning doesn't alter the
        // swing. With the default traits a target that has ExactPlace gets the anchor "default"
        // and no collision check, any other gets "face" and the check.
        var swingTarget = new WebSwingTarget(
            target.NavTargetPos,
            target.TouchPos,
            GetUseHandPolicy(actor),
            IsA(target, floorTrait) ? "default" : "face",
            !IsA(target, pegSpotTrait),
            IsA(target, isManualTrait));
        // Each emission of the swing becomes true; without a swing behaviour the stream ends with
        // no value.
        return TurnTo(actor, target).SelectMany(_ => WebSwingTo(actor, swingTarget)).Select(_ => true);
    }

    /// <summary>
    /// Right is asked first, so an actor blocked on both sides gets Left.
    /// </summary>
    public UseHandPolicy GetUseHandPolicy(IActor actor) =>
        actor.HasAny(rightHandBlockedTraits) ? UseHandPolicy.Left
        : actor.HasAny(leftHandBlockedTraits) ? UseHandPolicy.Right
        : UseHandPolicy.Either;

    /// <summary>Emits when it may swing.</summary>
    public Observable<bool> TurnTo(IActor actor, NavTargetData target) => IsInAir(actor)
        ? Observable.Return(true)
        : TurnTo(actor, target.NavTargetPos with { Y = actor.Place("default").Y });

    /// <summary>
    /// An actor without a turning behaviour answers true at once, and the swing still follows.
    /// </summary>
    public Observable<bool> TurnTo(IActor actor, Vector3 position) =>
        turnToBehaviourDescriptor.Run<IMoveToBehaviour>(actor).Behaviour?.Activate(position) ?? Observable.Return(true);

    public Observable<BehaviourEmission> WebSwingTo(IActor actor, IWebSwingTargetable target) =>
        webSwingBehaviourDescriptor.Run<ISwingToBehaviour>(actor).Behaviour?.Activate(target) ?? Observable.Empty<BehaviourEmission>();

    /// <summary>
    /// A trait that isn't set matches no target: with isManualTrait left null, no swing is manual.
    /// </summary>
    private static bool IsA(NavTargetData target, Trait? trait) => trait != null && target.NavTargetTraits.Contains(trait);

    /// <summary>
    /// By the last test even an actor on the ground counts as in the air, if the activity that
    /// owned it last has fallingTrait.
    /// </summary>
    private bool IsInAir(IActor actor) =>
        actor.Has(inAirTrait)
        || actor.Has(webSwingingTrait)
        || !actor.IsGroundedNow()
        || (actor.GetActorComponent<IOwnerHistoryComponent>()?.LastOwner is { } before && castingService.GetActivityTraits(before).Has(fallingTrait));

    public sealed class WebSwingTarget(
        Vector3 actorDestination,
        Vector3 webAttachPoint,
        UseHandPolicy useHandPolicy,
        string anchor,
        bool checkCollisionAtSwingEnd,
        bool isManual) : IWebSwingTargetable
    {
        public Vector3 ActorDestination => actorDestination;

        public Vector3 WebAttachPoint => webAttachPoint;

        public UseHandPolicy UseHandPolicy => useHandPolicy;

        public string Anchor => anchor;

        public bool CheckCollisionAtSwingEnd => checkCollisionAtSwingEnd;

        public bool IsManual => isManual;
    }
}
