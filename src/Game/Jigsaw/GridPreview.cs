using System.Numerics;

namespace Bravonauts.Jigsaw;

/// <summary>A picture under straight lines, which show into how many pieces it will be sawn.</summary>
public sealed class GridPreview : Image
{
    /// <summary>As a share of the picture's side.</summary>
    private const float LineWidth = 0.008f;

    private int gridSize = 1;
    private Color lineColor;

    public void ChangeSize(int piecesPerSide, Color color) => (gridSize, lineColor) = (piecesPerSide, color);

    protected override void Paint(CanvasBrush brush)
    {
        base.Paint(brush);
        brush.Use(null);
        Rect picture = Box.LocalRect;
        Vector2 width = picture.Size * LineWidth;
        for (int i = 0; i <= gridSize; i++)
        {
            Vector2 at = picture.Min + (picture.Size - width) * i / gridSize;
            brush.AddRect(new Rect(at.X, picture.Y, width.X, picture.Height), default, lineColor);
            brush.AddRect(new Rect(picture.X, at.Y, picture.Width, width.Y), default, lineColor);
        }
    }
}
