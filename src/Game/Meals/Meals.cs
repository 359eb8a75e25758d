using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Meals;

/// <summary>What sets one kind of meal apart from others.</summary>
/// <param name="Consume">Finds the behaviour with which somebody takes the thing to its mouth.</param>
/// <param name="Keeps">What the eater goes on doing meanwhile: it must not drop what it holds.</param>
/// <param name="FoodTrait">Marks what is for this meal.</param>
/// <param name="ForbiddenTraits">Who has one of these takes no part.</param>
/// <param name="Likes">Whether this eater takes this thing.</param>
/// <param name="UseUp">Told after each bite or sip; answers whether nothing is left.</param>
internal sealed record MealRules(
    BehaviourDescriptor Consume,
    PersistentBehavioursHelper Keeps,
    Trait FoodTrait,
    List<Trait> ForbiddenTraits,
    Func<IActor, IActor, bool> Likes,
    Func<IActor, bool> UseUp);

/// <summary>
/// What eating and drinking have in common: somebody who is tapped, or offered, takes what it holds to its mouth.
/// If its owner doesn't give it up, the owner is asked to let it eat where it is.
/// </summary>
internal sealed class Meals(IActivity activity, ICastingService castingService, IPersistentBehavioursService persistentBehaviours, IActorCache? actorCache, MealRules rules)
{
    public void Serve(IActorSource eaters, Component owner)
    {
        eaters.WhileGiven(owner, eater => Taps(eater).Where(_ => !eater.HasAny(rules.ForbiddenTraits)).Subscribe(_ => OnTap(eater, eaters)));
        eaters.LostActor.Subscribe(eater => castingService.Free(eater, activity)).AddTo(owner);
    }

    public bool Offer(IActor eater) => !eater.HasAny(rules.ForbiddenTraits) && HeldBy(eater).Any(held => held.Has(rules.FoodTrait)) && TryBegin(eater);

    private static IEnumerable<IActor> HeldBy(IActor holder) =>
        holder.GetActorComponent<INewInventoryComponent>().Held();

    private static Observable<Unit> TapsOn(IActor? actor) =>
        actor?.GetActorComponent<ITouchInputComponent>()?.OnPointerClick.AsUnitObservable() ?? Observable.Empty<Unit>();

    /// <summary>A tap on what somebody holds is meant for the holder.</summary>
    private static Observable<Unit> Taps(IActor eater)
    {
        IEnumerable<ReadOnlyObservableValue<IActor?>> hands = eater.GetActorComponent<INewInventoryComponent>()?.HeldActorCollection.Values ?? [];
        return Observable.Merge(hands.Select(hand => hand.Select(TapsOn).Switch()).Append(TapsOn(eater)));
    }

    private List<IActor> FoodOf(IActor eater) => [.. HeldBy(eater).Where(held => held.Has(rules.FoodTrait) && rules.Likes(eater, held))];

    /// <summary>Who holds nothing for this meal is left to others: it may be about to drink.</summary>
    private void OnTap(IActor eater, IActorSource eaters)
    {
        if (FoodOf(eater).Count > 0 && !castingService.IsOwner(eater, activity) && !TryBegin(eater))
        {
            SuggestTo(eater, eaters);
        }
    }

    private bool TryBegin(IActor eater)
    {
        if (Stay.TryBegin(castingService, eater, activity, UrgencyLevel.Normal, persistentBehaviours, rules.Keeps) is not { } stay)
        {
            return false;
        }

        Join.AllEnded(FoodOf(eater).Select(food => Consume(eater, food).Do(_ => OnBite(stay, food)))).Subscribe(_ => stay.Free()).AddTo(stay);
        return true;
    }

    private Observable<Unit> Consume(IActor eater, IActor food) =>
        rules.Consume.Run<IConsumeBehaviour>(eater).Behaviour?.Activate(food) ?? Observable.Empty<Unit>();

    private void OnBite(Stay stay, IActor food)
    {
        if (!stay.IsOver && rules.UseUp(food))
        {
            stay.Actor.GetActorComponent<INewInventoryComponent>()?.DestroyHeldActor(food, activity);
            stay.Free();
        }
    }

    private void SuggestTo(IActor eater, IActorSource eaters)
    {
        if (rules.Consume.Run<IConsumeBehaviour>(eater).Behaviour is not { } behaviour)
        {
            return;
        }

        Observable<IActor> end = eaters.LostActor.Where(lost => lost == eater)
            .Merge(castingService.WhenOwnershipChanged(eater).Select(_ => eater))
            .Merge(eater.OnDestroyed);
        foreach (IActor food in FoodOf(eater))
        {
            eater.SuggestBehaviour(castingService, behaviour, food).OrNothing().Until(end).Take(1).Subscribe(_ =>
            {
                if (castingService.TryCast(food, activity, UrgencyLevel.High, allowPersistentBehaviours: false).Result)
                {
                    actorCache.PutAway(food);
                }
            });
        }
    }
}
