namespace Engine;

/// <summary>Something that plays one clip at a time: a component in the scene, or one of a group's variations.</summary>
public interface IAudioSource
{
    bool IsPlaying { get; }

    /// <summary>From 0 to 1; what lies beyond is cut off.</summary>
    float Volume { get; set; }

    /// <summary>1 is as recorded, 0 stands still in silence, below 0 runs backwards.</summary>
    float Pitch { get; set; }

    /// <summary>How strong each tone is at the moment. See <see cref="SoundSystem.ReadSpectrum(Span{float}, SpectrumWindow)"/>.</summary>
    void ReadSpectrum(Span<float> values, SpectrumWindow window);
}
