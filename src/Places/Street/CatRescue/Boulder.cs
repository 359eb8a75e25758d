using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// Heavy, but fingers and heroes can lift it. Dropped on a seat of the seesaw it flings up who stands on the other one;
/// let go anywhere else it falls, bounces and rolls back to where the child finds it.
/// </summary>
internal sealed partial class Boulder : Component, IPointerClickHandler
{
    private const string Exertion = "vo_Zbv_starbrave_ugh_effort_exertion_1";

    /// <summary>A seat so near, as a share of the screen's height, can be reached with a hop.</summary>
    private const float HopsWithin = 0.3f;

    private const float OnFloor = 0.2f;
    private const float SecondsOfLook = 2.5f;

    public float radius = 0.53f;

    /// <summary>The factor on its speed that reaches who is flung up.</summary>
    public float propelMultiplier = 1;

    /// <summary>A finger holds it at least so high above a seat.</summary>
    public float minDropHeight = 0.5f;

    /// <summary>Sits on pegs.</summary>
    [Required] public Transform? snapHoleTransform;

    /// <summary>The middle of the ground on which it comes to lie.</summary>
    [Required] public Transform? activityCenterRef;

    /// <summary>Rolls, while the object itself stays upright.</summary>
    [Required] public Transform? rock;

    private DragAndConnectAgent connectivityAgent = null!;
    private NavObstacle navMeshObstacle = null!;
    private Vector3 initSnapHoleLocalPos;

    public DragAndConnectAgent ConnectivityAgent => connectivityAgent;

    /// <summary>Of its scripted movement.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>Whoever has it in the hands.</summary>
    private Brickling? Holder => connectivityAgent.AttachedPeg.OrNull() is { IsHoldPeg: true } hand ? hand.GetInParents<Brickling>() : null;

    private static CatRescueActivityController Corner => CatRescueActivityController.Instance!;

    private static Seesaw Seesaw => Corner.Seesaw;

    public void OnPointerClick(PointerData data)
    {
        if (data.IsDragging || connectivityAgent.IsDragged)
        {
            return;
        }

        Starbrave hero = Corner.Starbrave;
        if (connectivityAgent.AttachedPeg.Exists())
        {
            if (Holder == hero)
            {
                hero.HandlePointerClick(data);
            }
        }
        else if (!hero.DragAndConnectAgent.AttachedPeg.Exists() && !hero.IsDragged && !hero.IsInAir)
        {
            Corner.StarbraveGrabBoulder();
        }
        else if (Transform.Position.Y < radius + OnFloor && Seesaw.GetClosestAvailablePeg(Transform.Position) is { } seat)
        {
            RollOrDropOnPeg(seat);
        }
    }

    /// <summary>Hops onto a seat that is near, and else rolls nearer.</summary>
    public void RollOrDropOnPeg(SnapPeg peg)
    {
        float way = OnScreen(peg.Transform).X - OnScreen(Transform).X;
        if (MathF.Abs(way) < HopsWithin * Stage.Get<Screen>().Size.Y)
        {
            JumpOnPeg(peg, Corner.ChooseJumpHeight());
        }
        else
        {
            StartRoutine(RollOffCoroutine(new Vector3(way < 0 ? -1 : 1, 0, RestingDepth - Transform.Position.Z)));
        }
    }

    /// <summary>So also who walks below it, with a cone of room.</summary>
    public bool IsAboveBrickling(Brickling character)
    {
        Vector3 way = Transform.Position - character.Transform.Position;
        return way.Y > 0 && MathF.Abs(2 * way.X) < way.Y;
    }

    /// <summary>Asks to be touched.</summary>
    public void PromptWobble()
    {
        if (Velocity == Vector3.Zero && !connectivityAgent.IsDragged && !connectivityAgent.AttachedPeg.Exists())
        {
            StartRoutine(PromptAnimationCoroutine());
        }
    }

    protected override void OnWake()
    {
        connectivityAgent = Get<DragAndConnectAgent>()!;
        navMeshObstacle = Get<NavObstacle>()!;
        initSnapHoleLocalPos = snapHoleTransform!.LocalPosition;
        connectivityAgent.OnDragBegin.Listen(_ => BeginDrag());
        connectivityAgent.OnDragUpdate.Listen((_, _, _) => KeepAboveSeat());
        connectivityAgent.OnDragEnd.Listen(_ => LetGo());
        connectivityAgent.OnAttachedToPeg.Listen(peg =>
        {
            navMeshObstacle.Enabled = false;
            if (peg.IsHoldPeg && !connectivityAgent.IsDragged)
            {
                WeighDown();
            }
        });
        connectivityAgent.OnRemovedFromPeg.Listen(peg =>
        {
            if (peg.IsHoldPeg && !connectivityAgent.IsDragged)
            {
                DropOnFloor();
            }
        });
    }

    private void BeginDrag()
    {
        coroutineID++;
        Velocity = Vector3.Zero;
        snapHoleTransform!.LocalPosition = initSnapHoleLocalPos;
        navMeshObstacle.Enabled = false;
    }

    private void KeepAboveSeat()
    {
        if (!connectivityAgent.AttachedPeg.Exists() && Seesaw.IsAboveSeesaw(Transform.Position, out SnapPeg? seat))
        {
            Vector3 place = seat!.AttachParent.Position;
            Transform.Position = new Vector3(place.X, MathF.Max(Transform.Position.Y, place.Y + radius + minDropHeight), Transform.Position.Z);
        }
    }

    private void LetGo()
    {
        if (connectivityAgent.AttachedPeg.Exists())
        {
            WeighDown();
        }
        else if (Seesaw.IsAboveSeesaw(Transform.Position, out SnapPeg? seat))
        {
            DropOnSeat(seat!);
        }
        else if (IsAboveBrickling(Corner.Starbrave) && HasFreeHands(Corner.Starbrave))
        {
            StartRoutine(DropOnPegCoroutine(Corner.Starbrave.ItemHoldPeg, null));
        }
        else
        {
            DropOnFloor();
        }
    }

    private void DropOnSeat(SnapPeg seat)
    {
        if (seat.IsFreeFor(SceneObject))
        {
            StartRoutine(DropOnPegCoroutine(seat, velocity => DroppedOnSeesawPeg(seat, velocity)));
        }
        else if (seat.AttachedObject?.Get<Brickling>() is { } sitter && HasFreeHands(sitter))
        {
            StartRoutine(DropOnPegCoroutine(sitter.ItemHoldPeg, null));
        }
        else
        {
            DropOnFloor();
        }
    }

    private static bool HasFreeHands(Brickling figure) => !figure.ItemHoldPeg.AttachedObject.Exists();

    private void WeighDown()
    {
        if (Holder is { } holder)
        {
            holder.Animator.SetTrigger("LooseBallance");
            (holder as Starbrave)?.DoVO(Exertion);
        }
    }

    private Vector2 OnScreen(Transform place) => mainCam.WorldToScreen(place.Position).XY();
}
