using System.Numerics;

namespace Engine;

/// <summary>A box on a straight way: the quick test for what can lie in it.</summary>
internal readonly struct SweptBox
{
    /// <summary>Keeps rounding from losing what is only just touched.</summary>
    private const float Margin = 1e-4f;

    private readonly Vector3 center;
    private readonly Vector3 extents;
    private readonly Vector3 way;
    private readonly Vector3 shares;

    public SweptBox(Bounds start, Vector3 way)
    {
        center = start.Center;
        extents = start.Extents;
        this.way = way;
        shares = Vector3.One / way;
    }

    /// <summary>The box around the whole way.</summary>
    public Bounds Bounds
    {
        get
        {
            var start = new Bounds(center - extents, center + extents);
            return start.Including(new Bounds(start.Min + way, start.Max + way));
        }
    }

    public bool Meets(Bounds other)
    {
        Vector3 reach = other.Extents + extents + new Vector3(Margin);
        Vector3 offset = other.Center - center;
        float enter = 0;
        float leave = 1;
        for (int axis = 0; axis < 3; axis++)
        {
            if (way[axis] == 0)
            {
                if (MathF.Abs(offset[axis]) > reach[axis])
                {
                    return false;
                }

                continue;
            }

            float middle = offset[axis] * shares[axis];
            float half = MathF.Abs(reach[axis] * shares[axis]);
            enter = MathF.Max(enter, middle - half);
            leave = MathF.Min(leave, middle + half);
        }

        return enter <= leave;
    }

    /// <summary>The same way as seen from another space.</summary>
    public SweptBox Transformed(in Matrix4x4 matrix) =>
        new(new Bounds(center - extents, center + extents).Transformed(matrix), Vector3.TransformNormal(way, matrix));
}
