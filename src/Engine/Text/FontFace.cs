using System.Collections.Concurrent;
using System.Numerics;
using StbTrueTypeSharp;

namespace Engine;

/// <summary>A letter's shape by number, how far it moves the pen, and the box around what is seen of it.</summary>
internal readonly record struct Glyph(int Number, float Advance, Rect Box)
{
    /// <summary>For line breaks and the like: takes no room and is not drawn.</summary>
    public static readonly Glyph None = new(-1, 0, default);
}

/// <summary>One cut of a font. All lengths are shares of the font size, y upwards from the line on which letters stand.</summary>
internal sealed unsafe class FontFace
{
    private readonly StbTrueType.stbtt_fontinfo info;

    /// <summary>The characters that were asked for so far; several stages may ask at once.</summary>
    private readonly ConcurrentDictionary<char, Glyph> glyphs = new();
    private readonly float unit;

    public FontFace(byte[] data)
    {
        info = StbTrueType.CreateFont(data, 0) ?? throw new InvalidDataException("This is no font.");
        unit = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, 1);
        int ascent, descent, gap;
        StbTrueType.stbtt_GetFontVMetrics(info, &ascent, &descent, &gap);
        Ascent = ascent * unit;
        Descent = -descent * unit;
        LineHeight = (ascent - descent + gap) * unit;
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
    public float Kerning(int left, int right) =>
        left < 0 || right < 0 ? 0 : StbTrueType.stbtt_GetGlyphKernAdvance(info, left, right) * unit;

    /// <summary>How many pixels the letter needs at this size, and where their lower left corner lies.</summary>
    public void Measure(int glyph, float pixelsPerEm, out int width, out int height, out Vector2 corner)
    {
        int left, top, right, bottom;
        float scale = unit * pixelsPerEm;
        StbTrueType.stbtt_GetGlyphBitmapBox(info, glyph, scale, scale, &left, &top, &right, &bottom);
        width = right - left;
        height = bottom - top;
        corner = new Vector2(left, -bottom);
    }

    /// <summary>Draws the letter with one byte a pixel, the top row first.</summary>
    public void Draw(int glyph, float pixelsPerEm, Span<byte> pixels, int width, int height)
    {
        float scale = unit * pixelsPerEm;
        fixed (byte* first = pixels)
        {
            StbTrueType.stbtt_MakeGlyphBitmap(info, first, width, height, width, scale, scale, glyph);
        }
    }

    private Glyph Look(char character)
    {
        int number = StbTrueType.stbtt_FindGlyphIndex(info, character);
        return number > 0 ? Read(number) : Glyph.None;
    }

    private Glyph Read(int number)
    {
        int advance, bearing, left = 0, bottom = 0, right = 0, top = 0;
        StbTrueType.stbtt_GetGlyphHMetrics(info, number, &advance, &bearing);
        StbTrueType.stbtt_GetGlyphBox(info, number, &left, &bottom, &right, &top);
        return new Glyph(number, advance * unit, new Rect(left * unit, bottom * unit, (right - left) * unit, (top - bottom) * unit));
    }
}
