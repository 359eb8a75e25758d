using NAudio.Dsp;

namespace Engine;

public enum SpectrumWindow
{
    Hamming,
    BlackmanHarris,
}

/// <summary>Splits a piece of sound into its tones. Keeps its working space, so that it can run every frame.</summary>
internal sealed class Spectrum
{
    private readonly Dictionary<(int Length, SpectrumWindow Kind), Weights> windows = [];
    private Complex[] work = [];
    private float[] signal = [];

    /// <summary>Room for the samples that belong to this many values, all silent.</summary>
    public Span<float> SignalFor(int values)
    {
        if (!System.Numerics.BitOperations.IsPow2(values))
        {
            throw new ArgumentException($"A spectrum has a power of two of values, not {values}.", nameof(values));
        }

        if (signal.Length < values * 2)
        {
            signal = new float[values * 2];
            work = new Complex[values * 2];
        }

        Span<float> room = signal.AsSpan(0, values * 2);
        room.Clear();
        return room;
    }

    /// <summary>Writes the strength of each tone: 1 for a sine at full scale.</summary>
    public void Analyse(ReadOnlySpan<float> samples, Span<float> values, SpectrumWindow window)
    {
        if (!windows.TryGetValue((samples.Length, window), out Weights? weights))
        {
            weights = new Weights(samples.Length, window);
            windows.Add((samples.Length, window), weights);
        }

        for (int i = 0; i < samples.Length; i++)
        {
            work[i].X = samples[i] * weights.Values[i];
            work[i].Y = 0;
        }

        FastFourierTransform.FFT(true, System.Numerics.BitOperations.Log2((uint)samples.Length), work.AsSpan(0, samples.Length));

        // The transform answers each tone's share of the mean; a window takes its own part away.
        float scale = 2 / weights.Mean;
        for (int i = 0; i < values.Length; i++)
        {
            values[i] = MathF.Sqrt(work[i].X * work[i].X + work[i].Y * work[i].Y) * scale;
        }
    }

    /// <summary>How much each sample counts: those at the ends hardly at all.</summary>
    private sealed class Weights
    {
        public Weights(int length, SpectrumWindow window)
        {
            Values = new float[length];
            for (int i = 0; i < length; i++)
            {
                Values[i] = (float)(window == SpectrumWindow.Hamming
                    ? FastFourierTransform.HammingWindow(i, length)
                    : FastFourierTransform.BlackmanHarrisWindow(i, length));
            }

            Mean = Values.Average();
        }

        public float[] Values { get; }

        public float Mean { get; }
    }
}
