using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A finger that leads instead of lifting: whoever it drags over the ground runs after it on his own feet, and hangs from it only in the air.
/// What has no feet is the business of <see cref="NewDragActivity"/>, which may lie in the same place as long as each has a filter.
/// </summary>
public sealed class DraggingActivity : DragActivity, IInstaller
{
    /// <summary>The depth at which somebody hangs from the finger.</summary>
    public float zPlane = -0.5f;
    public BehaviourDescriptor dragBehaviourDescriptor = Can.Drag;

    public void Install(Container container) => container.BindDragDepth(zPlane);

    protected override void Carry(Stay stay, IAnchoringComponent anchoring, ITouchInputComponent touch, PointerData finger)
    {
        if (dragBehaviourDescriptor.Run<IDragBehaviour>(stay.Actor).Behaviour is not { } drag)
        {
            return;
        }

        stay.Undo(drag.Stop);
        drag.Activate((zPlane, finger, Constraints));

        // Under a finger that rests at the picture's edge the ground moves on.
        Every.Frame.Select(_ => Camera.Transform.Position).DistinctUntilChanged().Skip(1)
            .Subscribe(_ => drag.Activate((zPlane, finger, Constraints))).AddTo(stay);
    }
}
