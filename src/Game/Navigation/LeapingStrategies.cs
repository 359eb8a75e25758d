/*
 * Two ways to travel through the air: each switches the actor's walking off, runs a behaviour on
 * it and reports true as arrival. An actor that lacks the behaviour counts as arrived at once. The
 * swing is set up when NavigateToTarget is called, the leap only on subscription. The leap also
 * keeps a list of actors in flight, from which CanCast tells whether one may be taken.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Swings there on a long arm, whose hand grips where the child tapped.</summary>
public sealed class StretchyArmSwingNavigationStrategy : Component, INavigationStrategy
{
    public BehaviourDescriptor webSwingBehaviourDescriptor = Can.Do("ArmSwing");

    /// <summary>Who has one of these needs its right hand for something else.</summary>
    public List<Trait> rightHandBlockedTraits = [];
    public List<Trait> leftHandBlockedTraits = [];
    public Trait? floorTrait;
    public Trait? pegSpotTrait;
    public Trait? isManualTrait;
    public bool allowCasting;

    public bool CanCast(IActor actor) => allowCasting;

    public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target)
    {
        actor.SwitchWalkingOff(isInWay: true);
        // The right hand is checked first, so an actor with traits from both lists swings with the
        // left.
        UseHandPolicy hand = actor.HasAny(rightHandBlockedTraits) ? UseHandPolicy.Left
            : actor.HasAny(leftHandBlockedTraits) ? UseHandPolicy.Right
            : UseHandPolicy.Either;
        var swing = new WebSwingNavigationStrategy.WebSwingTarget(
            target.NavTargetPos,
            target.TouchPos,
            hand,
            Is(floorTrait) ? "base" : "face",
            !Is(pegSpotTrait),
            Is(isManualTrait));
        return webSwingBehaviourDescriptor.Run<ISwingToBehaviour>(actor).Behaviour?.Activate(swing).Select(_ => true) ?? Observable.Return(true);

        // A trait left unset counts as absent: without a floorTrait each target gets "face".
        bool Is(Trait? trait) => trait != null && target.NavTargetTraits.Contains(trait);
    }
}

/// <summary>Leaps there in the hero's own way. Nobody takes it out of its leap.</summary>
public sealed class SuperLeapNavigationStrategy : Component, INavigationStrategy
{
    private const float HeadRoom = 1.2f;
    private const float Lowering = 0.25f;
    private const float LegRoom = 1.8f;

    public bool allowCasting;

    /// <summary>From when it begins to come down, it can be taken.</summary>
    public bool allowCastingWhileFalling;
    public BehaviourEmission? fallingBehaviourEmission;
    [Required] public BehaviourEmission? endedBehaviourEmission;
    [Required] public BehaviourDescriptor? superLeapBehaviourDescriptor;

    /// <summary>What it must not land in.</summary>
    public int layerMask = 1 << Layers.Default;

    /// <summary>
    /// Filled when a leap starts and cleared by its LetGo. An actor can stand here twice if a new
    /// leap starts before the old one is let go.
    /// </summary>
    private readonly List<IActor> cannotCastActors = [];

    public bool AllowCasting => allowCasting;

    public bool CanCast(IActor actor) => allowCasting || !cannotCastActors.Contains(actor);

    public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) => Cold.Defer(() =>
    {
        actor.SwitchWalkingOff(isInWay: true);
        if (superLeapBehaviourDescriptor!.Run<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(actor).Behaviour is not { } leap)
        {
            // Returns before the actor is listed, so there is nothing to let go.
            return Observable.Return(true);
        }

        cannotCastActors.Add(actor);
        // LetGo can be called when the fall begins, at the end and on disposal, but may remove one
        // entry only. Otherwise a late call could take away the entry of the same actor's next
        // leap.
        bool isHeld = true;
        // A leap that completes without the ended emission still counts as arrival. One disposed
        // midway reports nothing, but its actor is let go.
        return leap.Activate(WithRoom(target.NavTargetPos))
            .Do(onNext: emission =>
            {
                if (allowCastingWhileFalling && emission == fallingBehaviourEmission)
                {
                    LetGo();
                }
            })
            .Where(emission => emission == endedBehaviourEmission)
            .Take(1)
            .Select(_ => true)
            .DefaultIfEmpty(true)
            .Do(onNext: _ => LetGo(), onDispose: LetGo);

        void LetGo()
        {
            if (isHeld)
            {
                isHeld = false;
                cannotCastActors.Remove(actor);
            }
        }
    });

    /// <summary>
    /// The space above is tested first, and a hit there lowers the target without a look at the
    /// ground. Otherwise ground within LegRoom raises it by the full LegRoom, whatever the gap: a
    /// target at height 1 over ground at 0 becomes 2.8.
    /// </summary>
    private Vector3 WithRoom(Vector3 place)
    {
        PhysicsWorld physics = Stage.Get<PhysicsWorld>();
        return physics.Raycast(new Ray(place, Vector3.UnitY), out _, HeadRoom, layerMask) ? place - new Vector3(0, Lowering, 0)
            : physics.Raycast(new Ray(place, -Vector3.UnitY), out _, LegRoom, layerMask) ? place + new Vector3(0, LegRoom, 0)
            : place;
    }
}
