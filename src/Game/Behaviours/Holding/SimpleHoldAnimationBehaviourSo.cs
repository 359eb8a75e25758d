/*
 * Gives each configured slot its own pose, which raises and lowers arms and traits as the
 * inventory's content changes. Begin must run before the behaviour is switched on, because it
 * fills the inventory and the poses that OnActive uses.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Shows in arms and traits what the slots hold, whoever put it there.</summary>
public sealed class SimpleHoldAnimationBehaviourSo : BehaviourSo<SimpleHoldAnimationBehaviour, SimpleHoldAnimationBehaviourSo>
{
    public List<PegToHoldMapping> pegToHoldMappings = [];

    protected override void Register(IActor actor, SimpleHoldAnimationBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleHoldAnimationBehaviour(IActor actor, SimpleHoldAnimationBehaviourSo settings)
    : SimpleBehaviour<SimpleHoldAnimationBehaviourSo>(actor, settings), IPersistable
{
    private readonly TraitCache traits = new();
    private INewInventoryComponent inventory = null!;
    private HoldingPose[] poses = [];

    public void Deactivate() => Stop();

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => traits.GetTrait(trait);

    protected internal override void Begin()
    {
        inventory = Need<INewInventoryComponent>();
        IAnimatorComponent animator = Need<IAnimatorComponent>();
        poses = [.. Settings.pegToHoldMappings.Select(mapping => new HoldingPose(Actor, animator, mapping))];
        // Starts without hold animation or hold traits, before any slot is followed.
        Array.ForEach(poses, static pose => pose.Lower());
    }

    protected override void OnActive(CompositeDisposable work)
    {
        foreach (HoldingPose pose in poses)
        {
            // The pose puts its subscription and a final lowering into work, so ending the work
            // also takes down a pose that is still up.
            pose.Follow(inventory, work);
        }
    }
}
