/*
 * Lets an actor hold another one by asking the inventory to take it into the configured slot.
 * Activate switches on only after the inventory has accepted, and from then on the pose follows
 * the slot's content. Stop gives the hold back before it ends the behaviour. Begin must have set
 * the inventory and the pose first.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Takes another actor into one slot of the inventory.</summary>
public sealed class TargetedHoldBehaviourSo : BehaviourSo<TargetedHoldBehaviour, TargetedHoldBehaviourSo>
{
    public PegToHoldMapping pegToHoldMapping = new();

    /// <summary>What the hold says of itself, besides the slot.</summary>
    public List<Trait> tagsToTraits = [];

    protected override void Register(IActor actor, TargetedHoldBehaviour behaviour) => actor.AddBehaviour<IHoldActorBehaviour>(behaviour);
}

public sealed class TargetedHoldBehaviour(IActor actor, TargetedHoldBehaviourSo settings)
    : SwitchedBehaviour<TargetedHoldBehaviourSo>(actor, settings), IHoldActorBehaviour, IPersistable
{
    [Inject]
    private readonly ICastingService castingService = null!;

    private INewInventoryComponent inventory = null!;
    private HoldingPose pose = null!;
    private IPersistable? hold;
    private TraitCache? traits;

    private Trait Slot => Settings.pegToHoldMapping.holdId!;

    public bool CanSnap(Vector3 finalPos, Vector3 moveDirection) => inventory.CanSnap(Slot, finalPos, moveDirection);

    public bool IsPegOpen() => inventory.IsHoldSlotOpen(Slot);

    public PegActorResponse Activate((IActor, string) target)
    {
        (IActor held, string anchor) = target;
        HoldActorResponse response =
            inventory.HoldActor(new HoldActorData(held, Slot, anchor, MatchRotation: true, By: this), castingService.GetActorOwner(Actor));
        if (response.Result)
        {
            // Comes only after success, so a refused actor keeps its walking. The hold is stored
            // before SwitchOn, so that a Stop from then on finds it.
            held.SwitchWalkingOff();
            hold = response.PersistableHold;
            SwitchOn();
        }

        return new PegActorResponse(response.Result, []);
    }

    public override void Stop()
    {
        // Empties the field before ending the hold, so a Stop that is called again in the course
        // of it finds null and does not end the same hold twice.
        IPersistable? ended = hold;
        hold = null;
        ended?.Deactivate();
        base.Stop();
    }

    public void Deactivate() => Stop();

    /// <summary>
    /// Built at the first question from the slot and the extra traits, then kept for later ones.
    /// </summary>
    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => (traits ??= new TraitCache([Slot, .. Settings.tagsToTraits])).GetTrait(trait);

    protected internal override void Begin()
    {
        inventory = Need<INewInventoryComponent>();
        pose = new HoldingPose(Actor, Need<IAnimatorComponent>(), Settings.pegToHoldMapping);
        pose.Lower();
    }

    protected override void OnActive(CompositeDisposable work) => pose.Follow(inventory, work);
}
