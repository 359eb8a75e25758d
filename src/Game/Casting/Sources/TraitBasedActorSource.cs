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

    public Observable<IActor> Actors => field ??= castingService.FromEachActor(actor => new MatchStream(this, actor, matches: true));

    public Observable<IActor> LostActor => field ??= Actors.LostWith(actor => new MatchStream(this, actor, matches: false));

    private Trait[] Watched => field ??= [.. mustHaveTraits, .. mustHaveAnyTraits, .. cantHaveTraits];

    private bool Matches(IActor actor) =>
        actor.HasAll(mustHaveTraits) && (mustHaveAnyTraits.Count == 0 || actor.HasAny(mustHaveAnyTraits)) && !actor.HasAny(cantHaveTraits);

    /// <summary>
    /// Emits an actor each time it begins to match, or ceases to. Every source has one for every actor, so it is a stream of its own:
    /// composed of others it would take three times the memory.
    /// </summary>
    private sealed class MatchStream(TraitBasedActorSource source, IActor actor, bool matches) : Observable<IActor>
    {
        protected override IDisposable SubscribeCore(Observer<IActor> observer)
        {
            bool? last = null;
            var watching = new IDisposable[source.Watched.Length];
            Look();
            for (int i = 0; i < watching.Length; i++)
            {
                watching[i] = actor.GetTrait(source.Watched[i]).Subscribe(new Listener(Look));
            }

            return Disposable.Combine(watching);

            void Look()
            {
                bool isMatch = source.Matches(actor);
                if (isMatch != last)
                {
                    last = isMatch;
                    if (isMatch == matches)
                    {
                        observer.OnNext(actor);
                    }
                }
            }
        }
    }

    private sealed class Listener(Action look) : Observer<bool>
    {
        protected override void OnNextCore(bool value) => look();

        protected override void OnErrorResumeCore(Exception error) => Log.Exception(error);

        protected override void OnCompletedCore(Result result) { }
    }
}
