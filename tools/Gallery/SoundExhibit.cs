/*
 * Makes a xylophone whose sounds are computed rather than loaded. Register renders one clip for
 * each step and puts it in the sound system under the name bar_ and the step. Build makes the bars
 * and looks the groups up by the same name when one is tapped, so the two must agree on Steps and
 * on that name.
 */
namespace Gallery;

/// <summary>A xylophone.</summary>
internal static class SoundExhibit
{
    private const int Rate = 48000;

    /// <summary>
    /// Semitones above the lowest bar. Each multiplies the pitch by the twelfth root of two, so
    /// step 12 doubles 523.25 to 1046.5.
    /// </summary>
    private static readonly int[] Steps = [0, 2, 4, 5, 7, 9, 11, 12];

    public static void Register(Stage stage)
    {
        var bank = new SoundBank();
        foreach (int step in Steps)
        {
            AudioClip clip = AudioClip.FromSamples($"bar_{step}", Ring(523.25f * MathF.Pow(2, step / 12f)), Rate);
            bank.Add(clip);
            bank.groups[clip.Name] = new SoundGroupData { clips = [clip.Name], placed = true };
        }

        stage.Get<SoundSystem>().Add(bank);
    }

    public static void Build(Stand stand)
    {
        for (int i = 0; i < Steps.Length; i++)
        {
            string sound = $"bar_{Steps[i]}";
            var size = new Vector3(0.34f, 0.14f, 2.4f - i * 0.18f);
            // Subtracting 3.5 centres the eight bars, from -1.47 to 1.47. A group that is not
            // found is skipped, and the bar still dips.
            Toy.Make(stand.Top, Shapes.Box(size, 0.05f), Toy.Colors[i % 5], new Vector3((i - 3.5f) * 0.42f, 0.2f, 0), sound).WhenTapped(bar =>
            {
                bar.Stage.Get<SoundSystem>().FindGroup(sound)?.Play(bar.Transform);
                Tweens.Complete(bar.Transform);
                bar.Transform.PunchPosition(new Vector3(0, -0.12f, 0), 0.3f);
            });
        }
    }

    /// <summary>
    /// One second of a fading tone, with an overtone at four times the pitch that dies away much
    /// faster and gives the stroke its edge. The sum stays within 0.4 * 1.3 = 0.52, so it does not
    /// clip.
    /// </summary>
    private static float[] Ring(float pitch)
    {
        float[] samples = new float[Rate];
        for (int i = 0; i < samples.Length; i++)
        {
            float time = (float)i / Rate;
            samples[i] = 0.4f * MathF.Exp(-6 * time)
                * (MathF.Sin(MathF.Tau * pitch * time) + 0.3f * MathF.Sin(4 * MathF.Tau * pitch * time) * MathF.Exp(-20 * time));
        }

        return samples;
    }
}
