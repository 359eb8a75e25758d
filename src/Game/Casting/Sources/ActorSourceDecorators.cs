using Bravonauts.SceneServices;
using quillory.utils;
using R3;

namespace Bravonauts.Casting;

/// <summary>Lets only some actors of another source through. Losses all pass.</summary>
[RunOrder(Start = StartOrder.SourceDecorators)]
public sealed class FilteredActorSourceDecorator : LiveActorSource
{
    [Required] public Component? originalActorSource;
    [Required] public Component? aditionalFilter;

    protected override void OnStart()
    {
        var source = (IActorSource)originalActorSource!;
        source.Actors.Where(((IActorFilter)aditionalFilter!).IsAllowed).Subscribe(Offer).AddTo(this);
        source.LostActor.Subscribe(Withdraw).AddTo(this);
    }
}

/// <summary>Several sources as one.</summary>
public sealed class OrActorSourceDecorator : Component, IActorSource
{
    [Required] public List<Component> sources = [];

    public List<Component> Sources => sources;

    public Observable<IActor> Actors => Observable.Merge(sources.Cast<IActorSource>().Select(source => source.Actors));

    public Observable<IActor> LostActor => Observable.Merge(sources.Cast<IActorSource>().Select(source => source.LostActor));
}

/// <summary>Offers whom all of several sources offer, and withdraws whom one of them withdraws.</summary>
[RunOrder(Start = StartOrder.SourceDecorators)]
public sealed class AndActorSourceDecorator : LiveActorSource
{
    /// <summary>Each carries an <see cref="IActorSource"/>.</summary>
    [Required] public List<SceneObject> actorSourceObjects = [];

    protected override void OnStart()
    {
        List<IActorSource> sources = [.. actorSourceObjects.Select(carrier => carrier.Get<IActorSource>()!)];

        // The checkers listen first, so that each knows of an actor before it is asked about it.
        List<ActorSourceChecker> checkers = [.. sources.Select(source => new ActorSourceChecker(source, this))];
        var offers = new Dictionary<IActor, int>();
        Observable.Merge(sources.Select(source => source.LostActor)).Subscribe(actor =>
        {
            // Each offer is withdrawn.
            offers.Remove(actor, out int count);
            for (int i = 0; i < count; i++)
            {
                Withdraw(actor);
            }
        }).AddTo(this);
        Observable.Merge(sources.Select(source => source.Actors))
            .Where(actor => checkers.TrueForAll(checker => checker.IsInSource(actor)))
            .Subscribe(actor =>
            {
                offers[actor] = offers.GetValueOrDefault(actor) + 1;
                Offer(actor);
            })
            .AddTo(this);
    }

    /// <summary>Remembers whom a source offers.</summary>
    public sealed class ActorSourceChecker
    {
        private readonly HashSet<IActor> inSource = [];

        public ActorSourceChecker(IActorSource actorSource, Component owner)
        {
            actorSource.Actors.Subscribe(actor => inSource.Add(actor)).AddTo(owner);
            actorSource.LostActor.Subscribe(actor => inSource.Remove(actor)).AddTo(owner);
        }

        public bool IsInSource(IActor actor) => inSource.Contains(actor);
    }
}

/// <summary>Offers whom another source withdraws, and the other way round.</summary>
public sealed class NegateActorSourceDecorator : Component, IActorSource
{
    public ActorSourceGetter actorSourceGetter = new();

    public Observable<IActor> Actors => actorSourceGetter.ActorSource.LostActor;

    public Observable<IActor> LostActor => actorSourceGetter.ActorSource.Actors;

    [Authored]
    public sealed class ActorSourceGetter
    {
        /// <summary>Carries the <see cref="IActorSource"/>.</summary>
        [Required] public SceneObject? actorSourceObject;

        private IActorSource? actorSource;

        public IActorSource ActorSource => actorSource ??= actorSourceObject!.Get<IActorSource>()!;
    }
}

/// <summary>Picks some at random of all whom another source offers in one frame.</summary>
public sealed class RandomFromBatchActorSourceDecorator : Component, IActorSource
{
    public int amountToTake = 1;

    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;

    public IActorSource ActorSource => field ??= actorSourceObject!.Get<IActorSource>()!;

    public Observable<IActor> Actors => field ??= ActorSource.Actors
        .BatchByFrame()
        .SelectMany(batch => batch.InPlaceSuffle().Take(amountToTake).ToObservable())
        .Share();

    public Observable<IActor> LostActor => field ??= Actors.SelectMany(actor => ActorSource.LostActor.Where(lost => lost == actor).Take(1)).Share();
}
