/*
 * Ways of getting to a target on foot, by jumping, or by walking first and then jumping or
 * swinging. The strategies hold the settings and leave the moving to the extension methods in
 * JourneyLegs, which run a behaviour descriptor on the actor and activate what it finds. The
 * resulting stream tells whether the actor arrived, and CanCast tells whether it may be taken away
 * meanwhile.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Stays where it is.</summary>
public sealed class DoNothingNavigationStrategy : Component, INavigationStrategy
{
    /// <summary>
    /// Reports arrival at once, wherever the actor stands, so whatever waits for the end of the
    /// journey goes on immediately.
    /// </summary>
    public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) => Observable.Return(true);

    public bool CanCast(IActor actor) => true;
}

public sealed class GoToNavigationStrategy : Component, INavigationStrategy
{
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public bool allowCasting;

    public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) => actor.Walk(goToBehaviourDescriptor, target);

    /// <summary>
    /// A fixed setting; neither the actor nor the state of its walk is considered.
    /// </summary>
    public bool CanCast(IActor actor) => allowCasting;
}

public sealed class JumpToNavigationStrategy : Component, INavigationStrategy
{
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public bool allowCasting;

    public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) => actor.Jump(jumpToBehaviourDescriptor, target);

    public bool CanCast(IActor actor) => allowCasting;
}

/// <summary>The descriptor finds a way of swimming.</summary>
public sealed class SwimToNavigationStrategy : Component, INavigationStrategy
{
    /// <summary>
    /// Run exactly as for a jump, walking switched off included; only the descriptor set here makes
    /// the difference.
    /// </summary>
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public bool allowCasting;

    public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) => actor.Jump(jumpToBehaviourDescriptor, target);

    public bool CanCast(IActor actor) => allowCasting;
}

/// <summary>Walks as near as it can, and jumps the rest.</summary>
public sealed class GoToThenJumpToNavigationStrategy : Component, INavigationStrategy
{
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    /// <summary>
    /// Below this distance after the walk, the journey counts as done and the jump is left out. At
    /// the default, an actor that ends 0.2 away has arrived, while one at exactly 0.3 still jumps.
    /// </summary>
    public float minDistanceToAllowJump = 0.3f;
    public bool allowCasting;

    /// <summary>
    /// The jump is passed as a function so that it starts only after the walk has reported. An
    /// actor that can't walk reports false at once and still gets its jump, from where it stands.
    /// </summary>
    public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) =>
        actor.WalkThen(goToBehaviourDescriptor, target, minDistanceToAllowJump, () => actor.Jump(jumpToBehaviourDescriptor, target));

    public bool CanCast(IActor actor) => allowCasting;
}

/// <summary>Walks as near as it can, and swings the rest.</summary>
public sealed class GoToThenSwingToNavigationStrategy : Component, INavigationStrategy
{
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>Carries the strategy that swings.</summary>
    [Required] public SceneObject? webSwingStrategyObject;
    public float minDistanceToAllowSwing = 0.3f;
    public bool goToAllowsCasting;

    /// <summary>
    /// Fetched when first needed, by the second leg or by CanCast, and then kept.
    /// </summary>
    public INavigationStrategy WebSwingStrategy => field ??= webSwingStrategyObject!.Get<INavigationStrategy>()!;

    public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) =>
        actor.WalkThen(goToBehaviourDescriptor, target, minDistanceToAllowSwing, () => WebSwingStrategy.NavigateToTarget(actor, target));

    /// <summary>
    /// One answer covers both legs, so the walk's setting and the swinging strategy must both
    /// agree, whichever leg is under way.
    /// </summary>
    public bool CanCast(IActor actor) => goToAllowsCasting && WebSwingStrategy.CanCast(actor);
}

/// <summary>The legs of a journey. Who lacks the move for one doesn't arrive.</summary>
internal static class JourneyLegs
{
    /// <summary>
    /// Handed to the walking behaviour together with the target. It is separate from the distance
    /// that decides about a second leg, which is measured afresh after the walk.
    /// </summary>
    private const float WalkingRadius = 0.5f;

    /// <summary>
    /// The descriptor is run when this is called, not when somebody subscribes. If it finds no
    /// behaviour, the stream gives false instead of being null.
    /// </summary>
    public static Observable<bool> Walk(this IActor actor, BehaviourDescriptor goTo, NavTargetData target) =>
        goTo.Run<IGoToBehaviour>(actor).Behaviour?.Activate((target.NavTargetPos, WalkingRadius)) ?? Observable.Return(false);

    public static Observable<bool> Jump(this IActor actor, BehaviourDescriptor jumpTo, NavTargetData target)
    {
        // Checked before walking is switched off, so an actor that can't jump is left as it was.
        if (jumpTo.Run<IMoveToBehaviour>(actor).Behaviour is not { } jump)
        {
            return Observable.Return(false);
        }

        // Must come before the jump is activated, so that walking is already off when the jump
        // begins.
        actor.SwitchWalkingOff();
        return jump.Activate(target.NavTargetPos);
    }

    /// <summary>However the walk ended, only the distance decides whether there is a second leg.</summary>
    public static Observable<bool> WalkThen(this IActor actor, BehaviourDescriptor goTo, NavTargetData target, float nearEnough,
        Func<Observable<bool>> secondLeg) =>
        actor.Walk(goTo, target).SelectMany(_ => Vector3.Distance(actor.Place("default"), target.NavTargetPos) < nearEnough
            ? Observable.Return(true)
            : secondLeg());
}
