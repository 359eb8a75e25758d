using Bravonauts.Hands;
using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// A tap on the picture of a drop calls the nearest hero with a watering can. As long as nobody has one, the can itself says where it is, and
/// somebody fetches it.
/// </summary>
public sealed class CallsForWater : Component
{
    public List<(PlantGrowingDisplay Display, OfferableQuestDriverActivity Watering)> beds = [];
    [Required] public MonoActor? can;

    /// <summary>Sends somebody for the can.</summary>
    [Required] public OnTapPickUpActorActivity? fetching;

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>It may also stand where seeds are served.</summary>
    private bool IsCanFree => can.Exists() && can!.HasAny([Traits.Idle, Traits.Served]);

    protected override void OnStart()
    {
        foreach ((PlantGrowingDisplay display, OfferableQuestDriverActivity watering) in beds)
        {
            display.TappedStream.Where(static need => need == PlantNeed.Water).Subscribe(_ => Call(watering)).AddTo(this);
        }
    }

    private IEnumerable<IActor> NearestTo(OfferableQuestDriverActivity watering) =>
        castingService.AllActors.OrderBy(actor => Vector3.DistanceSquared(actor.Place(), watering.Transform.Position));

    private void Call(OfferableQuestDriverActivity watering)
    {
        if (!NearestTo(watering).Any(watering.Offer) && IsCanFree)
        {
            can!.Transform.PlaySound("sfx_boing_small");
            can.Transform.CompleteTweens();
            can.Transform.PunchRotation(new Vector3(0, 0, 16), 0.7f, vibrato: 7);
            fetching!.SendSomebody(can);
        }
    }
}

/// <summary>Lets pass who has a watering can in the hand.</summary>
internal sealed class HoldsWateringCanActorFilter : Component, IActorFilter
{
    public bool IsAllowed(IActor actor) => WateringCans.HeldBy(actor, StationTraits.WateringCan) != null;
}
