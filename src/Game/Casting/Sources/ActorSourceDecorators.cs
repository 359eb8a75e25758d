using R3;

namespace Bravonauts.Casting;

/// <summary>Lets only some actors of another source through. Losses all pass.</summary>
public sealed class FilteredActorSourceDecorator : Component, IActorSource
{
    public Component? originalActorSource;
    public Component? aditionalFilter;

    private readonly Subject<IActor> actors = new();
    private readonly Subject<IActor> lostActors = new();

    public Observable<IActor> Actors => actors;

    public Observable<IActor> LostActor => lostActors;

    protected override void OnStart()
    {
        var source = (IActorSource)originalActorSource!;
        source.Actors.Where(((IActorFilter)aditionalFilter!).IsAllowed).Subscribe(actors.OnNext).AddTo(this);
        source.LostActor.Subscribe(lostActors.OnNext).AddTo(this);
    }
}

/// <summary>Several sources as one.</summary>
public sealed class OrActorSourceDecorator : Component, IActorSource
{
    public List<Component> sources = [];

    public List<Component> Sources => sources;

    public Observable<IActor> Actors => Observable.Merge(sources.Cast<IActorSource>().Select(source => source.Actors));

    public Observable<IActor> LostActor => Observable.Merge(sources.Cast<IActorSource>().Select(source => source.LostActor));
}
