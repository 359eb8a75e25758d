/*
 * Turns a triangle soup into per-column lists of the heights at which faces lie, one row of cells
 * along X at a time. The constructor drops triangles without area and sorts the others by their
 * lowest Z; Load then sweeps along Z and hands the triangles still in play to Measure, Fill or
 * both. Both write through Note into one shared crossing array, chained per column. A reader takes
 * First(column) and follows Next until None, before the next Load reuses the array.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// What plumb lines through one row of cells meet, row after row. Level faces are measured at a cell's centre,
/// so that heights are exact; steep ones fill every cell they touch, so that the thinnest wall still stops a character.
/// </summary>
internal sealed class GroundRow
{
    public const int None = -1;

    private readonly float steepBelow;
    private readonly float cellSize;
    private readonly Vector2 origin;
    /// <summary>
    /// Per column, the index of the crossing noted last, or None where nothing was met.
    /// </summary>
    private readonly int[] first;
    private readonly Triangle[] triangles;
    /// <summary>
    /// Indices into the sorted triangles that the sweep has reached and not yet passed; begun is
    /// the next one to take in. Both carry over from row to row, so going back to an earlier row
    /// would miss triangles already dropped.
    /// </summary>
    private readonly List<int> running = [];
    private Crossing[] crossings = new Crossing[1024];
    private int count;
    private int begun;

    public GroundRow(NavGeometry geometry, Vector2 origin, int width, float cellSize, float maxSlope)
    {
        this.origin = origin;
        this.cellSize = cellSize;
        // Compared with the upward part of a unit normal, so a smaller value means steeper. At 45
        // degrees the limit is about 0.7070 instead of 0.7071, so a face of exactly that slope
        // still counts as level. The clamp to 89 keeps the limit above zero, so upright faces stay
        // steep.
        steepBelow = MathF.Cos(Math.Clamp(maxSlope, 0, 89) * MathF.PI / 180) - 1e-4f;
        first = new int[width];
        List<Triangle> found = [];
        for (int shape = 0; shape < geometry.ShapeCount; shape++)
        {
            ReadOnlySpan<Vector3> corners = geometry.Shape(shape);
            for (int i = 0; i + 2 < corners.Length; i += 3)
            {
                // Corners run clockwise seen from outside, so this normal points outward, and a
                // negative Y marks an underside. Its length is twice the area; slivers near zero
                // are left out because they have no usable direction.
                Vector3 normal = Vector3.Cross(corners[i + 1] - corners[i], corners[i + 2] - corners[i]);
                if (normal.LengthSquared() > 1e-20f)
                {
                    found.Add(new Triangle(corners[i], corners[i + 1], corners[i + 2], Vector3.Normalize(normal), shape));
                }
            }
        }

        triangles = [.. found];
        Array.Sort(triangles, (a, b) => a.MinZ.CompareTo(b.MinZ));
    }

    public enum Face : byte
    {
        Ground,
        Steep,
        Underside,
        Wall,
    }

    public int First(int column) => first[column];

    /// <summary>
    /// The reference points into the array that Load overwrites and Note may replace, so read it
    /// before the next Load.
    /// </summary>
    public ref readonly Crossing this[int crossing] => ref crossings[crossing];

    /// <summary>Goes on to this row. They must come in order.</summary>
    public void Load(int row)
    {
        count = 0;
        Array.Fill(first, None);
        float near = origin.Y + row * cellSize;
        float far = near + cellSize;
        while (begun < triangles.Length && triangles[begun].MinZ < far)
        {
            running.Add(begun++);
        }

        int left = 0;
        for (int i = 0; i < running.Count; i++)
        {
            ref readonly Triangle triangle = ref triangles[running[i]];
            // Later rows lie farther along Z, so a triangle that ends before this one is done for
            // good. Survivors move down to left, which never passes i, so no unread index is
            // overwritten.
            if (triangle.MaxZ < near)
            {
                continue;
            }

            running[left++] = running[i];
            bool isSteep = MathF.Abs(triangle.Normal.Y) < steepBelow;
            // Measure divides by Normal.Y, so upright faces skip it and are noted by Fill alone. A
            // steep face that leans goes through both.
            if (MathF.Abs(triangle.Normal.Y) > 1e-4f)
            {
                Measure(triangle, near + cellSize / 2, triangle.Normal.Y < 0 ? Face.Underside : isSteep ? Face.Steep : Face.Ground);
            }

            if (isSteep)
            {
                Fill(triangle, near, far);
            }
        }

        running.RemoveRange(left, running.Count - left);
    }

    /// <summary>Notes the triangle's height under every cell centre it covers.</summary>
    private void Measure(in Triangle triangle, float z, Face face)
    {
        (Vector3 a, Vector3 b, Vector3 c, Vector3 normal) = (triangle.A, triangle.B, triangle.C, triangle.Normal);
        float left = float.PositiveInfinity;
        float right = float.NegativeInfinity;
        Cut(a, b, z, ref left, ref right);
        Cut(b, c, z, ref left, ref right);
        Cut(c, a, z, ref left, ref right);
        // No edge crossed the line, so the span still has its starting infinities.
        if (left > right)
        {
            return;
        }

        float lowest = MathF.Min(a.Y, MathF.Min(b.Y, c.Y));
        float highest = MathF.Max(a.Y, MathF.Max(b.Y, c.Y));
        // The plane solved for height: perX is the rise per unit of X, atZero the height at X = 0
        // on this line. Steep planes magnify rounding, hence the clamp to the corners' heights
        // below.
        float perX = -normal.X / normal.Y;
        float atZero = a.Y - a.X * perX - normal.Z * (z - a.Z) / normal.Y;
        int end = ColumnAfter(right);
        for (int column = ColumnAfter(left); column < end; column++)
        {
            float y = Math.Clamp(atZero + perX * (origin.X + (column + 0.5f) * cellSize), lowest, highest);
            Note(column, face, triangle.Shape, y, y);
        }
    }

    /// <summary>The first cell whose centre lies at or beyond this coordinate.</summary>
    private int ColumnAfter(float x) => (int)Math.Clamp(MathF.Ceiling((x - origin.X) / cellSize - 0.5f), 0, first.Length);

    /// <summary>Widens the row's span by where this edge crosses it. Neighbours that share the edge get the same number.</summary>
    private static void Cut(Vector3 a, Vector3 b, float z, ref float left, ref float right)
    {
        (Vector3 near, Vector3 far) = a.Z < b.Z ? (a, b) : (b, a);
        // The far end is excluded, so an edge lying along Z never reaches the division below with
        // a zero length.
        if (near.Z > z || far.Z <= z)
        {
            return;
        }

        float x = near.X + (far.X - near.X) * ((z - near.Z) / (far.Z - near.Z));
        left = MathF.Min(left, x);
        right = MathF.Max(right, x);
    }

    /// <summary>Notes a steep triangle in every cell it touches, with the height it spans there.</summary>
    private void Fill(in Triangle triangle, float near, float far)
    {
        // A face on the border of two cells belongs to the one behind it.
        Vector3 inward = triangle.Normal * (-0.01f * cellSize);
        // Cutting a convex polygon by a plane adds at most one corner. Four cuts take three
        // corners to seven, which fits in eight.
        Span<Vector3> strip = stackalloc Vector3[8];
        Span<Vector3> rest = stackalloc Vector3[8];
        Span<Vector3> cell = stackalloc Vector3[8];
        int corners = Clip([triangle.A + inward, triangle.B + inward, triangle.C + inward], 2, near, 1, rest);
        corners = Clip(rest[..corners], 2, far, -1, strip);
        if (corners == 0)
        {
            return;
        }

        float left = float.PositiveInfinity;
        float right = float.NegativeInfinity;
        foreach (Vector3 corner in strip[..corners])
        {
            left = MathF.Min(left, corner.X);
            right = MathF.Max(right, corner.X);
        }

        int start = (int)Math.Clamp(MathF.Floor((left - origin.X) / cellSize), 0, first.Length);
        // One past the column that holds the right end: with origin 0 and cells of 0.5, a strip
        // from 0.6 to 1.1 fills columns 1 and 2.
        int end = (int)Math.Clamp(MathF.Floor((right - origin.X) / cellSize) + 1, 0, first.Length);
        for (int column = start; column < end; column++)
        {
            float x = origin.X + column * cellSize;
            int kept = Clip(strip[..corners], 0, x, 1, rest);
            kept = Clip(rest[..kept], 0, x + cellSize, -1, cell);
            if (kept == 0)
            {
                continue;
            }

            float low = cell[0].Y;
            float high = low;
            foreach (Vector3 corner in cell[1..kept])
            {
                low = MathF.Min(low, corner.Y);
                high = MathF.Max(high, corner.Y);
            }

            Note(column, Face.Wall, triangle.Shape, low, high);
        }
    }

    /// <summary>Keeps the part of a polygon on one side of a plane across an axis.</summary>
    private static int Clip(ReadOnlySpan<Vector3> polygon, int axis, float at, float side, Span<Vector3> kept)
    {
        int count = 0;
        for (int i = 0; i < polygon.Length; i++)
        {
            Vector3 here = polygon[i];
            Vector3 next = polygon[i + 1 < polygon.Length ? i + 1 : 0];
            float inside = (here[axis] - at) * side;
            float nextInside = (next[axis] - at) * side;
            if (inside >= 0)
            {
                kept[count++] = here;
            }

            // A corner exactly on the plane was kept above, so only strict changes of side add a
            // point. For a plane at 2, an edge from 1 to 5 gives -1 and 3, thus a quarter of the
            // way.
            if ((inside > 0 && nextInside < 0) || (inside < 0 && nextInside > 0))
            {
                kept[count++] = Vector3.Lerp(here, next, inside / (inside - nextInside));
            }
        }

        return count;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Note(int column, Face face, int shape, float low, float high)
    {
        if (count == crossings.Length)
        {
            Array.Resize(ref crossings, count * 2);
        }

        // The new crossing goes in front of the column's chain, so the order is last noted first,
        // not by height.
        crossings[count] = new Crossing(face, shape, low, high, first[column]);
        first[column] = count++;
    }

    /// <summary>A face met by a column's plumb line. The next one of the column follows by number.</summary>
    public readonly record struct Crossing(Face Face, int Shape, float Low, float High, int Next);

    private readonly struct Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3 normal, int shape)
    {
        public readonly Vector3 A = a;
        public readonly Vector3 B = b;
        public readonly Vector3 C = c;
        public readonly Vector3 Normal = normal;
        public readonly int Shape = shape;
        public readonly float MinZ = MathF.Min(a.Z, MathF.Min(b.Z, c.Z));
        public readonly float MaxZ = MathF.Max(a.Z, MathF.Max(b.Z, c.Z));
    }
}
