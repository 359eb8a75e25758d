/*
 * Lays a string out in its own rectangle and hands the canvas brush one textured quad per visible
 * letter. Paint reads Layout first, then asks the stage's atlas for each picture.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows a text on a canvas.</summary>
public sealed class Label : Graphic
{
    public string text = "";
    public TextStyle style = new();

    private readonly TextLayout layout = new();

    public Label() => takesRays = false;

    /// <summary>Lines, sizes and places of the text as it is now.</summary>
    public TextLayout Layout
    {
        get
        {
            // Runs on each read, so the public fields may change at will; equal text, style and
            // box return early.
            layout.Update(text, style, Box.LocalRect);
            return layout;
        }
    }

    protected internal override void Paint(CanvasBrush brush)
    {
        TextLayout laidOut = Layout;
        float size = laidOut.FontSize;
        // Only chooses the atlas's resolution; the corners use the size in canvas units.
        float pixels = brush.PixelsPerUnit * size;
        GlyphAtlas atlas = Stage.Get<GlyphAtlas>();
        Span<Vector2> corners = stackalloc Vector2[4];
        foreach (PlacedLetter letter in laidOut.Letters)
        {
            GlyphPicture picture = atlas.Find(letter.Face, letter.Glyph.Number, pixels);
            if (picture.Page != null)
            {
                brush.Use(picture.Page);
                letter.GetCorners(picture, size, corners);
                brush.AddQuad(corners, picture.Part, letter.Tint(color));
            }
        }
    }
}
