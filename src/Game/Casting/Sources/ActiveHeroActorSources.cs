using R3;

namespace Bravonauts.Casting;

/// <summary>Offers the hero whom the child uses, at once and each time it is used, until another takes its place.</summary>
public sealed class ActiveHeroActorSource : Component, IActorSource
{
    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    public Observable<IActor> Actors => field ??= activityTracker.LastActiveHero.Where(report => report != null).Select(report => report!.Actor);

    public Observable<IActor> LostActor => field ??=
        Actors.SelectMany(hero => activityTracker.LastActiveHero.Where(report => report?.Actor != hero).Take(1).Select(_ => hero));
}

/// <summary>Offers the hero whom the child used before, each time it uses one.</summary>
public sealed class BecameInactiveActorSource : Component, IActorSource
{
    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    public Observable<IActor> Actors => field ??=
        activityTracker.LastActiveHero.Pairwise().Where(reports => reports.Previous != null).Select(reports => reports.Previous!.Actor);

    public Observable<IActor> LostActor => Observable.Never<IActor>();
}

/// <summary>The same as <see cref="ActiveHeroActorSource"/> for those who want to hear only of later heroes.</summary>
public sealed class LastActiveHeroActorSource : LiveActorSource
{
    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    private IActor? hero;

    protected override void OnStart() => actorActivityTracker.LastActiveHero.Subscribe(report =>
    {
        IActor? before = hero;
        hero = report?.Actor;
        if (hero != null)
        {
            Offer(hero);
        }

        if (before != null && before != hero)
        {
            Withdraw(before);
        }
    }).AddTo(this);
}
