/*
 * Folds the states of several music triggers into one condition, which is met while at least one
 * of them is not Inactive.
 */
using Bravonauts.SceneServices;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Music;

/// <summary>Whether any of several players makes music.</summary>
public sealed class SomebodyPlays : Component, IReactiveConditional
{
    /// <summary>Each carries an <see cref="IMusicTrackTrigger"/>.</summary>
    [Required] public List<SceneObject> players = [];

    /// <summary>
    /// Any change rereads all the states, so one player stopping leaves this true while another
    /// still plays. Incorrect counts as playing too.
    /// </summary>
    public ReadOnlyObservableValue<bool> IsMet => field ??= Observable.Merge(States)
        .Select(_ => Array.Exists(States, static state => state.Value != TriggerState.Inactive))
        .ToValue(this);

    private ReadOnlyObservableValue<TriggerState>[] States => field ??= [.. players.Select(static player => player.Get<IMusicTrackTrigger>()!.State)];
}
