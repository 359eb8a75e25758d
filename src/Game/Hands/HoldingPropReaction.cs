using Bravonauts.Casting;
using R3;

namespace Bravonauts.Hands;

/// <summary>Lets somebody react to what it gets into its hand, if that comes from certain activities: from a stall, from a friend.</summary>
public sealed class HoldingPropReaction : Component
{
    /// <summary>Each carries an <see cref="IActivity"/> whose gifts count.</summary>
    public List<SceneObject> activityObjects = [];

    /// <summary>Each carries an <see cref="IActorFilter"/>: of the things that count, and of those who react.</summary>
    [Required] public SceneObject? heldActorFilterObject;
    [Required] public SceneObject? holdingActorFilterObject;
    public BehaviourDescriptor reactionBehaviourDescriptor = Can.Happy;

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActorFilter heldActorFilter = null!;
    private List<IActivity> activities = [];

    protected override void OnStart()
    {
        heldActorFilter = heldActorFilterObject!.Get<IActorFilter>()!;
        IActorFilter holders = holdingActorFilterObject!.Get<IActorFilter>()!;
        activities = [.. activityObjects.SelectMany(carrier => carrier.GetAll<IActivity>())];
        castingService.FromEachActor(holder => holders.IsAllowed(holder) && holder.GetActorComponent<INewInventoryComponent>() is { } hands
                ? hands.HeldStream.Where(taken => IsHeldActorValid(taken.Held, taken.Held.GetActorComponent<IOwnerHistoryComponent>())).Select(_ => holder)
                : Observable.Empty<IActor>())
            .SelectMany(holder => reactionBehaviourDescriptor.Suggest(castingService, holder).Until(castingService.WhenOwnershipChanged(holder)))
            .Subscribe()
            .AddTo(this);
    }

    private bool IsHeldActorValid(IActor heldActor, IOwnerHistoryComponent? ownerHistory) =>
        ownerHistory?.LastOwner is { } giver && heldActorFilter.IsAllowed(heldActor) && activities.Contains(giver);
}
