using System.Numerics;

namespace Engine;

/// <summary>A box along the world's axes. Its border belongs to it.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    public Vector3 Extents => Size / 2;

    public static Bounds FromCenter(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    /// <summary>One of the eight, from 0 to 7.</summary>
    public Vector3 Corner(int number) => Min + Size * new Vector3(number & 1, (number >> 1) & 1, number >> 2);

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    public bool Intersects(Bounds other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X
        && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y
        && Min.Z <= other.Max.Z && Max.Z >= other.Min.Z;

    /// <summary>Whether a line that begins there meets the box, or begins in it.</summary>
    /// <param name="way">From the line's beginning to its end.</param>
    public bool IsMetBy(Vector3 from, Vector3 way)
    {
        Vector3 a = (Min - from) / way;
        Vector3 b = (Max - from) / way;

        // Along an axis that the line doesn't follow, it is always between the sides, or on one of them, or never.
        Vector3 isBetween = Vector3.IsNaN(a + b);
        Vector3 enters = Vector3.ConditionalSelect(isBetween, new Vector3(float.NegativeInfinity), Vector3.Min(a, b));
        Vector3 leaves = Vector3.ConditionalSelect(isBetween, new Vector3(float.PositiveInfinity), Vector3.Max(a, b));
        float begin = MathF.Max(enters.X, MathF.Max(enters.Y, enters.Z));
        float end = MathF.Min(leaves.X, MathF.Min(leaves.Y, leaves.Z));
        return end >= 0 && begin <= 1 && begin <= end + 1e-3f;
    }

    public Bounds Including(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds Including(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The box around this one after it was moved, turned and scaled.</summary>
    public Bounds Transformed(in Matrix4x4 matrix)
    {
        Vector3 center = Vector3.Transform(Center, matrix);
        Vector3 extents = Extents;
        var reach = new Vector3(
            MathF.Abs(matrix.M11) * extents.X + MathF.Abs(matrix.M21) * extents.Y + MathF.Abs(matrix.M31) * extents.Z,
            MathF.Abs(matrix.M12) * extents.X + MathF.Abs(matrix.M22) * extents.Y + MathF.Abs(matrix.M32) * extents.Z,
            MathF.Abs(matrix.M13) * extents.X + MathF.Abs(matrix.M23) * extents.Y + MathF.Abs(matrix.M33) * extents.Z);
        return new Bounds(center - reach, center + reach);
    }
}
