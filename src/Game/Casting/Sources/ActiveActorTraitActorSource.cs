using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Follows the child from one actor with a trait to the next: offers the one it uses now and withdraws the one before.
/// So the first after the start is only remembered.
/// </summary>
public sealed class ActiveActorTraitActorSource : Component, IActorSource
{
    public Trait? trait;

    /// <summary>Offers the one before, and withdraws the one that is used now.</summary>
    public bool negate;

    private readonly ObservableValue<IActor?> current = new();
    private readonly ObservableValue<IActor?> previous = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    public ReadOnlyObservableValue<IActor?> ActorStream => current;

    public ReadOnlyObservableValue<IActor?> LostActorsStream => previous;

    public Observable<IActor> Actors => ActorsOf(negate ? previous : current).Where(actor => actor.Exists());

    public Observable<IActor> LostActor => ActorsOf(negate ? current : previous);

    protected override void OnStart() => actorActivityTracker.LastActiveActorStream()
        .Where(actor => actor.Has(trait))
        .Pairwise()
        .Subscribe(pair => (current.Value, previous.Value) = (pair.Current, pair.Previous))
        .AddTo(this);

    private static Observable<IActor> ActorsOf(Observable<IActor?> value) => value.Where(actor => actor != null).Select(actor => actor!);
}
