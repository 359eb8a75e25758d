/*
 * Turns an actor on the spot until it faces a point, and answers true when done or false when
 * stopped. Activate measures the angle on the ground plane and picks HopRound or StepRound; both
 * leave the rotation itself to Turn and add only their animation. Nothing happens before somebody
 * subscribes, and the start is measured anew each time. If the actor is destroyed, the stream ends
 * without an answer.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Turns on the spot to a point: with small steps, or with a hop if the turn is wide. <see cref="TargetedEphemeralTurnToBehaviourSo"/> always
/// takes the same time and doesn't step.
/// </summary>
public sealed class TurnBodyToBehaviourSo : BehaviourSo<TurnBodyToBehaviour, TurnBodyToBehaviourSo>
{
    protected override void Register(IActor actor, TurnBodyToBehaviour behaviour) => actor.AddBehaviour<IMoveToBehaviour>(behaviour);
}

public sealed class TurnBodyToBehaviour(IActor actor, TurnBodyToBehaviourSo settings)
    : ActorBehaviour<TurnBodyToBehaviourSo>(actor, settings), IMoveToBehaviour
{
    private const float LargestTurnInSteps = 45;
    /// <summary>
    /// Smaller turns take their share of this: 30 degrees need 30 / 45 * 0.5, about 0.33 seconds.
    /// </summary>
    private const float SecondsOfLargestTurnInSteps = 0.5f;
    private const float SecondsToGather = 0.4f;
    private const float SecondsOfHop = 0.2f;
    private const float SpeedOfSteps = 2;

    private static readonly AnimatorName WalkSpeed = "walkSpeed";
    private static readonly AnimatorName Jump = "Jump";

    private readonly Subject<Unit> stopped = new();

    /// <summary>Answers whether it has turned as far as it was to.</summary>
    public Observable<bool> Activate(Vector3 target) => Cold.Defer(() =>
    {
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        Quaternion from = anchoring.GetRotation(AnchoringComponent.OwnAnchor);
        Vector3 way = (target - anchoring.GetPosition(AnchoringComponent.OwnAnchor)) with { Y = 0 };
        // A point straight above, below or at the actor gives no direction, so it keeps its
        // rotation, and the answer is still true.
        Quaternion to = way.IsNear(Vector3.Zero) ? from : Rotations.Look(way);
        float angle = Rotations.Angle(from, to);
        // Exactly 45 degrees are still stepped; 90 are hopped, in 0.4 + 0.2 seconds.
        return (angle > LargestTurnInSteps
            ? HopRound(anchoring, from, to) : StepRound(anchoring, from, to, angle / LargestTurnInSteps * SecondsOfLargestTurnInSteps))
            .Select(static _ => true)
            .Merge(stopped.Select(static _ => false))
            .Take(1)
            .Until(Actor.OnDestroyed);
    });

    /// <summary>
    /// The body stays at the angle it has reached; it isn't turned back.
    /// </summary>
    public override void Stop() => stopped.OnNext(Unit.Default);

    private Observable<Unit> HopRound(IAnchoringComponent anchoring, Quaternion from, Quaternion to)
    {
        Animator animator = Need<IAnimatorComponent>().Animator;
        animator.SetTrigger(Jump);
        // The wait lets the jump begin before the body turns. The reset keeps an unused trigger
        // from setting off a hop after a stop.
        return After.Seconds(SecondsToGather).SelectMany(_ => Turn(anchoring, from, to, SecondsOfHop))
            .Do(onDispose: () => animator.OrNull()?.ResetTrigger(Jump));
    }

    private Observable<Unit> StepRound(IAnchoringComponent anchoring, Quaternion from, Quaternion to, float seconds) => Cold.Defer(() =>
    {
        Animator animator = Need<IAnimatorComponent>().Animator;
        IDisposable? legs = Actor.GetActorComponent<Legs>()?.Rest();
        animator.SetFloat(WalkSpeed, SpeedOfSteps);
        // Undone on disposal, so the steps end and the legs are given back also when the turn is
        // broken off.
        return Turn(anchoring, from, to, seconds).Do(onDispose: () =>
        {
            animator.OrNull()?.SetFloat(WalkSpeed, 0);
            legs?.Dispose();
        });
    });

    private static Observable<Unit> Turn(IAnchoringComponent anchoring, Quaternion from, Quaternion to, float seconds)
    {
        float start = Time.Now;
        return Every.Frame.Where(_ =>
        {
            // Zero seconds, as for an angle of zero, count as finished in the first frame, which
            // also avoids dividing by zero.
            float share = seconds > 0 ? MathF.Min(1, (Time.Now - start) / seconds) : 1;
            anchoring.SetRotation(Quaternion.Slerp(from, to, share));
            return share >= 1;
        }).Take(1);
    }
}
