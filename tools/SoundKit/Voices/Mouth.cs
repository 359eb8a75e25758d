using System.Globalization;

namespace SoundKit;

/// <summary>
/// Speaks: pulses of the vocal cords and breath, sent through the resonances of a mouth that moves from sound to sound.
/// </summary>
public sealed class Mouth(Figure figure, Random dice)
{
    private const int Step = 24;
    private const double Brightness = 1.1;

    /// <summary>A voice starts each syllable so many semitones low, and slides up.</summary>
    private const double OnsetDepth = 2.5;
    private static readonly double OnsetFade = Math.Exp(-(double)Step / (0.025 * Wave.Rate));

    /// <summary>Toys speak with more feeling than people, so everything takes a little longer.</summary>
    private const double Drawl = 1.25;

    /// <summary>So many semitones a speaker's voice sinks at the end.</summary>
    private const double Sigh = 4;

    private readonly double[] widths = [70, 90, 140, 220, 300, 400, 500];
    private readonly Resonance[] resonances = [new(), new(), new(), new(), new(), new(), new()];
    private readonly StateFilter hissing = new();
    private readonly StateFilter brightness = new();
    private readonly StateFilter chest = new();
    private readonly StateFilter nose = new();

    /// <param name="phones">See <see cref="Phone.Read"/>.</param>
    /// <param name="melody">Heights in semitones from the figure's calm pitch, evenly over the whole length.</param>
    public Wave Say(string phones, string melody)
    {
        List<(Phone Phone, double Seconds)> said = Phone.Read(phones);
        for (int i = 0; i < said.Count; i++)
        {
            Phone phone = said[i].Phone;
            said[i] = (phone with { F1 = dice.About(phone.F1, 0.05), F2 = dice.About(phone.F2 * figure.Smile, 0.05) },
                said[i].Seconds * Drawl / figure.Pace * dice.About(1, 0.16));
        }

        double shift = (dice.NextDouble() - 0.5) * 2.2;
        return Utter(said, [.. melody.Split(' ')
            .Select(height => (double.Parse(height, CultureInfo.InvariantCulture) + (dice.NextDouble() - 0.5) * 1.4) * figure.Lively
                + shift)], 0.08 + 0.04 * dice.NextDouble(), Sigh);
    }

    /// <summary>One syllable on one note. It slides up to it a little, as children do.</summary>
    public Wave Sing(string consonant, string vowel, int key, double seconds)
    {
        double height = key - 69 + 12 * Math.Log2(440 / figure.Pitch);
        return Utter(Phone.Read($"{consonant}{60} {vowel}{(int)(seconds * 1000) - 60}"),
            [height - 0.7, height, height, height, height, height, height], 0.08, sigh: 0);
    }

    /// <param name="tail">Seconds in which the last sound rings out.</param>
    /// <param name="sigh">Semitones by which it sinks meanwhile.</param>
    private Wave Utter(List<(Phone Phone, double Seconds)> said, double[] heights, double tail, double sigh)
    {
        double length = said.Sum(part => part.Seconds);
        float[] made = new float[(int)((length + tail) * Wave.Rate)];
        var cords = new Cords(figure, dice);
        double hertz = figure.Pitch;
        double wander = 0;
        double onset = 1;
        Phone now = said[0].Phone;
        for (int i = 0; i < made.Length; i++)
        {
            double t = (double)i / Wave.Rate;
            if (i % Step == 0)
            {
                now = At(said, t);
                Tune(now, hertz);
                wander += (dice.NextDouble() - 0.5) * 0.004 - wander * 0.02;
                onset = now.Voice < 0.1 ? 1 : onset * OnsetFade;
            }

            double vibrato = 0.012 * Math.Clamp((t - 0.2) * 4, 0, 1) * Math.Sin(2 * Math.PI * 5.6 * t);
            double height = Height(heights, t / length) - sigh * Math.Max(0, t - length) / tail;
            hertz = figure.Pitch * Math.Pow(2, (height - onset * OnsetDepth) / 12) * (1 + vibrato + wander);

            // Who speaks higher speaks louder, too.
            double air = dice.NextDouble() * 2 - 1;
            double pulse = cords.Swing(hertz) * now.Voice * Math.Pow(2, height / 24);
            double sound = pulse + air * (now.Breath * 0.7 + now.Voice * figure.Breath * 0.25 * (cords.AreOpen ? 1 : 0.3));
            foreach (Resonance resonance in resonances)
            {
                sound = resonance.Pass(sound);
            }

            // A real mouth has endless resonances above these, which lift the high tones.
            sound += brightness.Pass(sound, 1900 / figure.Size, 1.4, Filter.High) * Brightness * figure.Size;
            sound += nose.Pass(pulse, 1150 / figure.Size, 0.3, Filter.Band) * figure.Honk * 5;
            sound += hissing.Pass(air, now.HissTone > 0 ? now.HissTone : 5000, 0.6, Filter.Band) * now.Hiss * 2;
            made[i] = (float)chest.Pass(sound, 90, 1.4, Filter.High);
        }

        // A breath runs out: the end is softer than the beginning.
        return new Wave(made).Shaped(t =>
            Math.Clamp(Math.Min(t / 0.012, (length + tail - t) / tail), 0, 1) * (1 - 0.4 * Math.Pow(t / (length + tail), 2)));
    }

