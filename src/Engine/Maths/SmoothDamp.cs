using System.Numerics;

namespace Engine;

/// <summary>
/// Follows a target that may move, as if by a spring that never swings past it. Call it every frame and keep the velocity
/// between the calls; the target is nearly reached after <c>seconds</c>. Without a time step it uses the frame's game time.
/// </summary>
public static class SmoothDamp
{
    public static float Float(float current, float target, ref float velocity, float seconds,
        float topSpeed = float.PositiveInfinity, float? delta = null)
    {
        var spring = new Spring(seconds, delta);
        float most = topSpeed * spring.Seconds;
        float change = Math.Clamp(current - target, -most, most);
        float pull = (velocity + spring.Omega * change) * spring.Delta;
        velocity = (velocity - spring.Omega * pull) * spring.Decay;
        float result = current - change + (change + pull) * spring.Decay;
        if ((target - current) * (result - target) <= 0)
        {
            return result;
        }

        velocity = 0;
        return target;
    }

    /// <summary>Degrees, the shorter way round. The result may lie outside [0, 360).</summary>
    public static float Angle(float current, float target, ref float velocity, float seconds,
        float topSpeed = float.PositiveInfinity, float? delta = null) =>
        Float(current, current + Rotations.DeltaAngle(current, target), ref velocity, seconds, topSpeed, delta);

    public static Vector3 Vector(Vector3 current, Vector3 target, ref Vector3 velocity, float seconds,
        float topSpeed = float.PositiveInfinity, float? delta = null)
    {
        var spring = new Spring(seconds, delta);
        Vector3 change = current - target;
        float most = topSpeed * spring.Seconds;
        float length = change.Length();
        if (length > most)
        {
            change *= most / length;
        }

        Vector3 pull = (velocity + spring.Omega * change) * spring.Delta;
        velocity = (velocity - spring.Omega * pull) * spring.Decay;
        Vector3 result = current - change + (change + pull) * spring.Decay;
        if (Vector3.Dot(target - current, result - target) <= 0)
        {
            return result;
        }

        velocity = Vector3.Zero;
        return target;
    }

    public static Vector2 Vector(Vector2 current, Vector2 target, ref Vector2 velocity, float seconds,
        float topSpeed = float.PositiveInfinity, float? delta = null)
    {
        var flatVelocity = new Vector3(velocity, 0);
        Vector3 result = Vector(new Vector3(current, 0), new Vector3(target, 0), ref flatVelocity, seconds, topSpeed, delta);
        velocity = flatVelocity.XY();
        return result.XY();
    }

    /// <summary>The velocity is that of the angle between the two, in degrees per second.</summary>
    /// <param name="mayOvershoot">Whether a velocity that leads away from the target still shows.</param>
    public static Quaternion Rotation(Quaternion current, Quaternion target, ref float velocity, float seconds,
        bool mayOvershoot = false, float? delta = null)
    {
        float angle = MathF.Min(Rotations.Angle(current, target), 179);
        if (angle <= 0)
        {
            velocity = 0;
            return target;
        }

        float share = 1 - Float(angle, 0, ref velocity, seconds, delta: delta) / angle;
        return Rotations.SlerpUnclamped(current, target, mayOvershoot ? share : Math.Clamp(share, 0, 1));
    }

    private readonly struct Spring
    {
        public Spring(float seconds, float? delta)
        {
            Seconds = MathF.Max(0.0001f, seconds);
            Omega = 2 / Seconds;
            Delta = delta ?? Time.Delta;
            float x = Omega * Delta;
            Decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        }

        public float Seconds { get; }

        public float Omega { get; }

        public float Delta { get; }

        public float Decay { get; }
    }
}
