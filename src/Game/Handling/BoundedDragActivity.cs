using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>
/// A plain hand: it carries things through the air at one depth, and lets them go as soon as the finger comes out of bounds.
/// </summary>
public sealed class BoundedDragActivity : DragActivity, IInstaller
{
    private const float LongestRay = 100;
    private const float LowestFeet = 0.1f;

    private static readonly Vector3 TowardChild = -Vector3.UnitZ;

    /// <summary>Nothing is carried to where the finger would point at these.</summary>
    public List<Collider> outOfBoundsColliders = [];

    /// <summary>The depth at which things hang from the finger.</summary>
    public float zPlane = -0.5f;

    public BoundedDragActivity() => inAirTrait = null;

    public void Install(Container container) => container.BindDragDepth(zPlane);

    protected override PropMoves AllowedPropMoves => PropMoves.None;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => false;

    protected override Observable<PointerData> EndOfDrag(ITouchInputComponent touch, PointerData finger) =>
        base.EndOfDrag(touch, finger).Merge(touch.OnDragUpdate.Where(moved => moved == finger && IsOutOfBounds(moved)));

    protected override void Carry(Stay stay, IAnchoringComponent anchoring, ITouchInputComponent touch, PointerData finger) =>
        touch.OnDragUpdate.Where(moved => moved == finger).StartWith(finger).Where(moved => !IsOutOfBounds(moved))
            .Subscribe(moved => Place(anchoring, moved)).AddTo(stay);

    private bool IsOutOfBounds(PointerData pointer)
    {
        Ray ray = Camera.ScreenRay(pointer.Position);
        return outOfBoundsColliders.Exists(bound => bound.Exists() && bound.Raycast(ray, out _, LongestRay));
    }

    private void Place(IAnchoringComponent anchoring, PointerData pointer)
    {
        Vector3 place = Camera.PointOnPlane(pointer.Position, zPlane);
        if (place.Y + anchoring.GetPosition("base").Y - anchoring.GetPosition("drag").Y > LowestFeet)
        {
            anchoring.SetPosition(place, "drag");
            anchoring.Face(TowardChild);
        }
    }
}
