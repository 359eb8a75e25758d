using System.Collections;
using System.Numerics;
using quillory;

namespace Bravonauts.Commanded;

/// <summary>
/// Stands on the camera and follows the hero from corner to corner: it takes the picture of the nearest focus point,
/// and shifts it as far as the hero needs to stay well inside.
/// </summary>
[RunOrder(LateUpdate = LateOrder.Camera)]
public class FocusCamera : Component, ICanWarp
{
    /// <summary>Width through height of the narrowest and the widest picture.</summary>
    private const float minScreenRatio = 4 / 3f;
    private const float maxScreenRatio = 1.8f;

    /// <summary>
    /// In a window of 2 to 3, and more in a higher one: how many degrees it looks down more, how much less it shows from side to side, and
    /// how much higher it stands.
    /// </summary>
    private const float TallScreenPitch = 19;
    private const float TallScreenCloseness = 0.1f;
    private const float TallScreenLift = 1.5f;

    /// <summary>A window of 2 to 3 counts as 1.</summary>
    private const float MostTallness = 1.5f;

    /// <summary>How far beyond the outer focus points it may go.</summary>
    private const float Margin = 1.5f;
    private const float defaultSmoothing = 0.4f;

    /// <summary>A shake's, or its first frame would throw the picture aside.</summary>
    private const float SecondsToSetIn = 0.1f;

    /// <summary>Units and degrees per second that nobody sees.</summary>
    private const float Rest = 0.1f;

    public CameraFocusPoint[] focusPoints = [];

    /// <summary>Seconds, for the next frame only.</summary>
    public float smoothing = 0.5f;

    /// <summary>The share of the picture's width in which the target stays.</summary>
    public float horizontalFocusCorrectionArea = 0.67f;
    public bool verticalFocusCorrection;
    public float verticalFocusCorrectionArea = 0.5f;

    /// <summary>They see as wide as this one.</summary>
    public Camera[] childrenCameras = [];
    public bool clampXBetweenFocusPoints = true;
    public PrivateEvents.CameraFocusPointEvent OnFocusPointChange = new();

    /// <summary>What changes while it is off is not told later either.</summary>
    public bool focusChangeEventTriggerActive = true;
    public CameraFocusPoint? overrideFocusPoint;

    [Authored]
    private Transform? target;

    private Camera mainCam = null!;
    private IPeggable? targetTransformConnectivityAgent;
    private CameraFocusPoint? prevFocusPoint;
    private CameraFocusPoint? leftFocusPoint;
    private CameraFocusPoint? rightFocusPoint;
    private Vector3 prevPos;
    private Quaternion prevRotation;
    private float prevFieldOfView;
    private Vector3 camPosVelocity;
    private float angleVelocity;
    private float fovVelocity;
    private Vector3 shakeOffset;
    private int shakeCoroutineID;

    /// <summary>Whom it follows.</summary>
    public Transform? TargetTransform
    {
        get => target.OrNull();
        set => (target, targetTransformConnectivityAgent) = (value, value?.SceneObject.Get<IPeggable>());
    }

    /// <summary>Of the picture's width and height.</summary>
    public Vector2 FocusCorrectionArea => new(horizontalFocusCorrectionArea, verticalFocusCorrectionArea);

    /// <summary>Someone who is dragged while sitting fast, as on a motorbike, would take the picture along under the finger.</summary>
    private bool IsHeldOnPeg => targetTransformConnectivityAgent.OrNull() is { IsDragged: true, HasClicked: true, AttachedPeg: not null };

    public void SetTargetTransform(Transform targetTransform) => TargetTransform = targetTransform;

    /// <summary>Stays with this picture, wherever the target is.</summary>
    public void SetOverrideFocusPoint(CameraFocusPoint focusPoint) => overrideFocusPoint = focusPoint;

    public void DisableFocusPointOverriding() => overrideFocusPoint = null;

    public void OverrideSmoothingThisFrame(float smoothTime) => smoothing = smoothTime;

