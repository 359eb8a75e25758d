using System.Numerics;

namespace Bravonauts.Mixing;

/// <summary>Listens to all that is heard, and keeps how loud its lowest tones are for every <see cref="AudioSyncer"/>.</summary>
public sealed class AudioSpectrum : Component
{
    private readonly float[] m_audioSpectrum = new float[128];

    public ReadOnlySpan<float> Values => m_audioSpectrum;

    protected override void OnUpdate()
    {
        Stage.Get<SoundSystem>().ReadSpectrum(m_audioSpectrum, SpectrumWindow.Hamming);
        Stage.Get<Loudness>().SpectrumValue = 100 * m_audioSpectrum[0];
    }
}

/// <summary>A bar that shows a range of the tones.</summary>
public sealed class AudioEqualizerBand : Component
{
    private const float Loudest = 10;

    [Required] public AudioSpectrum? spectrum;
    public int minBand;

    /// <summary>The first one that no longer counts.</summary>
    public int maxBand;
    public float heightFactor = 10;

    protected override void OnUpdate()
    {
        float sum = 0;
        for (int i = minBand; i < maxBand; i++)
        {
            sum += spectrum!.Values[i];
        }

        float average = maxBand > minBand ? sum / (maxBand - minBand) : 0;
        Transform.LocalScale = Transform.LocalScale with { Y = Math.Clamp(average, 0, Loudest) * heightFactor };
    }
}

/// <summary>One value for the whole stage.</summary>
internal sealed class Loudness : StageSystem
{
    public float SpectrumValue { get; set; }
}
