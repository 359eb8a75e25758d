/*
 * Gives a figure simple ways to walk, hop and turn, each started by Activate and reported as an
 * Observable<bool>. Walking goes through IMovementComponent, while hops and turns go through
 * IAnchoringComponent. PlainMoves wraps the walk in WithLegs, which watches how far the figure
 * really moved and sets animation and facing from that.
 */
using Bravonauts.Casting;
using R3;

namespace Gallery;

/// <summary>Walks, as plainly as can be: with legs that keep up, looking where it goes.</summary>
internal sealed class PlainMoves : Component, IGoToBehaviour, IRunToBehaviour
{
    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.GoTo, StandardBehaviourTags.Walk };

    private IMovementComponent Movement => Get<IMovementComponent>()!;

    public Observable<bool> Activate((Vector3, float) target) => WithLegs(Movement.WalkTo(target.Item1, target.Item2));

    public Observable<bool> Activate((Vector3, float, bool, bool) target) => WithLegs(Movement.WalkTo(target.Item1, target.Item2, target.Item4));

    public void Stop() => Movement.Stop();

    /// <summary>
    /// Cold, so legs and walk start anew with each subscription. The legs are subscribed before the
    /// way, which lets them see its first step.
    /// </summary>
    private Observable<bool> WithLegs(Observable<bool> way) => Cold.Create<bool>(observer =>
    {
        Animator animator = GetInChildren<Animator>()!;
        Vector3 before = Transform.Position;
        IDisposable legs = Every.Frame.Subscribe(_ =>
        {
            Vector3 step = (Transform.Position - before) with { Y = 0 };
            before = Transform.Position;
            // The speed is measured over the ground, without height. A frame with no time passed
            // counts as standing still, which avoids a division by zero.
            animator.SetFloat("walkSpeed", Time.Delta > 0 ? step.Length() / Time.Delta : 0);
            // A step this short has no dependable direction, so the figure keeps the way it faces.
            if (step.Length() > 0.001f)
            {
                Get<IAnchoringComponent>()!.Face(step);
            }
        });
        // The order matters: the legs' updates end before walkSpeed goes to 0, so none can set it
        // again afterwards.
        return new CompositeDisposable(way.Subscribe(observer), legs, Disposable.Create(() => animator.SetFloat("walkSpeed", 0)));
    });
}

/// <summary>Jumps in one arc.</summary>
internal sealed class PlainHop : Component, IMoveToBehaviour
{
    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag("Hop") };

    public Observable<bool> Activate(Vector3 target) => Get<IAnchoringComponent>()!.JumpToTarget(target, 0.8f, 0.6f, Ease.Linear).Select(_ => true);

    public void Stop()
    {
    }
}

/// <summary>
/// Turns on the spot within 0.3 seconds. The height difference is dropped, so the figure stays
/// upright when the target is higher or lower.
/// </summary>
internal sealed class PlainTurn : Component, IMoveToBehaviour
{
    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.TurnTo };

    public Observable<bool> Activate(Vector3 target) => Get<IAnchoringComponent>()!
        .RotateToTarget(Rotations.Look((target - Transform.Position) with { Y = 0 }), 0.3f, Ease.InOutSine)
        .Select(_ => true);

    public void Stop()
    {
    }
}
