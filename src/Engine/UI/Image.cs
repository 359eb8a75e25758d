/*
 * Paints a rectangle in one of three ways: plain colour without a sprite, nine pieces for a sprite
 * with borders, or else the whole sprite, fitted to its shape if asked. Each way tells the brush
 * its texture before adding rectangles.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite, or plain colour if it has none.</summary>
public class Image : Graphic
{
    public Sprite? sprite;

    /// <summary>Shown in place of the authored sprite until it is taken away.</summary>
    public Sprite? overrideSprite;

    /// <summary>Keeps the picture's shape and fits it into the rectangle.</summary>
    public bool preservesAspect;

    public Sprite? ShownSprite => overrideSprite ?? sprite;

    protected internal override void Paint(CanvasBrush brush)
    {
        Rect rect = Box.LocalRect;
        if (ShownSprite is not { } shown)
        {
            brush.Use(null);
            brush.AddRect(rect, default, color);
            return;
        }

        brush.Use(shown.Texture);
        // Borders come first: a sprite that has them is sliced, and preservesAspect isn't looked
        // at.
        if (shown.Border != Vector4.Zero)
        {
            PaintSliced(brush, rect, shown);
            return;
        }

        if (preservesAspect)
        {
            Vector2 native = shown.Pixels.Size;
            // The smaller ratio makes both sides fit: 200 × 100 pixels in a 100 × 100 rectangle
            // give 100 × 50. The pivot then shares out the room left, so 0.5 puts 25 below and 25
            // above.
            Vector2 size = native * MathF.Min(rect.Width / native.X, rect.Height / native.Y);
            Vector2 corner = rect.Min + (rect.Size - size) * Box.Pivot;
            rect = new Rect(corner.X, corner.Y, size.X, size.Y);
        }

        brush.AddRect(rect, shown.TexturePart, color);
    }

    private static Vector2 NativeSize(Sprite shown) => shown.Size * Sprite.DefaultPixelsPerUnit;

    /// <summary>Corners keep their size, sides stretch along, the middle both ways.</summary>
    private void PaintSliced(CanvasBrush brush, Rect rect, Sprite shown)
    {
        Vector2 unitsPerPixel = NativeSize(shown) / shown.Pixels.Size;
        // X and Y of the border are the left and lower widths, Z and W the right and upper ones,
        // in pixels.
        var low = new Vector2(shown.Border.X, shown.Border.Y);
        var high = new Vector2(shown.Border.Z, shown.Border.W);

        // A rectangle smaller than its borders gets thinner ones.
        Vector2 fit = Vector2.Min(rect.Size / Vector2.Max((low + high) * unitsPerPixel, new Vector2(1e-6f)), Vector2.One);
        Vector2 texel = Vector2.One / shown.Texture.Size;
        Rect part = shown.TexturePart;
        // Four grid lines on each axis bound three strips. Only these places shrink with fit, not
        // those in the texture, so thin borders are squeezed rather than cut off.
        Span<Vector2> places = [rect.Min, rect.Min + low * unitsPerPixel * fit, rect.Max - high * unitsPerPixel * fit, rect.Max];
        Span<Vector2> texturePlaces = [part.Min, part.Min + low * texel, part.Max - high * texel, part.Max];
        for (int x = 0; x < 3; x++)
        {
            for (int y = 0; y < 3; y++)
            {
                Rect piece = Between(new Vector2(places[x].X, places[y].Y), new Vector2(places[x + 1].X, places[y + 1].Y));
                // A border of width 0, or borders that use up the whole rectangle, leave pieces
                // without area.
                if (piece.Width > 0 && piece.Height > 0)
                {
                    brush.AddRect(piece, Between(new Vector2(texturePlaces[x].X, texturePlaces[y].Y),
                        new Vector2(texturePlaces[x + 1].X, texturePlaces[y + 1].Y)), color);
                }
            }
        }
    }

    private static Rect Between(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
}
