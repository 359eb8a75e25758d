using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Turns the events of a drag into the places to which the dragged thing should move, and what lies under the finger.</summary>
public sealed class DragBehaviourDraggedDataStream
{
    private const float LongestRay = 50;

    private readonly IAnchoringComponent anchoringComponent;
    private readonly Camera mainCamera;
    private readonly int groundLayers;

    public DragBehaviourDraggedDataStream(
        Observable<bool> active,
        Observable<PointerData> eventStream,
        IAnchoringComponent anchoringComponent,
        Camera mainCamera,
        int groundLayers)
    {
        this.anchoringComponent = anchoringComponent;
        this.mainCamera = mainCamera;
        this.groundLayers = groundLayers;
        DraggedDataStream = active.While(() => eventStream).Select(Follow).Share();
    }

    /// <summary>The place is meant for the anchor "drag"; the ground is what the ray through the finger met.</summary>
    public Observable<(Vector3 Place, Hit Ground, bool IsOverGround)> DraggedDataStream { get; }

    private (Vector3 Place, Hit Ground, bool IsOverGround) Follow(PointerData pointer)
    {
        bool isGroundThere = Stage.Current.Get<PhysicsWorld>().Raycast(mainCamera.ScreenRay(pointer.Position), out Hit hit, LongestRay, groundLayers);
        return (PlaceFor(pointer), hit, isGroundThere);
    }

    private Vector3 PlaceFor(PointerData pointer)
    {
        Vector3 drag = anchoringComponent.GetPosition("drag");
        Vector3 finger = mainCamera.ScreenToWorld(new Vector3(pointer.Position, mainCamera.WorldToScreen(drag).Z));
        bool wouldSinkIn = finger.Y - drag.Y + anchoringComponent.GetPosition("base").Y < 0;
        return wouldSinkIn ? drag with { X = finger.X } : finger;
    }
}
