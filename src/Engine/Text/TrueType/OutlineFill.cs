using System.Numerics;

namespace Engine;

/// <summary>Fills outlines with smooth edges: each pixel gets the share of it that lies inside.</summary>
internal static class OutlineFill
{
    /// <param name="lines">In pixels, y downwards, closed.</param>
    /// <param name="pixels">One byte for each, the top row first.</param>
    public static void Draw(List<(Vector2 From, Vector2 To)> lines, Span<byte> pixels, int width, int height)
    {
        // Each line covers all that lies to its right. What is summed up from the left is what is inside.
        int row = width + 1;
        float[] changes = new float[row * height];
        foreach ((Vector2 from, Vector2 to) in lines)
        {
            if (from.Y < to.Y)
            {
                Cover(from, to, 1);
            }
            else if (from.Y > to.Y)
            {
                Cover(to, from, -1);
            }
        }

        for (int y = 0; y < height; y++)
        {
            float inside = 0;
            for (int x = 0; x < width; x++)
            {
                inside += changes[y * row + x];
                pixels[y * width + x] = (byte)(Math.Min(Math.Abs(inside), 1) * 255 + 0.5f);
            }
        }

        void Cover(Vector2 top, Vector2 bottom, float sign)
        {
            float slope = (bottom.X - top.X) / (bottom.Y - top.Y);
            int last = Math.Min((int)MathF.Ceiling(bottom.Y), height);
            for (int y = Math.Max((int)top.Y, 0); y < last; y++)
            {
                float begin = Math.Max(top.Y, y);
                float end = Math.Min(bottom.Y, y + 1);
                float one = XAt(begin);
                float other = XAt(end);
                CoverRow(changes.AsSpan(y * row, row), Math.Min(one, other), Math.Max(one, other), sign * (end - begin));
            }

            float XAt(float y) => Math.Clamp(top.X + (y - top.Y) * slope, 0, width);
        }
    }

    /// <param name="left">Between here and <paramref name="right"/> the line crosses the row.</param>
    private static void CoverRow(Span<float> changes, float left, float right, float amount)
    {
        float covered = 0;
        for (int x = (int)left; x < changes.Length && covered < 1; x++)
        {
            float now = right - left < 1e-4f
                ? Math.Clamp(x + 1 - left, 0, 1)
                : (Filled(x + 1 - left) - Filled(x + 1 - right)) / (right - left);
            changes[x] += (now - covered) * amount;
            covered = now;
        }
    }

    /// <summary>How much of a pixel a line has passed over that came this far, summed up on its way.</summary>
    private static float Filled(float way) => way <= 0 ? 0 : way < 1 ? way * way / 2 : way - 0.5f;
}
