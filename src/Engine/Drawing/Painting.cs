using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a painted quad: in the world, or in screen pixels on an overlay.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct PaintCorner(Vector3 position, Vector2 texturePlace, Color color)
{
    public readonly Vector3 Position = position;

    /// <summary>From (0, 0) bottom left to (1, 1).</summary>
    public readonly Vector2 TexturePlace = texturePlace;

    public readonly PackedColor Color = PackedColor.Of(color);
}

/// <summary>Where a canvas mask lets paint through. Nested masks count levels: each raises the level where it paints.</summary>
public enum MaskTest
{
    Everywhere,
    WhereLevelIs,
    WhereLevelIsNot,
}

public enum MaskChange
{
    Keep,
    Raise,
    Lower,

    /// <summary>Lets sprites through that want to be seen inside a sprite mask.</summary>
    OpenForSprites,
}

/// <summary>How painted quads are drawn. Neighbours of the same look go to the graphics card together.</summary>
/// <param name="Texture">None for plain colour.</param>
/// <param name="Material">Its values, "_Tint" for one, hold for the quads; none for a plain picture.</param>
/// <param name="Sprites">Whether sprite masks concern it.</param>
/// <param name="IsHidden">Changes the mask and shows nothing.</param>
/// <param name="AddsLight">Brightens what is behind instead of covering it.</param>
/// <param name="Cutoff">Draws only where the picture is less transparent than this.</param>
public readonly record struct PaintLook(
    Texture? Texture,
    Material? Material = null,
    MaskInteraction Sprites = MaskInteraction.None,
    MaskTest Test = MaskTest.Everywhere,
    byte Level = 0,
    MaskChange Change = MaskChange.Keep,
    bool IsHidden = false,
    bool AddsLight = false,
    float Cutoff = 0);

/// <summary>
/// Quads with pictures on them, in the order in which they are drawn. Sprites, lines, trails, particles, texts and canvases
/// all draw themselves into one; the window hands it on.
/// </summary>
public sealed class Painting
{
    private readonly List<PaintCorner> corners = [];
    private readonly List<Stretch> stretches = [];

    public ReadOnlySpan<PaintCorner> Corners => CollectionsMarshal.AsSpan(corners);

    public ReadOnlySpan<Stretch> Stretches => CollectionsMarshal.AsSpan(stretches);

    /// <summary>How the next quads look.</summary>
    public void Use(in PaintLook look)
    {
        if (stretches.Count == 0 || stretches[^1].Look != look)
        {
            stretches.Add(new Stretch(look, corners.Count));
        }
    }

    /// <summary>Keeps the next quads apart from those before them, though they may look alike. Something else is drawn in between.</summary>
    public void Part()
    {
        if (stretches.Count > 0 && stretches[^1].FirstCorner < corners.Count)
        {
            stretches.Add(new Stretch(stretches[^1].Look, corners.Count));
        }
    }

    /// <summary>Four corners, once around. Seen from both sides.</summary>
    public void AddQuad(in PaintCorner first, in PaintCorner second, in PaintCorner third, in PaintCorner fourth)
    {
        corners.Add(first);
        corners.Add(second);
        corners.Add(third);
        corners.Add(fourth);
    }

    /// <summary>A flat rectangle, given in the space of the matrix, with a part of the texture on it.</summary>
    public void AddRect(in Matrix4x4 toWorld, Rect rect, Rect texturePart, Color color)
    {
        Vector2 min = rect.Min;
        Vector2 max = rect.Max;
        Vector2 from = texturePart.Min;
        Vector2 to = texturePart.Max;
        AddQuad(
            new PaintCorner(Vector3.Transform(new Vector3(min, 0), toWorld), from, color),
            new PaintCorner(Vector3.Transform(new Vector3(min.X, max.Y, 0), toWorld), new Vector2(from.X, to.Y), color),
            new PaintCorner(Vector3.Transform(new Vector3(max, 0), toWorld), to, color),
            new PaintCorner(Vector3.Transform(new Vector3(max.X, min.Y, 0), toWorld), new Vector2(to.X, from.Y), color));
    }

    public void Clear()
    {
        corners.Clear();
        stretches.Clear();
    }

    /// <summary>The corners from this one on share a look, up to the next stretch.</summary>
    public readonly record struct Stretch(PaintLook Look, int FirstCorner);
}
