using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.Flights;

/// <summary>A finger draws flyers after it: they glide to it in a plane of their own, and look where they go.</summary>
public sealed class FlyingDragActivity : DragActivity, IInstaller
{
    private const float LongestRay = 100;

    /// <summary>Lower than this nobody flies.</summary>
    private const float LowestFeet = 0.1f;

    /// <summary>Where the finger puts somebody down.</summary>
    public Collider? floorCollider;

    /// <summary>The heading is measured from this far off the actor.</summary>
    public Vector3 targetOffset = new(0, 0, -15);

    /// <summary>Degrees on top of the heading.</summary>
    public Vector3 lookOffset = new(0, 0, -15);

    // Shares of what is left, a second.
    public float rotationSmoothing = 10;
    public float smoothing = 1;

    /// <summary>The depth at which they fly.</summary>
    public float zPlane = -0.6f;

    public void Install(Container container) => container.Bind(zPlane, "flyZPlane");

    protected override void Carry(Stay stay, IAnchoringComponent anchoring, ITouchInputComponent touch, PointerData finger) =>
        Every.Frame.Subscribe(_ => Draw(stay.Actor, anchoring, finger)).AddTo(stay);

    private void Draw(IActor actor, IAnchoringComponent anchoring, PointerData finger)
    {
        Hit floor = default;
        bool isOnFloor = floorCollider.Exists() && floorCollider!.Raycast(Camera.ScreenRay(finger.Position), out floor, LongestRay);
        Vector3 wanted = isOnFloor ? floor.Point : Camera.PointOnPlane(finger.Position, zPlane);
        Vector3 place = wanted;
        foreach (MovementConstraint constraint in Constraints)
        {
            place = constraint.ApplyConstraint(place);
        }

        if (!DragWall.PushOut(dragWalls, Vector3.UnitX, ref place))
        {
            return;
        }

        Vector3 drag = anchoring.GetPosition("drag");
        if (isOnFloor)
        {
            actor.GetActorComponent<IMovementComponent>()?.MoveAtSpeed(place, 0).Subscribe();
        }
        else if (wanted.Y + anchoring.GetPosition("base").Y - drag.Y > LowestFeet)
        {
            anchoring.SetPosition(Vector3.Lerp(drag, place, MathF.Min(1, smoothing * Time.Delta)), "drag");
            Vector3 heading = (place - anchoring.GetPosition("default") - targetOffset).Normalized();
            Quaternion aim = heading == Vector3.Zero ? Quaternion.Identity : Rotations.Look(heading) * Rotations.FromEuler(lookOffset);
            anchoring.SetRotation(Quaternion.Slerp(anchoring.GetRotation("default"), aim, MathF.Min(1, rotationSmoothing * Time.Delta)));
        }
    }
}
