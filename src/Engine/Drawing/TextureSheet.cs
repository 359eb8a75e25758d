using System.Numerics;

namespace Engine;

/// <summary>
/// A grid of equal pictures, of which a surface shows one at a time: its texture coordinates lie in one part, and moving the texture
/// leads to another. So a part is only drawn when it is first seen, and goes when nothing shows it any more.
/// </summary>
/// <param name="draw">Gives the pixels of a part by its column and row, counted from the bottom left. Any thread may ask.</param>
public sealed class TextureSheet(string name, int columns, int rows, int dotsPerPart, Func<int, int, byte[]> draw)
    : Texture(name, columns * dotsPerPart, rows * dotsPerPart, [])
{
    private readonly WeakReference<Texture>?[] parts = new WeakReference<Texture>?[columns * rows];
    private byte[]? pixels;

    /// <summary>All parts together: for tools and tests, since they take much room.</summary>
    public override byte[] Pixels => pixels ??= DrawAll();

    /// <summary>The pixels of one part. Nobody keeps them.</summary>
    public byte[] Draw(int column, int row) => draw(column, row);

    /// <summary>The part that holds this place, which may lie beyond the border.</summary>
    /// <param name="shift">Scale and offset that lead into the whole picture; from then on into the part.</param>
    internal Texture PartAt(Vector2 place, ref Vector4 shift)
    {
        var grid = new Vector2(columns, rows);
        Vector2 shown = (place * new Vector2(shift.X, shift.Y) + new Vector2(shift.Z, shift.W)) * grid;
        int column = Math.Clamp((int)MathF.Floor(shown.X), 0, columns - 1);
        int row = Math.Clamp((int)MathF.Floor(shown.Y), 0, rows - 1);
        shift = new Vector4(shift.X * columns, shift.Y * rows, shift.Z * columns - column, shift.W * rows - row);
        lock (parts)
        {
            ref WeakReference<Texture>? known = ref parts[row * columns + column];
            if (known == null || !known.TryGetTarget(out Texture? part))
            {
                part = new Part($"{Name} {column}, {row}", dotsPerPart, () => draw(column, row)) { IsSmooth = IsSmooth };
                known = new WeakReference<Texture>(part);
            }

            return part;
        }
    }

    private byte[] DrawAll()
    {
        byte[] all = new byte[Width * Height * 4];
        Parallel.For(0, columns * rows, number =>
        {
            byte[] part = draw(number % columns, number / columns);
            int length = dotsPerPart * 4;
            for (int line = 0; line < dotsPerPart; line++)
            {
                part.AsSpan(line * length, length)
                    .CopyTo(all.AsSpan(((number / columns * dotsPerPart + line) * columns + number % columns) * length));
            }
        });
        return all;
    }

    /// <summary>The renderer takes its pixels over once, so nobody keeps them.</summary>
    private sealed class Part(string name, int size, Func<byte[]> draw) : Texture(name, size, size, [])
    {
        public override byte[] Pixels => draw();

        internal override bool IsShownWhole => true;
    }
}
