using R3;

namespace Bravonauts.Mixing;

/// <summary>Lets the toy play from the start.</summary>
public sealed class PlayMixerControllerOnSceneStart : Component
{
    [Required] public SceneObject? mixerControllerObject;

    protected override void OnStart() => mixerControllerObject!.Get<IMixerController>()!.Play();
}

/// <summary>Takes the low tones of one source away, up to a property's value in hertz.</summary>
public sealed class HighPassAdapter : Component
{
    [Required] public AudioSource? audioHighPassFilter;
    [Required] public MixerPropertyId? propertyId;
    [Required] public SceneObject? mixerControllerObject;

    protected override void OnStart() => mixerControllerObject!.FindMixerProperty(propertyId!)?.CurrentValue
        .Subscribe(hertz => audioHighPassFilter!.HighPass = hertz).AddTo(this);
}

/// <summary>
/// Plays the track that is heard as fast as a property says, and only that one. Tracks that should stay in step need the pitch
/// of their bus instead: see <see cref="MixerPropertyMapping"/>.
/// </summary>
public sealed class PitchAdapter : Component
{
    [Required] public MixerPropertyId? propertyId;
    [Required] public SceneObject? mixerControllerObject;

    protected override void OnStart()
    {
        if (mixerControllerObject!.FindMixerProperty(propertyId!) is not { } property)
        {
            return;
        }

        Observable<AudioSource> active = mixerControllerObject!.Get<IMixerController>()!.ActiveAudioSource.Where(static source => source != null)!;
        property.CurrentValue.CombineLatest(active, static (pitch, source) => (pitch, source))
            .Subscribe(static now => now.source.Pitch = now.pitch).AddTo(this);
    }
}
