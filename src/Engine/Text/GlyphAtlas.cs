using System.Numerics;

namespace Engine;

/// <summary>A letter in a texture.</summary>
/// <param name="Page">None for a blank.</param>
/// <param name="Part">From (0, 0) to (1, 1).</param>
/// <param name="Box">Where it lies around the pen, as shares of the font size.</param>
internal readonly record struct GlyphPicture(Texture? Page, Rect Part, Rect Box);

/// <summary>Keeps the letters that were drawn so far in a few textures. Without a window it stays empty.</summary>
internal sealed class GlyphAtlas : StageSystem
{
    /// <summary>Holds the largest letter. Children's places show hardly any, so a larger page would stay empty.</summary>
    private const int PageSize = 256;
    private const int Gap = 2;
    private const float SmallestSize = 24;
    private const float LargestSize = 192;

    /// <summary>Windows may have more pixels than the game's screen.</summary>
    private const float Reserve = 1.25f;

    private readonly Dictionary<(FontFace Face, int Glyph, float Size), GlyphPicture> pictures = [];
    private Texture? page;
    private int x;
    private int y;
    private int rowHeight;

    /// <summary>The letter for a text that is shown this large.</summary>
    public GlyphPicture Find(FontFace face, int glyph, float pixelsPerEm)
    {
        if (glyph < 0)
        {
            return default;
        }

        float size = SmallestSize;
        while (size < pixelsPerEm * Reserve && size < LargestSize)
        {
            size *= 2;
        }

        if (!pictures.TryGetValue((face, glyph, size), out GlyphPicture picture))
        {
            picture = Draw(face, glyph, size);
            pictures.Add((face, glyph, size), picture);
        }

        return picture;
    }

    private GlyphPicture Draw(FontFace face, int glyph, float size)
    {
        face.Measure(glyph, size, out int width, out int height, out Vector2 corner);
        if (width <= 0 || height <= 0)
        {
            return default;
        }

        byte[] pixels = new byte[width * height];
        face.Draw(glyph, size, pixels, width, height);
        Texture target = FindRoom(width + 2 * Gap, height + 2 * Gap);
        for (int row = 0; row < height; row++)
        {
            int to = ((y + Gap + height - 1 - row) * PageSize + x + Gap) * 4;
            for (int column = 0; column < width; column++, to += 4)
            {
                target.Pixels[to + 3] = pixels[row * width + column];
            }
        }

        target.MarkChanged();

        // A rim of one pixel lets the edges run out softly.
        var part = new Rect(x + Gap - 1, y + Gap - 1, width + 2, height + 2);
        x += width + 2 * Gap;
        return new GlyphPicture(
            target,
            new Rect(part.X / PageSize, part.Y / PageSize, part.Width / PageSize, part.Height / PageSize),
            new Rect((corner.X - 1) / size, (corner.Y - 1) / size, part.Width / size, part.Height / size));
    }

    private Texture FindRoom(int width, int height)
    {
        if (x + width > PageSize)
        {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }

        if (page == null || y + height > PageSize)
        {
            page = new Texture("Letters", PageSize, PageSize);
            page.Pixels.AsSpan().Fill(255);
            for (int i = 3; i < page.Pixels.Length; i += 4)
            {
                page.Pixels[i] = 0;
            }

            x = y = rowHeight = 0;
        }

        rowHeight = Math.Max(rowHeight, height);
        return page;
    }
}
