/*
 * Joins a peg to the record of who is held there and by which behaviour. HoldActor fills the peg
 * first and the record after it, RemoveActor clears them in the opposite order, and both CanSnap
 * and HoldActor depend on IsPegOpen.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>A place on an actor where it carries another one.</summary>
[Authored]
public sealed class HoldSlotData
{
    [Required] public Trait? holdSlotId;
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>The slot is open only while all of these are empty.</summary>
    public List<MonoSnapPeg> blockedByPegs = [];

    public Trait HoldSlotId => holdSlotId!;

    public MonoSnapPeg SnapPeg => snapPeg!;

    public List<MonoSnapPeg> BlockedByPegs => blockedByPegs;
}

/// <summary>Ended as a hold, it lets go of what it has and gives it back.</summary>
public interface IHoldSlot : IPersistable
{
    ReadOnlyObservableValue<IActor?> HeldActor { get; }

    /// <summary>The behaviour that holds it, if one does.</summary>
    IActorBehaviour? HeldBy { get; }

    ISnapPeg SnapPeg { get; }

    bool CanSnap(Vector3 finalPos, Vector3 moveDirection);

    bool IsPegOpen();

    HoldActorResponse HoldActor(IActor actor, string anchor, bool matchRotation, IActorBehaviour? by = null);

    void RemoveActor();
}

public sealed class HoldSlot(HoldSlotData data, Action<HoldSlot> onDeactivate) : IHoldSlot
{
    private readonly ObservableValue<IActor?> heldActor = new();
    private TraitCache? traitCache;

    public ReadOnlyObservableValue<IActor?> HeldActor => heldActor;

    public IActorBehaviour? HeldBy { get; private set; }

    public ISnapPeg SnapPeg => data.SnapPeg;

    public bool CanSnap(Vector3 finalPos, Vector3 moveDirection) => IsPegOpen() && SnapPeg.CanSnap(finalPos, moveDirection);

    /// <summary>
    /// A prop closes the slot as well as an actor, here or on a blocking peg. With no blocking
    /// pegs, its own peg alone decides.
    /// </summary>
    public bool IsPegOpen() => SnapPeg.IsEmpty() && data.BlockedByPegs.TrueForAll(peg => peg.IsEmpty());

    public HoldActorResponse HoldActor(IActor actor, string anchor, bool matchRotation, IActorBehaviour? by = null)
    {
        if (!IsPegOpen() || !SnapPeg.PegActor(actor, anchor, matchRotation))
        {
            return new HoldActorResponse(false, null);
        }

        // Set before heldActor, so that whoever hears of the new actor already finds its behaviour
        // here.
        HeldBy = by;
        heldActor.Value = actor;
        // Skip(1) passes over the value just set; the next change ends the wait. A former guest
        // destroyed later therefore can't clear the slot of its successor.
        actor.OnDestroyed.Until(heldActor.Skip(1)).Subscribe(_ => heldActor.Value = null);
        return new HoldActorResponse(true, this);
    }

    public void RemoveActor()
    {
        heldActor.Value = null;
        SnapPeg.UnpegActor();
    }

    /// <summary>
    /// Clears nothing itself: letting go is up to the callback given at construction.
    /// </summary>
    public void Deactivate() => onDeactivate(this);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => (traitCache ??= new TraitCache([data.HoldSlotId])).GetTrait(trait);
}
