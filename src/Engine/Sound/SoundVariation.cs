namespace Engine;

/// <summary>One of the recordings of a group or playlist.</summary>
public sealed class SoundVariation : SoundChannel, IAudioSource
{
    internal SoundVariation(SoundSystem system, AudioClip clip, SoundChannel output)
        : base(system, clip.Name, output) => Clip = clip;

    public AudioClip Clip { get; }
}
