using System.Numerics;

namespace Engine.Tests.UI;

/// <summary>An overlay canvas of 1920 × 1080 units.</summary>
public abstract class CanvasTest : StageTest
{
    protected CanvasTest()
    {
        Canvas = Scene.Create("Canvas").Add<Canvas>();
        Finger = new Finger(Stage);
    }

    protected Canvas Canvas { get; }

    protected Finger Finger { get; }

    /// <summary>What the canvas draws, in order: the colour and the screen rectangle of each quad.</summary>
    protected List<(PackedColor Color, Rect Place)> Painted()
    {
        var painting = new Painting();
        Canvas.Paint(painting);
        List<(PackedColor, Rect)> quads = [];
        ReadOnlySpan<PaintCorner> corners = painting.Corners;
        for (int i = 0; i < corners.Length; i += 4)
        {
            Vector3 min = Vector3.Min(corners[i].Position, corners[i + 2].Position);
            Vector3 max = Vector3.Max(corners[i].Position, corners[i + 2].Position);
            quads.Add((corners[i].Color, new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y)));
        }

        return quads;
    }
}
