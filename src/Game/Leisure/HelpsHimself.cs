using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.Leisure;

/// <summary>Goes to food that is laid out, and which comes back, and eats some.</summary>
internal sealed class HelpsHimself(FreeTime freeTime, Feeding feeding) : IPastime
{
    private const float Reach = 1.2f;

    public bool TryBegin(IActor actor)
    {
        if (actor.Has(Traits.HoldingItem)
            || freeTime.Lately.Pick(actor, freeTime.Everybody.Where(IsLaidOut)) is not { } dish
            || freeTime.Take(actor) is not { } stay)
        {
            return false;
        }

        stay.FreeAfter(Can.GoTo.Arrive(actor, dish.Place(), Reach).Do(hasArrived =>
        {
            if (hasArrived && IsLaidOut(dish) && Can.HoldRight.Run<IHoldActorBehaviour>(actor).Behaviour is { } hold)
            {
                actor.GetActorComponent<INewInventoryComponent>()?.OfferActorPegging(dish, "hold", hold);
                feeding.LetEatSoon(actor);
            }
        }));
        return true;
    }

    private bool IsLaidOut(IActor thing) =>
        thing.Exists() && thing.Has(Traits.Served) && (thing.Has(Traits.Food) || thing.Has(Traits.Drink)) && freeTime.IsInPicture(thing.Place());
}
