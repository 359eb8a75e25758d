using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A tap on the picture of a drop calls the nearest hero with a watering can.</summary>
public sealed class CallsForWater : Component
{
    public List<(PlantGrowingDisplay Display, OfferableQuestDriverActivity Watering)> beds = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        foreach ((PlantGrowingDisplay display, OfferableQuestDriverActivity watering) in beds)
        {
            display.TappedStream.Where(static need => need == PlantNeed.Water).Subscribe(_ => Call(watering)).AddTo(this);
        }
    }

    private void Call(OfferableQuestDriverActivity watering) => _ = castingService.AllActors
        .OrderBy(actor => Vector3.DistanceSquared(actor.Place(), watering.Transform.Position)).Any(watering.Offer);
}

/// <summary>Lets pass who has a watering can in the hand.</summary>
internal sealed class HoldsWateringCanActorFilter : Component, IActorFilter
{
    public bool IsAllowed(IActor actor) => WateringCans.HeldBy(actor, StationTraits.WateringCan) != null;
}
