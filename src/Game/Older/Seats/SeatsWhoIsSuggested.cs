using Bravonauts.Casting;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Lets those sit down who are suggested to the pegs of a <see cref="SnapPegCollection"/>, on seats that otherwise look for themselves.
/// </summary>
public sealed class SeatsWhoIsSuggested : Component
{
    [Required] public ComposablePeggedActivity? seats;

    protected override void OnStart() => Get<SnapPegCollection>()!.SuggestedActorPeggingStream()
        .Where(static suggestion => suggestion.SnapPeg.IsEmpty() && !suggestion.Actor.Has(Traits.Dragged))
        .Subscribe(suggestion => seats!.Put(suggestion.Actor, (MonoSnapPeg)suggestion.SnapPeg))
        .AddTo(this);
}
