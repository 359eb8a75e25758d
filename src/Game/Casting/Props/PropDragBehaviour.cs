/*
 * Moves the prop by its drag anchor while the behaviour is active. OnStart turns the touch events
 * into places, and Follow applies each one and corrects it at the ground.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>The prop follows the finger, never below the ground.</summary>
public sealed class PropDragBehaviour : PropBehaviour
{
    public int groundLayers = Layers.Everything;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        IProp prop = Get<IProp>()!;
        ITouchInputComponent touch = Get<ITouchInputComponent>()!;
        IAnchoringComponent anchoring = Get<IAnchoringComponent>()!;
        Observable<PointerData> drags = touch.OnDragBegin.Merge(touch.OnDragUpdate).Where(_ => prop.CanBeDragged);
        new DragBehaviourDraggedDataStream(IsActive, drags, anchoring, mainCamera, groundLayers).DraggedDataStream
            .Subscribe(dragged => Follow(anchoring, dragged.Place))
            .AddTo(this);
    }

    private static void Follow(IAnchoringComponent anchoring, Vector3 position)
    {
        anchoring.SetPosition(position, "drag");
        // How far the base lies below the drag anchor shows only after the move. If the base lands
        // at Y -0.3, setting it to 0 lifts the whole prop by 0.3.
        Vector3 feet = anchoring.GetPosition("base");
        if (feet.Y < 0)
        {
            anchoring.SetPosition(feet with { Y = 0 }, "base");
        }
    }
}
