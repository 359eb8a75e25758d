using R3;

namespace Bravonauts.Places.Park;

/// <summary>
/// After the raid: heroes cheer, and the nearest to what the villain dropped sees to it. Pizza is eaten, balloons are pulled down from the
/// air and shown to the child.
/// </summary>
public sealed class RecoverCacklorPropActivity : Activity
{
    private const float ShortestCheer = 2, LongestCheer = 2.5f;
    private const float ReachOfHand = 0.5f;

    /// <summary>One has to see where it flies.</summary>
    private const float SecondsBeforePull = 0.8f;
    private const float SecondsBeforeBite = 0.75f;
    private const float SecondsWithBalloons = 0.55f;
    private const float SecondsToSwallow = 0.3f;

    private static readonly IActorBehaviourQuery ShootAndPull = ActorBehaviourQuery.Empty.AddTag(StandardBehaviourTags.ShootAndPull, mustHave: true);

    /// <summary>On as long as a hero is here.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Heroes without anything better to do.</summary>
    public float celebrateDuration = 10;
    public Trait pizzaPropType = Traits.Pizza;
    public Trait balloonPropType = Traits.Balloon;

    private readonly List<IActor> castedActors = [];
    private readonly Subject<IActor> recovering = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorSource heroActorsSource = null!;
    private CacklorActivity cacklorActivity = null!;

    /// <summary>What nobody has fetched yet.</summary>
    private IActor? waitingProp;

    /// <summary>What a hero sets out for. Both are <see cref="Traits.Fetching"/> until it is in his hands.</summary>
    public Observable<IActor> Recovering => recovering;

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    /// <summary>Who fetches something needs his hands for it.</summary>
    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => !actor.Has(Traits.Fetching);

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        (heroActorsSource, cacklorActivity) = (Get<IActorSource>()!, Get<CacklorActivity>()!);
        List<IActor> heroes = [];
        heroActorsSource.WhileGiven(this, hero =>
        {
            heroes.Add(hero);
            return Disposable.Create(() => heroes.Remove(hero));
        });
        cacklorActivity.Finished.Subscribe(_ =>
        {
            heroes.ToList().ForEach(CelebrateFightEnd);
            Fetch();
        }).AddTo(this);
        cacklorActivity.DroppedPropStream.Subscribe(prop =>
        {
            waitingProp = prop;
            Fetch();
        }).AddTo(this);
    }

    /// <summary>Who is given a pizza or balloons meanwhile has better to do.</summary>
    private void CelebrateFightEnd(IActor hero)
    {
        if (Borrow(hero) is not { } stay)
        {
            return;
        }

        castedActors.Add(hero);
        stay.Undo(() => castedActors.Remove(hero));
        stay.Activate(simpleBehaviours);
        Observable<IActor> gift = NewHeldPropStream(hero).Take(1).Share();
        Every.Seconds(Rng.Range(ShortestCheer, LongestCheer)).StartWith(Unit.Default).Until(gift)
            .Select(_ => Can.Happy.Play(hero))
            .Switch().Subscribe().AddTo(stay);
        stay.FreeAfter(After.Seconds(celebrateDuration).Until(gift).Merge(gift.SelectMany(prop => Enjoy(hero, prop))));
    }

    private Observable<IActor> NewHeldPropStream(IActor hero) =>
        (hero.GetActorComponent<INewInventoryComponent>()?.Changes() ?? Observable.Empty<Unit>()).StartWith(Unit.Default)
            .SelectMany(_ => hero.Held().Where(held => held.HasAny([pizzaPropType, balloonPropType])).ToObservable());

    /// <summary>Whoever is nearest.</summary>
    private void Fetch()
    {
        if (waitingProp is not { } prop || !prop.Exists() || castedActors.Count == 0)
        {
            return;
        }

        IActor hero = castedActors.Nearest(prop.Place()) ?? castedActors[0];
        waitingProp = null;

        // A new stay: the cheering ends.
        Free(hero);
        if (Borrow(hero) is not { } stay)
        {
            return;
        }

        if (Borrow(prop) is not { } goods)
        {
            stay.Free();
            return;
        }

        // Whatever it did until now.
        ((Component)prop).Transform.KillTweens();
        stay.Undo(goods.Free);
        stay.Activate(simpleBehaviours);
        stay.Mark(Traits.Fetching);
        goods.Mark(Traits.Fetching);
        recovering.OnNext(prop);
        Observable<bool> way = prop.Has(pizzaPropType) ? Can.GoTo.Arrive(hero, prop.Place(), ReachOfHand) : GrabBalloonStream(hero, prop);

        // The child may be quicker. When the way is over, and not before, the hero takes it: that ends its stay here, too.
        Observable<bool> wayOver = way.Until(goods.Ended).DefaultIfEmpty(false).Take(1).TakeLast(1);
        stay.FreeAfter(wayOver.SelectMany(isThere => isThere && Has(prop) && TakeInHand(hero, prop) ? Enjoy(hero, prop) : Can.Happy.Play(hero)));
    }

    /// <summary>Whoever takes one of the two away ends it.</summary>
    private static Observable<bool> GrabBalloonStream(IActor hero, IActor prop) => After.Seconds(SecondsBeforePull).SelectMany(_ =>
        ShootAndPull.Run<ITargetedEphemeralBehaviour<(Transform, Vector3), bool>>(hero).Behaviour is { } line
            ? line.Activate((((Component)prop).Transform, Vector3.Zero)).Take(1).DefaultIfEmpty(false).Do(onDispose: line.Stop)
            : Observable.Return(true));

    private bool TakeInHand(IActor hero, IActor prop)
    {
        (BehaviourDescriptor hold, string anchor) = prop.Has(pizzaPropType) ? (Can.HoldRight, "hold") : (Can.HoldLeft, Thing.LeftGrip);
        if (!LetHold(hero, prop, anchor, hold.Run<IHoldActorBehaviour>(hero).Behaviour))
        {
            return false;
        }

        hero.GetActorComponent<INewInventoryComponent>()?.ReleaseToInventoryActivity(prop);
        return true;
    }

    /// <summary>Pizza is eaten. Balloons are shown to the child, and kept.</summary>
    private Observable<Unit> Enjoy(IActor hero, IActor prop) => Can.TurnTo.Turn(hero, mainCamera.Transform.Position)
        .SelectMany(_ => prop.Has(pizzaPropType)
            ? After.Seconds(SecondsBeforeBite).SelectMany(_ => Can.Eat.Play(hero)).SelectMany(static _ => After.Seconds(SecondsToSwallow))
            : After.Seconds(SecondsWithBalloons))
        .SelectMany(_ => Can.Happy.Play(hero));
}
