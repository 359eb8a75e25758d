/*
 * Once After.Frames emits, goes through the mappings in list order, makes sure the casting service
 * knows both actors, and then offers the holdable to the holder's inventory with the hold
 * behaviour found on the holder.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Hands;

/// <summary>Puts things into hands when the scene begins.</summary>
public sealed class InitialHoldActorPeggingOfferer : Component
{
    public List<HoldableToHolderMapping> mappings = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => After.Frames().Subscribe(_ => mappings.ForEach(Offer)).AddTo(this);

    private void Offer(HoldableToHolderMapping mapping)
    {
        // Registration comes before the offer, because the inventory borrows the thing through
        // casting. An actor named in two mappings is registered only for the first.
        foreach (MonoActor actor in (MonoActor[])[mapping.HolderActor!, mapping.HoldableActor!])
        {
            if (!castingService.AllActors.Contains(actor))
            {
                castingService.RegisterActor(actor, null);
            }
        }

        // A holder without this behaviour, or without the inventory component, is passed over and
        // the next mapping still runs.
        if (mapping.HoldBehaviourDescriptor.Run<IHoldActorBehaviour>(mapping.HolderActor!).Behaviour is { } hold)
        {
            mapping.HolderActor!.GetActorComponent<INewInventoryComponent>()?.OfferActorPegging(mapping.HoldableActor!, mapping.Anchor, hold);
        }
    }

    [Authored]
    public sealed class HoldableToHolderMapping
    {
        public MonoActor? holderActor;
        public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
        public MonoActor? holdableActor;

        /// <summary>What of the thing goes into the hand.</summary>
        public string anchor = "base";

        public MonoActor? HolderActor => holderActor;

        public BehaviourDescriptor HoldBehaviourDescriptor => holdBehaviourDescriptor;

        public MonoActor? HoldableActor => holdableActor;

        public string Anchor => anchor;
    }
}
