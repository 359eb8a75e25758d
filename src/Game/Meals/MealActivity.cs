using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Meals;

/// <summary>
/// What eating and drinking have in common: somebody who is tapped, or offered, takes what it holds to its mouth.
/// If its owner doesn't give it up, the owner is asked to let it eat where it is.
/// </summary>
public abstract class MealActivity : Activity, IOfferableActivity, ITraitQueryable
{
    public ActivityTraits activityTraits = new() { traits = [Traits.Meal] };

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected abstract IActorSource Eaters { get; }

    /// <summary>Marks what is for this meal.</summary>
    protected abstract Trait FoodTrait { get; }

    /// <summary>Who has one of these takes no part.</summary>
    protected abstract List<Trait> ForbiddenTraits { get; }

    /// <summary>Finds the behaviour with which somebody takes the thing to its mouth.</summary>
    protected abstract BehaviourDescriptor Consuming { get; }

    public bool Offer(IActor actor) =>
        !actor.HasAny(ForbiddenTraits) && actor.GetActorComponent<INewInventoryComponent>().IsHoldingAny(FoodTrait) && TryBegin(actor);

    /// <summary>
    /// Lets somebody take what it holds, wherever it is: as a tap does. Who holds nothing for this meal is left to others: it may be about
    /// to drink.
    /// </summary>
    public void Feed(IActor eater)
    {
        if (FoodOf(eater).Count > 0 && !Has(eater) && !TryBegin(eater))
        {
            SuggestTo(eater);
        }
    }

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override PropMoves AllowedPropMoves => PropMoves.ActorHold | PropMoves.ActorRelease | PropMoves.NonActorRelease;

    protected override void OnStart()
    {
        Eaters.WhileGiven(this, eater => Taps(eater).Where(_ => !eater.HasAny(ForbiddenTraits)).Subscribe(_ => Feed(eater)));
        Eaters.LostActor.Subscribe(Free).AddTo(this);
    }

    protected virtual bool Likes(IActor eater, IActor food) => true;

    /// <summary>Told after each bite or sip; answers whether nothing is left.</summary>
    protected abstract bool UseUp(IActor food);

    private static Observable<Unit> TapsOn(IActor? actor) =>
        actor?.Clicks().AsUnitObservable() ?? Observable.Empty<Unit>();

    /// <summary>A tap on what somebody holds is meant for the holder.</summary>
    private static Observable<Unit> Taps(IActor eater)
    {
        IEnumerable<ReadOnlyObservableValue<IActor?>> hands = eater.GetActorComponent<INewInventoryComponent>()?.Hands ?? [];
        return Observable.Merge(hands.Select(hand => hand.Select(TapsOn).Switch()).Append(TapsOn(eater)));
    }

    private List<IActor> FoodOf(IActor eater) => [.. eater.Held().Where(held => held.Has(FoodTrait) && Likes(eater, held))];

    private bool TryBegin(IActor eater)
    {
        if (Borrow(eater) is not { } stay)
        {
            return false;
        }

        stay.FreeAfter(Join.AllEnded(FoodOf(eater).Select(food => Consume(eater, food).Do(_ => OnBite(stay, food)))));
        return true;
    }

    private Observable<Unit> Consume(IActor eater, IActor food) =>
        Consuming.Run<IConsumeBehaviour>(eater).Behaviour?.Activate(food) ?? Observable.Empty<Unit>();

    private void OnBite(Stay stay, IActor food)
    {
        // What was pulled away from its mouth is no longer its food.
        if (!stay.IsOver && stay.Actor.Holds(food) && UseUp(food))
        {
            stay.Actor.GetActorComponent<INewInventoryComponent>()?.DestroyHeldActor(food, this);
            stay.Free();
        }
    }

    private void SuggestTo(IActor eater)
    {
        if (Consuming.Run<IConsumeBehaviour>(eater).Behaviour is not { } behaviour)
        {
            return;
        }

        Observable<IActor> end = Eaters.LostActor.Where(lost => lost == eater)
            .Merge(CastingService.WhenOwnershipChanged(eater).Select(_ => eater))
            .Merge(eater.OnDestroyed);
        foreach (IActor food in FoodOf(eater))
        {
            eater.SuggestBehaviour(CastingService, behaviour, food).OrNothing().Until(end).Take(1).Subscribe(_ =>
            {
                if (eater.Holds(food) && CastingService.TryCast(food, this, UrgencyLevel.High, allowPersistentBehaviours: false).Result)
                {
                    actorCache.PutAway(food);
                }
            }).AddTo(this);
        }
    }
}
