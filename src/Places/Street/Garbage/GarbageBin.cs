/*
 * Lets a bin be tapped, dragged and carried, and settles what happens at each peg. On a place of
 * its own it is an obstacle to walkers, in a hand it weighs the holder down, and on the peg of a
 * lorry of its colour it pours its bags out until it leaves. Attaching, removing and the end of a
 * drag share the decisions: while a finger drags, the peg handlers leave the way home and the
 * holder's stagger to OnDragEnd. With no free place SpringHome leaves the bin where it is.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// A bin that eats rubbish of its colour and spits out any other. Full, it can be emptied into the lorry: a finger drags it there,
/// or the hero carries it.
/// </summary>
internal sealed partial class GarbageBin : Component
{
    private const string Effort = "vo_Zbv_starbrave_ugh_effort_exertion_1";

    /// <summary>At the lorry it leans towards the finger, at most so far.</summary>
    private const float Lean = 1;
    private const float DragSmoothing = 0.15f;
    private const float SecondsHome = 0.4f;

    private static readonly AnimatorName Punch = "Punch";
    private static readonly AnimatorName Spit = "SpitOut";
    private static readonly AnimatorName Dump = "Dump";
    private static readonly AnimatorName TippedOver = "isTippedOver";
    private static readonly AnimatorName LooseBallance = "LooseBallance";

    /// <summary>In its opening. Bags lie on it.</summary>
    [Required] public SnapPeg? snapPeg;
    [Required] public ArrivesSoftly? look;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private DragAndConnectAgent connectivityAgent = null!;
    private NavObstacle navMeshObstacle = null!;
    /// <summary>
    /// The rotation shown during a drag, which follows the wanted one with a delay.
    /// </summary>
    private Quaternion smoothDragRotation = Quaternion.Identity;
    private float dragRotationVelocity;
    /// <summary>
    /// Set in each OnDragUpdate before it is used: 0.15 as a rule, 0 at the lorry, where the bin
    /// turns without delay.
    /// </summary>
    private float dragRotationSmoothTime = 0.3f;

    public DragAndConnectAgent ConnectivityAgent => connectivityAgent;

    public SnapPeg SnapPeg => snapPeg!;

    public Animator Animator { get; private set; } = null!;

    /// <summary>The hero holds it upside down over the lorry.</summary>
    public bool IsTippedOver
    {
        // The animator's parameter is the only store for this state.
        get => Animator.GetBool(TippedOver);
        set => Animator.SetBool(TippedOver, value);
    }

    /// <summary>In the corner's palette.</summary>
    public int ColorIndex { get; private set; } = -1;

    private static GarbageSortingActivityController? Corner => GarbageSortingActivityController.Instance;

    /// <summary>
    /// Null while the bin stands on no peg.
    /// </summary>
    private SnapPeg? StandsOn => connectivityAgent.AttachedPeg.OrNull();

    public void SetColor(int colorPaletteIndex)
    {
        ColorIndex = colorPaletteIndex;
        // Reaches everything below the bin. Bags in the pile hang below its peg, so colour the bin
        // before filling it.
        foreach (BrickBuilding.ZorbelBrickMaterial part in SceneObject.GetAllInChildren<BrickBuilding.ZorbelBrickMaterial>())
        {
            part.HandleColorChange(Corner!.ColorPalette[colorPaletteIndex]);
        }
    }

    public void OnPointerClick(PointerData eventData)
    {
        // In a hand the tap is meant for the figure that holds the bin, and the bin itself does
        // not rumble.
        if (StandsOn is { IsHoldPeg: true } hand)
        {
            hand.GetInParents<Brickling>()?.HandlePointerClick(eventData);
            return;
        }

        Corner?.GarbageBinTapped(this);
        Animator.SetTrigger(Dump);
        Transform.PlaySound("sfx_street_bin_rumbles");
    }

    public void OnAttachedToPeg(SnapPeg peg)
    {
        if (Corner is not { } corner)
        {
            return;
        }

        if (peg == corner.GarbageTruck.SnapPeg)
        {
            // At a lorry of another colour nothing is poured, and the bin merely hangs there until
            // it is let go.
            if (ColorIndex == corner.GarbageTruck.ColorIndex)
            {
                StartRoutine(DumpContentToTruckWhileAttachedToPeg(peg));
            }
        }
        else if (!peg.IsHoldPeg)
        {
            navMeshObstacle.Enabled = true;
        }
        else if (!connectivityAgent.IsDragged)
        {
            WeighDown(peg);
        }
    }

    public void OnRemovedFromPeg(SnapPeg peg)
    {
        // Off its place it must not block the way, whoever took it.
        navMeshObstacle.Enabled = false;
        if (!connectivityAgent.IsDragged && peg.IsHoldPeg)
        {
            SpringHome();
        }
    }

    /// <summary>
    /// Starts from the present rotation, so that the bin doesn't jerk when picked up.
    /// </summary>
    public void OnDragBegin(PointerData eventData) => smoothDragRotation = Transform.Rotation;

    public void OnDragUpdate(Vector3 dragPos, Quaternion dragRotation, PointerData eventData)
    {
        dragRotationSmoothTime = DragSmoothing;
        if (StandsOn is { } peg && peg == Corner?.GarbageTruck.SnapPeg)
        {
            dragRotationSmoothTime = 0;
            Ray finger = mainCamera.ScreenRay(eventData.Position);
            finger.Meets(Planes.Through(peg.AttachParent.Position, -Vector3.UnitZ), out float distance);
            // Half of a step of at most one unit: a finger 3 away moves the bin by 0.5, one 0.4
            // away by 0.2.
            Transform.Position = dragPos + Vectors.MoveToward(Vector3.Zero, finger.At(distance) - dragPos, Lean) / 2;
        }

        smoothDragRotation = Utils.SmoothDampRotation(smoothDragRotation, dragRotation, ref dragRotationVelocity, dragRotationSmoothTime);
        Transform.Rotation = smoothDragRotation;
    }

    /// <summary>
    /// On a place of its own nothing is left to do, since OnAttachedToPeg has already made it an
    /// obstacle.
    /// </summary>
    public void OnDragEnd(PointerData eventData)
    {
        if (StandsOn is not { } peg)
        {
            SpringHome();
        }
        else if (peg.IsHoldPeg)
        {
            WeighDown(peg);
        }
        else if (peg == Corner?.GarbageTruck.SnapPeg)
        {
            // Leaving the peg also ends the pouring, which runs only as long as the bin hangs
            // there. The lorry's peg is no hand, so OnRemovedFromPeg does not send the bin home as
            // well.
            connectivityAgent.RemoveFromPeg();
            SpringHome();
        }
    }

    /// <summary>Back to the first place that is free.</summary>
    public void SpringHome()
    {
        if (Corner?.GetAvailableBinPeg() is { } home)
        {
            PutOn(home);
        }
    }

    public void PutOn(SnapPeg home)
    {
        // Already there: without this the bin would fly and bounce on the spot.
        if (StandsOn == home)
        {
            return;
        }

        (Vector3 from, Quaternion rotation) = (Transform.Position, Transform.Rotation);
        // The pose was read before this, because attaching changes it. The bin is at home at once,
        // and only its look takes 0.4 seconds.
        connectivityAgent.AttachToPeg(home);
        look!.ComeFrom(from, rotation, SecondsHome, height: 0.8f);
        Animator.SetTrigger(Punch);
    }

    protected override void OnWake()
    {
        Animator = Get<Animator>()!;
        connectivityAgent = Get<DragAndConnectAgent>()!;
        navMeshObstacle = Get<NavObstacle>()!;
    }

    private static void WeighDown(SnapPeg hand)
    {
        hand.GetInParents<Brickling>()?.Animator.SetTrigger(LooseBallance);
        Starbrave.Instance?.DoVO(Effort);
    }

    /// <summary>Pours a bag after the other into the lorry, as long as a finger holds it there.</summary>
    private IEnumerator DumpContentToTruckWhileAttachedToPeg(SnapPeg truckPeg)
    {
        const float interval = 1 / 3f;
        Open();
        // The peg is checked each frame, so the pouring stops when the bin leaves, even with bags
        // left over.
        for (float time = 0; StandsOn == truckPeg; time += Time.Delta)
        {
            if (time > interval && HasOwnBag)
            {
                Animator.SetTrigger(Dump);
                DumpNextBagToTruck();
                // Subtracts instead of setting to zero: at 0.35 seconds about 0.017 is carried
                // over, which keeps the rate at three bags a second.
                time -= interval;
            }

            yield return null;
        }

        Close();
    }
}
