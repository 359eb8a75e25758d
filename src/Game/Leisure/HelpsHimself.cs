using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.Leisure;

/// <summary>Fetches food that is laid out, and which comes back, and eats it where he was before: fingers want to reach the table, too.</summary>
internal sealed class HelpsHimself(FreeTime freeTime, Feeding feeding) : IPastime
{
    private const float Reach = 1.2f;
    private const float ArrivalRadius = 0.1f;

    /// <summary>So long the child sees what he has taken.</summary>
    private const float SecondsInHand = 0.6f;

    public bool TryBegin(IActor actor)
    {
        if (actor.Has(Traits.HoldingItem)
            || freeTime.Lately.Pick(actor, freeTime.Everybody.Where(IsLaidOut)) is not { } dish
            || freeTime.Take(actor) is not { } stay)
        {
            return false;
        }

        Vector3 home = actor.Place();
        stay.FreeAfter(Can.GoTo.Arrive(actor, dish.Place(), Reach)
            .Where(hasArrived => hasArrived && TryTake(dish, actor))
            .SelectMany(static _ => After.Seconds(SecondsInHand))
            .SelectMany(_ => Can.GoTo.Arrive(actor, freeTime.Ground.Near(home, actor), ArrivalRadius))
            .Do(_ => feeding.LetEatSoon(actor)));
        return true;
    }

    private bool TryTake(IActor dish, IActor actor)
    {
        if (!IsLaidOut(dish) || Can.HoldRight.Run<IHoldActorBehaviour>(actor).Behaviour is not { } hold)
        {
            return false;
        }

        actor.GetActorComponent<INewInventoryComponent>()?.OfferActorPegging(dish, "hold", hold);
        return true;
    }

    private bool IsLaidOut(IActor thing) =>
        thing.Exists() && thing.Has(Traits.Served) && (thing.Has(Traits.Food) || thing.Has(Traits.Drink)) && freeTime.IsInPicture(thing.Place());
}
