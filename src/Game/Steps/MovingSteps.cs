/*
 * Steps that move or fade something over a set time and report through the stream that
 * ActionStream returns. The first three each hold one target and turn a single tween into that
 * stream. The camera step also keeps state between calls, so its calls come in pairs: one leads
 * away, the following one leads back and hands the camera to its controller again.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Steps;

public sealed class FadeUIImage : Component, IAction
{
    [Required] public Image? image;
    public float targetAlpha;
    public float fadeDuration;

    public Observable<Unit> ActionStream() => image!.FadeTo(targetAlpha, fadeDuration).Ease(Ease.InSine).ToObservable().AsUnitObservable();
}

/// <summary>Moves a thing to a place below its parent.</summary>
public sealed class TweenTransformPositionToTarget : Component, IAction
{
    [Required] public Transform? tweenTransform;
    public Vector3 targetPosition;
    public float tweenDuration;
    public Ease tweenEase = Ease.OutQuad;

    public Observable<Unit> ActionStream() =>
        tweenTransform!.MoveLocalTo(targetPosition, tweenDuration).Ease(tweenEase).ToObservable().AsUnitObservable();
}

/// <summary>The same for a part of the interface.</summary>
public sealed class TweenUIRectToTarget : Component, IAction
{
    [Required] public UIRect? rectTransform;
    public Vector3 targetPosition;
    public float tweenDuration;
    public Ease tweenEase = Ease.OutQuad;

    public Observable<Unit> ActionStream() =>
        rectTransform!.Transform.MoveLocalTo(targetPosition, tweenDuration).Ease(tweenEase).ToObservable().AsUnitObservable();
}

/// <summary>Takes the older camera aside, and at the next time back to where it was. In between it follows nobody.</summary>
public sealed class ToggleTweenInGameCameraToOffset : Component, IAction
{
    public Vector3 offset;
    public float tweenDuration;

    [Inject]
    private readonly IInGameCameraController cameraController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// True from the call that leads away until the way back has emitted. If that way back is
    /// dropped before it emits, this stays true, and the next call heads for cachedPoint again
    /// instead of taking a new one.
    /// </summary>
    private bool isDirty;
    private Vector3 cachedPoint;

    public Observable<Unit> ActionStream()
    {
        cameraController.PauseCameraMovement();
        if (isDirty)
        {
            return MoveTo(cachedPoint).Do(_ =>
            {
                isDirty = false;
                cameraController.ResumeCameraMovement();
            });
        }

        (isDirty, cachedPoint) = (true, mainCamera.Transform.Position);
        return MoveTo(cachedPoint + offset);
    }

    private Observable<Unit> MoveTo(Vector3 place) =>
        mainCamera.Transform.MoveTo(place, tweenDuration).Ease(Ease.InOutSine).ToObservable().AsUnitObservable();
}
