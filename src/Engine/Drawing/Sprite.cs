using System.Numerics;

namespace Engine;

/// <summary>A picture, or a part of one, with a size in the world and a point by which it is placed.</summary>
public sealed class Sprite
{
    public const float DefaultPixelsPerUnit = 100;

    public Sprite(Texture texture, Rect? pixels = null, Vector2? pivot = null, float pixelsPerUnit = DefaultPixelsPerUnit)
    {
        Texture = texture;
        Pixels = pixels ?? new Rect(0, 0, texture.Width, texture.Height);
        Pivot = pivot ?? new Vector2(0.5f);
        PixelsPerUnit = pixelsPerUnit;
    }

    public Texture Texture { get; }

    public Rect Pixels { get; }

    /// <summary>The point that stands on the object's place, from (0, 0) bottom left to (1, 1).</summary>
    public Vector2 Pivot { get; }

    public float PixelsPerUnit { get; }

    /// <summary>Widths of the borders that keep their size when the picture is stretched: left, bottom, right, top, in pixels.</summary>
    public Vector4 Border { get; init; }

    public Vector2 Size => Pixels.Size / PixelsPerUnit;

    /// <summary>Its part of the texture, from (0, 0) to (1, 1).</summary>
    public Rect TexturePart
    {
        get
        {
            Vector2 whole = Texture.Size;
            return new Rect(Pixels.X / whole.X, Pixels.Y / whole.Y, Pixels.Width / whole.X, Pixels.Height / whole.Y);
        }
    }

    /// <summary>Where it lies about its pivot when it is drawn this large.</summary>
    public Rect RectFor(Vector2 size)
    {
        Vector2 corner = -size * Pivot;
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }

    public string Name => Texture.Name;
}
