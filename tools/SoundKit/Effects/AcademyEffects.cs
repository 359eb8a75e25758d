namespace SoundKit;

/// <summary>The training hall of the heroes: an organ whose pipes had too much bread.</summary>
public static class AcademyEffects
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        .. Pipes.Select((hertz, i) => Recipe.Effect($"pipe_burp_{i + 1}", dice => Burp(dice, hertz))),
    ]).Select(static recipe => recipe.Of("ValorixAcademy"));

    /// <summary>From the left of the organ to its right, the longest in the middle: whatever a finger plays sounds well together.</summary>
    private static readonly double[] Pipes = [293.7, 220, 174.6, 130.8, 196, 261.6];

    /// <summary>A pipe with too much bread in it. The overtones are for small speakers.</summary>
    private static Wave Burp(Random dice, double hertz)
    {
        double flutter = dice.About(27, 0.1);
        return Wave.Tone(0.62, t => hertz * (1 - 0.12 * Math.Exp(-t * 18) + 0.02 * Math.Sin(t * 170)), (1, 1), (2, 0.9), (3, 0.7), (4, 0.5),
            (5, 0.4), (6, 0.3), (8, 0.15))
            .Shaped(t => 0.72 + 0.28 * Math.Sin(2 * Math.PI * flutter * t))
            .Low(t => 700 + 2200 * Math.Sin(Math.PI * Math.Min(1, t / 0.5)))
            .Swelling(0.15).Warm(1.6).Room(0.15);
    }
}
