using quillory.utils;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>
/// Gives people without a plan a little errand: a stroll, a bench, a stall. Sleepers are sent on their way after a while, or woken.
/// Whoever else wants somebody gets him at once.
/// </summary>
public sealed class KippoHQDirector : Activity
{
    /// <summary>Not all of them begin at once.</summary>
    private const float LongestFirstWait = 20;
    private const float LongestWaitUnseen = 2;
    private const int ShortestNap = 10, LongestNap = 20;
    private const float ArrivalRadius = 1;
    private const float ShortestRest = 3, LongestRest = 10;

    /// <summary>Who goes deeper into the picture, or comes out of it, goes by the lane.</summary>
    private const float SameDepth = 0.5f;

    private static readonly BehaviourDescriptor FloatAway = Can.Do("FloatAway");

    public Trait civilianTrait = Traits.Civilian;
    public Trait boredTrait = Traits.Bored;
    public Trait sleepingTrait = Traits.Sleeping;

    /// <summary>Each carries an <see cref="IOfferableActivity"/>.</summary>
    [Required] public SceneObject? vendingActivityObject;
    [Required] public SceneObject? balloonStallActivity;
    [Required] public List<SceneObject> benches = [];

    /// <summary>On as long as somebody is on an errand.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor wakeUp = Can.Do(Actions.WakeUp);
    public BehaviourDescriptor eat = Can.Eat;
    [Required] public List<Transform> walkTarget = [];

    /// <summary>Points on the path.</summary>
    [Required] public List<Transform> backToLane = [];
    public Trait balloonPropType = Traits.Balloon;
    public Trait pizzaPropType = Traits.Pizza;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override void OnStart() =>
        CastingService.ActorsStream().Where(actor => actor.Has(civilianTrait) && !actor.Has(Traits.Resident)).Subscribe(civilian =>
    {
        When(civilian, boredTrait, BoredDelay).Subscribe(_ => GetBoredActions(civilian).GetWeightedRandomValue()(civilian)).AddTo(this);

        When(civilian, sleepingTrait, static _ => After.Seconds(Rng.Range(ShortestNap, LongestNap)))
            .Subscribe(_ => new (Action<IActor>, float)[] { (GoToAction, 3), (WakeUpAction, 1) }.GetWeightedRandomValue()(civilian))
            .AddTo(this);
    }).AddTo(this);

    /// <summary>Each time that somebody has been so for a while.</summary>
    private static Observable<Unit> When(IActor civilian, Trait trait,
        Func<IActor, Observable<Unit>> delay) => After.Seconds(Rng.Range(0, LongestFirstWait))
        .SelectMany(_ => civilian.GetTrait(trait))
        .While(() => delay(civilian))
        .Until(civilian.OnDestroyed);

    private Observable<Unit> BoredDelay(IActor civilian) =>
        civilian.IsSeenBy(mainCamera) ? Observable.Return(Unit.Default) : After.Seconds(Rng.Range(0, LongestWaitUnseen));

    private bool HasPizza(IActor civilian) => civilian.Held().Any(held => held.Has(pizzaPropType));

    private List<(Action<IActor> Errand, float Weight)> GetBoredActions(IActor civilian)
    {
        bool hasPizza = HasPizza(civilian);
        bool hasBalloon = civilian.Held().Any(held => held.Has(balloonPropType));
        List<(Action<IActor>, float)> errands = hasPizza
            ? [(EatAction, 0.5f), (GoSitAction, 1), (GoToAction, 0.2f)] : [(GoToAction, 7), (GoToPizzaStallAction, 1)];
        if (hasBalloon)
        {
            errands.Add((ReleaseBalloonsAction, 0.75f));
        }
        else if (!hasPizza)
        {
            errands.Add((GoToBallonStall, 1));
        }

        return errands;
    }

    private Stay? Cast(IActor civilian)
    {
        Stay? stay = Borrow(civilian, civilian.Has(sleepingTrait) ? UrgencyLevel.High : UrgencyLevel.Normal);
        stay?.Activate(simpleBehaviours);
        return stay;
    }

    private void GoToAction(IActor civilian)
    {
        if (Cast(civilian) is not { } stay)
        {
            return;
        }

        Vector3 from = civilian.Place();
        Vector3 goal = walkTarget.MaxBy(target => Vector3.Distance(target.Position, from))!.Position;
        Observable<bool> walk = MathF.Abs(goal.Z - from.Z) < SameDepth || backToLane.Count == 0
            ? Can.GoTo.Stroll(civilian, goal, ArrivalRadius)
            : Can.GoTo.Stroll(civilian, GetClosestBackToLane(from, goal), 0).SelectMany(_ => Can.GoTo.Stroll(civilian, goal, ArrivalRadius));
        stay.FreeAfter(walk.SelectMany(_ => After.Seconds(Rng.Range(ShortestRest, LongestRest))));
    }

    /// <summary>The nearest point of the path, or the next one if the nearest lies behind.</summary>
    private Vector3 GetClosestBackToLane(Vector3 position, Vector3 destination)
    {
        Transform[] nearest = [.. backToLane.OrderBy(point => Vector3.DistanceSquared(point.Position, position)).Take(2)];
        return nearest.Length == 1
            || Vector3.DistanceSquared(nearest[0].Position, destination) <= Vector3.DistanceSquared(nearest[0].Position,
                nearest[1].Position) ? nearest[0].Position : nearest[1].Position;
    }

    private void GoSitAction(IActor civilian) => OfferTo(civilian, benches.Select(_ => Rng.Pick(benches)));

    private void GoToPizzaStallAction(IActor civilian) => OfferTo(civilian, [vendingActivityObject!]);

    private void GoToBallonStall(IActor civilian) => OfferTo(civilian, [balloonStallActivity!]);

    /// <summary>To one after the other, until somebody has room. They ask for idle people, so nobody is borrowed for that.</summary>
    private static void OfferTo(IActor civilian, IEnumerable<SceneObject> places) =>
        _ = places.Any(place => place.Get<IOfferableActivity>()!.Offer(civilian));

    private void EatAction(IActor civilian) => Cast(civilian)?.FreeAfter(eat.Play(civilian));

    private void ReleaseBalloonsAction(IActor civilian)
    {
        foreach (IActor balloon in civilian.Held().Where(held => held.Has(balloonPropType)).ToArray())
        {
            Borrow(balloon, UrgencyLevel.High)?.Activate(FloatAway);
        }
    }

    private void WakeUpAction(IActor civilian) => wakeUp.Suggest(CastingService, civilian).Subscribe().AddTo(this);
}
