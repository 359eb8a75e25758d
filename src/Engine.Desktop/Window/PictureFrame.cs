using System.Numerics;

namespace Engine.Desktop;

/// <summary>
/// The part of the window that shows the picture. In a window of a shape for which the scene isn't framed, bars in the place's own colour
/// keep out of sight what waits beside the stage.
/// </summary>
public readonly record struct PictureFrame(int Left, int Bottom, int Width, int Height, int WindowHeight)
{
    /// <summary>Few drivers draw more, and few machines have the memory.</summary>
    private const int LongestSide = 8192;

    /// <summary>What the bars show.</summary>
    public static Color BarsOf(Stage stage) => stage.Get<Lighting>().Look.skyTop;

    /// <param name="shapes">Those of the scene: see <see cref="Screen.Shapes"/>.</param>
    public static PictureFrame Fit(int windowWidth, int windowHeight, PictureShapes shapes)
    {
        int width = Math.Min(windowWidth, (int)MathF.Round(windowHeight * shapes.Widest));
        int height = Math.Min(windowHeight, (int)MathF.Round(windowWidth / shapes.Narrowest));
        return new PictureFrame((windowWidth - width) / 2, (windowHeight - height) / 2, width, height, windowHeight);
    }

    /// <summary>How many times as large a picture of it may be: as often as is wished, if it can be drawn.</summary>
    public int TimesWithin(int wished) => Math.Clamp(wished, 1, Math.Max(1, LongestSide / Math.Max(1, Math.Max(Width, Height))));

    /// <summary>How large to draw the picture, if the window shows no more rows than these in their own size.</summary>
    public (int Width, int Height) SizeWithin(int mostRows) =>
        Height <= mostRows ? (Width, Height) : ((int)MathF.Round((float)Width * mostRows / Height), mostRows);

    /// <summary>From the window's dots, counted from the top left, to the game's screen.</summary>
    public Vector2 ToScreen(Vector2 windowDot, Vector2 screenSize) =>
        new Vector2(windowDot.X - Left, WindowHeight - windowDot.Y - Bottom) / new Vector2(Math.Max(1, Width), Math.Max(1, Height)) * screenSize;
}
