/*
 * Lets an actor take props into its hands and give them up again. A suggestion for one of its pegs
 * must pass `MayHold` and then the prop service; `Hold` pegs the prop and starts watching for
 * whatever takes it off. The ways out, by a pull, `RemoveProp`, `RequestProp` or the prop's
 * destruction, meet in `DoneWithProp`, which empties the peg and takes the trait away. What a hand
 * holds is read from its peg and not stored here a second time. `OnWake` has to run first, since
 * it finds the actor and its pegs.
 */
using R3;

namespace Bravonauts.Casting;

public enum ActorPropSlot
{
    LeftHand = 0,
    RightHand = 1,
    /// <summary>
    /// A slot of its own: filling it leaves the other two empty, so it has to be checked besides
    /// them.
    /// </summary>
    TwoHand = 2,
}

/// <summary>An actor's hands, as far as they hold props.</summary>
public interface IActorPropHandler : IActorComponent, IPropOwner
{
    IReadOnlyList<ISnapPeg> AllPegs { get; }

    IReadOnlyList<ISnapPeg> GetSnapPegsOfType(PegType pegType);

    /// <summary>Whether the hands are free enough for it.</summary>
    bool CanHoldProp(IProp prop);

    /// <summary>Takes the prop out of the hand for an activity.</summary>
    bool RemoveProp(IProp prop, bool freeProp);
}

public static class IActorPropHandlerExtensions
{
    /// <summary>What each hand holds now, and then every change.</summary>
    public static Observable<IProp?> AllPeggedProps(this IActorPropHandler handler) =>
        Observable.Merge(handler.AllPegs.Select(peg => peg.PeggedProps));
}

/// <summary>Holds props in an actor's hands when the prop's parent, the hands and the actor's owner all agree.</summary>
public sealed class ActorPropHandler : Component, IActorPropHandler
{
    /// <summary>The actor takes no props and gives none away.</summary>
    public bool refuseAllProps;

    /// <summary>One for each of the three slots.</summary>
    public List<PegToSlotMapping> pegToSlotMappings = [];

    /// <summary>The size of what fits into one hand.</summary>
    public PropSlotSize? oneHandSize;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPropService propService = null!;

    private IActor actor = null!;
    private SnapPegCollection snapPegCollection = null!;

    /// <summary>
    /// A copy made on waking. Pegs added to the collection later are missing here, but
    /// `GetSnapPegsOfType` and `PegOf` find them.
    /// </summary>
    public IReadOnlyList<ISnapPeg> AllPegs { get; private set; } = [];

    /// <summary>
    /// Looked up at each use, so a change of owner counts at once.
    /// </summary>
    private IActivity Owner => castingService.GetActorOwner(actor);

    public IReadOnlyList<ISnapPeg> GetSnapPegsOfType(PegType pegType) => snapPegCollection.GetSnapPegsOfType(pegType);

    public bool CanHoldProp(IProp prop)
    {
        if (refuseAllProps || !IsFree(ActorPropSlot.TwoHand))
        {
            return false;
        }

        bool isLeftFree = IsFree(ActorPropSlot.LeftHand);
        bool isRightFree = IsFree(ActorPropSlot.RightHand);
        // With the left hand full and the right one free, a prop of `oneHandSize` still fits; one
        // of another size needs both and is refused.
        return prop.PropSlotSize == oneHandSize ? isLeftFree || isRightFree : isLeftFree && isRightFree;
    }

    /// <summary>
    /// Fails when no hand holds the prop or the actor's owner objects. `freeProp` says whether the
    /// prop service gets the prop back or the caller keeps it.
    /// </summary>
    public bool RemoveProp(IProp prop, bool freeProp)
    {
        if (refuseAllProps || PegOf(prop) is not { } peg || !Owner.CanActorReleaseProp(actor, prop, peg, false))
        {
            return false;
        }

        DoneWithProp(prop, peg, freeProp);
        return true;
    }

    /// <summary>
    /// Without `urgent` the prop may go; with it, only to an owner under the same activity. The
    /// answer doesn't depend on whether a hand holds the prop; if none does, there is just nothing
    /// to empty.
    /// </summary>
    public HoldPropResponse RequestProp(IProp prop, ISnapPeg? snapPeg, IPropOwner newOwner, bool urgent)
    {
        bool mayGo = !urgent || newOwner.GetOwningActivity() == Owner;
        if (mayGo && PegOf(prop) is { } peg)
        {
            // The hand must be empty before the new holder takes the prop, or it stays blocked.
            DoneWithProp(prop, peg, free: false);
        }

        return new HoldPropResponse(mayGo, prop);
    }

    public IActivity GetOwningActivity() => Owner;

    /// <summary>
    /// The first mapping of a slot stays; a later one for the same slot is ignored without notice.
    /// </summary>
    public void AddEntry(PegToSlotMapping newSlotMapping)
    {
        if (!pegToSlotMappings.Exists(mapping => mapping.slot == newSlotMapping.slot))
        {
            pegToSlotMappings.Add(newSlotMapping);
        }
    }

