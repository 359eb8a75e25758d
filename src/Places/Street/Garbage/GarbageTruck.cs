/*
 * Runs one collection at a time as a coroutine: the lorry waits its turn, takes the colour of the
 * bin, backs in, stands until that bin is empty, drives off and goes back to waitingPlace.
 * IsCollectingGarbage is the lock between overlapping calls, while CurrentlyParkedGarbageTruck on
 * the controller tells the hero's code that a bin can be emptied. Bags come in through
 * BagThrowedIn and are destroyed in Leave. Colours, bins and figures are reached through
 * GarbageSortingActivityController.Instance, which has to exist before a tap or a collection.
 */
using System.Collections;
using Bravonauts.BrickBuilding;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Comes for a full bin, painted in its colour, and leaves once that is empty.</summary>
internal sealed class GarbageTruck : Component, IPointerDownHandler
{
    /// <summary>From where it stands to where the hero empties a bin into it.</summary>
    private static readonly Vector3 BehindTruck = new(-3, 0, 0);

    /// <summary>Half of it, and a little more.</summary>
    private const float HalfLength = 3;

    /// <summary>After the last bag there is something to celebrate first.</summary>
    private const float SecondsToWarning = 1.2f;

    private static readonly AnimatorName LoadThrowedIn = "LoadThrowedIn";

    public ZorbelBrickMaterial[] colorChangeMaterials = [];

    /// <summary>The last one is where it stands.</summary>
    public BezierNode[] reverseInPathNodes = [];
    public BezierNode[] driveAwayPathNodes = [];
    public float speed = 7;

    /// <summary>In its bed. Bins hang over it.</summary>
    [Required] public SnapPeg? snapPeg;
    public Transform[] bagRefs = [];
    [Required] public Renderer? cabinRenderer;
    [Required] public Civilian? driver;
    [Required] public SnapPeg? driverSeat;
    [Required] public EngineSoundController? engineSoundController;

    /// <summary>Moves when something falls in.</summary>
    [Required] public Animator? animator;

    /// <summary>Where nobody sees it between two bins.</summary>
    public Vector3 waitingPlace;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// A bag's index here decides its place in the bed, see SlotOf.
    /// </summary>
    private readonly List<GarbageBag> garbageBags = [];

    /// <summary>In the corner's palette.</summary>
    public int ColorIndex { get; private set; } = -1;

    public SnapPeg SnapPeg => snapPeg!;

    public int BagsCount => garbageBags.Count;

    public bool IsCollectingGarbage { get; private set; }

    public Civilian Driver => driver!;

    /// <summary>
    /// Reckoned from the end of the way in, not from where the lorry is now, so the hero can be
    /// sent there before it arrives. An end at X = 5 gives a mark at X = 2.
    /// </summary>
    public Vector3 FloorMarkPosBehindTruck => reverseInPathNodes[^1].NodePosition + BehindTruck;

    private static GarbageSortingActivityController Corner => GarbageSortingActivityController.Instance!;

    public void OnPointerDown(PointerData data) => OnPointerDown();

    public void OnPointerDown()
    {
        Transform.PlaySound("sfx_Zbv_dump_truck_horn");
        Corner.GarbageTruckTapped(this);
        animator!.SetTrigger(LoadThrowedIn);
    }

    /// <summary>
    /// The index has to lie within the controller's palette. ColorIndex is also what the hero's
    /// code compares with his bin before and during emptying.
    /// </summary>
    public void SetColor(int colorPaletteIndex)
    {
        Log.Info($"colorPaletteIndex: {colorPaletteIndex}");
        ColorIndex = colorPaletteIndex;
        Array.ForEach(colorChangeMaterials, part => part.HandleColorChange(Corner.ColorPalette[colorPaletteIndex]));
    }

    public void CollectGarbage(int color) => StartRoutine(CollectGarbageCoroutine(color));

    public void BagThrowedIn(GarbageBag bag)
    {
        garbageBags.Add(bag);
        // The bag is already in the list, so Count - 1 is its own index.
        bag.PutInto(SlotOf(garbageBags.Count - 1), Vector3.Zero);
        UpdateBagsPositions();
        animator!.SetTrigger(LoadThrowedIn);
        Transform.PlaySound("sfx_land_heavy");
    }

