namespace SoundKit;

/// <summary>Makes everything equally loud to the ear, as broadcasters measure it.</summary>
public static class Levels
{
    /// <summary>Decibels below full scale, the same for all.</summary>
    public const double Target = -16;

    /// <summary>A short click would need more than this to count as loud; it stays quieter.</summary>
    private const double HighestPeak = 0.84;
    private const double WindowSeconds = 0.3;
    private const double SharpFrom = 3000;

    public static Wave Even(Wave wave) => new(Even([wave.Samples])[0]);

    public static float[][] Even(float[][] channels)
    {
        double gain = Math.Pow(10, (Target - Loudness(channels)) / 20);
        double peak = Peak(channels);
        gain = double.IsFinite(gain) && peak > 0 ? Math.Min(gain, HighestPeak / peak) : 0;
        return Array.ConvertAll(channels, channel => Array.ConvertAll(channel, sample => (float)(sample * gain)));
    }

    /// <summary>The same for music, whose short blows are rounded off so that they don't keep the rest down.</summary>
    public static float[][] EvenMusic(float[][] channels)
    {
        double gain = Math.Pow(10, (Target - Loudness(channels)) / 20);
        return Array.ConvertAll(channels, channel => Array.ConvertAll(channel, sample => (float)Round(sample * gain)));
    }

    public static double Peak(float[][] channels) => channels.Max(channel => channel.Max(Math.Abs));

    /// <summary>Which share of a sound lies above 3 kilohertz, where ears hurt first.</summary>
    public static double Sharpness(float[][] channels)
    {
        double all = 0;
        double high = 0;
        foreach (float[] channel in channels)
        {
            var filter = new StateFilter();
            foreach (float sample in channel)
            {
                double above = filter.Pass(sample, SharpFrom, 1.4, Filter.High);
                (all, high) = (all + sample * sample, high + above * above);
            }
        }

        return high / all;
    }

    /// <summary>Seconds until it is well heard: an answer to a finger must not come late.</summary>
    public static double Onset(float[][] channels)
    {
        double audible = Peak(channels) * 0.15;
        return channels.Min(channel => Math.Max(0, Array.FindIndex(channel, sample => Math.Abs(sample) > audible))) / (double)Wave.Rate;
    }

    /// <summary>The loudest moment of a short sound, the mean of a long one without its pauses.</summary>
    public static double Loudness(float[][] channels)
    {
        int window = (int)(WindowSeconds * Wave.Rate);
        double[] power = new double[Math.Max(channels[0].Length, window)];
        foreach (float[] channel in channels)
        {
            // One channel is heard from both speakers.
            double share = channels.Length == 1 ? 2 : 1;
            var ear = new Ear();
            for (int i = 0; i < channel.Length; i++)
            {
                double heard = ear.Hear(channel[i]);
                power[i] += heard * heard * share;
            }
        }

        List<double> windows = [];
        for (int start = 0; start + window <= power.Length; start += window / 4)
        {
            windows.Add(power.AsSpan(start, window).ToArray().Average());
        }

        double loudest = windows.Max();
        bool isShort = channels[0].Length < 4 * Wave.Rate;
        double mean = isShort ? loudest : windows.Where(value => value > loudest / 100).Average();
        return Ear.Decibels(mean);
    }

    private static double Round(double sample)
    {
        const double straight = 0.55;
        double size = Math.Abs(sample);
        return size < straight ? sample : Math.Sign(sample)
            * (straight + (HighestPeak - straight) * Math.Tanh((size - straight) / (HighestPeak - straight)));
    }
}
