using System.Numerics;

namespace Engine.Desktop;

/// <summary>
/// The part of the window that shows the picture. Most scenes are framed for shapes from 4:3 to 1.8:1;
/// in a window of another shape, bars keep out of sight what waits beside the stage.
/// </summary>
public readonly record struct PictureFrame(int Left, int Bottom, int Width, int Height, int WindowHeight)
{
    private const float Narrowest = 4f / 3;
    private const float Widest = 1.8f;

    // Beyond these nothing could be read any more.
    private const float NarrowestOfAll = 0.7f;
    private const float WidestOfAll = 3;

    /// <param name="fillsWindow">See <see cref="Screen.IsFilled"/>.</param>
    public static PictureFrame Fit(int windowWidth, int windowHeight, bool fillsWindow = false)
    {
        int width = Math.Min(windowWidth, (int)MathF.Round(windowHeight * (fillsWindow ? WidestOfAll : Widest)));
        int height = Math.Min(windowHeight, (int)MathF.Round(windowWidth / (fillsWindow ? NarrowestOfAll : Narrowest)));
        return new PictureFrame((windowWidth - width) / 2, (windowHeight - height) / 2, width, height, windowHeight);
    }

    /// <summary>From the window's dots, counted from the top left, to the game's screen.</summary>
    public Vector2 ToScreen(Vector2 windowDot, Vector2 screenSize) =>
        new Vector2(windowDot.X - Left, WindowHeight - windowDot.Y - Bottom) / new Vector2(Math.Max(1, Width), Math.Max(1, Height)) * screenSize;
}