    public void UpdateBagsPositions()
    {
        for (int i = 0; i < garbageBags.Count; i++)
        {
            Transform bag = garbageBags[i].Transform;
            // The parent comes first, because the local values below are measured from it.
            bag.SetParent(SlotOf(i));
            (bag.LocalPosition, bag.LocalRotation, bag.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        }
    }

    public bool IsVisible() => cabinRenderer!.IsSeen;

    public IEnumerator CollectGarbageCoroutine(int color)
    {
        // Further calls queue here. No yield lies between the end of this loop and the line that
        // sets the flag, so two waiting coroutines cannot both get through.
        while (IsCollectingGarbage)
        {
            yield return null;
        }

        // Two bags at once may have called it twice.
        if (!Corner.GetBin(color, out GarbageBin? bin) || bin.BagsCount == 0)
        {
            // Leaves before the flag is set, so a needless call blocks nobody.
            yield break;
        }

        IsCollectingGarbage = true;
        var way = new BezierSpline(reverseInPathNodes);
        while (IsInPicture(way.GetPoint(0)))
        {
            yield return null;
        }

        // The colour has to be set before the lorry is announced as parked, or the hero could
        // compare his bin with the colour of the last collection.
        SetColor(color);
        SnapPeg.IsActive = true;
        Corner.CurrentlyParkedGarbageTruck = this;
        // Runs beside the drive, so the figures are sent away while the lorry is still backing in.
        StartRoutine(Utils.DoAfter(SecondsToWarning, Corner.MoveActorsToSafeSpot));
        engineSoundController!.TurnEngineOn();
        Corner.Transform.PlaySound("sfx_Zbv_dump_truck_reverse_beep");
        // Quadratic easing out starts at twice its mean pace, so the doubled time makes the lorry
        // start at just `speed` and slow down to a stop. A way of 14 at speed 7 takes 4 seconds: 7
        // a second at first, 3.5 on average.
        float duration = way.length * 2 / speed;
        for (float time = 0; time < duration; time += Time.Delta)
        {
            Transform.PlaceOn(way, quillory.Easing.Quadratic.Out(time / duration) * way.length, backs: true);
            yield return null;
        }

        // The loop ends before the easing has reached 1, so this puts the lorry exactly on the end
        // of the way.
        Transform.PlaceOn(way, way.length, backs: true);
        engineSoundController.TurnEngineOff();
        Transform.PlaySound("sfx_Zbv_dump_truck_horn");
        // There is no time limit: the lorry stands until the count is 0, and a bag added meanwhile
        // has to come out too.
        while (bin.BagsCount > 0)
        {
            yield return null;
        }

        Corner.HandleSuccess();
        // From here on a hero who reaches the mark finds no lorry, though it stands for another
        // 2.5 seconds in all.
        Corner.CurrentlyParkedGarbageTruck = null;
        yield return Wait.Seconds(0.5f);
        SnapPeg.IsActive = false;
        yield return Wait.Seconds(1.5f);
        engineSoundController.TurnEngineOn();
        yield return Wait.Seconds(0.5f);
        var wayOut = new BezierSpline(driveAwayPathNodes);
        yield return StartRoutine(Transform.DriveOff(wayOut, speed, 1.2f * wayOut.length, backs: false, IsVisible));
        Leave();
    }

    protected override void OnStart()
    {
        SnapPeg.IsActive = false;
        Transform.Position = waitingPlace;
        Driver.AttachToPeg(driverSeat!);
        Driver.Animator.SetBool("isSitting", true);
        Driver.Animator.SetBool("isDrivingCar", true);
    }

    private void Leave()
    {
        garbageBags.ForEach(static bag => bag.SceneObject.Destroy());
        // Without this, UpdateBagsPositions would move destroyed bags at the next collection.
        garbageBags.Clear();
        // Lets the next waiting coroutine through. It can only resume after this method has ended,
        // so it finds the lorry back at waitingPlace.
        IsCollectingGarbage = false;
        engineSoundController!.TurnEngineOff();
        Transform.Position = waitingPlace;
    }

    /// <summary>
    /// With six places, number 5 gets the last and number 6 shares the first again, so any count
    /// fits. The array must not be empty.
    /// </summary>
    private Transform SlotOf(int number) => bagRefs[number % bagRefs.Length];

    /// <summary>The child may be in the neighbour corner, and must not see it come out of nowhere.</summary>
    private bool IsInPicture(Vector3 place) =>
        mainCamera.WorldToViewport(place - HalfLength * Vector3.UnitX).X < 1 && mainCamera.WorldToViewport(place + HalfLength * Vector3.UnitX).X > 0;
}
