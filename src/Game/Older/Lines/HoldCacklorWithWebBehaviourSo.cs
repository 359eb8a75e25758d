/*
 * Draws a line from a hero's hand to a point on a target in every late frame and keeps the
 * matching arm animation on. Each subscription to Activate takes a line from SlungLines, lists its
 * data as active and starts Hold; its disposal, for whatever reason, runs LetGo. Stop ends all
 * holds at once, because they share one subject. ActiveWebConnections lets others see which hands
 * are busy, as WebShootingBehaviour does to choose the free one.
 */
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Holds a villain on lines from the hands, one for each hand, until it is stopped. Today's way to hold a thing that somebody moves is
/// <see cref="TargetedEphemeralWebGrabBehaviourSo"/>.
/// </summary>
public sealed class HoldCacklorWithWebBehaviourSo : BehaviourSo<HoldCacklorWithWebBehaviour, HoldCacklorWithWebBehaviourSo>
{
    protected override void Register(IActor actor, HoldCacklorWithWebBehaviour behaviour) => actor.AddBehaviour<IHoldOnLineBehaviour>(behaviour);
}

public sealed class HoldCacklorWithWebBehaviour(IActor actor, HoldCacklorWithWebBehaviourSo settings)
    : ActorBehaviour<HoldCacklorWithWebBehaviourSo>(actor, settings), IHoldOnLineBehaviour
{
    private static readonly AnimatorName PullingRight = "isShooting_RightHand";
    private static readonly AnimatorName PullingLeft = "isShooting_LeftHand";

    private readonly List<HoldCacklorWithWebData> active = [];
    /// <summary>
    /// Handed out in turn, so no more than two holds may run at once: a third would take over the
    /// first one's line.
    /// </summary>
    private readonly SlungLines lines = new(actor, count: 2);
    private readonly Subject<Unit> stopped = new();

    public IReadOnlyList<HoldCacklorWithWebData> ActiveWebConnections => active;

    /// <summary>Never succeeds: it holds until it is stopped, and answers so.</summary>
    public Observable<bool> Activate(HoldCacklorWithWebData target) => Cold.Defer(() =>
    {
        target.WebProjectile = lines.Next();
        target.WebProjectile.SetRendererEnabled(true);
        active.Add(target);
        IDisposable holding = Every.LateFrame.Subscribe(_ => Hold(target));
        return stopped.Merge(Actor.OnDestroyed.AsUnitObservable()).Take(1).Select(static _ => false).Do(onDispose: () =>
        {
            holding.Dispose();
            LetGo(target);
        });
    });

    public override void Stop() => stopped.OnNext(Unit.Default);

    private void Hold(HoldCacklorWithWebData target)
    {
        // A lost end only hides the line; the hold stays in the list until it is stopped.
        if (!target.OriginTransform.Exists() || !target.TargetTransform.Exists())
        {
            target.WebProjectile!.SetRendererEnabled(false);
            return;
        }

        Need<IAnimatorComponent>().Animator.SetBool(target.HandSide == HandSide.Left ? PullingLeft : PullingRight, true);
        // The point is kept in the target's own space and converted each frame, so the line stays
        // on the same spot when the target moves or turns.
        target.WebProjectile!.SetPositions(target.OriginTransform.Position, target.TargetTransform.ToWorldPoint(target.TargetLocalBindPoint));
    }

    private void LetGo(HoldCacklorWithWebData target)
    {
        active.Remove(target);
        // With the actor gone there is no animator to reset, and SlungLines destroys the lines
        // itself.
        if (!Actor.Exists())
        {
            return;
        }

        target.WebProjectile.OrNull()?.SetRendererEnabled(false);
        Animator animator = Need<IAnimatorComponent>().Animator;
        // Works on what is left after the removal above: if the right hand lets go while the left
        // still holds, only the right arm's flag goes off.
        animator.SetBool(PullingRight, active.Exists(static held => held.HandSide == HandSide.Right));
        animator.SetBool(PullingLeft, active.Exists(static held => held.HandSide == HandSide.Left));
    }
}
