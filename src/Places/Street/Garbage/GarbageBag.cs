/*
 * Handles a rubbish bag under the finger, in a hand and in the air. While it is dragged, the peg
 * it snaps to tells whether a bin is below; when it is let go, the bag goes to that bin, stays in
 * a hand, jumps into the parked lorry of its colour or hops back to its drop pose. The jumps share
 * one counter: a new jump, a new drag or a new peg raises it, which ends the running jump and
 * drops its callback. Bin and lorry take over through those callbacks on landing.
 */
using System.Collections;
using Bravonauts.BrickBuilding;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A bag that belongs into the bin of its colour. Let go anywhere else, it hops back to where it was delivered.</summary>
internal sealed class GarbageBag : Component
{
    private const float JumpGravity = 40;
    private const float SecondsOfLook = 2.5f;

    /// <summary>How far from the lorry's loading place a bag still falls in, as a share of the picture's height.</summary>
    private const float LoadingReach = 0.15f;

    [Required] public ZorbelBrickMaterial? zorbelBrickMaterial;
    [Required] public ArrivesSoftly? look;

    /// <summary>Where the bulldozer left it.</summary>
    public Vector3 DefaultDropPos;
    /// <summary>
    /// Belongs with DefaultDropPos. Bulldozer.TipOut sets both; JumpBack and the bin's SpitOut send
    /// the bag there.
    /// </summary>
    public Quaternion DefaultDropRotation = Quaternion.Identity;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private DragAndConnectAgent connectivityAgent = null!;
    private NavObstacle navMeshObstacle = null!;
    /// <summary>
    /// The bin whose lid was opened for this drag, or null. Kept so that the lid is moved only when
    /// the bin changes.
    /// </summary>
    private GarbageBin? hoverOverBin;
    /// <summary>
    /// Number of the newest jump. Raising it without starting a jump cancels the one under way.
    /// </summary>
    private int coroutineID;

    /// <summary>In the corner's palette.</summary>
    public int ColorIndex { get; private set; } = -1;

    public DragAndConnectAgent ConnectivityAgent => connectivityAgent;

    /// <summary>It lies about for anybody to take.</summary>
    public bool LiesFree => connectivityAgent is { Enabled: true, IsDragged: false } && !connectivityAgent.AttachedPeg.Exists();

    private static GarbageSortingActivityController? Corner => GarbageSortingActivityController.Instance;

    /// <summary>
    /// Needs the corner's controller to exist, and an index within its palette. Bins and the lorry
    /// compare this index, not the colour.
    /// </summary>
    public void SetColor(int colorPaletteIndex)
    {
        ColorIndex = colorPaletteIndex;
        zorbelBrickMaterial!.HandleColorChange(Corner!.ColorPalette[colorPaletteIndex]);
    }

    /// <summary>Whether fingers and hands can take it.</summary>
    public void SetInteractable(bool isInteractable) => connectivityAgent.Enabled = isInteractable;

    public void OnPointerClick(PointerData eventData)
    {
        // A bag in a hand passes the tap on to the figure that holds it.
        if (connectivityAgent.AttachedPeg.OrNull() is { IsHoldPeg: true } hand)
        {
            hand.GetInParents<Brickling>()?.HandlePointerClick(eventData);
        }
        else
        {
            Corner?.GarbageBagTapped(this);
        }
    }

    public void OnDragBegin(PointerData eventData)
    {
        hoverOverBin = null;
        // Stops a jump in progress, which would otherwise go on moving the bag against the finger,
        // and would still call back on landing.
        coroutineID++;
        navMeshObstacle.Enabled = false;
        Starbrave.Instance?.LookingController.SetObjectOfInterestIndefinitely(Transform);
    }

    public void OnDragUpdate(Vector3 dragPos, Quaternion dragRotation, PointerData eventData)
    {
        TestDragOverBin(out GarbageBin? bin);
        // Null on both sides counts as no change too, so nothing happens while the bag is dragged
        // over open ground.
        if (bin == hoverOverBin)
        {
            return;
        }

        hoverOverBin?.HandleGarbageBagDragHoverAway();
        hoverOverBin = bin;
        hoverOverBin?.HandleGarbageBagDragHoverOver();
    }

    /// <summary>
    /// The order matters: a peg that belongs to a bin is tested before pegs in general, and the
    /// lorry is tried only when the bag hangs on no peg at all.
    /// </summary>
    public void OnDragEnd(PointerData eventData)
    {
        Starbrave.Instance?.LookingController.SetTemporaryObjectOfInterest(Transform, SecondsOfLook);
        if (TestDragOverBin(out GarbageBin? bin))
        {
            Ray finger = mainCamera.ScreenRay(eventData.Position);
            finger.Meets(connectivityAgent.DraggingPlane, out float distance);
            // The bag has snapped to the bin's peg. Put back under the finger, it starts its jump
            // from where the child sees the finger.
            Transform.Position = finger.At(distance);
            JumpToBin(bin!);
        }
        else if (connectivityAgent.AttachedPeg.Exists())
        {
            // In somebody's hands.
        }
        else if (TestDragOverTruck(eventData.Position, ColorIndex))
        {
            JumpToTruck();
            // Reported at the start of the jump, not on landing. A bag for a bin is reported by
            // the bin, once it has landed and its colour fits.
            Corner!.GarbageBagDisposedSuccessfully(this);
        }
        else
        {
            JumpBack();
        }
    }

