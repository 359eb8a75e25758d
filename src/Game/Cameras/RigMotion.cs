using System.Numerics;

namespace Bravonauts.Cameras;

/// <summary>
/// How fast others move the camera's rig: whoever takes it over goes on from there, or the picture would stop dead.
/// </summary>
internal struct RigMotion
{
    private Vector3? place;
    private Vector3 step;

    /// <summary>To be told in every frame in which somebody else may move it.</summary>
    public Vector3 Watch(Vector3 now)
    {
        Vector3 before = step;
        step = now - (place ?? now);
        place = now;

        // A leap to another place is over within a frame.
        return (before.LengthSquared() < step.LengthSquared() ? before : step) / Time.Delta;
    }

    public void Forget() => (place, step) = (null, Vector3.Zero);
}
