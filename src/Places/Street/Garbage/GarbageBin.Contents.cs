/*
 * Keeps the bags in a bin and turns the lid over them. A bag that lands is listed and piled up at
 * once, whatever its colour; one of the bin's own colour is reported to the corner, any other is
 * spat out after a moment. The number of bags decides how far the lid can close and whether the
 * peg takes more, so the list has to change before Close or UpdateBagsPositions is called. Lid
 * movements share a counter, and the newest one wins.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>What is in it, and the lid over that.</content>
internal sealed partial class GarbageBin
{
    private const float SecondsToTaste = 1;
    private const float SecondsToSpit = 0.6f;
    private const float LidDegreesPerSecond = 180;

    /// <summary>Seconds. A lid that falls longer than that is heard.</summary>
    private const float LongFall = 0.4f;

    /// <summary>The most bags it takes.</summary>
    public int Capacity = 5;

    [Required] public Transform? lidTransform;
    public Vector3 fullyOpenAngle = new(105, 0, 0);

    /// <summary>The pile grows faster and faster.</summary>
    public float bagsSpacing = 0.15f;

    private readonly List<GarbageBag> garbageBags = [];
    /// <summary>
    /// Number of the newest lid movement, shared by Open and Close.
    /// </summary>
    private int coroutineID;

    public int BagsCount => garbageBags.Count;

    /// <summary>It holds something that the lorry for its colour takes.</summary>
    public bool HasOwnBag => garbageBags.Exists(IsOwn);

    public void Open() => StartRoutine(OpenCoroutine());

    public void Close() => StartRoutine(CloseCoroutine());

    /// <summary>
    /// The easing overshoots its target, which is why TurnLid interpolates without clamping.
    /// </summary>
    public IEnumerator OpenCoroutine() => TurnLid(Rotations.FromEuler(fullyOpenAngle), quillory.Easing.Back.Out);

    public IEnumerator CloseCoroutine()
    {
        Quaternion target = GetTargetLocalLidRotation();
        // At 180 degrees a second the limit is 72 degrees. From 105 the lid is heard closing to 0
        // (0.58 s) or 31 (0.41 s), but not to 55 (0.28 s).
        if (SecondsToTurnLid(target) > LongFall)
        {
            lidTransform!.PlaySound("sfx_Zbv_lid_open");
        }

        return TurnLid(target, quillory.Easing.Bounce.Out);
    }

    public void HandleGarbageBagDragHoverOver() => Open();

    public void HandleGarbageBagDragHoverAway() => Close();

    /// <summary>
    /// Called when a bag's jump ends. The bag is added first, because Close works out the lid's
    /// angle from the count.
    /// </summary>
    public void BagThrowedIn(GarbageBag bag)
    {
        garbageBags.Add(bag);
        Close();
        // Neither in a hand nor off its pegs does the bin play this movement.
        if (StandsOn is { IsHoldPeg: false })
        {
            Animator.SetTrigger(Punch);
        }

        // Without handlers, so that leaving the peg sets off no reaction in the bag while it is
        // being stowed.
        bag.ConnectivityAgent.RemoveFromPeg(invokeHandlers: false);
        bag.SetInteractable(false);
        PileUp(bag, garbageBags.Count - 1);
        UpdateBagsPositions();
        if (!IsOwn(bag))
        {
            // Until then the foreign bag counts like any other, for the lid as well as for the
            // capacity.
            StartRoutine(Utils.DoAfter(SecondsToTaste, () => SpitOut(bag)));
            return;
        }

        Transform.PlaySound("sfx_street_bin_munches");
        Corner!.GarbageBagDisposedSuccessfully(bag);
        if (BagsCount >= Capacity)
        {
            Corner.GarbageBinFull(this);
        }

        Corner.HandleSuccess();
    }

    /// <summary>It has been in there from the beginning.</summary>
    public void PreFillBag(GarbageBag bag)
    {
        // Adds the bag without lid, sound or report to the corner, so it doesn't count as a
        // success of the child.
        garbageBags.Add(bag);
        bag.Transform.SetParent(SnapPeg.Transform);
        (bag.Transform.LocalRotation, bag.Transform.LocalScale) = (Quaternion.Identity, Vector3.One);
        UpdateBagsPositions();
        bag.SetInteractable(false);
        bag.Get<NavObstacle>()!.Enabled = false;
    }

    public void SpitOut(GarbageBag bag) => StartRoutine(SpitOutCoroutine(bag));

    public void UpdateBagsPositions()
    {
        for (int i = 0; i < garbageBags.Count; i++)
        {
            garbageBags[i].Transform.LocalPosition = PlaceInPile(i);
        }

        // A full bin offers no place to snap to; as soon as a bag leaves, it does again.
        SnapPeg.IsActive = BagsCount < Capacity;
    }

    /// <summary>Bags of another colour stay: they are spat out in a moment, and nobody would ever find them again in the lorry.</summary>
    public void DumpNextBagToTruck()
    {
        if (garbageBags.FindLast(IsOwn) is not { } bag)
        {
            return;
        }

        garbageBags.Remove(bag);
        // One unit along the peg's own up, which points downwards in a tipped bin. It has to come
        // before the jump, which starts from this position.
        bag.Transform.Position = SnapPeg.Transform.Position + SnapPeg.Transform.Up;
        bag.JumpToTruck();
        UpdateBagsPositions();
    }

    /// <summary>A full bin can't shut its mouth.</summary>
    public Quaternion GetTargetLocalLidRotation() => Rotations.FromEuler(BagsCount switch { < 4 => 0, 4 => 31, 5 => 55, _ => 72 }, 0, 0);

    /// <summary>
    /// Both indices are -1 until SetColor is called, and would then match. Colour bins and bags
    /// before using them.
    /// </summary>
    private bool IsOwn(GarbageBag bag) => bag.ColorIndex == ColorIndex;

    /// <summary>
    /// With a spacing of 0.15 five bags lie at 0, 0.15, 0.6, 1.35 and 2.4.
    /// </summary>
    private Vector3 PlaceInPile(int number) => new(0, bagsSpacing * number * number, 0);

    private void PileUp(GarbageBag bag, int number) => bag.PutInto(SnapPeg.Transform, PlaceInPile(number));

    private IEnumerator SpitOutCoroutine(GarbageBag bag)
    {
        Animator.SetTrigger(Spit);
        Transform.PlaySound("sfx_street_bin_spits");
        // The hero reacts only while busy at this corner.
        if (Starbrave.Instance is { } hero && hero.CurrentActivity == Corner)
        {
            hero.LookingController.SetTemporaryObjectOfInterest(mainCamera.Transform);
            hero.NegativeReaction();
        }

        yield return Wait.Seconds(SecondsToSpit);
        // Off the list before the positions and the lid's angle are worked out again; the others
        // move down to fill the gap.
        garbageBags.Remove(bag);
        bag.ConnectivityAgent.RemoveFromPeg();
        bag.Transform.LocalScale = Vector3.One;
        bag.Transform.SetPositionAndRotation(SnapPeg.Transform.Position + Vector3.UnitY, Rotations.FromEuler(0, bag.Transform.EulerAngles.Y, 0));
        bag.SetInteractable(true);
        bag.JumpTo(bag.DefaultDropPos, bag.DefaultDropRotation, 0.75f);
        UpdateBagsPositions();
        Open();
        // Close takes over the lid after this, even if it is still opening.
        yield return Wait.Seconds(0.2f);
        Close();
    }

    private float SecondsToTurnLid(Quaternion target) => Rotations.Angle(lidTransform!.LocalRotation, target) / LidDegreesPerSecond;

    private IEnumerator TurnLid(Quaternion target, Func<float, float> ease)
    {
        int number = ++coroutineID;
        Quaternion from = lidTransform!.LocalRotation;
        float duration = SecondsToTurnLid(target);
        for (float time = Time.Delta; time < duration && number == coroutineID; time += Time.Delta)
        {
            lidTransform.LocalRotation = Rotations.SlerpUnclamped(from, target, ease(time / duration));
            yield return null;
        }

        if (number == coroutineID)
        {
            lidTransform.LocalRotation = target;
        }
    }
}
