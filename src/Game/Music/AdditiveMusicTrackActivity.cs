using Bravonauts.Sounds;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Music;

/// <summary>Music in layers: each toy or player switches one of them, and lights go on while all play as they should.</summary>
public sealed class AdditiveMusicTrackActivity : Component
{
    /// <summary>The layers are set before the music begins, so that none is heard by mistake.</summary>
    private const float SecondsToMusic = 0.01f;

    public string? playMusicCustomEvent;
    public List<MusicTrackTriggerMapping> trackTriggerMappings = [];

    /// <summary>Are on while every layer is correct.</summary>
    public List<SceneObject> jamLighting = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        After.Seconds(SecondsToMusic).Subscribe(_ => Fire(playMusicCustomEvent)).AddTo(this);
        foreach (MusicTrackTriggerMapping track in trackTriggerMappings)
        {
            track.Trigger.State.Subscribe(_ => SwitchLights()).AddTo(this);
        }

        foreach (MusicTrackTriggerMapping track in trackTriggerMappings)
        {
            track.Trigger.State.Subscribe(state => Fire(track.EventFor(state))).AddTo(this);
        }
    }

    private void SwitchLights()
    {
        bool isJam = trackTriggerMappings.TrueForAll(track => track.Trigger.State.Value == TriggerState.Correct);
        jamLighting.ForEach(light => light.SetActive(isJam));
    }

    private void Fire(string? customEvent)
    {
        if (!string.IsNullOrEmpty(customEvent))
        {
            audioService.TriggerCustomEvent(customEvent, Transform);
        }
    }
}
