/*
 * Builds a room's tail by feeding the dry input through all the combs side by side into one
 * buffer. That buffer then passes through the all-passes in turn, in place. The input stays dry
 * until the last loop, because each comb reads it.
 */
namespace SoundKit;

/// <summary>Echoes of a small room: combs for the length, all-passes to blur them.</summary>
internal static class Echoes
{
    private static readonly double[] Combs = [0.0253, 0.0269, 0.0290, 0.0307, 0.0322, 0.0338];
    private static readonly double[] Blurs = [0.0051, 0.0126, 0.0100];

    public static Wave Around(Wave dry, double amount, double seconds)
    {
        float[] input = [.. dry.Samples, .. new float[(int)(seconds * Wave.Rate)]];
        float[] wet = new float[input.Length];
        foreach (double delay in Combs)
        {
            // The feedback lets a loop fall to a thousandth after the given seconds: 0.0253 in
            // 0.35 gives about 0.61 a round. The damping in the loop shortens high tones further.
            AddComb(input, wet, (int)(delay * Wave.Rate), Math.Pow(0.001, delay / seconds));
        }

        foreach (double delay in Blurs)
        {
            Blur(wet, (int)(delay * Wave.Rate));
        }

        for (int i = 0; i < input.Length; i++)
        {
            input[i] += wet[i] * (float)(amount / Combs.Length);
        }

        return new Wave(input);
    }

    private static void AddComb(float[] input, float[] output, int delay, double feedback)
    {
        float[] line = new float[delay];
        double dull = 0;
        for (int i = 0; i < input.Length; i++)
        {
            float heard = line[i % delay];
            output[i] += heard;
            dull += (heard - dull) * 0.6;
            line[i % delay] = (float)(input[i] + dull * feedback);
        }
    }

    private static void Blur(float[] samples, int delay)
    {
        const float Share = 0.5f;
        float[] line = new float[delay];
        for (int i = 0; i < samples.Length; i++)
        {
            float heard = line[i % delay];
            float next = samples[i] + heard * Share;
            line[i % delay] = next;
            // A lone 1 comes out as -0.5, then 0.75 one delay later, so the echo spreads while its
            // tones keep their balance.
            samples[i] = heard - next * Share;
        }
    }
}