    /// <summary>Where the mouth is on its way from one sound to the next.</summary>
    private static Phone At(List<(Phone Phone, double Seconds)> said, double t)
    {
        double start = 0;
        for (int i = 0; i < said.Count; i++)
        {
            (Phone phone, double seconds) = said[i];
            if (t < start + seconds || i == said.Count - 1)
            {
                Phone next = i + 1 < said.Count ? said[i + 1].Phone : phone;
                Phone last = i > 0 ? said[i - 1].Phone : phone;
                double middle = start + seconds / 2;
                double reach = Math.Min(seconds, 0.14) / 2;
                return t > middle
                    ? Between(phone, next, Ease((t - (start + seconds - reach)) / (2 * reach)))
                    : Between(last, phone, Ease((t - (start - reach)) / (2 * reach)));
            }

            start += seconds;
        }

        return said[^1].Phone;
    }

    private static double Ease(double share) => 0.5 - 0.5 * Math.Cos(Math.PI * Math.Clamp(share, 0, 1));

    private static Phone Between(Phone a, Phone b, double share)
    {
        double Mix(double from, double to) => from + (to - from) * share;

        // Cords and lips switch faster than the mouth changes its shape.
        double quick = Math.Clamp((share - 0.5) * 3 + 0.5, 0, 1);
        double Switch(double from, double to) => from + (to - from) * quick;
        return new Phone(
            Mix(a.F1, b.F1),
            Mix(a.F2, b.F2),
            Mix(a.F3, b.F3),
            Switch(a.Voice, b.Voice),
            Switch(a.Breath, b.Breath),
            Switch(a.Hiss, b.Hiss),
            quick < 0.5 ? a.HissTone : b.HissTone,
            Switch(a.Muffled, b.Muffled));
    }

    private static double Height(double[] heights, double share)
    {
        double at = Math.Clamp(share, 0, 1) * (heights.Length - 1);
        int i = Math.Min((int)at, heights.Length - 2);
        return heights.Length == 1 ? heights[0] : heights[i] + (heights[i + 1] - heights[i]) * Ease(at - i);
    }

    private void Tune(Phone phone, double hertz)
    {
        ReadOnlySpan<double> tones = [phone.F1, phone.F2, phone.F3, 3500, 4500, 5600, 6800];
        for (int i = 0; i < resonances.Length; i++)
        {
            // A small mouth holds its lowest resonance less sharply. Otherwise a high voice would be a mere whistle.
            double width = (widths[i] + (i == 0 ? hertz * 0.3 : 0)) * (1 + phone.Muffled * (i == 0 ? 0.5 : 4));
            double tone = tones[i] / figure.Size;

            // High voices open the mouth until its lowest resonance meets the pitch. Otherwise they would be all hiss.
            resonances[i].Tune(i == 0 ? Math.Max(tone, hertz) : tone, width / Math.Sqrt(figure.Size));
        }
    }

    private sealed class Resonance
    {
        private double a;
        private double b;
        private double c;
        private double last;
        private double before;

        public void Tune(double hertz, double width)
        {
            c = -Math.Exp(-2 * Math.PI * width / Wave.Rate);
            b = 2 * Math.Exp(-Math.PI * width / Wave.Rate) * Math.Cos(2 * Math.PI * hertz / Wave.Rate);
            a = 1 - b - c;
        }

        public double Pass(double sample)
        {
            double now = a * sample + b * last + c * before;
            before = last;
            last = now;
            return now;
        }
    }
}
