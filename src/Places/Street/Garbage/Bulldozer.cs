/*
 * Carries one delivery of rubbish bags in and leaves them on the ground. LoadBags hangs the bags
 * in the dustpan's slots; DumpGarbage then starts a coroutine that waits its turn, drives in along
 * one spline, lowers the spoon, tips the bags out and backs away along a second spline. IsDriving
 * stays true during the whole drive and keeps deliveries from overlapping. Tipping out also writes
 * each bag's drop pose, to which the bag hops back later on.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Brings new bags in a dustpan, and tips them out before the bins.</summary>
internal sealed class Bulldozer : Component
{
    private const float RaisedSpoon = 45;
    private const float SpoonDegreesPerSecond = 90;

    /// <summary>So long before it reaches its way it is coming already.</summary>
    private const float SecondsOfRunUp = 2;
    /// <summary>
    /// DriveOff goes on while the cabin is seen or less than this is covered, so a cabin that is
    /// out of sight at the start does not end the drive at once.
    /// </summary>
    private const float LeastWayOut = 15;

    /// <summary>From where a bag lay in the dustpan.</summary>
    private static readonly Vector3 BesideSpoon = Vector3.UnitZ;

    /// <summary>Their number limits a delivery.</summary>
    public Transform[] garbageBagRefs = [];
    public BezierNode[] driveInPathNodes = [];
    public BezierNode[] driveOutPathNodes_Reversing = [];
    [Required] public Transform? spoonJoint;
    public float speed = 10;
    [Required] public Renderer? cabinRenderer;
    [Required] public Civilian? driver;
    [Required] public SnapPeg? driverSeat;
    [Required] public EngineSoundController? engineSoundController;
    [Required] public FlashingLights? flashingLights;

    private BezierSpline driveInSpline = null!;
    private BezierSpline driveOutSpline_Reversing = null!;
    /// <summary>
    /// Number of the newest spoon movement. An older one that finds another number here stops.
    /// </summary>
    private int animateSpoonCoroutineID;

    public Civilian Driver => driver!;

    public Transform[] GarbageBagRefs => garbageBagRefs;

    /// <summary>A delivery is under way.</summary>
    public bool IsDriving { get; private set; }

    private static GarbageSortingActivityController Corner => GarbageSortingActivityController.Instance!;

    /// <summary>
    /// Needs at most as many bags as there are slots, since one more would index past the array.
    /// The bags can't be taken until TipOut frees them.
    /// </summary>
    public void LoadBags(IReadOnlyList<GarbageBag> bags)
    {
        for (int i = 0; i < bags.Count; i++)
        {
            Transform bag = bags[i].Transform;
            bag.SetParent(garbageBagRefs[i]);
            (bag.LocalPosition, bag.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            bags[i].SetInteractable(false);
        }
    }

    public void DumpGarbage() => StartRoutine(DumpGarbageCoroutine());

    public void AnimateSpoonAngle(float targetAngle, Action? callback = null) => StartRoutine(AnimateSpoonAngleCoroutine(targetAngle, callback));

    public bool IsVisible() => cabinRenderer!.IsSeen;

    public IEnumerator DumpGarbageCoroutine()
    {
        // Asks again each frame, so several calls of DumpGarbage simply wait here for one another
        // and for the lorry.
        while (IsDriving || Corner.GarbageTruck.IsCollectingGarbage || Corner.ShouldCollectGarbage)
        {
            yield return null;
        }

        // Set before the next yield, so that another waiting delivery can't get past the loop
        // above in the meantime.
        IsDriving = true;
        // Not waited for: the spoon rises during the drive. 45 degrees at 90 a second take half a
        // second, well within the run-up of two.
        AnimateSpoonAngle(RaisedSpoon);
        engineSoundController!.TurnEngineOn();
        flashingLights!.TurnOn();
        Corner.Starbrave.ResetIdleTimeOut();
        yield return StartRoutine(DriveIn());
        yield return StartRoutine(AnimateSpoonAngleCoroutine(0, null));
        Corner.RubbishMan?.WaveAt(Driver.HeadTransform);
        TipOut();
        Corner.Starbrave.ResetIdleTimeOut();
        yield return StartRoutine(Transform.DriveOff(driveOutSpline_Reversing, speed, LeastWayOut, backs: true, IsVisible));
        // Runs while IsDriving is still true, so whatever asks during this call still finds a
        // delivery under way.
        Corner.NextRubbishManAction();
        IsDriving = false;
        engineSoundController.TurnEngineOff();
        flashingLights.TurnOff();
    }

    protected override void OnWake()
    {
        driveInSpline = new BezierSpline(driveInPathNodes);
        driveOutSpline_Reversing = new BezierSpline(driveOutPathNodes_Reversing);
    }

    protected override void OnStart()
    {
        Driver.AttachToPeg(driverSeat!);
        Driver.Animator.SetBool("isSitting", true);
        Driver.Animator.SetBool("isDrivingBulldozer", true);
        StartRoutine(Utils.DoNextFrame(() => Driver.LookingController.SetObjectOfInterestIndefinitely(Corner.RubbishMan!.HeadTransform)));
    }

    private IEnumerator DriveIn()
    {
        float duration = driveInSpline.length / speed;
        bool hasWarned = false;
        // With a way of 40 and a speed of 10 the duration is 4, and time runs from -2 to 4: six
        // seconds in all.
        for (float time = -SecondsOfRunUp; time < duration; time += Time.Delta)
        {
            // Happens once, in the first frame after the run-up, when the vehicle enters the way
            // itself.
            if (time > 0 && !hasWarned)
            {
                hasWarned = true;
                Corner.MoveActorsToSafeSpot();
            }

            // Before the way's beginning it comes straight towards it.
            Transform.PlaceOn(driveInSpline, quillory.Easing.Quadratic.Out(time / duration) * driveInSpline.length, backs: false);
            yield return null;
        }
    }

    private void TipOut()
    {
        foreach (Transform slot in garbageBagRefs)
        {
            // A delivery may fill only some of the slots.
            if (slot.SceneObject.GetInChildren<GarbageBag>() is not { } bag)
            {
                continue;
            }

            Transform place = bag.Transform;
            (Vector3 from, Quaternion rotation) = (place.Position, place.Rotation);
            place.SetParent(null);
            place.Position = (from + BesideSpoon) with { Y = 0 };
            (bag.DefaultDropPos, bag.DefaultDropRotation) = (place.Position, place.Rotation);
            // ComeFrom converts the old pose into the space of the look's parent, so the bag has
            // to be at its new place before this call.
            bag.look!.ComeFrom(from, rotation, 0.4f, height: 0.9f);
            bag.SetInteractable(true);
            bag.Transform.PlaySound("sfx_street_bag_drops");
        }
    }

    private IEnumerator AnimateSpoonAngleCoroutine(float targetAngle, Action? callback)
    {
        int number = ++animateSpoonCoroutineID;
        Quaternion from = spoonJoint!.LocalRotation;
        Quaternion target = Rotations.FromEuler(targetAngle, 0, 0);
        // The speed is constant, so a short turn takes less time. With no angle left the loop is
        // skipped and the callback comes at once.
        float duration = Rotations.Angle(from, target) / SpoonDegreesPerSecond;
        for (float time = 0; time < duration && number == animateSpoonCoroutineID; time += Time.Delta)
        {
            spoonJoint.LocalRotation = Quaternion.Slerp(from, target, time / duration);
            yield return null;
        }

        // A movement that was overtaken neither sets its target nor calls back.
        if (number == animateSpoonCoroutineID)
        {
            spoonJoint.LocalRotation = target;
            callback?.Invoke();
        }
    }
}
