using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Weather;

/// <summary>Blows now more and now less. Leaves and three sounds show how much, and others can follow its strength.</summary>
public sealed class Wind : Component, IReferenceFloat
{
    /// <summary>Of the shortest wait: how long a change takes.</summary>
    private const float ShareOfChange = 0.85f;

    /// <summary>Seconds from one change to the next.</summary>
    public float minDelay = 5;
    public float maxDelay = 25;
    [Required] public List<float> windValues = [];
    [Required] public ParticleSystem? leafParticles;
    public AudioSource? lowWind;
    public AudioSource? mediumWind;
    public AudioSource? strongWind;

    /// <summary>How much of its full volume each sound has, by the wind's strength.</summary>
    public Curve lowWindVolumeCurve = Curve.Through((0, 0), (0.6f, 1), (1.4f, 0));
    public Curve mediumWindVolumeCurve = Curve.Through((0.5f, 0), (1.2f, 1), (2, 0.2f));
    public Curve strongWindVolumeCurve = Curve.Through((1.2f, 0), (2, 1));
    public float lowWindVolume = 0.5f;
    public float mediumWindVolume = 0.5f;
    public float strongWindVolume = 0.5f;

    private readonly ObservableValue<float> strength = new(1);

    /// <summary>1 is a fresh breeze, 0 a calm.</summary>
    public ReadOnlyObservableValue<float> Value => strength;

    protected override void OnStart()
    {
        FloatRange speed = leafParticles!.speed;
        Array.ForEach([lowWind, mediumWind, strongWind], static sound => sound?.Play());
        strength.Subscribe(now => Show(now, speed)).AddTo(this);
        WaitForChange();
    }

    private void Show(float now, FloatRange speed)
    {
        if (now <= 0)
        {
            leafParticles!.Stop();
        }
        else if (!leafParticles!.IsEmitting)
        {
            leafParticles.Play();
        }

        leafParticles.speed = (speed.Least * now, speed.Most * now);
        Sound(lowWind, lowWindVolumeCurve, lowWindVolume);
        Sound(mediumWind, mediumWindVolumeCurve, mediumWindVolume);
        Sound(strongWind, strongWindVolumeCurve, strongWindVolume);

        void Sound(AudioSource? sound, Curve share, float volume)
        {
            if (sound != null)
            {
                sound.Volume = share.Evaluate(now) * volume;
            }
        }
    }

    private void WaitForChange() => CallLater(nameof(Change), Rng.Range(minDelay, maxDelay), Change);

    private void Change()
    {
        List<float> others = windValues.FindAll(value => value != strength.Value);
        if (others.Count == 0)
        {
            WaitForChange();
            return;
        }

        Tweens.Value(() => strength.Value, now => strength.Value = now, Rng.Pick(others), minDelay * ShareOfChange)
            .Target(this).OnComplete(WaitForChange);
    }
}
