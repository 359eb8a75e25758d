namespace Engine;

/// <summary>Shows a texture, such as what a camera drew, or a part of it.</summary>
public sealed class RawImage : Graphic
{
    public Texture? texture;

    /// <summary>From (0, 0) to (1, 1). Beyond that a repeating texture goes on.</summary>
    public Rect texturePart = new(0, 0, 1, 1);

    protected internal override void Paint(CanvasBrush brush)
    {
        brush.Use(texture);
        brush.AddRect(Box.LocalRect, texturePart, color);
    }
}
