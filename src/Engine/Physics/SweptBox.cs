using System.Numerics;

namespace Engine;

/// <summary>A box on a straight way: the quick test for what can lie in it.</summary>
internal readonly struct SweptBox
{
    /// <summary>Keeps rounding from losing what is only just touched.</summary>
    private const float Margin = 1e-4f;

    /// <summary>Stands for no way at all along an axis, so that no division needs a look.</summary>
    private const float Nothing = 1e-20f;

    private readonly Vector3 center;
    private readonly Vector3 extents;
    private readonly Vector3 way;
    private readonly Vector3 shares;

    public SweptBox(Bounds start, Vector3 way)
    {
        center = start.Center;
        extents = start.Extents + new Vector3(Margin);
        this.way = way;
        shares = Vector3.One / Vector3.Max(Vector3.Abs(way), new Vector3(Nothing));
    }

    public bool Meets(Bounds other) => Meets(other.Min, other.Max);

    public bool Meets(Vector3 min, Vector3 max)
    {
        // As shares of the way: when its middle passes the other's, and how long before and after that they overlap.
        Vector3 middle = Vector3.CopySign(shares, way) * ((min + max) / 2 - center);
        Vector3 half = shares * ((max - min) / 2 + extents);
        Vector3 enter = middle - half;
        Vector3 leave = middle + half;
        return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0))
            <= MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, 1));
    }

    /// <summary>The same way as seen from another space.</summary>
    public SweptBox Transformed(in Matrix4x4 matrix) =>
        new(new Bounds(center - extents, center + extents).Transformed(matrix), Vector3.TransformNormal(way, matrix));
}
