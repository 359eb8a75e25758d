using System.Numerics;

namespace Engine.Desktop;

/// <summary>
/// The parts of a picture in which something was painted, as rectangles between (-1, -1) and (1, 1), each in two triangles. First come those
/// through which nothing can be seen.
/// </summary>
internal sealed class PaintedParts
{
    private const int BlockSize = 16;

    private readonly List<Vector2> corners = [];

    /// <param name="pixels">Four bytes a dot, the bottom row first. The fourth says how much it hides.</param>
    public PaintedParts(ReadOnlySpan<byte> pixels, int width, int height)
    {
        int across = (width + BlockSize - 1) / BlockSize;
        int up = (height + BlockSize - 1) / BlockSize;
        Hiding[] blocks = new Hiding[across * up];
        for (int i = 0; i < blocks.Length; i++)
        {
            blocks[i] = Look(pixels, width, height, i % across * BlockSize, i / across * BlockSize);
        }

        var scale = new Vector2(2f * BlockSize / width, 2f * BlockSize / height);
        Gather(blocks, across, Hiding.All, scale);
        Solid = corners.Count;
        Gather(blocks, across, Hiding.Some, scale);
    }

    public IReadOnlyList<Vector2> Corners => corners;

    /// <summary>How many corners belong to what hides everything.</summary>
    public int Solid { get; }

    private static Hiding Look(ReadOnlySpan<byte> pixels, int width, int height, int left, int bottom)
    {
        (byte least, byte most) = (byte.MaxValue, 0);
        for (int y = bottom; y < Math.Min(bottom + BlockSize, height); y++)
        {
            for (int x = left; x < Math.Min(left + BlockSize, width); x++)
            {
                byte alpha = pixels[(y * width + x) * 4 + 3];
                (least, most) = (Math.Min(least, alpha), Math.Max(most, alpha));
            }
        }

        return most == 0 ? Hiding.Nothing : least == byte.MaxValue ? Hiding.All : Hiding.Some;
    }

    /// <summary>Takes neighbours together, row by row.</summary>
    private void Gather(Hiding[] blocks, int across, Hiding kind, Vector2 scale)
    {
        for (int row = 0; row < blocks.Length; row += across)
        {
            for (int start = 0, end; start < across; start = end + 1)
            {
                for (end = start; end < across && blocks[row + end] == kind;)
                {
                    end++;
                }

                if (end > start)
                {
                    Add(new Vector2(start, row / across) * scale - Vector2.One, new Vector2(end, row / across + 1) * scale - Vector2.One);
                }
            }
        }
    }

    private void Add(Vector2 low, Vector2 high)
    {
        var (leftUp, rightDown) = (new Vector2(low.X, high.Y), new Vector2(high.X, low.Y));
        corners.AddRange([low, rightDown, high, low, high, leftUp]);
    }

    private enum Hiding
    {
        Nothing,
        Some,
        All,
    }
}
