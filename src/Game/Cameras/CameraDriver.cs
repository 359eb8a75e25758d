using System.Numerics;

namespace Bravonauts.Cameras;

/// <summary>How softly a camera follows. Greater numbers are softer.</summary>
[Authored]
public sealed class MovementSettingsVo
{
    /// <summary>In frames, from 0.01 to 50: 30 is half a second.</summary>
    public float positionDamping;

    /// <summary>In seconds, from 0.01 to 10.</summary>
    public float rotationDamping;

    public float PositionDamping => positionDamping;

    public float RotationDamping => rotationDamping;

    public void SetPositionDamping(float value) => positionDamping = value;
}

/// <summary>What the drivers have in common. A driver stands on the camera's rig, and a scene has exactly one.</summary>
public abstract class CameraDriver : Component, ICameraDriver, IInstaller
{
    /// <summary>What is moved; the rig itself if it is not set.</summary>
    public Transform? cameraTransform;
    public MovementSettingsVo smoothMovementSettings = new();

    private Vector3 velocity;
    private float angularVelocity;
    private RigMotion others;

    protected bool IsPaused { get; private set; }

    private Transform Moved => cameraTransform ?? Transform;

    public void Install(Container container)
    {
        container.Bind(Transform, "cameraGroup");
        container.Bind<ICameraDriver>(this);
    }

    public abstract void SetTargetPosition(Vector3 targetPosition);

    public abstract void SetTargetRotation(Quaternion targetRotation);

    public void TeleportBy(Vector3 offset) => Moved.Position += offset;

    public void TeleportTo(Vector3 position) => Moved.Position = position;

    /// <summary>However fast it was, it sets out gently afterwards, or as fast as somebody else moves the rig by then.</summary>
    public void PauseCameraMovement() => (IsPaused, velocity, angularVelocity) = (true, Vector3.Zero, 0);

    public void ResumeCameraMovement()
    {
        IsPaused = false;
        others.Forget();
    }

    public void SetPositionDamping(float value) => smoothMovementSettings.SetPositionDamping(value);

    protected void WatchOthers() => velocity = others.Watch(Moved.Position);

    protected void MoveCameraToTarget(Vector3 position, bool isDamped)
    {
        Moved.Position = isDamped
            ? SmoothDamp.Vector(Moved.Position, position, ref velocity, Time.Delta * smoothMovementSettings.PositionDamping)
            : position;
    }

    protected void RotateCameraToTarget(Quaternion rotation, bool isDamped)
    {
        Quaternion current = Moved.Rotation;
        if (Rotations.AreEqual(current, rotation))
        {
            return;
        }

        float share = 1;
        if (isDamped)
        {
            float angle = Rotations.Angle(current, rotation);
            share = Math.Clamp(1 - SmoothDamp.Angle(angle, 0, ref angularVelocity, smoothMovementSettings.RotationDamping) / angle, 0, 1);
        }

        Moved.Rotation = Quaternion.Slerp(current, rotation, share);
    }
}

/// <summary>Goes on toward the latest view frame by frame.</summary>
[RunOrder(LateUpdate = LateOrder.Camera)]
public sealed class SmoothCameraDriver : CameraDriver
{
    private Vector3? position;
    private Quaternion? rotation;

    public override void SetTargetPosition(Vector3 targetPosition) => position = targetPosition;

    public override void SetTargetRotation(Quaternion targetRotation) => rotation = targetRotation;

    protected override void OnLateUpdate()
    {
        if (Time.Delta == 0)
        {
            return;
        }

        if (IsPaused)
        {
            WatchOthers();
            return;
        }

        if (position == null || rotation == null)
        {
            return;
        }

        MoveCameraToTarget(position.Value, isDamped: true);
        RotateCameraToTarget(rotation.Value, isDamped: true);
    }
}

/// <summary>Makes one step for each new view that it is told, and otherwise stands.</summary>
public sealed class ReactiveCameraDriver : CameraDriver
{
    /// <summary>Goes only a part of the way with each step; otherwise all of it.</summary>
    public bool smoothing;

    public override void SetTargetPosition(Vector3 targetPosition)
    {
        if (!IsPaused)
        {
            MoveCameraToTarget(targetPosition, smoothing);
        }
    }

    public override void SetTargetRotation(Quaternion targetRotation)
    {
        if (!IsPaused)
        {
            RotateCameraToTarget(targetRotation, smoothing);
        }
    }
}
