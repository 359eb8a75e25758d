using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Hands;

/// <summary>Which things count, and how whoever gets one holds it. In a list the first that fits is used.</summary>
[Authored]
public sealed class HoldableToBehaviourMapping
{
    /// <summary>The thing has all of these and none of the others.</summary>
    public List<Trait> holdableMustHaveAll = [];
    public List<Trait> holdableCannotHaveAny = [];
    public BehaviourDescriptor holdBehaviour = Can.HoldRight;

    public BehaviourDescriptor HoldBehaviourDescriptor => holdBehaviour;

    public bool IsAllowed(ITraitQueryable? holdable) =>
        holdable != null && holdable.HasAll(holdableMustHaveAll) && !holdable.HasAny(holdableCannotHaveAny);
}

/// <summary>Whoever, or whatever, is given things.</summary>
public interface IHoldReceiver
{
    /// <summary>Each tap on it.</summary>
    Observable<Unit> InteractedWithStream { get; }

    /// <summary>Answers whether it has taken the thing.</summary>
    bool Offer(IActor actorToHold, string anchor, BehaviourDescriptor holdBehaviourDescriptor);

    /// <summary>Of these, what it can take now, whenever that changes.</summary>
    Observable<IReadOnlyList<HoldableToBehaviourMapping>> GetValidMappingsStream(IReadOnlyList<HoldableToBehaviourMapping> mappings);

    IReadOnlyList<HoldableToBehaviourMapping> GetValidMappings(IReadOnlyList<HoldableToBehaviourMapping> mappings);

    /// <summary>Whether this actor, or this receiver, is the receiver.</summary>
    bool IsSameObject(object other);

    /// <summary>Where things are brought.</summary>
    Vector3 GetPosition();

    bool CanAcceptHold(IReadOnlyList<HoldableToBehaviourMapping> validHolds);

    /// <summary>What of a giver's things it would take first, and as which; nothing if it takes none.</summary>
    (IActor? Item, HoldableToBehaviourMapping? Mapping) GetActorToHold(IReadOnlyList<HoldableToBehaviourMapping> holdableMappings,
        INewInventoryComponent giverNewInventory);
}

/// <summary>A plate, a shelf, a seat: a peg to which an activity takes things.</summary>
[Authored]
public sealed class ActivityHoldReceiver : IHoldReceiver
{
    /// <summary>Carries the <see cref="IOfferableActivity"/>.</summary>
    [Required] public SceneObject? offerableActivityObject;
    [Required] public TouchInputComponent? touchInputComponent;
    [Required] public MonoSnapPeg? snapPeg;

    public IOfferableActivity OfferableActivity => field ??= offerableActivityObject!.Get<IOfferableActivity>()!;

    public Observable<Unit> InteractedWithStream => touchInputComponent!.OnPointerClick.AsUnitObservable();

    /// <summary>The activity has its own way of holding things.</summary>
    public bool Offer(IActor actorToHold, string anchor, BehaviourDescriptor holdBehaviourDescriptor) => OfferableActivity.Offer(actorToHold);

    /// <summary>Silent while something lies there.</summary>
    public Observable<IReadOnlyList<HoldableToBehaviourMapping>> GetValidMappingsStream(IReadOnlyList<HoldableToBehaviourMapping> mappings) =>
        snapPeg!.PeggedActors.Where(lying => lying == null).Select(_ => mappings);

    public IReadOnlyList<HoldableToBehaviourMapping> GetValidMappings(IReadOnlyList<HoldableToBehaviourMapping> mappings) =>
        snapPeg!.PeggedActors.Value == null ? mappings : [];

    public bool IsSameObject(object other) => other == this;

    public Vector3 GetPosition() => snapPeg!.ApproachPosition();

    public bool CanAcceptHold(IReadOnlyList<HoldableToBehaviourMapping> validHolds) => validHolds.Count > 0 && snapPeg!.IsEmpty();

    public (IActor? Item, HoldableToBehaviourMapping? Mapping) GetActorToHold(IReadOnlyList<HoldableToBehaviourMapping> holdableMappings,
        INewInventoryComponent giverNewInventory) =>
        holdableMappings.FirstHeldBy(giverNewInventory);
}

/// <summary>Somebody with a free hand.</summary>
public sealed class ActorHoldReceiver(IActor actor) : IHoldReceiver
{
    public IActor Actor => actor;

    public Observable<Unit> InteractedWithStream { get; } = actor.Clicks().AsUnitObservable();

    public bool Offer(IActor actorToHold, string anchor, BehaviourDescriptor holdBehaviourDescriptor) =>
        holdBehaviourDescriptor.Run<IHoldActorBehaviour>(actor).Behaviour is { } hold
        && actor.GetActorComponent<INewInventoryComponent>()?.OfferActorPegging(actorToHold, anchor, hold) == true;

    /// <summary>Silent for those who have no hands.</summary>
    public Observable<IReadOnlyList<HoldableToBehaviourMapping>> GetValidMappingsStream(IReadOnlyList<HoldableToBehaviourMapping> mappings) =>
        actor.GetActorComponent<INewInventoryComponent>()?.Changes().StartWith(Unit.Default).Select(_ => GetValidMappings(mappings))
        ?? Observable.Empty<IReadOnlyList<HoldableToBehaviourMapping>>();

    public IReadOnlyList<HoldableToBehaviourMapping> GetValidMappings(IReadOnlyList<HoldableToBehaviourMapping> mappings) =>
        [.. mappings.Where(mapping => HoldOf(mapping)?.IsPegOpen() == true)];

    public bool IsSameObject(object other) => other == actor;

    public Vector3 GetPosition() => actor.Place(AnchoringComponent.OwnAnchor);

    public bool CanAcceptHold(IReadOnlyList<HoldableToBehaviourMapping> validHolds) => GetValidMappings(validHolds).Count > 0;

    public (IActor? Item, HoldableToBehaviourMapping? Mapping) GetActorToHold(IReadOnlyList<HoldableToBehaviourMapping> holdableMappings,
        INewInventoryComponent giverNewInventory) =>
        GetValidMappings(holdableMappings).FirstHeldBy(giverNewInventory);

    private IHoldActorBehaviour? HoldOf(HoldableToBehaviourMapping mapping) =>
        mapping.HoldBehaviourDescriptor.Run<IHoldActorBehaviour>(actor).Behaviour;
}

internal static class HoldableMappings
{
    public static (IActor? Item, HoldableToBehaviourMapping? Mapping) FirstHeldBy(this IReadOnlyList<HoldableToBehaviourMapping> mappings,
        INewInventoryComponent hands)
    {
        foreach (HoldableToBehaviourMapping mapping in mappings)
        {
            if (hands.Held().FirstOrDefault(mapping.IsAllowed) is { } item)
            {
                return (item, mapping);
            }
        }

        return (null, null);
    }

    /// <summary>Whether it has anything in its hands that one of these is for.</summary>
    public static bool AreForSomethingOf(this IReadOnlyList<HoldableToBehaviourMapping> mappings, IActor holder) =>
        holder.GetActorComponent<INewInventoryComponent>() is { } hands && mappings.FirstHeldBy(hands).Item != null;
}
