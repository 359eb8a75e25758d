namespace Engine.Desktop;

/// <summary>Turns real time into frames of exactly 1/60 s, so that the game runs at one speed on every screen.</summary>
public sealed class FramePacer
{
    /// <summary>After a hitch the game catches up by this many frames at most; the rest of the time is dropped.</summary>
    private const int MostAtOnce = 4;

    /// <summary>The same where nobody sees how the game leaps: so a curtain opens when it is due, whatever there is to do behind it.</summary>
    private const int MostWhileHidden = 16;

    // A screen that shows 60 pictures a second never does so to the microsecond. With this much grace
    // each of its pictures gets one frame, not now none and then two.
    private const double Grace = 0.25;

    private double waiting;

    /// <summary>A frame is played before its time has come. The next one comes all the later.</summary>
    public void PlayAhead() => waiting--;

    /// <summary>How many frames to play for the seconds that have passed.</summary>
    /// <param name="isHidden">Closed curtains are all there is to see.</param>
    public int Take(double seconds, bool isHidden = false)
    {
        waiting += Math.Max(0, seconds) * Clock.FramesPerSecond;
        int due = Math.Max(0, (int)Math.Floor(waiting + Grace));
        waiting -= due;
        return Math.Min(due, isHidden ? MostWhileHidden : MostAtOnce);
    }
}
