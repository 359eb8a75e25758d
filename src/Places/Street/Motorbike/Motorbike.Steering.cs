using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>How it follows a point of the screen, and what becomes of its rider.</content>
internal sealed partial class Motorbike
{
    private const float dragVelocityCheckInterval = 0.1f;

    /// <summary>Who pulls it back faster turns it round. Else it rolls backwards.</summary>
    private const float SpeedToTurn = 5;

    /// <summary>So far above the seat, as a share of the screen's height, a finger takes the rider along.</summary>
    private const float PullOffHeight = 0.33f;

    /// <summary>A third of the way there the front wheel is all up.</summary>
    private const float WheelUpPerPull = 3;

    /// <summary>How closely it follows, in seconds: loosely at first, so that it drives onto the lane and doesn't jump there.</summary>
    private const float LooseFollowing = 0.25f;
    private const float CloseFollowing = 0.05f;
    private const float SecondsToCloseUp = 1;
    private const float OnLaneWithin = 1;

    /// <summary>How far the picture stays behind: the farther, the slower the ride.</summary>
    private const float SecondsOfCamera = 0.5f;

    /// <summary>Meanwhile the rider who was pulled off can't snap back.</summary>
    private const float SecondsToGetClear = 0.7f;

    private float horizontalDragDir = 1;
    private float dirAngleChangeVelocity;
    private Quaternion smoothRotation;
    private Vector3 smoothPosition;
    private Vector3 bikeRideVelocity;
    private Vector3 prevProjectedRoadPos;
    private float dragVelocityCheckTime;
    private float steeredFor;
    private float lastSteered;
    private bool wasSteered;
    private float tweenedAngle = 90;
    private int animateTweenedAngleCoroutineID;
    private bool isTurning;
    private float wheelUpChangeVelocity;

    /// <summary>Of the seat while both wheels are down: what rises with the finger can't tell how high that is.</summary>
    private Vector3 seatPlace;

    public void OnDragBegin(PointerData data)
    {
        BeginSteering();

        // Wherever it was grabbed, that is no way to go yet.
        prevProjectedRoadPos = Road.EvaluateProjectedPositionAndOrientation(mainCamera.ScreenRay(data.Position)).Origin;
    }

    /// <summary>
    /// Rides on to the point of the lane under the finger. As the picture comes along, a finger that rests before the motorbike keeps it going.
    /// </summary>
    public void OnDragUpdate(Vector3 dragPos, Quaternion dragRotation, PointerData finger)
    {
        Ray shown = Road.EvaluateProjectedPositionAndOrientation(mainCamera.ScreenRay(finger.Position));
        WatchDirection(shown);
        FollowLane(shown);
        cameraController.OverrideSmoothingThisFrame(SecondsOfCamera);
        if (IsRidden)
        {
            PullRider(finger);
        }
    }

    public void OnDragEnd(PointerData data) => Sit();

    private void BeginSteering()
    {
        // Ends a drive, and parking.
        driveToCoroutineID++;
        dragVelocityCheckTime = 0;
        Ray lane = LaneAt(Transform.Position);
        (prevProjectedRoadPos, smoothPosition, smoothRotation) = (lane.Origin, Transform.Position, Transform.Rotation);
        horizontalDragDir = Vector3.Dot(Transform.Forward, lane.Direction) < 0 ? -1 : 1;
        if (!wasSteered)
        {
            (steeredFor, bikeRideVelocity, dirAngleChangeVelocity) = (0, Vector3.Zero, 0);
        }
    }

    /// <summary>Looks ten times a second which way it goes.</summary>
    private void WatchDirection(Ray shown)
    {
        dragVelocityCheckTime += Time.Delta;
        if (dragVelocityCheckTime <= dragVelocityCheckInterval)
        {
            return;
        }

        float way = Vector3.Dot(shown.Origin - prevProjectedRoadPos, shown.Direction) * horizontalDragDir;
        (dragVelocityCheckTime, prevProjectedRoadPos) = (0, shown.Origin);
        if (way < -SpeedToTurn * dragVelocityCheckInterval)
        {
            TurnRound();
        }
    }

