using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// A plank with a seat at each end. What lands on one seat flings up whoever stands on the other.
/// A finger may push it to the left and to the right.
/// </summary>
internal sealed partial class Seesaw : Component, IPointerDownHandler, IPointerClickHandler, IPointerUpHandler
{
    /// <summary>How far beside the seats something still counts as above the seesaw, as a share of the screen's height.</summary>
    private const float Margin = 0.2f;

    private const float SecondsOfLook = 2.5f;

    private static readonly AnimatorName IsBentForward = "isBentFwd";

    [Required] public SnapPeg? leftPeg;
    [Required] public SnapPeg? rightPeg;

    /// <summary>Turns with the tilt.</summary>
    [Required] public Transform? plank;

    /// <summary>How far it can be pushed to each side.</summary>
    public float dragExtend = 3;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private DragAgent dragAgent = null!;
    private Vector3 initPos;

    public SnapPeg LeftPeg => leftPeg!;

    public SnapPeg RightPeg => rightPeg!;

    private bool IsEmpty => !LeftPeg.AttachedObject.Exists() && !RightPeg.AttachedObject.Exists();

    private static CatRescueActivityController? Corner => CatRescueActivityController.Instance;

    public bool Has(SnapPeg? seat) => seat != null && (seat == LeftPeg || seat == RightPeg);

    public SnapPeg Opposite(SnapPeg seat) => seat == LeftPeg ? RightPeg : LeftPeg;

    /// <summary>The free seat nearest to a point.</summary>
    public SnapPeg? GetClosestAvailablePeg(Vector3 from)
    {
        SnapPeg[] free = [.. new[] { LeftPeg, RightPeg }.Where(static seat => !seat.AttachedObject.Exists())];
        return free.MinBy(seat => Vector3.DistanceSquared(seat.Transform.Position, from));
    }

    /// <summary>Whether the child sees the point above the plank, and above which seat.</summary>
    public bool IsAboveSeesaw(Vector3 testPoint, out SnapPeg? peg)
    {
        (Vector2 left, Vector2 right, Vector2 point) =
            (OnScreen(LeftPeg.Transform.Position), OnScreen(RightPeg.Transform.Position), OnScreen(testPoint));
        float margin = Margin * Stage.Get<Screen>().Size.Y;
        bool isAbove = point.X > left.X - margin && point.X < right.X + margin
            && (right.X - left.X) * (point.Y - left.Y) - (right.Y - left.Y) * (point.X - left.X) > 0;
        SnapPeg nearer = MathF.Abs(point.X - left.X) < MathF.Abs(point.X - right.X) ? LeftPeg : RightPeg;
        peg = isAbove ? nearer : null;
        return isAbove;
    }

    /// <summary>From −1, pushed to the left as far as it goes, to 1.</summary>
    public float GetNormalizedDragExtendPosFromCenter() => (Transform.Position.X - initPos.X) / dragExtend;

    /// <summary>A finger on an empty seat presses it down.</summary>
    public void OnPointerDown(PointerData data)
    {
        if (data.PressHit.Object is not { } pressed)
        {
            return;
        }

        foreach ((SnapPeg seat, float side) in (ReadOnlySpan<(SnapPeg, float)>)[(LeftPeg, -1), (RightPeg, 1)])
        {
            if (!seat.AttachedObject.Exists() && pressed.Transform.IsBelow(seat.Transform))
            {
                Propel(side, 1, -1);
            }
        }
    }

    public void OnPointerClick(PointerData data)
    {
        if (!data.IsDragging)
        {
            Corner?.SeesawTapped();
        }
    }

    public void OnPointerUp(PointerData data)
    {
        if (IsEmpty)
        {
            Settle(0);
        }
    }

    /// <summary>Wired to the seats, as those that follow.</summary>
    public void OnItemAttach(SceneObject? item, SnapPeg peg)
    {
        if (item?.Get<DragAndConnectAgent>() is { IsDragged: false })
        {
            OnAttachedItemDragEnd(item, peg);
        }

        if (item?.Get<Starbrave>() != null)
        {
            Corner?.StarbraveAttachedToSeesaw();
        }
    }

    public void OnAttachedItemDragEnd(SceneObject? item, SnapPeg peg)
    {
        if (!Opposite(peg).AttachedObject.Exists())
        {
            Tilt(peg == RightPeg ? 1 : -1);
        }

        if (item?.Get<Brickling>() is { } figure)
        {
            figure.Animator.SetBool(IsBentForward, true);
            figure.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, SecondsOfLook);
            figure.Transform.PlaySound("vo_Zbv_starbrave_Haha_positive_agree_1");
            figure.Animator.SetTrigger("HeroicFace");
        }
    }

    public void OnItemRemove(SceneObject? item, SnapPeg peg)
    {
        Log.Info("OnItemRemove");
        if (IsEmpty)
        {
            Settle(0);
        }

        item?.Get<Brickling>()?.Animator.SetBool(IsBentForward, false);
    }

    protected override void OnWake()
    {
        dragAgent = Get<DragAgent>()!;
        dragAgent.OnDragUpdate.Listen((_, _, _) => KeepOnTrack());
        initPos = Transform.Position;
    }

    private void KeepOnTrack() =>
        Transform.Position = initPos with { X = Math.Clamp(Transform.Position.X, initPos.X - dragExtend, initPos.X + dragExtend) };

    private Vector2 OnScreen(Vector3 point) => mainCam.WorldToScreen(point).XY();
}
