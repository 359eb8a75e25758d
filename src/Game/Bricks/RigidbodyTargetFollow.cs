using System.Numerics;

namespace Bravonauts.BrickBuilding;

/// <summary>Lets a body chase a place or a rotation.</summary>
public static class RigidbodyTargetFollow
{
    /// <param name="smoothing">From the distance to the wanted speed.</param>
    /// <param name="stepDistance">How much the speed may change in a second.</param>
    public static void SetPosition(Body thisRb, Vector3 targetPosition, float smoothing, float stepDistance) =>
        thisRb.Velocity = Toward(thisRb.Velocity, (targetPosition - thisRb.Transform.Position) * smoothing, stepDistance * Clock.PhysicsSeconds);

    /// <param name="stepDistance">How much the spin may change in one call.</param>
    public static void SetRotation(Body thisRb, Quaternion targetRotation, float smoothing, float stepDistance)
    {
        (Vector3 axis, float degrees) = Rotations.Way(thisRb.Transform.Rotation, targetRotation);
        if (degrees != 0)
        {
            thisRb.Spin = Toward(thisRb.Spin, axis * (degrees * Clock.PhysicsSeconds * smoothing), stepDistance);
        }
    }

    private static Vector3 Toward(Vector3 from, Vector3 to, float most)
    {
        Vector3 way = to - from;
        float length = way.Length();
        return length <= most || length == 0 ? to : from + way * (most / length);
    }
}
