using System.Collections.Concurrent;
using System.Numerics;

namespace Engine;

/// <summary>A letter's shape by number, how far it moves the pen, and the box around what is seen of it.</summary>
internal readonly record struct Glyph(int Number, float Advance, Rect Box)
{
    /// <summary>For line breaks and the like: takes no room and is not drawn.</summary>
    public static readonly Glyph None = new(-1, 0, default);
}

/// <summary>One cut of a font. All lengths are shares of the font size, y upwards from the line on which letters stand.</summary>
internal sealed class FontFace
{
    private readonly FontTables font;
    private readonly CharacterMap characters;
    private readonly GlyphOutlines outlines;
    private readonly PairKerning kerning;

    /// <summary>The characters that were asked for so far; several stages may ask at once.</summary>
    private readonly ConcurrentDictionary<char, Glyph> glyphs = new();
    private readonly float unit;

    public FontFace(byte[] data)
    {
        font = new FontTables(data);
        characters = new CharacterMap(font);
        outlines = new GlyphOutlines(font);
        kerning = new PairKerning(font);
        unit = 1f / font.Unsigned(font["head"] + 18);
        int lines = font["hhea"];
        Ascent = font.Signed(lines + 4) * unit;
        Descent = -font.Signed(lines + 6) * unit;
        LineHeight = Ascent + Descent + font.Signed(lines + 8) * unit;
        Missing = Read(0);
    }

    public float Ascent { get; }

    public float Descent { get; }

    public float LineHeight { get; }

    /// <summary>What is shown for a character that no font has.</summary>
    public Glyph Missing { get; }

    public bool TryFind(char character, out Glyph glyph)
    {
        glyph = glyphs.GetOrAdd(character, static (character, face) => face.Look(character), this);
        return glyph != Glyph.None;
    }

    /// <summary>How much nearer or farther two neighbours stand than their advances say.</summary>
    public float Kerning(int left, int right) => left < 0 || right < 0 ? 0 : kerning.Between(left, right) * unit;

    /// <summary>How many pixels the letter needs at this size, and where their lower left corner lies.</summary>
    public void Measure(int glyph, float pixelsPerEm, out int width, out int height, out Vector2 corner)
    {
        (int left, int bottom, int right, int top) = BoxInPixels(glyph, pixelsPerEm);
        width = right - left;
        height = top - bottom;
        corner = new Vector2(left, bottom);
    }

    /// <summary>Draws the letter with one byte a pixel, the top row first.</summary>
    public void Draw(int glyph, float pixelsPerEm, Span<byte> pixels, int width, int height)
    {
        float scale = unit * pixelsPerEm;
        (int left, _, _, int top) = BoxInPixels(glyph, pixelsPerEm);
        List<(Vector2 From, Vector2 To)> lines = [];
        outlines.AddLines(glyph, new Matrix3x2(scale, 0, 0, -scale, -left, top), lines);
        OutlineFill.Draw(lines, pixels, width, height);
    }

    private (int Left, int Bottom, int Right, int Top) BoxInPixels(int glyph, float pixelsPerEm)
    {
        float scale = unit * pixelsPerEm;
        (int left, int bottom, int right, int top) = outlines.Box(glyph) ?? default;
        return ((int)MathF.Floor(left * scale), (int)MathF.Floor(bottom * scale), (int)MathF.Ceiling(right * scale), (int)MathF.Ceiling(top * scale));
    }

    private Glyph Look(char character)
    {
        int number = characters.Find(character);
        return number > 0 ? Read(number) : Glyph.None;
    }

    private Glyph Read(int number)
    {
        // The last width holds for all glyphs behind it.
        int widths = font.Unsigned(font["hhea"] + 34);
        int advance = font.Unsigned(font["hmtx"] + Math.Min(number, widths - 1) * 4);
        (int left, int bottom, int right, int top) = outlines.Box(number) ?? default;
        return new Glyph(number, advance * unit, new Rect(left * unit, bottom * unit, (right - left) * unit, (top - bottom) * unit));
    }
}
