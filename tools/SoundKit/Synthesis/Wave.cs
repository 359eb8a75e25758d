namespace SoundKit;

/// <summary>
/// A piece of sound on one channel. Every operation answers a new one, so that a recipe reads like a sentence:
/// <c>Noise(0.3).Band(t => 800 + 2000 * t, 2).Shaped(Bell)</c>.
/// </summary>
public sealed class Wave(float[] samples)
{
    public const int Rate = 48000;

    public float[] Samples => samples;

    public double Seconds => (double)samples.Length / Rate;

    public static Wave Silence(double seconds) => new(new float[(int)(seconds * Rate)]);

    /// <summary>A value for each moment, in seconds from the start.</summary>
    public static Wave Of(double seconds, Func<double, double> value)
    {
        float[] made = new float[(int)(seconds * Rate)];
        for (int i = 0; i < made.Length; i++)
        {
            made[i] = (float)value((double)i / Rate);
        }

        return new Wave(made);
    }

    /// <summary>A sine whose pitch may glide. Partials are (multiple of the pitch, loudness).</summary>
    public static Wave Tone(double seconds, Func<double, double> hertz, params (double Multiple, double Loudness)[] partials)
    {
        if (partials.Length == 0)
        {
            partials = [(1, 1)];
        }

        double turns = 0;
        return Of(seconds, t =>
        {
            turns += hertz(t) / Rate;
            double sum = 0;
            foreach ((double multiple, double loudness) in partials)
            {
                sum += loudness * Math.Sin(2 * Math.PI * turns * multiple);
            }

            return sum;
        });
    }

    public static Wave Tone(double seconds, double hertz, params (double Multiple, double Loudness)[] partials) =>
        Tone(seconds, _ => hertz, partials);

    public static Wave Noise(double seconds, Random dice) => Of(seconds, _ => dice.NextDouble() * 2 - 1);

    public static Wave operator +(Wave a, Wave b) => a.With(b, 0);

    public static Wave operator *(Wave a, double loudness) => a.Shaped(_ => loudness);

    /// <summary>Lays another wave over this one, from this second on.</summary>
    public Wave With(Wave other, double at, double loudness = 1)
    {
        int start = (int)(at * Rate);
        float[] mixed = new float[Math.Max(samples.Length, start + other.Samples.Length)];
        samples.CopyTo(mixed, 0);
        for (int i = 0; i < other.Samples.Length; i++)
        {
            mixed[start + i] += (float)(other.Samples[i] * loudness);
        }

        return new Wave(mixed);
    }

    public Wave Then(Wave other, double pause = 0) => With(other, Seconds + pause);

    /// <summary>Changes the loudness over time.</summary>
    public Wave Shaped(Func<double, double> loudness) =>
        Of(Seconds, t => samples[Math.Min(samples.Length - 1, (int)Math.Round(t * Rate))] * loudness(t));

    /// <summary>Dies away: after this many seconds a third is left. The last tenth goes down to silence, or the end would tick.</summary>
    public Wave Fading(double seconds, double attack = 0.002)
    {
        double length = Seconds;
        return Shaped(t => Math.Min(1, t / attack) * Math.Exp(-t / seconds) * Math.Min(1, (length - t) / length * 10));
    }

    /// <summary>Swells and dies away, loudest at this share of its length.</summary>
    public Wave Swelling(double peak = 0.4)
    {
        double length = Seconds;
        return Shaped(t =>
        {
            double at = t / length;
            double side = at < peak ? at / peak : (1 - at) / (1 - peak);
            return Math.Pow(Math.Sin(Math.Clamp(side, 0, 1) * Math.PI / 2), 2);
        });
    }

    /// <summary>Keeps what lies around a tone; the width is its share of that tone.</summary>
    public Wave Band(Func<double, double> hertz, double width = 0.5) => Filtered(hertz, width, Filter.Band);

    public Wave Band(double hertz, double width = 0.5) => Band(_ => hertz, width);

    public Wave Low(Func<double, double> hertz) => Filtered(hertz, 1.4, Filter.Low);

    public Wave Low(double hertz) => Low(_ => hertz);

    public Wave High(double hertz) => Filtered(_ => hertz, 1.4, Filter.High);

    /// <summary>Softens high tones in the moments when they are strong, for a bright vowel close to the ear hurts.</summary>
    public Wave Mellow()
    {
        const double enough = 0.06;
        double loudest = Power().Samples.Max();
        float[] high = High(1500).Samples;
        float[] power = new Wave(high).Power().Samples;
        return Of(Seconds, t =>
        {
            int i = (int)Math.Round(t * Rate);
            return samples[i] - high[i] * (1 - Math.Sqrt(Math.Min(1, enough * loudest / Math.Max(power[i], 1e-12))));
        });
    }

    /// <summary>The mean square around each moment.</summary>
    private Wave Power()
    {
        double power = 0;
        return Mapped(sample => power += (sample * sample - power) / (0.01 * Rate));
    }

    /// <summary>Rounds off what is too loud, like a warm old speaker.</summary>
    public Wave Warm(double drive) => Shaped(_ => drive).Mapped(value => Math.Tanh(value) / Math.Tanh(drive));

    public Wave Mapped(Func<double, double> map) => new(Array.ConvertAll(samples, sample => (float)map(sample)));

    /// <summary>Plays it faster and higher, or slower and lower.</summary>
    public Wave Pitched(double factor) => Of(Seconds / factor, t =>
    {
        double at = t * factor * Rate;
        int i = (int)at;
        return i + 1 < samples.Length ? samples[i] + (samples[i + 1] - samples[i]) * (at - i) : 0;
    });

    public Wave Reversed() => new([.. samples.Reverse()]);

    public Wave Cut(double from, double to) => new(samples[(int)(from * Rate)..Math.Min(samples.Length, (int)(to * Rate))]);

    /// <summary>Lets the last moment fade, so that nothing breaks off.</summary>
    public Wave Ended()
    {
        double length = Seconds;
        return Shaped(t => Math.Min(1, (length - t) / 0.02));
    }

    /// <summary>
    /// Makes the end run into the beginning, by laying the last moment under the first. For noise: its loudness stays even
    /// when the squares of both shares add up to one. Tones fit by themselves if they swing a whole number of times.
    /// </summary>
    public Wave Closed(double overlap = 0.4)
    {
        int shared = (int)(overlap * Rate);
        float[] closed = samples[..^shared];
        for (int i = 0; i < shared; i++)
        {
            double share = (double)i / shared * Math.PI / 2;
            closed[i] = (float)(closed[i] * Math.Sin(share) + samples[closed.Length + i] * Math.Cos(share));
        }

        return new Wave(closed);
    }

    /// <summary>A small friendly room around it.</summary>
    public Wave Room(double amount, double seconds = 0.35) => Echoes.Around(this, amount, seconds);

    private Wave Filtered(Func<double, double> hertz, double width, Filter kind)
    {
        var filter = new StateFilter();
        return Of(Seconds, t => filter.Pass(samples[Math.Min(samples.Length - 1, (int)Math.Round(t * Rate))], hertz(t), width, kind));
    }
}
