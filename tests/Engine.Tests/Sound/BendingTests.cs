/*
 * Plays a looped sine tone, changes a setting of its source while it sounds and measures the
 * samples that come out. PlayTone starts the source, HearWhile applies one value after another and
 * joins what is heard, and SharpestBend turns that into a number which a click drives up. The
 * other tests compare loudness and spectrum with the share of the tone that should be left. Game
 * frames and rendered samples advance together, 800 samples to a frame.
 */
namespace Engine.Tests;

/// <summary>What a finger does to music while it plays: nothing of it may click.</summary>
public class BendingTests : SoundTest
{
    /// <summary>Soft enough to pass the output unchanged.</summary>
    private const float Loudness = 0.1f;

    [Fact]
    public void Speed_glides_through_a_stop_and_back()
    {
        AudioSource source = PlayTone(200);
        float[] heard = HearWhile(source, [1, 1.5f, 0.3f, 0, 0, -1, -1.5f, 1], static (source, speed) => source.Pitch = speed);
        // At normal speed the tone bends by 0.1 * (2π * 200 / 48000)² = 0.00007, at 1.5 by 2.25
        // times as much, 0.00015. The lower bound thus proves that the speed did change.
        Assert.InRange(SharpestBend(heard), 0.0001f, 0.0004f);
        Assert.Equal(Loudness, heard[^1600..].Max(), 0.002f);
    }

    [Fact]
    public void Cut_offs_jump_as_they_like()
    {
        AudioSource source = PlayTone(200);
        float[] heard = HearWhile(source, [0, 500, 0, 2000, 30, 0], static (source, hertz) => source.HighPass = hertz);
        Assert.InRange(SharpestBend(heard), 0.0001f, 0.002f);
        heard = HearWhile(source, [0, 100, 8000, 300, 0], static (source, hertz) => source.LowPass = hertz);
        Assert.InRange(SharpestBend(heard), 0.0001f, 0.002f);
        Assert.Equal(Loudness, heard[^1600..].Max(), 0.002f);
    }

    /// <summary>
    /// With a cut-off of 1000 Hz, 0.71 is left at the cut-off, 0.71² = 0.5 after both filters, (100
    /// / 1000)² = 0.01 and (1000 / 3970)² = 0.06 beyond it.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1, 1)]
    [InlineData(0, 1000, 1, 0.71f, 0.06f)]
    [InlineData(1000, 0, 0.01f, 0.71f, 1)]
    [InlineData(1000, 1000, 0.01f, 0.5f, 0.06f)]
    public void Filters_take_low_and_high_tones_away(float highPass, float lowPass, float low, float middle, float high)
    {
        foreach ((float tone, float share) in new[] { (100f, low), (1000f, middle), (3970f, high) })
        {
            AudioSource source = PlayTone(tone);
            Sounds.Bus("Record").LowPass = lowPass;
            source.HighPass = highPass;
            Stage.Step();
            Hear(9600);
            Assert.Equal(Loudness * share, Hear(4800).Max(), 0.002f);

            float[] spectrum = new float[1024];
            source.ReadSpectrum(spectrum, SpectrumWindow.BlackmanHarris);
            Assert.Equal(Loudness * share, spectrum.Max(), 0.014f);
            source.Stop();
        }
    }

    [Fact]
    public void A_spectrum_goes_on_over_the_seam_of_a_loop()
    {
        AudioSource source = PlayTone(3000);
        float[] spectrum = new float[1024];
        Stage.Run(0.2f);
        for (int i = 0; i < 300; i++)
        {
            source.Pitch = i < 150 ? 1 : -1;
            Stage.Step();
            source.ReadSpectrum(spectrum, SpectrumWindow.BlackmanHarris);
            // A band is 48000 / 2048 = 23.4375 Hz wide, so 3000 Hz falls exactly on band 128.
            Assert.Equal(Loudness, spectrum[128], 0.004f);
        }
    }

    /// <summary>A loop of one second.</summary>
    private AudioSource PlayTone(float hertz)
    {
        AudioSource source = Scene.Create("Record").Add<AudioSource>(added => (added.loop, added.bus) = (true, "Record"));
        // Whole hertz give whole waves in one second, so the loop itself has no corner at its
        // seam.
        source.clip = Add("tone",
            [.. Enumerable.Range(0, VoiceMixer.Rate).Select(i => MathF.Sin(2 * MathF.PI * hertz * i / VoiceMixer.Rate) * Loudness)]);
        source.Play();
        return source;
    }

    private float[] HearWhile(AudioSource source, float[] values, Action<AudioSource, float> set)
    {
        // The start of the tone is rendered and dropped, or its onset would count as a bend.
        Stage.Run(0.1f);
        Hear(800);
        return [.. values.SelectMany(value =>
        {
            set(source, value);
            return Enumerable.Range(0, 6).SelectMany(_ =>
            {
                Stage.Step();
                return Hear(800);
            });
        })];
    }

    /// <summary>How far a sample lies off the line through the two before it: a click is a corner.</summary>
    private static float SharpestBend(float[] heard) =>
        Enumerable.Range(2, heard.Length - 2).Max(i => MathF.Abs(heard[i] - 2 * heard[i - 1] + heard[i - 2]));
}
