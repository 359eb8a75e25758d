namespace SoundKit;

/// <summary>A finished sound, ready to be written: one channel for effects and voices, two for music.</summary>
/// <param name="Quality">What the encoder calls quality: −1 is small, 10 is large.</param>
public sealed record Rendered(float[][] Channels, double Quality)
{
    public static Rendered Effect(Wave wave) => new([Levels.Even(wave).Samples], 2);

    public static Rendered Music(float[] left, float[] right) => new(Levels.EvenMusic([left, right]), 1.5);
}
