namespace Engine;

/// <summary>How much work goes into each picture. The game chooses; the window draws accordingly.</summary>
public sealed class Quality : StageSystem
{
    public const int Low = 0;
    public const int Medium = 1;
    public const int High = 2;

    private int level = High;

    public int Level
    {
        get => level;
        set => level = Math.Clamp(value, Low, High);
    }

    /// <summary>
    /// Seconds that the last pictures really took, one after the other. The game's own clock always says 1/60.
    /// Without a window it does too.
    /// </summary>
    public float PictureSeconds { get; set; } = Clock.FrameSeconds;
}
