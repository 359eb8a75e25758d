using Bravonauts.TapToys;

namespace Bravonauts.Music;

/// <summary>One layer of the music: who switches it, and the custom event for each of its states.</summary>
[Authored]
public sealed class MusicTrackTriggerMapping
{
    public string? correctTrackCustomEvent;
    public string? incorrectTrackCustomEvent;
    public string? stopTrackCustomEvent;

    /// <summary>Carries the <see cref="IMusicTrackTrigger"/>.</summary>
    [Required] public SceneObject? triggerObject;

    private IMusicTrackTrigger? trigger;

    public string? CorrectTrackCustomEvent => correctTrackCustomEvent;

    public string? IncorrectTrackCustomEvent => incorrectTrackCustomEvent;

    public string? StopTrackCustomEvent => stopTrackCustomEvent;

    public IMusicTrackTrigger Trigger => trigger ??= triggerObject!.Get<IMusicTrackTrigger>()!;

    public string? EventFor(TriggerState state) => state switch
    {
        TriggerState.Correct => CorrectTrackCustomEvent,
        TriggerState.Incorrect => IncorrectTrackCustomEvent,
        _ => StopTrackCustomEvent,
    };
}
