namespace Bravonauts.Places.Tests;

/// <summary>Measures how loud something is to the ear, with the weights of the recommendation BS.1770, pauses included.</summary>
internal sealed class LoudnessMeter
{
    private const int FramesOfMoment = 24;

    private readonly Weight[] shelves = [Shelf(), Shelf()];
    private readonly Weight[] lows = [Lows(), Lows()];
    private readonly List<double> moments = [];
    private readonly float[] heard = new float[VoiceMixer.Rate / Clock.FramesPerSecond * VoiceMixer.Channels * FramesOfMoment];

    /// <summary>On average, in decibels below full scale.</summary>
    public double Mean => Decibels(moments.Average());

    /// <summary>What is there also in the quietest quarter of all moments.</summary>
    public double Constant => Decibels(moments.Order().ElementAt(moments.Count / 4));

    /// <summary>Plays on for some tenths of a second.</summary>
    public void Listen(Stage stage)
    {
        SoundSystem sounds = stage.Get<SoundSystem>();
        int samples = heard.Length / FramesOfMoment;
        for (int frame = 0; frame < FramesOfMoment; frame++)
        {
            stage.Step();
            foreach (PlayingSound sound in sounds.Playing)
            {
                sound.ReadNow();
            }

            sounds.Mixer.Render(heard.AsSpan(frame * samples, samples));
        }

        Add(heard);
    }

    /// <param name="samples">Left and right in turn, at 48 kHz.</param>
    private void Add(ReadOnlySpan<float> samples)
    {
        double power = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            double weighed = lows[i % 2].Pass(shelves[i % 2].Pass(samples[i]));
            power += weighed * weighed;
        }

        moments.Add(power * 2 / samples.Length);
    }

    private static double Decibels(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-9));

    private static Weight Shelf() => new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);

    private static Weight Lows() => new(1, -2, 1, -1.99004745483398, 0.99007225036621);

    private sealed class Weight(double b0, double b1, double b2, double a1, double a2)
    {
        private double first;
        private double second;

        public double Pass(double sample)
        {
            double passed = b0 * sample + first;
            first = b1 * sample - a1 * passed + second;
            second = b2 * sample - a2 * passed;
            return passed;
        }
    }
}