    public void SetFocusCorrection(Vector2 area, bool includeVertical) =>
        (horizontalFocusCorrectionArea, verticalFocusCorrectionArea, verticalFocusCorrection) = (area.X, area.Y, includeVertical);

    public void SetClampingBetweenFocusPoints(bool b) => clampXBetweenFocusPoints = b;

    public void SetFocusChangeEventsTriggerActive(bool b) => focusChangeEventTriggerActive = b;

    /// <summary>Calls back as soon as the picture has come to rest.</summary>
    public void WaitForSettle(Action callback) => StartRoutine(SettleSteps(callback));

    /// <summary>A newer shake takes the place of an older one.</summary>
    public void Shake(float magnitude = 0.2f, float settleDuration = 1) => StartRoutine(ShakeSteps(magnitude, settleDuration));

    /// <summary>Shows at once what it would come to show.</summary>
    public void ResetCamera()
    {
        if (Find() is { } focusPoint)
        {
            TakeIdealPicture(focusPoint);
            Transform.Position += EvaluateShift(TargetTransform!.Position);
            RememberPicture();
            Stop();
        }
    }

    public void Warp(Vector3 shift)
    {
        Transform.Position += shift;
        prevPos += shift;
    }

    protected override void OnWake()
    {
        mainCam = Get<Camera>()!;
        TargetTransform = target;
        RememberPicture();
    }

    protected override void OnStart()
    {
        leftFocusPoint = focusPoints.MinBy(static point => point.Transform.Position.X);
        rightFocusPoint = focusPoints.MaxBy(static point => point.Transform.Position.X);
    }

    protected override void OnDisable() => Stop();

    protected override void OnLateUpdate()
    {
        if (IsHeldOnPeg || Find() is not { } focusPoint)
        {
            Stop();
            return;
        }

        if (focusPoint != prevFocusPoint)
        {
            prevFocusPoint = focusPoint;
            if (focusChangeEventTriggerActive)
            {
                OnFocusPointChange.Raise(focusPoint);
            }
        }

        // Whoever heard of it may have taken the target away.
        if (TargetTransform is { } followed)
        {
            Follow(focusPoint, followed.Position);
        }
    }

    private void Follow(CameraFocusPoint focusPoint, Vector3 followed)
    {
        TakeIdealPicture(focusPoint);
        Vector3 place = Transform.Position + EvaluateShift(followed);
        if (clampXBetweenFocusPoints && leftFocusPoint.Exists() && rightFocusPoint.Exists())
        {
            place.X = Math.Clamp(place.X, leftFocusPoint.Transform.Position.X - Margin, rightFocusPoint.Transform.Position.X + Margin);
        }

        Transform.SetPositionAndRotation(
            SmoothDamp.Vector(prevPos, place, ref camPosVelocity, smoothing),
            SmoothDamp.Rotation(prevRotation, Transform.Rotation, ref angleVelocity, smoothing));
        mainCam.fieldOfView = SmoothDamp.Float(prevFieldOfView, mainCam.fieldOfView, ref fovVelocity, smoothing);
        RememberPicture();
        foreach (Camera child in childrenCameras)
        {
            child.fieldOfView = mainCam.fieldOfView;
        }

        smoothing = defaultSmoothing;
        Transform.Position += shakeOffset;
    }

    private CameraFocusPoint? Find()
    {
        if (TargetTransform is not { } followed)
        {
            return null;
        }

        return overrideFocusPoint.OrNull() ?? EvaluateTargetFocusPoint(followed.Position);
    }

    /// <summary>The nearest.</summary>
    private CameraFocusPoint? EvaluateTargetFocusPoint(Vector3 followed)
    {
        CameraFocusPoint? nearest = null;
        float least = float.PositiveInfinity;
        foreach (CameraFocusPoint point in focusPoints)
        {
            float distance = Vector3.DistanceSquared(point.Transform.Position, followed);
            if (distance < least)
            {
                (nearest, least) = (point, distance);
            }
        }

        return nearest;
    }

