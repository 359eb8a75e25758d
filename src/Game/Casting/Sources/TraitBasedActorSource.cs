using R3;

namespace Bravonauts.Casting;

/// <summary>Emits each actor whenever it comes to have the right traits, those included that have them already.</summary>
public sealed class TraitBasedActorSource : Component, IActorSource
{
    public List<Trait> mustHaveTraits = [];
    public List<Trait> mustHaveAnyTraits = [];
    public List<Trait> cantHaveTraits = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<IActor> Actors => field ??= castingService.FromEachActor(actor => Matches(actor).Where(matches => matches).Select(_ => actor));

    public Observable<IActor> LostActor => field ??= Actors.LostWith(actor => Matches(actor).Where(matches => !matches));

    private Trait[] Watched => field ??= [.. mustHaveTraits, .. mustHaveAnyTraits, .. cantHaveTraits];

    private Observable<bool> Matches(IActor actor) => Watched.Length == 0
        ? Observable.Return(true).Concat(Observable.Never<bool>())
        : Observable.Merge(Array.ConvertAll(Watched, actor.GetTrait)).Select(_ => MatchesNow(actor)).DistinctUntilChanged();

    private bool MatchesNow(IActor actor) =>
        actor.HasAll(mustHaveTraits) && (mustHaveAnyTraits.Count == 0 || actor.HasAny(mustHaveAnyTraits)) && !actor.HasAny(cantHaveTraits);
}
