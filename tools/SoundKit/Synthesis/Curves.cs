namespace SoundKit;

/// <summary>How pitches and volumes move.</summary>
public static class Curves
{
    /// <summary>From one pitch to another, even to the ear, and then held.</summary>
    public static Func<double, double> Glide(double from, double to, double seconds) =>
        t => from * Math.Pow(to / from, Math.Clamp(t / seconds, 0, 1));

    /// <summary>Up to the middle pitch and on to the last, each half as long.</summary>
    public static Func<double, double> Arc(double from, double middle, double to, double seconds) =>
        t => t < seconds / 2 ? Glide(from, middle, seconds / 2)(t) : Glide(middle, to, seconds / 2)(t - seconds / 2);

    /// <summary>A pitch that swings around another one.</summary>
    public static Func<double, double> Swaying(this Func<double, double> hertz, double times, double share) =>
        t => hertz(t) * (1 + share * Math.Sin(2 * Math.PI * times * t));

    /// <summary>A little higher or lower than planned.</summary>
    public static double About(this Random dice, double value, double share = 0.08) => value * (1 + (dice.NextDouble() * 2 - 1) * share);
}
