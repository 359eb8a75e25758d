using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>A tapped thing goes to whoever sits right at it: nobody gets up from a table to fetch what lies on it. Food is eaten there.</summary>
public sealed class TakesFromSeat : Component
{
    private const float Reach = 2;

    [Required] public TraitBasedActorSource? things;
    [Required] public Feeding? feeding;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => things!.WhileGiven(this, thing =>
        thing.GetActorComponent<ITouchInputComponent>()?.OnPointerClick.Subscribe(_ => OfferToNeighbour(thing)) ?? Disposable.Empty);

    private void OfferToNeighbour(IActor thing)
    {
        if (castingService.AllActors.Where(actor => actor.Has(Traits.Sitting) && !actor.Has(Traits.HoldingItem))
            .Nearest(thing.Place()) is { } neighbour
            && Vector3.Distance(neighbour.Place(), thing.Place()) < Reach
            && Can.HoldRight.Run<IHoldActorBehaviour>(neighbour).Behaviour is { } hold)
        {
            neighbour.GetActorComponent<INewInventoryComponent>()?.OfferActorPegging(thing, "hold", hold);
            feeding!.LetEatSoon(neighbour);
        }
    }
}
