namespace Engine;

/// <summary>Lets steps, knocks and all that comes again and again step back, as an ear does that has heard enough of them.</summary>
internal struct Repetition
{
    private const double SecondsToForget = 8;

    /// <summary>So many may come before they begin to tire, and so many more until they are hardly noticed.</summary>
    private const double Fresh = 10;
    private const double Tiring = 12;

    private TimeSpan last;
    private double heard;

    /// <param name="remains">Of the loudness when the ear has heard enough. With 1 it always is as new.</param>
    public float Hear(TimeSpan now, float remains)
    {
        heard = heard * Math.Exp(-(now - last).TotalSeconds / SecondsToForget) + 1;
        last = now;
        return float.Lerp(1, remains, (float)Math.Clamp((heard - Fresh) / Tiring, 0, 1));
    }
}
