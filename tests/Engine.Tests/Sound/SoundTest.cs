namespace Engine.Tests;

/// <summary>A stage with a bank of sounds whose samples are easy to recognise.</summary>
public abstract class SoundTest : StageTest
{
    protected SoundTest()
    {
        Sounds = Stage.Get<SoundSystem>();
        Sounds.Add(Bank);
    }

    protected SoundSystem Sounds { get; }

    protected SoundBank Bank { get; } = new();

    /// <summary>A clip that holds one value all through.</summary>
    protected AudioClip AddSteady(string name, float value, float seconds) =>
        Add(name, Enumerable.Repeat(value, (int)(seconds * VoiceMixer.Rate)).ToArray());

    protected AudioClip Add(string name, float[] samples)
    {
        AudioClip clip = AudioClip.FromSamples(name, samples, VoiceMixer.Rate);
        Bank.Add(clip);
        return clip;
    }

    protected SoundGroup Group(string name, SoundGroupData data)
    {
        Bank.groups[name] = data;
        return Sounds.FindGroup(name)!;
    }

    /// <summary>What a device would play next: the left side.</summary>
    protected float[] Hear(int frames)
    {
        float[] output = new float[frames * 2];
        Sounds.Mixer.Render(output);
        return output.Where((_, i) => i % 2 == 0).ToArray();
    }
}
