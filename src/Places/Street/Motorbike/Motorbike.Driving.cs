using System.Collections;

namespace Bravonauts.Places.Street;

/// <content>Drives without a finger on it: a pretended finger shows it the way.</content>
internal sealed partial class Motorbike
{
    /// <summary>How far a tap sends it. Who has less lane than the least step before him turns round.</summary>
    private const float StepForward = 6;
    private const float LeastStep = 2;

    /// <summary>Who is sent to a place farther behind than this turns round first.</summary>
    private const float WayToTurn = 1.5f;

    private const float SecondsToCatchUp = 1.5f;
    private const float Near = 0.1f;
    private const float Slow = 0.5f;

    private const float SecondsToRise = 0.35f;
    private const float SecondsToFallFromTop = 0.5f;

    private const float ParkedWithin = 1;
    private const float ParkingSpeed = 6;
    private const float LeastSecondsToPark = 2;

    private readonly PointerData simulatedPointerData = new();
    private Vector3 simulatedBikePosition;
    private Vector3 driveVelocity;
    private float drivenFor;

    /// <summary>Counts drives: a newer one ends the older ones.</summary>
    private int driveToCoroutineID;

    /// <summary>The drive that a finger on the lane leads.</summary>
    private int dragDriveID = -1;
    private int onTapWheelieCoroutineID;
    private bool onTapWheelieInProgress;

    /// <summary>To be called every frame, as long as a finger moves over the lane.</summary>
    public void DragDriveTo(Vector3 targetPos)
    {
        if (dragDriveID != driveToCoroutineID)
        {
            BeginSimulation(targetPos);
            dragDriveID = driveToCoroutineID;
        }

        RoadDragNavUpdate(targetPos);
    }

    public void TapDriveTo(Vector3 targetPos) => DriveTo(targetPos);

    /// <summary>Drives there, as far as the lane leads. The callback never comes if something else moves it before.</summary>
    public void DriveTo(Vector3 targetPos, Action? callback = null) => StartRoutine(DriveToCoroutine(Road.FindNearest(targetPos), callback));

    /// <summary>Without a rider it looks for the nearest place to stand.</summary>
    public void ParkAutomatically()
    {
        driveToCoroutineID++;
        if (MotorbikeDrivingActivity.Instance!.FindClosestParkSpot(Transform.Position) is { } spot
            && Vector3.Distance(spot.Position, Transform.Position) > ParkedWithin)
        {
            StartRoutine(ParkAutomatically(spot));
        }
    }

    /// <summary>Revs up and rears for a moment.</summary>
    private void ShowOff()
    {
        Transform.PlaySound("sfx_Zbv_motorbike_engine_rev");
        StartRoutine(OnTapWheelie());
    }

    private void DriveStepForward()
    {
        Vector3 step = Transform.Forward * StepForward;
        Vector3 ahead = Road.FindNearest(Transform.Position + step);
        bool hasRoom = Vector3.Dot(ahead - Transform.Position, Transform.Forward) > LeastStep;
        DriveTo(InSight(hasRoom ? ahead : Transform.Position - step));
        ShowOff();
    }

    /// <summary>Nobody rests behind a tree: whoever stopped there rolls on until the child sees him.</summary>
    private void ComeIntoSight()
    {
        Vector3 place = InSight(Transform.Position);
        if (place != Transform.Position)
        {
            DriveTo(place);
        }
    }

    private Vector3 InSight(Vector3 place)
    {
        float x = RidingPlan.InSight(place.X, towards: place.X == Transform.Position.X ? Transform.Forward.X : place.X - Transform.Position.X);
        return x == place.X ? place : RidingPlan.MiddleAt(x);
    }

    private void BeginSimulation(Vector3 targetPos)
    {
        BeginSteering();
        (simulatedBikePosition, driveVelocity, drivenFor) = (Road.FindNearest(Transform.Position), bikeRideVelocity, 0);
        if (Vector3.Dot(targetPos - Transform.Position, LaneAt(Transform.Position).Direction * horizontalDragDir) < -WayToTurn)
        {
            TurnRound();
        }
    }

    private void RoadDragNavUpdate(Vector3 targetPos)
    {
        simulatedBikePosition = SmoothDamp.Vector(simulatedBikePosition, targetPos, ref driveVelocity, 0.2f, topSpeed);
        simulatedPointerData.Position = mainCamera.WorldToScreen(simulatedBikePosition).XY();
        OnDragUpdate(Transform.Position, Transform.Rotation, simulatedPointerData);

        // The picture catches up gently, and then stays with it.
        drivenFor += Time.Delta;
        cameraController.OverrideSmoothingThisFrame(float.Lerp(SecondsOfCamera, CloseFollowing, MathF.Min(drivenFor / SecondsToCatchUp, 1)));
    }

    private IEnumerator DriveToCoroutine(Vector3 targetPos, Action? callback)
    {
        BeginSimulation(targetPos);
        int number = driveToCoroutineID;
        do
        {
            RoadDragNavUpdate(targetPos);
            yield return null;
        }
        while (number == driveToCoroutineID && (Vector3.Distance(simulatedBikePosition, targetPos) > Near || bikeRideVelocity.Length() > Slow));

        if (number == driveToCoroutineID)
        {
            callback?.Invoke();
        }
    }

    private IEnumerator OnTapWheelie()
    {
        int number = ++onTapWheelieCoroutineID;
        onTapWheelieInProgress = true;
        float change = 0;
        for (float seconds = 0; seconds < SecondsToRise && number == onTapWheelieCoroutineID; seconds += Time.Delta)
        {
            WheelUp = SmoothDamp.Float(WheelUp, 1, ref change, 0.15f);
            yield return null;
        }

        float top = WheelUp;
        float duration = top * SecondsToFallFromTop;
        for (float seconds = 0; seconds < duration && number == onTapWheelieCoroutineID; seconds += Time.Delta)
        {
            WheelUp = top * (1 - quillory.Easing.Quadratic.In(seconds / duration));
            yield return null;
        }

        if (number == onTapWheelieCoroutineID)
        {
            (WheelUp, onTapWheelieInProgress) = (0, false);
        }
    }

    private IEnumerator ParkAutomatically(Transform spot)
    {
        int number = driveToCoroutineID;
        Vector3 start = Transform.Position;
        var way = new quillory.Bezier(start, start + Transform.Forward, spot.Position - spot.Forward * 2, spot.Position);
        float duration = MathF.Max(way.length / ParkingSpeed, LeastSecondsToPark);
        for (float seconds = Time.Delta; seconds < duration && number == driveToCoroutineID; seconds += Time.Delta)
        {
            Ray place = way.GetRay(quillory.Easing.Quadratic.InOut(seconds / duration) * way.length);
            Transform.SetPositionAndRotation(place.Origin, Rotations.Look(place.Direction));
            yield return null;
        }
    }
}
