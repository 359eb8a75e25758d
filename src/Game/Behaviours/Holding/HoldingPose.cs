using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lets arms and traits follow one slot: up while it holds something, down when it is empty.</summary>
internal sealed class HoldingPose(IActor actor, IAnimatorComponent animator, PegToHoldMapping mapping)
{
    /// <summary>Until the work ends. An actor without the slot shows nothing.</summary>
    public void Follow(INewInventoryComponent inventory, CompositeDisposable work)
    {
        work.Add(Disposable.Create(Lower));
        if (mapping.holdId != null && inventory.HeldActorCollection.TryGetValue(mapping.holdId, out ReadOnlyObservableValue<IActor?>? held))
        {
            held.Subscribe(Show).AddTo(work);
        }
    }

    public void Lower()
    {
        if (!actor.Exists())
        {
            return;
        }

        animator.RemoveHoldAnimation(this);
        actor.RemoveTraits(mapping.holdTraits);
    }

    private void Show(IActor? held)
    {
        Lower();
        if (held == null)
        {
            return;
        }

        if (mapping.holdAnimPreset != null)
        {
            animator.SetHoldAnimation(mapping.holdAnimPreset.HoldPresets, this);
        }

        actor.AddTraits(mapping.holdTraits);
    }
}
