using System.Numerics;
using R3;

namespace Bravonauts.Cameras;

/// <summary>A view made in code.</summary>
public sealed class StaticCameraTarget(Quaternion rotation, Vector3 position, int priority) : ICameraTarget
{
    public Observable<Quaternion> TargetRotationStream { get; } = Observable.Return(rotation);

    public Observable<Vector3> TargetPositionStream { get; } = Observable.Return(position);

    public int Priority => priority;
}

/// <summary>A view that stands in the scene. It stays where it was when the camera first took it.</summary>
public sealed class MonoStaticCameraTarget : Component, ICameraTarget
{
    /// <summary>The place, if it is not this object.</summary>
    public Transform? optionalTransform;
    public int priority;

    public Observable<Quaternion> TargetRotationStream => field ??= Observable.Return(Place.Rotation);

    public Observable<Vector3> TargetPositionStream => field ??= Observable.Return(Place.Position);

    public int Priority => priority;

    private Transform Place => optionalTransform ?? Transform;
}

/// <summary>A still view that has a place of its own for each shape of the window.</summary>
public sealed class FittingCameraTarget : Component, ICameraTarget
{
    public int priority;

    /// <summary>One target each.</summary>
    [Required] public List<BlendBetweenPointsCameraTarget.AspectRatioSet> targets = [];

    public Observable<Quaternion> TargetRotationStream => EachFrame.Select(static place => place.Rotation);

    public Observable<Vector3> TargetPositionStream => EachFrame.Select(static place => place.Position);

    public int Priority => priority;

    private Observable<Transform> EachFrame => Every.Frame.StartWith(Unit.Default).Select(_ => targets.NearestToScreen().targets[0]);
}

/// <summary>A view that the scene calls for and sends away. It is read anew each time the camera takes it.</summary>
public sealed class ComposableStaticCameraTarget : Component, ICameraTarget
{
    public int priority;

    /// <summary>What it looks at; otherwise it looks as its object does.</summary>
    public Transform? optionalRotationTarget;
    public Transform? optionalPositionTarget;
    public bool useOffset;
    public Vector3 positionOffset;

    [Inject]
    private readonly ICameraTargetDirector cameraController = null!;

    public Observable<Quaternion> TargetRotationStream => Observable.Return(optionalRotationTarget == null
        ? Transform.Rotation
        : Rotations.Look(optionalRotationTarget.Position - Transform.Position, Transform.Up));

    public Observable<Vector3> TargetPositionStream =>
        Observable.Return((optionalPositionTarget ?? Transform).Position + (useOffset ? positionOffset : Vector3.Zero));

    public int Priority => priority;

    /// <summary>Called again it changes nothing, so that one call is enough to send it away.</summary>
    public void AddCameraTarget()
    {
        if (!cameraController.CameraTargetCollection.Contains(this))
        {
            cameraController.AddNewCameraTarget(this);
        }
    }

    public void RemoveCameraTarget() => cameraController.RemoveCameraTarget(this);
}

/// <summary>A view straight ahead from a place, which the scene can call for.</summary>
public sealed class ZoomCameraTarget : Component, ICameraTarget
{
    public int priority;
    [Required] public Transform? zoomTarget;

    [Inject]
    private readonly ICameraTargetDirector cameraController = null!;

    public Observable<Quaternion> TargetRotationStream => Observable.Return(Quaternion.Identity);

    public Observable<Vector3> TargetPositionStream => Observable.Return(zoomTarget!.Position);

    public int Priority => priority;

    public void SetZoom() => cameraController.AddNewCameraTarget(this);
}

/// <summary>Goes to a fixed view at an even speed, from wherever the camera is when its turn comes.</summary>
public sealed class FromActiveToTargetOverTimeCameraTarget : Component, ICameraTarget
{
    public Vector3 targetPosition;

    /// <summary>In degrees.</summary>
    public Vector3 targetRotation;
    public float timeToReachTarget = 2;
    public int priority;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    // The director asks exactly when the camera is given to this target.
    public Observable<Vector3> TargetPositionStream => field ??= Cold.Defer(() =>
    {
        Vector3 current = mainCamera.Transform.Position;
        float way = Vector3.Distance(current, targetPosition);
        return Every.Frame.Select(_ => current = Vectors.MoveToward(current, targetPosition, StepOf(way)));
    });

    public Observable<Quaternion> TargetRotationStream => field ??= Cold.Defer(() =>
    {
        Quaternion current = mainCamera.Transform.Rotation;
        Quaternion target = Rotations.FromEuler(targetRotation);
        float way = Rotations.Angle(current, target);
        return Every.Frame.Select(_ => current = Rotations.TurnToward(current, target, StepOf(way)));
    });

    public int Priority => priority;

    private float StepOf(float way) => timeToReachTarget > 0 ? way * Time.Delta / timeToReachTarget : way;
}