    private void TurnRound()
    {
        horizontalDragDir = -horizontalDragDir;
        StartRoutine(AnimateTweenedAngleCoroutine());
        Transform.PlaySound("sfx_Zbv_tyre_skid");
    }

    private void FollowLane(Ray shown)
    {
        Vector3 ahead = shown.Direction * horizontalDragDir;
        Vector3 heading = Vector3.Transform(ahead, Rotations.About(Vector3.UnitY, drivingSide * (tweenedAngle - 90)));
        Vector3 aside = Vector3.Transform(ahead, Rotations.About(Vector3.UnitY, drivingSide * tweenedAngle));
        Vector3 place = shown.Origin + aside * (Road.Width / 4);
        bool isOnLane = steeredFor == 0 && Vector3.Distance(smoothPosition, place) < OnLaneWithin;
        (lastSteered, steeredFor) = (Time.Now, isOnLane ? SecondsToCloseUp : steeredFor + Time.Delta);
        smoothPosition = SmoothDamp.Vector(smoothPosition, place, ref bikeRideVelocity,
            float.Lerp(LooseFollowing, CloseFollowing, MathF.Min(steeredFor / SecondsToCloseUp, 1)));
        if (heading != Vector3.Zero)
        {
            smoothRotation = Utils.SmoothDampRotation(smoothRotation, Rotations.Look(heading), ref dirAngleChangeVelocity,
                isTurning ? 0 : dirChangeSmoothTime);
        }

        Transform.SetPositionAndRotation(smoothPosition, smoothRotation);
    }

    private void PullRider(PointerData finger)
    {
        Screen screen = Stage.Get<Screen>();
        float pull = (finger.Position.Y - mainCamera.WorldToScreen(Transform.ToWorldPoint(seatPlace)).Y) / screen.Size.Y / PullOffHeight;
        if (pull > 1 && dragAgent.TouchEventData == finger)
        {
            HandRiderTo(finger);
            return;
        }

        Hero.Animator.SetFloat(motorbikeSnapOffProgressHash, pull * 3 - 1);
        if (!onTapWheelieInProgress)
        {
            RaiseWheel(isTurning ? 0.7f : Math.Clamp(pull * WheelUpPerPull, 0, 1));
        }
    }

    private void RaiseWheel(float height) => WheelUp = SmoothDamp.Float(WheelUp, height, ref wheelUpChangeVelocity, 0.1f);

    /// <summary>The finger that held the motorbike holds the hero from now on, as if it had taken him in the first place.</summary>
    private void HandRiderTo(PointerData finger)
    {
        DragAndConnectAgent rider = Hero.DragAndConnectAgent;
        dragAgent.OnEndDrag(finger);
        HearRider(true);
        (finger.PressTarget, finger.DragTarget) = (rider.SceneObject, rider.SceneObject);
        rider.OnPointerDown(finger);
        rider.OnBeginDrag(finger);
        SnapPeg.IsActive = false;
        StartRoutine(Utils.DoAfter(SecondsToGetClear, () => SnapPeg.IsActive = true));
    }

    /// <summary>The lane as one sees it above or below a place.</summary>
    private Ray LaneAt(Vector3 place) =>
        Road.EvaluateProjectedPositionAndOrientation(new Ray(mainCamera.Transform.Position, place - mainCamera.Transform.Position));

    /// <summary>Swings from the one side of the lane to the other.</summary>
    private IEnumerator AnimateTweenedAngleCoroutine()
    {
        int number = ++animateTweenedAngleCoroutineID;
        for (float seconds = Time.Delta; seconds < turnDuration && number == animateTweenedAngleCoroutineID; seconds += Time.Delta)
        {
            (tweenedAngle, isTurning) = (270 - 180 * seconds / turnDuration, true);
            yield return null;
        }

        if (number == animateTweenedAngleCoroutineID)
        {
            (tweenedAngle, isTurning) = (90, false);
        }
    }
}
