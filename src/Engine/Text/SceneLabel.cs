/*
 * Draws a text as quads that the object's transform places in the scene. The layout works in the
 * style's units around the origin, and Paint scales its corners down and carries them into the
 * world. Bounds and Paint both read Layout, so they see the fields as they are now.
 */
using System.Numerics;

namespace Engine;

/// <summary>A text that stands in the scene, such as a counter on a sign. A hundred units of its style make one in the world.</summary>
public sealed class SceneLabel : Renderer
{
    public string text = "";
    public TextStyle style = new() { alignment = Alignment.MiddleCenter };
    public Color color = Color.White;

    /// <summary>The box in which it is aligned and wrapped, in the world's units. None lets it run.</summary>
    public Vector2 boxSize;

    private readonly TextLayout layout = new();

    public SceneLabel() => castsShadow = false;

    public TextLayout Layout
    {
        get
        {
            Vector2 size = boxSize * Sprite.DefaultPixelsPerUnit;
            // A boxSize of zero gives a rectangle without width or height, which turns off both
            // wrapping and the dropping of lines.
            layout.Update(text, style, new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y));
            return layout;
        }
    }

    public override Bounds Bounds
    {
        get
        {
            // Doubled below, so the centred bounds also cover a text that lies wholly to one side
            // of the origin.
            Vector2 size = Vector2.Max(boxSize, Layout.Size / Sprite.DefaultPixelsPerUnit);
            return Bounds.FromCenter(Vector3.Zero, new Vector3(size * 2, 0)).Transformed(Transform.WorldMatrix);
        }
    }

    public override void Paint(Painting painting, Camera camera)
    {
        TextLayout laidOut = Layout;
        Matrix4x4 toWorld = Matrix4x4.CreateScale(1 / Sprite.DefaultPixelsPerUnit) * Transform.WorldMatrix;
        float size = laidOut.FontSize;
        // Only chooses the atlas's resolution; the corners stay in the style's units until
        // toWorld.
        float pixels = ScreenPlaces.PixelsPerUnit(toWorld, camera) * size;
        GlyphAtlas atlas = Stage.Get<GlyphAtlas>();
        Span<Vector2> corners = stackalloc Vector2[4];
        foreach (PlacedLetter letter in laidOut.Letters)
        {
            GlyphPicture picture = atlas.Find(letter.Face, letter.Glyph.Number, pixels);
            if (picture.Page != null)
            {
                painting.Use(new PaintLook(picture.Page, SharedMaterial));
                letter.GetCorners(picture, size, corners);
                Color shown = letter.Tint(color);
                Rect part = picture.Part;
                // Goes round as GetCorners does, from the bottom left over the top left. The atlas
                // stores a letter's bottom row at the smaller y, so part.Min belongs to the bottom
                // left.
                painting.AddQuad(
                    new PaintCorner(Vector3.Transform(new Vector3(corners[0], 0), toWorld), part.Min, shown),
                    new PaintCorner(Vector3.Transform(new Vector3(corners[1], 0), toWorld), new Vector2(part.X, part.Max.Y), shown),
                    new PaintCorner(Vector3.Transform(new Vector3(corners[2], 0), toWorld), part.Max, shown),
                    new PaintCorner(Vector3.Transform(new Vector3(corners[3], 0), toWorld), new Vector2(part.Max.X, part.Y), shown));
            }
        }
    }
}
