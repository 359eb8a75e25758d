using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Mixing;

/// <summary>
/// Tells how strong the low, middle and high tones of the music are, in bands as wide as the ear hears them. It listens to a sound
/// group, to the track that a mixer lets be heard, or to one source.
/// </summary>
public sealed class AudioAnalyzer : Component
{
    public bool useSoundGroup = true;
    public bool useMixerController;
    public string soundGroupName = "mus_ghettoBlaster";
    public AudioSource? audioSource;

    /// <summary>Carries an <see cref="IMixerController"/>.</summary>
    public SceneObject? optionalMixerControllerObject;

    /// <summary>A power of two.</summary>
    public int numSamples = 1024;
    public int numBands = 6;

    /// <summary>Up to which pitch it listens, in mels.</summary>
    public int maxMel = 2000;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IReadOnlyList<IAudioSource>? sources;
    private float[] spectrumData = [];
    private float[] freqBand = [];

    /// <summary>The lowest tones first.</summary>
    public IReadOnlyList<float> FreqBand => freqBand;

    protected override void OnStart()
    {
        spectrumData = new float[numSamples];
        freqBand = new float[numBands];
        if (useSoundGroup)
        {
            sources = audioService.GetSoundGroupAudioSources(soundGroupName);
        }
        else if (useMixerController && optionalMixerControllerObject != null)
        {
            optionalMixerControllerObject.Get<IMixerController>()!.ActiveAudioSource
                .Where(static source => source != null).Subscribe(source => sources = [source!]).AddTo(this);
        }
        else
        {
            sources = [audioSource!];
        }
    }

    protected override void OnUpdate()
    {
        if (sources == null)
        {
            Stage.Get<SoundSystem>().ReadSpectrum(spectrumData, SpectrumWindow.BlackmanHarris);
        }
        else
        {
            FindPlaying(sources)?.ReadSpectrum(spectrumData, SpectrumWindow.BlackmanHarris);
        }

        int step = maxMel / numBands;
        for (int i = 0; i < numBands; i++)
        {
            freqBand[i] = 100 * Average(EntryAt(step * i), Math.Min(EntryAt(step * (i + 1)), numSamples - 1));
        }
    }

    private static IAudioSource? FindPlaying(IReadOnlyList<IAudioSource> sources)
    {
        for (int i = 0; i < sources.Count; i++)
        {
            if (sources[i].IsPlaying)
            {
                return sources[i];
            }
        }

        return null;
    }

    /// <summary>Where in the spectrum a pitch lies.</summary>
    private int EntryAt(int mel)
    {
        double hertz = 700 * (Math.Pow(10, mel / 2595.0) - 1);
        return (int)(hertz * numSamples / (VoiceMixer.Rate / 2));
    }

    /// <summary>A band above all that the spectrum has is silent.</summary>
    private float Average(int first, int last)
    {
        if (first > last)
        {
            return 0;
        }

        float sum = 0;
        for (int i = first; i <= last; i++)
        {
            sum += spectrumData[i];
        }

        return sum / (last - first + 1);
    }
}
