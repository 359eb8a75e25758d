using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// On a carrier's own object: takes somebody onto one peg, as long as that and certain others are free, and says who is in the way if not, so
/// that he can be asked to go. For hands there is <see cref="TargetedHoldBehaviourSo"/>.
/// </summary>
public sealed class HoldActorBehaviour : SwitchedComponent, IHoldActorBehaviour
{
    public List<ScriptableBehaviourTag> behaviourTags = [];
    public MonoSnapPeg? targetSnapPeg;

    /// <summary>They must be empty, too.</summary>
    public List<MonoSnapPeg> blockingSnapPegs = [];

    /// <summary>The carrier's meanwhile.</summary>
    public List<Trait> holdTraits = [];

    private IActor? heldActor;

    public override IReadOnlySet<IBehaviourTag> Tags => behaviourTags.ToHashSet<IBehaviourTag>();

    private IInventoryComponent Inventory => field ??= Actor.GetActorComponent<IInventoryComponent>()!;

    public void Setup(MonoSnapPeg newTarget, List<MonoSnapPeg> blocking, List<ScriptableBehaviourTag> newTags, Trait holding)
    {
        targetSnapPeg = newTarget;
        blockingSnapPegs = blocking;
        behaviourTags = newTags;
        holdTraits = [holding];
    }

    public void AddBlockingPeg(MonoSnapPeg newPeg)
    {
        blockingSnapPegs.RemoveAll(static peg => !peg.Exists());
        if (!blockingSnapPegs.Contains(newPeg))
        {
            blockingSnapPegs.Add(newPeg);
        }
    }

    public bool IsPegOpen() =>
        targetSnapPeg.Exists() && targetSnapPeg.IsEmpty() && blockingSnapPegs.TrueForAll(static peg => peg.Exists() && peg.IsEmpty());

    public bool CanSnap(Vector3 finalPos, Vector3 moveDirection) => IsPegOpen() && targetSnapPeg!.CanSnap(finalPos, moveDirection);

    public PegActorResponse Activate((IActor, string) target)
    {
        IActor[] inTheWay = [.. blockingSnapPegs.Append(targetSnapPeg!).Select(static peg => peg.PeggedActors.Value).OfType<IActor>()];
        (IActor actor, string anchor) = target;
        if (inTheWay.Length > 0 || !Inventory.PegActor(new PegActorData(actor, targetSnapPeg!, anchor, MatchRotation: true), this))
        {
            return new PegActorResponse(false, inTheWay);
        }

        heldActor = actor;
        return new PegActorResponse(SwitchOn(), []);
    }

    public override void Stop()
    {
        if (heldActor is { } held && targetSnapPeg!.PeggedActors.Value == held)
        {
            heldActor = null;
            Inventory.UnpegActor(held, targetSnapPeg);
        }

        base.Stop();
    }

    protected override void OnActive(CompositeDisposable work)
    {
        holdTraits.ForEach(trait => Actor.Mark(trait, work));
        Inventory.UnpeggedStream().Where(released => released.Item2 == (IActorBehaviour)this).Subscribe(_ => Stop()).AddTo(work);
    }
}
