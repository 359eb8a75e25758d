/*
 * Joins a source of customers to a source of things. For whoever is next it waits until a thing is
 * available, borrows both, puts the thing in the customer's hand and sends the customer to the way
 * out. A customer on its way out is in movingAway, which feeds ServedPatrons and lets other
 * activities have it.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Stalls;

/// <summary>Gives whoever is next what lies on the counter, and sends it on its way.</summary>
public sealed class StallPickupServiceActivity : Activity, IStallServiceStrategy
{
    private const float ArrivalRadius = 0.5f;
    private const float ShortestWait = 0.1f;
    private const float LongestWait = 0.3f;

    /// <summary>Carry the <see cref="IStallPatronStrategy"/> and the <see cref="IStallItemSource"/>.</summary>
    [Required] public SceneObject? stallPatronStrategyObject;
    [Required] public SceneObject? stallItemSourceObject;
    [Required] public Transform? goAwayPoint;

    /// <summary>The hands of customers show it.</summary>
    public Trait? inventoryActivityTrait = Traits.Hands;
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;

    private readonly ObservableList<IActor> movingAway = new();
    private IStallItemSource items = null!;

    public Observable<IActor> ServedPatrons => movingAway.Each;

    public override bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        Has(holdableActor);

    /// <summary>
    /// The urgency plays no part. An asker with the inventory trait gets anybody or anything,
    /// others only a customer who is already leaving.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        CastingService.GetActivityTraits(asker).Has(inventoryActivityTrait) || movingAway.Contains(actor);

    protected override void OnStart()
    {
        IStallPatronStrategy patrons = stallPatronStrategyObject!.Get<IStallPatronStrategy>()!;
        items = stallItemSourceObject!.Get<IStallItemSource>()!;
        // Each new customer replaces the wait for the one before it, and a customer who is lost
        // ends its own wait. Take(1) keeps a second thing from serving the same customer again.
        // The thing is looked up only at the end, so it may be gone by then and Serve gets null.
        patrons.PatronReadyToServe
            .Select(patron => items.ItemAvailable
                .While(() => After.Seconds(Rng.Range(ShortestWait, LongestWait)))
                .Take(1)
                .Until(patrons.LostPatron.Where(lost => lost == patron))
                .Select(_ => patron))
            .Switch()
            .Subscribe(patron => Serve(patron, items.AvailableItems.FirstOrDefault()))
            .AddTo(this);
    }

    private void Serve(IActor patron, IActor? item)
    {
        if (Borrow(patron) is not { } stay)
        {
            return;
        }

        // The order matters: the thing is borrowed only once a free hand is certain. If any of
        // this fails, the customer still leaves, but with nothing.
        if (item != null && holdBehaviourDescriptor.Run<IHoldActorBehaviour>(patron).Behaviour is { } hold && hold.IsPegOpen()
            && BorrowEmptyHanded(item) != null)
        {
            if (LetHold(patron, item, "hold", hold))
            {
                patron.GetActorComponent<INewInventoryComponent>()?.ReleaseToInventoryActivity(item);
            }
            else
            {
                // It was borrowed just above, so without this it would stay with this activity
                // though nobody holds it.
                Free(item);
            }
        }

        SendAway(stay);
    }

    private void SendAway(Stay stay)
    {
        IActor patron = stay.Actor;
        // Set up before the customer is added, so that the end of the stay takes it off the list
        // whether it arrived or was taken by another activity.
        stay.Undo(() => movingAway.Remove(patron));
        stay.Activate(simpleBehaviours);
        movingAway.Add(patron);
        stay.FreeAfter(goToBehaviourDescriptor.GoTo(patron, goAwayPoint!.Position, ArrivalRadius));
    }
}