    public void OnAttachedToPeg(SnapPeg peg)
    {
        coroutineID++;
        navMeshObstacle.Enabled = false;
    }

    public void OnRemovedFromPeg(SnapPeg peg)
    {
        // While a finger drags the bag, OnDragEnd decides where it goes. Only a hand that lets go
        // by itself sends it home from here.
        if (!connectivityAgent.IsDragged && peg.IsHoldPeg)
        {
            JumpBack();
        }
    }

    public void JumpTo(Vector3 targetPos, Quaternion targetRotation, float jumpHeightMultiplier = 1,
        float g = JumpGravity, Action? callback = null) =>
        StartRoutine(JumpToCoroutine(targetPos, targetRotation, jumpHeightMultiplier, g, callback));

    public void JumpToBin(GarbageBin bin)
    {
        // Out of reach while it flies, so that nobody can catch it before the bin has taken it.
        SetInteractable(false);
        connectivityAgent.RemoveFromPeg();
        bin.Open();
        Transform.PlaySound("sfx_Zbv_jump_1");
        Transform mouth = bin.SnapPeg.Transform;
        // Aims one unit above the mouth; BagThrowedIn then lets the bag slip from there into the
        // pile.
        JumpTo(mouth.Position + Vector3.UnitY, mouth.Rotation, 0.5f, callback: () => bin.BagThrowedIn(this));
    }

    public void JumpToTruck()
    {
        SetInteractable(false);
        connectivityAgent.RemoveFromPeg();
        GarbageTruck truck = Corner!.GarbageTruck;
        Transform bed = truck.SnapPeg.Transform;
        // A bag that is upside down, as when poured from a tipped bin, gets no extra height and
        // doesn't hop up first.
        JumpTo(bed.Position, bed.Rotation, Transform.Up.Y > 0 ? 0.5f : 0, callback: () => truck.BagThrowedIn(this));
    }

    /// <summary>
    /// Goes by the peg the bag hangs on, not by the finger's position: it is over a bin if that peg
    /// lies below a GarbageBin.
    /// </summary>
    public bool TestDragOverBin(out GarbageBin? bin)
    {
        bin = connectivityAgent.AttachedPeg.OrNull()?.GetInParents<GarbageBin>();
        return bin != null;
    }

    /// <summary>A funnel over the lorry's loading place, as seen from the finger.</summary>
    public bool TestDragOverTruck(Vector2 screenPos, int colorIndexToMatch)
    {
        if (Corner?.CurrentlyParkedGarbageTruck is not { } truck || truck.ColorIndex != colorIndexToMatch)
        {
            return false;
        }

        Vector2 fromBed = screenPos - mainCamera.WorldToScreen(truck.SnapPeg.Transform.Position).XY();
        float reach = LoadingReach * Stage.Get<Screen>().Size.Y;
        // On a screen 1000 high the reach is 150. Below the loading place the finger must be
        // within a circle of 150; 200 above it, up to 150 + 100 = 250 to either side will do. At
        // the same height both rules give 150.
        return fromBed.Y < 0 ? fromBed.Length() < reach : MathF.Abs(fromBed.X) < reach + fromBed.Y / 2;
    }

    /// <summary>Puts it there at once; the child sees it slip there.</summary>
    public void PutInto(Transform place, Vector3 localPosition, float seconds = 0.16f)
    {
        (Vector3 from, Quaternion rotation) = (Transform.Position, Transform.Rotation);
        Transform.SetParent(place);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (localPosition, Quaternion.Identity, Vector3.One);
        // Comes after the new parent and local pose are set, because the look flies relative to
        // them.
        look!.ComeFrom(from, rotation, seconds, height: 0);
    }

    protected override void OnWake()
    {
        connectivityAgent = Get<DragAndConnectAgent>()!;
        navMeshObstacle = Get<NavObstacle>()!;
    }

    /// <summary>
    /// The obstacle comes back only on landing, so a bag caught in mid-air does not block the way.
    /// </summary>
    private void JumpBack() => JumpTo(DefaultDropPos, DefaultDropRotation, 0.75f, callback: () => navMeshObstacle.Enabled = true);

    private IEnumerator JumpToCoroutine(Vector3 jumpTargetPos, Quaternion targetRotation, float jumpHeightMultiplier, float g, Action? callback)
    {
        int number = ++coroutineID;
        // The arc starts from the present position, so callers have to move the bag before they
        // start a jump.
        var arc = new quillory.JumpCurve(Transform.Position, jumpTargetPos, jumpHeightMultiplier);
        float duration = arc.CalculateTotalJumpDuration(g);
        Quaternion from = Transform.Rotation;
        for (float time = Time.Delta; time < duration && number == coroutineID; time += Time.Delta)
        {
            float share = time / duration;
            Transform.SetPositionAndRotation(arc.Evaluate(share), Quaternion.Slerp(from, targetRotation, share));
            yield return null;
        }

        // Only an undisturbed jump snaps to its goal and calls back. One that was cancelled leaves
        // the bag where it is.
        if (number == coroutineID)
        {
            Transform.SetPositionAndRotation(jumpTargetPos, targetRotation);
            callback?.Invoke();
        }
    }
}
