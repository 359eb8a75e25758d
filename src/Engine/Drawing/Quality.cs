using R3;

namespace Engine;

/// <summary>How much work goes into each picture. The game chooses; the window draws accordingly.</summary>
public sealed class Quality : StageSystem
{
    public const int Low = 0;
    public const int Medium = 1;
    public const int High = 2;

    /// <summary>What took longer tells nothing of the machine: somebody had shut its lid.</summary>
    private const float LongestPicture = 1;

    private readonly ObservableValue<int> level = new(High);

    public int Level
    {
        get => level.Value;
        set => level.Value = Math.Clamp(value, Low, High);
    }

    /// <summary>The new level, each time it has become another.</summary>
    public Observable<int> Changed => level.Skip(1);

    /// <summary>How many pictures the window has shown. Without a window there are none.</summary>
    public long PicturesShown { get; private set; }

    /// <summary>Seconds that the newest picture really took. The game's own clock always says 1/60.</summary>
    public float PictureSeconds { get; private set; } = Clock.FrameSeconds;

    /// <summary>For the window and for tests.</summary>
    public void ReportPicture(float seconds)
    {
        PicturesShown++;
        PictureSeconds = Math.Min(seconds, LongestPicture);
    }
}