    /// <summary>
    /// Emptying the peg also ends the watches that `Hold` started for this prop. The trait can
    /// still be found afterwards, because it depends on the peg and the prop's type and not on what
    /// is pegged.
    /// </summary>
    public void DoneWithProp(IProp prop, ISnapPeg snapPeg, bool free)
    {
        snapPeg.UnpegProp();
        if (HoldTraitOf(prop, snapPeg) is { } trait)
        {
            actor.RemoveTrait(trait);
        }

        if (free)
        {
            propService.Free(prop, this);
        }
    }

    protected override void OnWake()
    {
        actor = Get<IActor>()!;
        snapPegCollection = Get<SnapPegCollection>()!;
        AllPegs = snapPegCollection.AllPegs();
    }

    protected override void OnStart()
    {
        // Carries each newly held prop to the stream that watches for pulls. A subject doesn't
        // repeat what was sent earlier, so that stream is subscribed before any suggestion can
        // lead to `Hold`.
        var held = new Subject<(IProp, string, ISnapPeg)>();
        snapPegCollection.PropToBeUnpeggedStream(held)
            .Where(pulled => Owner.CanActorReleaseProp(actor, pulled.Prop, pulled.SnapPeg, true))
            .Subscribe(pulled =>
            {
                // Not freed yet: the prop first gets its new place, and only then goes back to the
                // service.
                DoneWithProp(pulled.Prop, pulled.SnapPeg, free: false);
                pulled.Prop.GetPropComponent<IAnchoringComponent>()!.SetPosition(pulled.Place, "base");
                propService.Free(pulled.Prop, this);
            })
            .AddTo(this);
        // The service is asked for the prop only after `MayHold` agrees, so a refusal by the hands
        // or an owner never reaches it.
        snapPegCollection.SuggestedPropPeggingStream()
            .Where(MayHold)
            .Where(suggestion => propService.TryNewOwner(suggestion.Prop, suggestion.SnapPeg, this, suggestion.IsManual).Result)
            .Subscribe(suggestion => Hold(suggestion, held))
            .AddTo(this);
    }

    /// <summary>
    /// An empty peg isn't enough. `CanHoldProp` looks at the other hands too, so a prop in the
    /// two-hand slot blocks an empty left hand. Both the prop's parent and the actor's owner must
    /// agree as well.
    /// </summary>
    private bool MayHold(SuggestedPropPegging suggestion) =>
        suggestion.SnapPeg.IsEmpty()
        && propService.GetPropParent(suggestion.Prop).CanActorHoldProp(suggestion.Prop, actor)
        && CanHoldProp(suggestion.Prop)
        && suggestion.SnapPeg.AllowsProps()
        && Owner.CanActorHoldProp(actor, suggestion.Prop, suggestion.SnapPeg, suggestion.IsManual);

    private void Hold(SuggestedPropPegging suggestion, Subject<(IProp, string, ISnapPeg)> held)
    {
        (IProp prop, string anchor, ISnapPeg peg, _) = suggestion;
        peg.PegProp(prop, anchor, matchRotation: true);
        prop.GetPropComponent<PropObstacleComponent>()?.SetEnable(false);
        if (HoldTraitOf(prop, peg) is { } trait)
        {
            actor.AddTrait(trait);
        }

        // Ends as soon as the peg holds something else or nothing. Otherwise a prop that was
        // passed on long ago would, when destroyed, empty this hand of whatever it holds by then.
        prop.Destroyed.Until(peg.PeggedProps.Skip(1).Where(now => now != prop))
            .Subscribe(_ => DoneWithProp(prop, peg, free: false))
            .AddTo(this);
        held.OnNext((prop, anchor, peg));
    }

    private ISnapPeg? PegOf(IProp prop) => snapPegCollection.snapPegs.Find(peg => peg.PeggedProps.Value == prop);

    /// <summary>
    /// A slot without a mapping or a peg counts as free.
    /// </summary>
    private bool IsFree(ActorPropSlot slot) =>
        pegToSlotMappings.Find(mapping => mapping.slot == slot)?.snapPeg?.PeggedProps.Value == null;

    /// <summary>
    /// Null when no mapping fits; the prop is then held without any trait. Of several that fit, the
    /// first counts.
    /// </summary>
    private Trait? HoldTraitOf(IProp prop, ISnapPeg peg) =>
        pegToSlotMappings.Find(mapping => mapping.PegIsMapped(peg, prop.PropType))?.holdTrait;

    /// <summary>Says which hand a peg is.</summary>
    [Authored]
    public sealed class PegToSlotMapping
    {
        public MonoSnapPeg? snapPeg;
        public ActorPropSlot slot;

        /// <summary>The actor carries it while this hand holds a prop of a valid type.</summary>
        public Trait? holdTrait;

        /// <summary>Empty for every type.</summary>
        public List<PropType> validPropTypes = [];

        /// <summary>
        /// Once types are listed, a prop without a type doesn't match.
        /// </summary>
        public bool PegIsMapped(ISnapPeg peg, PropType? propType) =>
            (validPropTypes.Count == 0 || (propType != null && validPropTypes.Contains(propType))) && (ISnapPeg?)snapPeg == peg;
    }
}
