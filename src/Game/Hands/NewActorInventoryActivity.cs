/*
 * Carries actors in hold slots and keeps their casting ownership in step. A thing comes in through
 * OfferActorPegging, which borrows it and then asks the character's owner to have it held, or
 * through HoldActor followed by ReleaseToInventoryActivity. The slots' HeldActor values are the
 * shared state: Watch turns their changes into traits and into the held and released streams.
 * OnWake has to set myActor before any ownership check can work.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Hands;

/// <summary>
/// The hands of a character, on the character itself: pegs that carry other actors. It owns what the hands hold until the
/// character's own owner, or somebody in a hurry, takes it out.
/// </summary>
public sealed class NewActorInventoryActivity : Activity, INewInventoryComponent, ITraitQueryable
{
    [Required] public List<HoldSlotData> holdSlots = [];

    /// <summary>Whatever is held carries these.</summary>
    public List<Trait> traitsToAssign = [];

    /// <summary>What a thing begins to do when the hands get it.</summary>
    public List<BehaviourDescriptor> simpleBehaviourDescriptors = [];
    public ActivityTraits activityTraits = new();

    private readonly Subject<(ITrait Slot, IActor Held)> heldStream = new();
    private readonly Subject<(ITrait Slot, IActor Held)> releasedStream = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    private IActor myActor = null!;
    private IReadOnlyDictionary<ITrait, ReadOnlyObservableValue<IActor?>>? heldActorCollection;
    private IReadOnlyList<ReadOnlyObservableValue<IActor?>>? hands;

    public IReadOnlyDictionary<ITrait, IHoldSlot> HoldInventory => Slots;

    public IReadOnlyDictionary<ITrait, ReadOnlyObservableValue<IActor?>> HeldActorCollection => heldActorCollection ??=
        HoldInventory.ToDictionary(slot => slot.Key, slot => slot.Value.HeldActor);

    public IReadOnlyList<ReadOnlyObservableValue<IActor?>> Hands => hands ??= [.. HeldActorCollection.Values];

    public Observable<(ITrait Slot, IActor Held)> HeldStream => heldStream;

    public Observable<(ITrait Slot, IActor Held)> ReleasedStream => releasedStream;

    /// <summary>
    /// Built on first use from holdSlots. Two entries with the same HoldSlotId make ToDictionary
    /// throw.
    /// </summary>
    private Dictionary<ITrait, IHoldSlot> Slots =>
        field ??= holdSlots.ToDictionary(ITrait (data) => data.HoldSlotId, IHoldSlot (data) => new HoldSlot(data, LetGo));

    /// <summary>What comes into a hand stops whatever it did.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    public bool IsActorHeld(IActor actor) => SlotOf(actor) != null;

    /// <summary>One more place to hold something, for a character that is there already.</summary>
    public IHoldSlot AddSlot(HoldSlotData data)
    {
        HoldSlot slot = new(data, LetGo);
        // Throws on a HoldSlotId already in use, before anything else changes. HeldActorCollection
        // and Hands are copies made from the slots, so they are dropped afterwards and rebuilt
        // when next read; a list fetched earlier lacks the new slot.
        Slots.Add(data.HoldSlotId, slot);
        (heldActorCollection, hands) = (null, null);
        // OnStart watches each slot it finds, so call AddSlot only after it; otherwise the slot is
        // watched twice and its changes are announced twice.
        Watch(data.HoldSlotId, slot);
        return slot;
    }

    /// <summary>Whoever is in a hurry gets the thing out of the hand; the holder's own activity gets it with the hand.</summary>
    public override CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours)
    {
        if (urgencyLevel != UrgencyLevel.High)
        {
            return new CastingResponse(false, actor);
        }

        // The character's owner gets the thing while its slot still holds it. For anyone else the
        // slot is emptied first, and persistent behaviours may not go along.
        if (IsHoldersOwner(scenlet))
        {
            return base.RequestActor(actor, scenlet, urgencyLevel, allowPersistentBehaviours);
        }

        SlotOf(actor)?.RemoveActor();
        return base.RequestActor(actor, scenlet, urgencyLevel, allowPersistentBehaviours: false);
    }

    /// <summary>
    /// Fills the slot but borrows nothing here; ReleaseToInventoryActivity is the step that makes
    /// the hands own the thing. A caller that doesn't own the character, or an unknown slot id,
    /// gets the default response.
    /// </summary>
    public HoldActorResponse HoldActor(HoldActorData data, IActivity activity) =>
        IsHoldersOwner(activity) && HoldInventory.TryGetValue(data.TargetHoldId, out IHoldSlot? slot)
            ? slot.HoldActor(data.ActorToHold, data.HeldActorAnchor, data.MatchRotation, data.By)
            : default;

    /// <summary>
    /// Answers whether the caller owns the character, not whether something was removed: it is true
    /// even if no slot holds the actor. With free false only the slot is emptied, which suits a
    /// caller such as GiveHoldableActivity that has borrowed the item itself.
    /// </summary>
    public bool RemoveActor(IActor heldActor, IActivity activity, bool free)
    {
        if (!IsHoldersOwner(activity))
        {
            return false;
        }

        if (SlotOf(heldActor) is { } slot)
        {
            slot.RemoveActor();
            if (free)
            {
                PutDown(heldActor);
            }
        }

        return true;
    }

    public bool DestroyHeldActor(IActor heldActor, IActivity activity)
    {
        if (!IsHoldersOwner(activity) || SlotOf(heldActor) is not { } slot)
        {
            return false;
        }

        slot.RemoveActor();
        // The cache is optional. PutAway is an extension method that accepts null and then
        // destroys the actor.
        actorCache.PutAway(heldActor);
        return true;
    }

    public bool ReleaseToInventoryActivity(IActor heldActor)
    {
        // Borrowing comes last, so a thing the hands own already, or don't hold, is refused
        // without changing its owner.
        if (Has(heldActor) || !IsActorHeld(heldActor) || Borrow(heldActor, UrgencyLevel.High) == null)
        {
            return false;
        }

        Welcome(heldActor);
        return true;
    }

    public bool OfferActorHolding(HoldActorData data) => throw new NotSupportedException("Hands take what is offered with a hold behaviour.");

    public bool CanSnap(ITrait slot, Vector3 finalPos, Vector3 moveDirection) =>
        HoldInventory.TryGetValue(slot, out IHoldSlot? found) && found.CanSnap(finalPos, moveDirection);

    public bool IsHoldSlotOpen(ITrait slot) => HoldInventory.TryGetValue(slot, out IHoldSlot? found) && found.IsPegOpen();

    public bool OfferActorPegging(IActor actorToHold, string anchor, IHoldActorBehaviour holdBehaviour)
    {
        // The hands must own the thing before the character's owner is asked to have it held, so a
        // refusal after this point has to undo the borrowing.
        if (Has(actorToHold) || IsActorHeld(actorToHold) || Borrow(actorToHold, UrgencyLevel.High) == null)
        {
            return false;
        }

        // Some owners say yes and do nothing. What no hand holds must not stay here.
        if (!CastingService.GetActorOwner(myActor).RequestHoldActor(myActor, actorToHold, anchor, holdBehaviour) || !IsActorHeld(actorToHold))
        {
            PutDown(actorToHold);
            return false;
        }

        Welcome(actorToHold);
        return true;
    }

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnWake() => myActor = Get<IActor>()!;

    protected override void OnStart()
    {
        // Subscribed before the slots are watched, because heldStream is a Subject and doesn't
        // replay: what is in a hand from the beginning is announced in the loop below and would be
        // missed.
        new DraggedActorToBeUnpegged(heldStream.Select(taken => taken.Held),
            HoldInventory.Values.Select(slot => slot.SnapPeg), zPlane, mainCamera)
            .Pulls.Subscribe(pull => PullOff(pull.Actor, pull.Pointer)).AddTo(this);

        // Whoever comes into the scene with something in its hand has it already.
        foreach ((ITrait id, IHoldSlot slot) in HoldInventory)
        {
            Watch(id, slot);
        }
    }

    /// <summary>
    /// The leading null gives Pairwise a first partner. A slot that starts with a cup gives (null,
    /// cup) and is announced as taken; an empty one gives (null, null), which Announce ignores.
    /// </summary>
    private void Watch(ITrait id, IHoldSlot slot) =>
        slot.HeldActor.StartWith((IActor?)null).Pairwise().Subscribe(change => Announce(id, change.Previous, change.Current)).AddTo(this);

    private bool IsHoldersOwner(IActivity activity) => CastingService.IsOwner(myActor, activity);

    private IHoldSlot? SlotOf(IActor actor) => HoldInventory.Values.FirstOrDefault(slot => slot.HeldActor.Value == actor);

    private void Welcome(IActor held)
    {
        foreach (BehaviourDescriptor descriptor in simpleBehaviourDescriptors)
        {
            descriptor.Run<ISimpleBehaviour>(held).Behaviour?.Activate();
        }
    }

    /// <summary>
    /// From A to null, A loses the traits and is released. From A straight to B, A loses them, B
    /// gets them, and only heldStream emits. The traits are changed before either stream emits, so
    /// subscribers see them up to date.
    /// </summary>
    private void Announce(ITrait slot, IActor? before, IActor? now)
    {
        before?.RemoveTraits(traitsToAssign);

        if (now != null)
        {
            now.AddTraits(traitsToAssign);
            heldStream.OnNext((slot, now));
        }
        else if (before != null)
        {
            releasedStream.OnNext((slot, before));
        }
    }

    /// <summary>A hold has ended: the holder stopped holding.</summary>
    private void LetGo(HoldSlot slot)
    {
        // The actor is read before the slot is emptied, since PutDown still needs it. A slot that
        // is already empty does nothing.
        if (slot.HeldActor.Value is { } held)
        {
            slot.RemoveActor();
            PutDown(held);
        }
    }

    private void PutDown(IActor actor)
    {
        // A thing can sit in a slot while another activity owns it, so it may have to be borrowed
        // before it can be freed. If that fails, it stays with its owner and its behaviours are
        // left alone.
        if (Has(actor) || Borrow(actor, UrgencyLevel.High) != null)
        {
            // Behaviours are stopped while the hands still own the actor, so it isn't freed with
            // them running.
            PersistentBehaviours.StopAllBehaviours(actor, this);
            Free(actor);
        }
    }

    private void PullOff(IActor held, PointerData pointer)
    {
        if (Has(held) || Borrow(held, UrgencyLevel.High) != null)
        {
            // The slot lets go before DropOff moves the thing to the pointer, and the hands own it
            // until it is placed; only then does PutDown free it.
            SlotOf(held)?.RemoveActor();
            mainCamera.DropOff(pointer, zPlane, held.GetActorComponent<IAnchoringComponent>()!, "base");
            PutDown(held);
        }
    }
}
