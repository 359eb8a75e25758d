/*
 * Keeps a map from each held actor to the behaviour that holds it, and offers it in the shape of
 * IInventoryComponent. Changes go to the NewActorInventoryActivity on the same object; the map
 * then follows by itself, because Watch listens to each slot and Enter writes down what changed.
 * Only a peg that belongs to no slot is handled here, and there PegActor has to keep the map
 * itself. Both streams are read from the map, so whatever alters it is also announced.
 */
using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// What a character has in its hands, by the behaviour that holds it: another view of <see cref="NewActorInventoryActivity"/>, which
/// must lie beside it and does all the work. New activities ask that for <see cref="INewInventoryComponent"/>.
/// </summary>
public sealed class ActorInventoryActivity : Component, IInventoryComponent
{
    private readonly ObservableMap<IActor, IActorBehaviour?> heldActors = new();

    public ReadOnlyObservableMap<IActor, IActorBehaviour?> HeldActors => heldActors;

    private NewActorInventoryActivity Hands => field ??= Get<NewActorInventoryActivity>()!;

    public Observable<(IActor, IActorBehaviour?)> PeggedStream() => heldActors.Each.Select(static entry => (entry.Key, entry.Value));

    /// <summary>
    /// The entry still names the behaviour that held the actor, by which HoldActorBehaviour knows
    /// that its own hold is over.
    /// </summary>
    public Observable<(IActor, IActorBehaviour?)> UnpeggedStream() => heldActors.Removed.Select(static entry => (entry.Key, entry.Value));

    public bool OfferActorPegging(IActor actorToHold, string anchor, IHoldActorBehaviour holdBehaviour) =>
        Hands.OfferActorPegging(actorToHold, anchor, holdBehaviour);

    public bool ReleaseToInventoryActivity(IActor heldActor) => Hands.ReleaseToInventoryActivity(heldActor);

    public bool RemoveActor(IActor heldActor, IActivity activity) => Hands.RemoveActor(heldActor, activity, free: true);

    public bool DestroyHeldActor(IActor heldActor, IActivity activity) => Hands.DestroyHeldActor(heldActor, activity);

    /// <summary>On any peg, also on one that is none of the character's own.</summary>
    public bool PegActor(PegActorData pegActorData, IActorBehaviour holdBehaviour)
    {
        (IActor actor, ISnapPeg peg, string anchor, bool matchRotation) = pegActorData;
        // A slot reports the change through Watch, so the map must not be written here as well.
        if (SlotOf(peg) is { } slot)
        {
            return slot.HoldActor(actor, anchor, matchRotation, holdBehaviour).Result;
        }

        if (!peg.PegActor(actor, anchor, matchRotation))
        {
            return false;
        }

        heldActors.Set(actor, holdBehaviour);
        // No slot watches this peg, so the entry is removed as soon as the peg holds somebody else
        // or nobody.
        peg.PeggedActors.Where(now => now != actor).Take(1).Subscribe(_ => heldActors.Remove(actor)).AddTo(this);
        return true;
    }

    public bool UnpegActor(IActor heldActor, ISnapPeg snapPeg)
    {
        // Answers false and changes nothing unless the peg belongs to a slot and that slot holds
        // this very actor.
        if (SlotOf(snapPeg) is not { } slot || slot.HeldActor.Value != heldActor)
        {
            return false;
        }

        slot.Deactivate();
        return true;
    }

    /// <summary>From now on the character can hold something there, too.</summary>
    public void AddPeg(MonoSnapPeg newPeg)
    {
        // A peg that already has a slot is left alone; a second watch would enter each change
        // twice.
        if (SlotOf(newPeg) == null)
        {
            Watch(Hands.AddSlot(new HoldSlotData { holdSlotId = new Trait { Name = newPeg.SceneObject.Name }, snapPeg = newPeg }));
        }
    }

    protected override void OnWake()
    {
        // Slots are gathered once, on waking; later ones are watched only if they come through
        // AddPeg.
        foreach (IHoldSlot slot in Hands.HoldInventory.Values)
        {
            Watch(slot);
        }
    }

    /// <summary>
    /// The null in front gives the first value a partner, too: A, B, null arrive as (null, A), (A,
    /// B), (B, null). HeldBy is read when the change comes in, not when the watch begins.
    /// </summary>
    private void Watch(IHoldSlot slot) =>
        slot.HeldActor.StartWith((IActor?)null).Pairwise()
            .Subscribe(change => Enter(change.Previous, change.Current, slot.HeldBy)).AddTo(this);

    private IHoldSlot? SlotOf(ISnapPeg peg) => Hands.HoldInventory.Values.FirstOrDefault(slot => slot.SnapPeg == peg);

    /// <summary>
    /// Whoever leaves is taken out first, so when A gives way to B, listeners hear of A's release
    /// before B's arrival.
    /// </summary>
    private void Enter(IActor? before, IActor? now, IActorBehaviour? holdBehaviour)
    {
        if (before != null)
        {
            heldActors.Remove(before);
        }

        if (now != null)
        {
            heldActors.Set(now, holdBehaviour);
        }
    }
}

/// <summary>Gives everybody who has hands the older view of them.</summary>
public sealed class InventoryView : BehaviourAdder
{
    public override void AddActorBehaviour(IActor actor, Container diContainer)
    {
        // The second check keeps a repeated call from adding another view.
        if (actor.GetActorComponent<NewActorInventoryActivity>() is { } hands && actor.GetActorComponent<ActorInventoryActivity>() == null)
        {
            hands.SceneObject.Add<ActorInventoryActivity>();
        }
    }
}
