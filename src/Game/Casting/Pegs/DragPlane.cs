using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>Brings the finger into the scene: onto the upright plane at the depth at which things are dragged.</summary>
public static class DragPlane
{
    public static Vector3 PointOnPlane(this Camera camera, Vector2 screenPosition, float zPlane) =>
        camera.ScreenToWorld(new Vector3(screenPosition, zPlane - camera.Transform.Position.Z));

    /// <summary>Where an anchor of a thing comes to lie when the finger holds it by "drag".</summary>
    public static Vector3 DraggedAnchor(this Camera camera, PointerData pointer, IDragZPlaneProvider zPlane, IAnchoringComponent dragged, string anchor) =>
        camera.DraggedAnchor(pointer.Position, zPlane, dragged, anchor);

    public static Vector3 DraggedAnchor(this Camera camera, Vector2 finger, IDragZPlaneProvider zPlane, IAnchoringComponent dragged, string anchor)
    {
        Vector3 grip = dragged.GetPosition("drag");
        return camera.PointOnPlane(finger, zPlane.GetZPlane(grip)) + dragged.GetPosition(anchor) - grip;
    }

    /// <summary>Where an anchor of a thing that came off its peg comes to lie: under the finger, but not under the ground.</summary>
    public static Vector3 GetDraggedActorOutputPosition(this Camera camera, PointerData pointer, IDragZPlaneProvider zPlane,
        IAnchoringComponent dragged, string anchor)
    {
        Vector3 place = camera.DraggedAnchor(pointer, zPlane, dragged, anchor);
        return place with { Y = MathF.Max(0, place.Y) };
    }

    public static void DropOff(this Camera camera, PointerData pointer, IDragZPlaneProvider zPlane, IAnchoringComponent dragged, string anchor) =>
        dragged.SetPosition(camera.GetDraggedActorOutputPosition(pointer, zPlane, dragged, anchor), anchor);

    public static Vector3 Movement(this PointerData pointer) => new(pointer.Delta, 0);
}
