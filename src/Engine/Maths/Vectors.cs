using System.Numerics;

namespace Engine;

public static class Vectors
{
    /// <summary>Below this squared difference two vectors or colours count as equal.</summary>
    public const float EqualSquared = 1e-10f;

    private const float ShortestLength = 1e-5f;

    /// <summary>Length 1 in the same direction, or zero for a vector that is too short to have one.</summary>
    public static Vector3 Normalized(this Vector3 vector)
    {
        float length = vector.Length();
        return length > ShortestLength ? vector / length : Vector3.Zero;
    }

    public static Vector2 Normalized(this Vector2 vector)
    {
        float length = vector.Length();
        return length > ShortestLength ? vector / length : Vector2.Zero;
    }

    public static bool IsNear(this Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < EqualSquared;

    public static bool IsNear(this Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < EqualSquared;

    public static Vector2 XY(this Vector3 vector) => new(vector.X, vector.Y);

    /// <summary>Where it is on the ground.</summary>
    public static Vector2 XZ(this Vector3 vector) => new(vector.X, vector.Z);

    /// <summary>Divides part by part; a part divided by zero stays as it is.</summary>
    public static Vector3 Divide(Vector3 a, Vector3 b) => new(
        b.X == 0 ? a.X : a.X / b.X,
        b.Y == 0 ? a.Y : a.Y / b.Y,
        b.Z == 0 ? a.Z : a.Z / b.Z);

    public static Vector3 MoveToward(Vector3 from, Vector3 to, float most)
    {
        Vector3 way = to - from;
        float length = way.Length();
        return length <= most || length == 0 ? to : from + way / length * most;
    }

    /// <summary>Degrees between two directions, from 0 to 180; 0 if one of them is none.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * 180 / MathF.PI;
    }

    /// <summary>As <see cref="Angle"/>, negative when the turn about the axis goes the other way.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Vector3.Dot(axis, Vector3.Cross(from, to)) < 0 ? -Angle(from, to) : Angle(from, to);

    public static Vector3 ProjectOnPlane(Vector3 vector, Vector3 normal)
    {
        float squared = normal.LengthSquared();
        return squared < 1e-12f ? vector : vector - normal * (Vector3.Dot(vector, normal) / squared);
    }
}
