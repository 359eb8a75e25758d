using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>
/// Paints filled outlines with smooth edges into a square picture. Places run from (−1, −1) bottom left to (1, 1); all that is not painted
/// stays clear.
/// </summary>
public sealed class Ink(int size)
{
    private readonly PackedColor[] paint = new PackedColor[size * size];
    private readonly float[] cover = new float[size * size + 1];
    private float[]? stencil;

    public int Size => size;

    public void Oval(Vector2 center, Vector2 radii, Color color, float tilt = 0) => Fill(Lines.Oval(center, radii, tilt), color);

    /// <summary>A soft line through all points with round ends.</summary>
    /// <param name="taper">Its width at the ends, as a share.</param>
    public void Line(ReadOnlySpan<Vector2> points, float width, Color color, float taper = 1) => Fill(Lines.Stroke(points, width, taper), color);

    public void Fill(ReadOnlySpan<Vector2> outline, Color color)
    {
        (int top, int bottom) = Cover(outline);
        for (int row = bottom; row < top; row++)
        {
            float sum = 0;
            for (int i = row * size; i < (row + 1) * size; i++)
            {
                sum += cover[i];
                float alpha = Math.Min(1, MathF.Abs(sum)) * color.A * (stencil?[i] ?? 1);
                if (alpha > 0.002f)
                {
                    paint[i] = PackedColor.Of(Over(paint[i], color, alpha));
                }
            }
        }
    }

    /// <summary>What is painted meanwhile shows only inside the outline.</summary>
    public void Inside(ReadOnlySpan<Vector2> outline, Action paintIt)
    {
        float[] inner = ArrayPool<float>.Shared.Rent(size * size);
        Array.Clear(inner);
        (int top, int bottom) = Cover(outline);
        for (int row = bottom; row < top; row++)
        {
            float sum = 0;
            for (int i = row * size; i < (row + 1) * size; i++)
            {
                sum += cover[i];
                inner[i] = Math.Min(1, MathF.Abs(sum)) * (stencil?[i] ?? 1);
            }
        }

        float[]? outer = stencil;
        stencil = inner;
        paintIt();
        stencil = outer;
        ArrayPool<float>.Shared.Return(inner);
    }

    /// <summary>Begins anew with a clear picture.</summary>
    public void Clear() => Array.Clear(paint);

    /// <summary>Four bytes a dot, the bottom row first.</summary>
    public byte[] ToPixels() => MemoryMarshal.AsBytes<PackedColor>(paint).ToArray();

    private static Vector4 Over(Vector4 below, Vector4 color, float alpha)
    {
        float whole = alpha + below.W * (1 - alpha);
        Vector4 mixed = Vector4.Lerp(below, color, alpha / whole);
        return mixed with { W = whole };
    }

    /// <summary>Notes at each dot how much the covered area changes there, so that a row's running sum is what is covered.</summary>
    private (int Top, int Bottom) Cover(ReadOnlySpan<Vector2> outline)
    {
        float lowest = size;
        float highest = 0;
        foreach (Vector2 corner in outline)
        {
            lowest = Math.Min(lowest, ToDots(corner).Y);
            highest = Math.Max(highest, ToDots(corner).Y);
        }

        int bottom = Math.Clamp((int)lowest, 0, size);
        int top = Math.Clamp((int)highest + 1, bottom, size);
        Array.Clear(cover, bottom * size, (top - bottom) * size + 1);
        for (int i = 0; i < outline.Length; i++)
        {
            AddEdge(ToDots(outline[i]), ToDots(outline[(i + 1) % outline.Length]));
        }

        return (top, bottom);
    }

    private Vector2 ToDots(Vector2 place) => Vector2.Clamp((place + Vector2.One) * size / 2, Vector2.Zero, new Vector2(size - 0.01f));

    private void AddEdge(Vector2 from, Vector2 to)
    {
        float direction = from.Y < to.Y ? 1 : -1;
        (Vector2 low, Vector2 high) = from.Y < to.Y ? (from, to) : (to, from);
        if (high.Y - low.Y < 1e-5f)
        {
            return;
        }

        float slope = (high.X - low.X) / (high.Y - low.Y);
        float x = low.X;
        for (int row = (int)low.Y; row < high.Y; row++)
        {
            float height = Math.Min(row + 1, high.Y) - Math.Max(row, low.Y);
            float next = x + slope * height;
            AddBit(row * size, Math.Min(x, next), Math.Max(x, next), height * direction);
            x = next;
        }
    }

    /// <summary>An edge within one row, spread over the dots that it crosses.</summary>
    private void AddBit(int row, float left, float right, float height)
    {
        int first = (int)left;
        int last = (int)right;
        if (first == last)
        {
            float share = 1 - (left + right) / 2 + first;
            cover[row + first] += height * share;
            cover[row + first + 1] += height * (1 - share);
            return;
        }

        float before = 0;
        for (int dot = first; dot <= last + 1; dot++)
        {
            float after = AreaBeside(dot + 1, left, right);
            cover[row + dot] += height * (after - before);
            before = after;
        }
    }

    /// <summary>How much of the dot that ends here lies right of the edge.</summary>
    private static float AreaBeside(int end, float left, float right) => AreaUpTo(end, left, right) - AreaUpTo(end - 1, left, right);

    private static float AreaUpTo(float x, float left, float right) =>
        x <= left ? 0 : x >= right ? x - (left + right) / 2 : (x - left) * (x - left) / (2 * (right - left));
}