    private void TakeIdealPicture(CameraFocusPoint focusPoint)
    {
        float squareness = Utils.RemapValue(Math.Clamp(mainCam.Aspect, minScreenRatio, maxScreenRatio), minScreenRatio, maxScreenRatio, 1, 0);
        Transform place = focusPoint.Transform;
        float distance = focusPoint.Distance + squareness * focusPoint.SquareScreenOffset;

        // A window that is higher still shows nearly as much from side to side. It looks down, so that not only sky and ground fill the rest.
        float highness = MathF.Max(1, minScreenRatio / mainCam.Aspect);
        float tallness = MathF.Min(highness - 1, MostTallness);
        Quaternion rotation = place.Rotation * Rotations.FromEuler(tallness * TallScreenPitch, 0, 0);
        Vector3 middle = place.Position + tallness * TallScreenLift * Vector3.UnitY;
        Transform.SetPositionAndRotation(middle - Vector3.Transform(Vector3.UnitZ, rotation) * distance, rotation);
        float halfView = float.DegreesToRadians(focusPoint.FieldOfView / 2);
        mainCam.fieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(halfView) * highness * (1 - tallness * TallScreenCloseness)));
    }

    /// <summary>How far the picture has to move for the target to be well inside.</summary>
    private Vector3 EvaluateShift(Vector3 followed)
    {
        Vector3 left = Utils.ScreenLeftPosition(mainCam, followed);
        Vector3 width = Utils.ScreenRightPosition(mainCam, followed) - left;
        Vector3 shift = width * Beyond(followed - left, width, horizontalFocusCorrectionArea);
        if (verticalFocusCorrection)
        {
            Vector3 bottom = Utils.ScreenBottomPosition(mainCam, followed);
            Vector3 height = Utils.ScreenTopPosition(mainCam, followed) - bottom;
            shift += height * Beyond(followed - bottom, height, verticalFocusCorrectionArea);
        }

        return shift;
    }

    /// <summary>How far something lies outside the middle part of a line, as a share of the line; negative before it.</summary>
    private static float Beyond(Vector3 place, Vector3 line, float middlePart)
    {
        float length = line.LengthSquared();
        float share = length < 1e-6f ? 0.5f : Vector3.Dot(place, line) / length;
        float margin = (1 - middlePart) / 2;
        return share - Math.Clamp(share, margin, MathF.Max(margin, 1 - margin));
    }

    /// <summary>It sets out gently afterwards, however fast it was.</summary>
    private void Stop() => (camPosVelocity, angleVelocity, fovVelocity) = (Vector3.Zero, 0, 0);

    private void RememberPicture() => (prevPos, prevRotation, prevFieldOfView) = (Transform.Position, Transform.Rotation, mainCam.fieldOfView);

    private IEnumerator SettleSteps(Action callback)
    {
        yield return Wait.Seconds(0.1f);
        while (camPosVelocity.Length() > Rest || MathF.Abs(angleVelocity) > Rest || shakeOffset != Vector3.Zero)
        {
            yield return null;
        }

        callback();
    }

    private IEnumerator ShakeSteps(float magnitude, float settleDuration)
    {
        int number = ++shakeCoroutineID;
        var noise = new Noise.D3();

        // Where the shake before has left the picture.
        Vector3 aside = shakeOffset;
        for (float seconds = 0; seconds < settleDuration && number == shakeCoroutineID; seconds += Time.Delta)
        {
            float setIn = MathF.Min(1, seconds / SecondsToSetIn);
            float strength = magnitude * (1 - Easing.Quadratic.Out(seconds / settleDuration)) * setIn;
            shakeOffset = (2 * noise.Evaluate(seconds) - Vector3.One) * strength + aside * (1 - setIn);
            yield return null;
        }

        if (number == shakeCoroutineID)
        {
            shakeOffset = Vector3.Zero;
        }
    }
}
