namespace quillory.prototyping;

/// <summary>A loop that is louder and higher the faster something goes, and silent when it stands.</summary>
/// <param name="seconds">How long it takes to follow.</param>
public sealed class SpeedLoop(AudioSource source, float seconds)
{
    private const float Audible = 0.1f;

    private float volume;
    private float pitch;
    private float volumeChange;
    private float pitchChange;

    /// <summary>Swells from silence again.</summary>
    public void Restart()
    {
        volume = 0;
        pitch = 0;
        volumeChange = 0;
        pitchChange = 0;
        Apply();
    }

    public void Follow(float targetVolume, float targetPitch)
    {
        volume = SmoothDamp.Float(volume, targetVolume, ref volumeChange, seconds);
        pitch = SmoothDamp.Float(pitch, targetPitch, ref pitchChange, seconds);
        Apply();
        if (volume > Audible && !source.IsPlaying)
        {
            source.Play();
        }
        else if (volume < Audible && source.IsPlaying)
        {
            source.Stop();
        }
    }

    private void Apply() => (source.Volume, source.Pitch) = (volume, pitch);
}
