using System.Numerics;

namespace Bravonauts.TapToys;

/// <summary>Keeps something turned toward the camera or another target.</summary>
public abstract class TurningToTarget : Component
{
    /// <summary>Takes the scene's camera for the target.</summary>
    public bool useCamera;
    public Transform? target;

    /// <summary>What is turned, if it is not this object.</summary>
    public Transform? transformToRotate;
    public bool doBillboard;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected Transform Turned => transformToRotate ?? Transform;

    public void ToggleBillboard(bool value) => doBillboard = value;

    public void SetTarget(Transform newTarget) => target = newTarget;

    protected override void OnStart() => target = useCamera ? mainCamera.Transform : target;

    // After the camera has moved.
    protected override void OnLateUpdate()
    {
        if (doBillboard && target.Exists())
        {
            Turn(target.Position - Turned.Position);
        }
    }

    protected abstract void Turn(Vector3 wayToTarget);
}

/// <summary>Faces its target.</summary>
public sealed class Billboarding : TurningToTarget
{
    protected override void Turn(Vector3 wayToTarget) => Turned.Rotation = Rotations.Look(wayToTarget);
}

/// <summary>Turns its back to its target, about one axis only: pictures are seen from behind.</summary>
public sealed class BillboardOnAxis : TurningToTarget
{
    public Axis axis;

    private Vector3 initialRotation;

    protected override void OnStart()
    {
        base.OnStart();
        initialRotation = Turned.LocalEulerAngles;
    }

    protected override void Turn(Vector3 wayToTarget)
    {
        Turned.Rotation = Rotations.Look(-wayToTarget);
        Vector3 turned = Turned.LocalEulerAngles;
        Turned.LocalEulerAngles = axis switch
        {
            Axis.X => initialRotation with { X = turned.X },
            Axis.Y => initialRotation with { Y = turned.Y },
            Axis.Z => initialRotation with { Z = turned.Z },
            _ => turned,
        };
    }

    public enum Axis
    {
        X,
        Y,
        Z,
        All,
    }
}
