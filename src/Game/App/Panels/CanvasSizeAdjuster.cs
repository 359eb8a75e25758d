/*
 * Picks one of three canvas heights by the screen's height in inches and hands it to the canvas
 * scaler on start, leaving the reference width alone.
 */
namespace Bravonauts.App;

/// <summary>Makes everything on a canvas larger on screens that are small to the eye.</summary>
public sealed class CanvasSizeAdjuster : Component
{
    private const float LeastBelievableDpi = 10;

    [Required] public CanvasScaler canvasScaler = null!;
    public int smallScreenCanvasHeight = 1000;

    /// <summary>Inches.</summary>
    public float smallScreenMaxHeight = 3;
    public int mediumScreenCanvasHeight = 1536;
    public float mediumScreenMaxHeight = 6.5f;
    public int bigScreenCanvasHeight = 2048;

    protected override void OnStart() =>
        canvasScaler.ReferenceSize = canvasScaler.ReferenceSize with { Y = CanvasHeightFor(Screen.Height, Screen.Dpi) };

    internal int CanvasHeightFor(float pixels, float dpi)
    {
        float inches = pixels / dpi;
        // A dpi of 0 makes the inches infinite rather than throwing, and ends here too.
        if (dpi < LeastBelievableDpi || inches < 1)
        {
            return mediumScreenCanvasHeight;
        }

        // With the defaults, 1200 pixels at 480 dpi are 2.5 inches and give 1000; exactly 3 inches
        // count as medium.
        return inches < smallScreenMaxHeight ? smallScreenCanvasHeight
            : inches < mediumScreenMaxHeight ? mediumScreenCanvasHeight
            : bigScreenCanvasHeight;
    }
}
