using SoundKit;

namespace Bravonauts.Places.Tests;

/// <summary>Measures how loud something is to the ear, pauses included.</summary>
internal sealed class LoudnessMeter
{
    private const int FramesOfMoment = 24;

    private readonly Ear[] ears = [new(), new()];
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
            double weighed = ears[i % 2].Hear(samples[i]);
            power += weighed * weighed;
        }

        moments.Add(power * 2 / samples.Length);
    }

    private static double Decibels(double power) => Ear.Decibels(Math.Max(power, 1e-9));
}
