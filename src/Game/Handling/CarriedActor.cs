using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>
/// Keeps one dragged actor under its finger: with its feet on a floor that the finger points at, else hanging from the finger.
/// </summary>
internal sealed class CarriedActor
{
    private const float LongestRay = 100;
    private const float TurnsPerSecond = 10;
    private const float LowestFeet = 0.1f;

    /// <summary>Who is let go no higher than this is put down, and doesn't fall.</summary>
    private const float HighestSetDown = 0.3f;

    /// <summary>A share of the screen. What is dropped at its very edge, or beyond, could not be taken again.</summary>
    private const float Margin = 0.04f;

    private static readonly Vector3 TowardChild = -Vector3.UnitZ;

    private readonly NewDragActivity activity;
    private readonly IActor actor;
    private readonly IAnchoringComponent anchoring;
    private readonly IMovementComponent? movement;
    private readonly Vector3? ownDirection;
    private bool isHanging;
    private (Vector3, Quaternion) view;

    public CarriedActor(NewDragActivity activity, IActor actor, IAnchoringComponent anchoring)
    {
        this.activity = activity;
        this.actor = actor;
        this.anchoring = anchoring;
        movement = actor.GetActorComponent<IMovementComponent>();
        ownDirection = activity.optionalTraitsToFaceDirection.Find(mapping => actor.Has(mapping.trait))?.direction;
    }

    public void Follow(ITouchInputComponent touch, PointerData finger, Stay stay)
    {
        if (ownDirection is { } direction)
        {
            Every.Frame.Where(_ => isHanging).Subscribe(_ => TurnTo(direction)).AddTo(stay);
        }

        Place(finger);
        touch.OnDragUpdate.Where(moved => moved == finger).Subscribe(Place).AddTo(stay);

        // The finger may rest while the picture moves on.
        Every.LateFrame.Where(_ => view != CurrentView).Subscribe(_ => Place(finger)).AddTo(stay);

        // A seat or a hand may take it first.
        stay.Undo(() => After.FrameEnd.Until(actor.OnDestroyed).Subscribe(_ => SetDown()));
    }

    private (Vector3, Quaternion) CurrentView => (activity.Camera.Transform.Position, activity.Camera.Transform.Rotation);

    private void Place(PointerData pointer)
    {
        view = CurrentView;
        Vector2 finger = WithinPicture(pointer.Position);
        bool isOnFloor = TryFindFloor(activity.Camera.ScreenRay(finger), out Vector3 place);
        if (!isOnFloor)
        {
            Vector3 drag = anchoring.GetPosition("drag");
            place = activity.Camera.PointOnPlane(finger, activity.ZPlane?.GetZPlane(drag) ?? activity.zPlane);
        }

        foreach (MovementConstraint constraint in activity.Constraints)
        {
            place = constraint.ApplyConstraint(place);
        }

        if (!DragWall.PushOut(activity.dragWalls, Vector3.UnitX, ref place)
            || !DragWall.PushOut(activity.dragWallsVertical, Vector3.UnitY, ref place))
        {
            return;
        }

        isHanging = !isOnFloor;
        if (isOnFloor)
        {
            Stand(place);
        }
        else if (!actor.HasAny(activity.traitsToDragGroundOnly))
        {
            Hang(place);
        }
    }

    /// <summary>Above the picture there is no harm: from there it falls back into it. Only who flies or swims would stay there.</summary>
    private Vector2 WithinPicture(Vector2 finger)
    {
        float width = activity.SceneObject.Stage.Get<Screen>().Width;
        float top = actor.Has(Traits.Flyer) ? Screen.Height * (1 - Margin) : float.PositiveInfinity;
        return new Vector2(Math.Clamp(finger.X, width * Margin, width * (1 - Margin)), Math.Clamp(finger.Y, Screen.Height * Margin, top));
    }

    /// <summary>Of several floors under the finger the one nearest to the actor counts.</summary>
    private bool TryFindFloor(Ray ray, out Vector3 place)
    {
        Vector3 from = anchoring.GetPosition("default");
        float nearest = float.PositiveInfinity;
        place = default;
        foreach (Collider floor in activity.Floors)
        {
            TakeIfNearer(floor, ray, from, ref nearest, ref place);
        }

        if (actor.HasAny(activity.traitsToDragGroundOnly))
        {
            foreach (Collider floor in activity.groundOnlyFloorColliders)
            {
                TakeIfNearer(floor, ray, from, ref nearest, ref place);
            }
        }

        return nearest < float.PositiveInfinity;
    }

    private static void TakeIfNearer(Collider floor, Ray ray, Vector3 from, ref float nearest, ref Vector3 place)
    {
        if (floor.Exists() && floor.Raycast(ray, out Hit hit, LongestRay)
            && Vector3.DistanceSquared(hit.Point, from) is var distance && distance < nearest)
        {
            (nearest, place) = (distance, hit.Point);
        }
    }

    private void Stand(Vector3 place)
    {
        if (movement != null)
        {
            movement.MoveAtSpeed(place, 0).Subscribe();
        }
        else
        {
            anchoring.SetPosition(place, "base");
        }
    }

    /// <summary>A finger that holds it low, by its belly, still has it off the ground.</summary>
    private void Hang(Vector3 place)
    {
        float height = anchoring.GetPosition("drag").Y - anchoring.GetPosition("base").Y;
        anchoring.SetPosition(place with { Y = MathF.Max(place.Y, height + LowestFeet) }, "drag");
        if (ownDirection == null)
        {
            anchoring.Face(TowardChild);
        }
    }

    private void SetDown()
    {
        if (isHanging && !anchoring.IsPegged() && !actor.Has(activity.draggedTrait))
        {
            anchoring.Ground().Take(1).Where(static below => below.IsGrounded && below.Ground.Distance < HighestSetDown)
                .Subscribe(below => Stand(below.Ground.Point));
        }
    }

    private void TurnTo(Vector3 direction)
    {
        Vector3 forward = anchoring.GetDirectionForward("default");
        anchoring.SetActorForwardDirection(Vector3.Lerp(forward, direction, MathF.Min(1, TurnsPerSecond * Time.Delta)));
    }
}
