using Bravonauts.Hands;
using Bravonauts.Quests;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// A tap on the picture of a drop calls the nearest hero with a watering can. As long as nobody has one, the can itself says where it is.
/// When the child plays on and a plant stays thirsty, a hero fetches the can, and where he never gets there the can comes by itself.
/// </summary>
public sealed class CallsForWater : Component
{
    private const float LongestFetch = 10;
    private const int HelpsUntilCanComes = 3;

    public List<(PlantGrowingDisplay Display, OfferableQuestDriverActivity Watering)> beds = [];
    [Required] public MonoActor? can;

    /// <summary>Sends somebody for the can.</summary>
    [Required] public OnTapPickUpActorActivity? fetching;

    /// <summary>Brings the can without anybody.</summary>
    [Required] public WatersByItself? selfHelp;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehaviours = null!;

    /// <summary>It may also stand where seeds are served.</summary>
    private bool IsCanFree => can.Exists() && can!.HasAny([Traits.Idle, Traits.Served]);

    protected override void OnStart()
    {
        foreach ((PlantGrowingDisplay display, OfferableQuestDriverActivity watering) in beds)
        {
            display.TappedStream.Where(static need => need == PlantNeed.Water).Subscribe(_ => Call(watering)).AddTo(this);
            PlantMapping plants = display.plantMapping!;
            plants.PlayedInVain().Where(_ => plants.Plant.Value?.CurrentNeed.Value == PlantNeed.Water)
                .Subscribe(times => HelpOut(times, plants.Plant.Value!, watering)).AddTo(this);
        }
    }

    /// <summary>Sends somebody with a watering can to the nearest plant that asks for it.</summary>
    /// <returns>Whether there is one.</returns>
    public bool TrySend(IActor hero)
    {
        OfferableQuestDriverActivity? nearest = beds
            .Where(static bed => bed.Display.plantMapping!.Plant.Value?.CurrentNeed.Value == PlantNeed.Water)
            .Select(static bed => bed.Watering)
            .MinBy(bed => Vector3.DistanceSquared(bed.Transform.Position, hero.Place()));
        nearest?.Offer(hero);
        return nearest != null;
    }

    /// <summary>
    /// Nobody has thought of the can: then somebody fetches it first, the canary, too, if the child keeps both heroes busy. For that he puts
    /// down what he holds.
    /// </summary>
    private void HelpOut(int times, IGrowablePlant plant, OfferableQuestDriverActivity watering)
    {
        if (times >= HelpsUntilCanComes && IsCanFree)
        {
            selfHelp!.Water(can!, plant);
            return;
        }

        if (NearestTo(watering).Any(watering.Offer) || !IsCanFree
            || activityTracker.UnusedFirst(NearestTo(watering))
                .FirstOrDefault(actor => actor.Has(Traits.Idle) && actor.GetActorComponent<INewInventoryComponent>() != null && fetching!.HasHands(actor))
                is not { } helper)
        {
            return;
        }

        persistentBehaviours.StopAllBehaviours(helper, castingService.GetActorOwner(helper));
        if (fetching!.Offer(helper, can!))
        {
            helper.GetActorComponent<INewInventoryComponent>()!.HeldStream.Where(taken => taken.Held == can).Take(1)
                .Until(After.Seconds(LongestFetch))
                .SelectMany(static _ => After.Frames())
                .Subscribe(_ => watering.Offer(helper)).AddTo(this);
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
        }
    }
}

/// <summary>Lets pass who has a watering can in the hand.</summary>
internal sealed class HoldsWateringCanActorFilter : Component, IActorFilter
{
    public bool IsAllowed(IActor actor) => WateringCans.HeldBy(actor, StationTraits.WateringCan) != null;
}
