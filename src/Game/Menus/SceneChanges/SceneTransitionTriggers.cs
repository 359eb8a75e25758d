using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Menus;

/// <summary>Covers the screen and fires after a while.</summary>
public sealed class SceneTransitionStrategyTrigger : Component, ITrigger
{
    [Required] public SceneTransitionStrategy? sceneTransitionStrategy;
    public float duration = 1;

    public Observable<Unit> Triggered => field ??= Cold.Defer(() =>
    {
        sceneTransitionStrategy!.ShowTransitionOverlay(false);
        return After.Seconds(duration);
    });
}

/// <summary>Covers the screen and fires when a sound has ended; without the sound at once.</summary>
public sealed class SceneTransitionAudioStrategyTrigger : Component, ITrigger
{
    [Required] public SceneTransitionStrategy? sceneTransitionStrategy;
    public string transitionSoundGroup = "";

    /// <summary>Told to the sound lists as well.</summary>
    public string optionalSoundEvent = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    public Observable<Unit> Triggered => field ??= Cold.Defer(() =>
    {
        sceneTransitionStrategy!.ShowTransitionOverlay(false);
        if (optionalSoundEvent.Length > 0)
        {
            audioService.TriggerCustomEvent(optionalSoundEvent, Transform);
        }

        return audioService.ObservePlaySoundGroup(transitionSoundGroup, Transform, follow: false).Take(1).AsUnitObservable();
    });
}
