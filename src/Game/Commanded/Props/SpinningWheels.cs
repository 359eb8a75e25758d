using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>Turns a vehicle's wheels as far as it drives, forward and back.</summary>
public sealed class SpinningWheels : Component
{
    public List<Transform> wheelTransforms = [];
    public float wheelRadius = 0.4585274f;

    /// <summary>In the wheels' own space.</summary>
    public Vector3 wheelAxisLocalOrientation = Vector3.UnitX;

    /// <summary>In the vehicle's own space.</summary>
    public Vector3 vehicleForwardOrientation = Vector3.UnitZ;

    private Vector3 prevPos;

    protected override void OnStart() => prevPos = Transform.Position;

    protected override void OnLateUpdate()
    {
        Vector3 movement = Transform.Position - prevPos;
        prevPos = Transform.Position;
        float forward = Vector3.Dot(movement, Vector3.Transform(vehicleForwardOrientation, Transform.Rotation));
        if (movement.LengthSquared() < Vectors.EqualSquared)
        {
            return;
        }

        Quaternion turn = Rotations.About(wheelAxisLocalOrientation, float.RadiansToDegrees(forward / wheelRadius));
        foreach (Transform wheel in wheelTransforms)
        {
            wheel.LocalRotation *= turn;
        }
    }
}
