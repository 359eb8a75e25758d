/*
 * Joins the states of all players into one value, true while at least one is not Inactive, and
 * sends an audio event when that changes.
 */
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Music;

/// <summary>As long as somebody makes music, that of the play-set gives way.</summary>
public sealed class GivesTheTune : Component, IReactiveConditional
{
    /// <summary>Each carries an <see cref="IMusicTrackTrigger"/>.</summary>
    [Required] public List<SceneObject> players = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>Somebody plays.</summary>
    public ReadOnlyObservableValue<bool> IsMet => field ??= Observable.Merge(States)
        .Select(_ => Array.Exists(States, static state => state.Value != TriggerState.Inactive))
        .ToValue(this);

    /// <summary>
    /// Read from the players once and kept, so later changes to the list have no effect.
    /// </summary>
    private ReadOnlyObservableValue<TriggerState>[] States => field ??= [.. players.Select(static player => player.Get<IMusicTrackTrigger>()!.State)];

    /// <summary>
    /// Skip(1) passes over the first value, so an event is sent only for what follows it.
    /// </summary>
    protected override void OnStart() =>
        IsMet.Skip(1).Subscribe(isPlaying => audioService.TriggerCustomEvent(isPlaying ? "lower_background_music" : "raise_background_music", Transform)).AddTo(this);
}
