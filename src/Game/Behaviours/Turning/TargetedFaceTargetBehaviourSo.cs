/*
 * Turns the actor toward the newest point of a stream, frame by frame while it is switched on.
 * Activate stores the points in a field, which the frame loop begun by OnActive reads. Switching
 * off ends both loop and subscription.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Keeps its body turned to a moving point. It turns only to the sides.</summary>
public sealed class TargetedFaceTargetBehaviourSo : BehaviourSo<TargetedFaceTargetBehaviour, TargetedFaceTargetBehaviourSo>
{
    protected override void Register(IActor actor, TargetedFaceTargetBehaviour behaviour) => actor.AddBehaviour<IFaceTargetBehaviour>(behaviour);
}

public sealed class TargetedFaceTargetBehaviour(IActor actor, TargetedFaceTargetBehaviourSo settings)
    : SwitchedBehaviour<TargetedFaceTargetBehaviourSo>(actor, settings), IFaceTargetBehaviour
{
    private readonly SerialDisposable watching = new();
    private Vector3? target;

    public bool Activate(Observable<Vector3> targets)
    {
        if (!SwitchOn())
        {
            return false;
        }

        // Cleared before subscribing, since a stream may answer at once and that first point has
        // to stay.
        target = null;
        watching.Disposable = targets.Subscribe(place => target = place);
        return true;
    }

    protected override void OnActive(CompositeDisposable work)
    {
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        Every.Frame.Subscribe(_ => Face(anchoring)).AddTo(work);
        // Swaps in an empty subscription, as a disposed holder would end each later one at once.
        work.Add(Disposable.Create(() => watching.Disposable = Disposable.Empty));
    }

    private void Face(IAnchoringComponent anchoring)
    {
        // From a base at (0, 1, 0) to a point at (3, 5, 4) the way is (3, 0, 4); a point straight
        // above gives no direction and is skipped.
        if (target is { } place && (place - anchoring.GetPosition("base")) with { Y = 0 } is var way && !way.IsNear(Vector3.Zero))
        {
            anchoring.Face(way);
        }
    }
}
