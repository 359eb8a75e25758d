/*
 * Runs a stall from the first tap to the customer's departure. A tap or an offer puts an actor in
 * the queue, and the next in line becomes the one for whom the kitchen makes a thing. When that
 * lies on the counter, HandOver gives it to the customer, clears its turn and sends it away. The
 * kitchen's Waiting and the queue have to agree on whose turn it is, and Dismiss keeps them so.
 * OnStart builds seller and kitchen before it connects the streams that use them.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Stalls;

/// <summary>
/// A whole stall in one: a tap calls customers, who wait in a row. The seller makes something for each, and it goes away with that.
/// </summary>
public sealed class VendingStallActivityNew : Activity, IOfferableActivity
{
    private const float ArrivalRadius = 0.5f;
    private const float LongestWait = 0.35f;
    private const float ShortestPause = 8.5f;
    private const float LongestPause = 12.5f;

    [Required] public TouchInputComponent? stallTouchInputComponent;
    [Required] public ActorQueue? queue;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may come.</summary>
    [Required] public SceneObject? patronActorFilterGameObject;
    [Required] public MonoSnapPeg? counterSnapPeg;

    /// <summary>Who stands farther from the counter gets nothing.</summary>
    public float allowedPatronDistFromCounter = 1;
    [Required] public Transform? itemSpawnPoint;
    [Required] public Transform? goAwayPoint;
    [Required] public MonoActor? seller;

    /// <summary>Templates, all equally likely.</summary>
    [Required] public MonoActor? soldItem;
    public List<MonoActor> additionalItems = [];
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public SimpleBehavioursActivactor sellerBehaviours = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor serveBehaviourDescriptor = Can.Do("Serve");
    public BehaviourEmission? pickUpBehaviourEmission = Moments.Grab;
    public BehaviourEmission? endedBehaviourEmission = Moments.Release;

    /// <summary>Who waves doesn't serve.</summary>
    public Trait? wavingTrait;

    /// <summary>This hand of a customer must be free.</summary>
    public Trait? holdSlotTrait = Traits.RightHand;

    /// <summary>What has it is for customers' hands alone, which show the other one.</summary>
    public Trait? soldItemTrait = Traits.Ware;
    public Trait? inventoryActivityTrait = Traits.Hands;

    /// <summary>Optional: activities with it may take the seller.</summary>
    public Trait? allowSellerToBeCastedByTrait;

    /// <summary>
    /// Customers from Offer until their turn is over or their stay ends. Those who are walking away
    /// are no longer in it.
    /// </summary>
    private readonly HashSet<IActor> patrons = [];
    private IActorFilter patronFilter = null!;
    private StallSeller vendor = null!;
    private StallKitchen kitchen = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    public bool Offer(IActor actor)
    {
        // Borrow is last because it takes the actor, and the checks before it don't. With room for
        // 3, two customers and one thing on the counter are already enough to refuse another.
        if (IsFull() || !patronFilter.IsAllowed(actor) || !HasFreeHand(actor) || Borrow(actor, UrgencyLevel.Low) is not { } stay)
        {
            return false;
        }

        if (!queue!.AddActor(actor))
        {
            stay.Free();
            return false;
        }

        patrons.Add(actor);
        // Also covers a customer who leaves before its turn: whoever is behind it can then move
        // up, and the kitchen no longer works for somebody who is gone.
        stay.Undo(() =>
        {
            patrons.Remove(actor);
            Dismiss(actor);
        });
        stay.Activate(simpleBehaviours);
        return true;
    }

    public override bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        Has(holdableActor);

    /// <summary>
    /// Three cases. The seller goes only to askers with its own trait, a sold thing only to those
    /// with the inventory trait, and a customer to anybody.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        ITraitQueryable requester = CastingService.GetActivityTraits(asker);
        return actor == (IActor?)seller
            ? requester.Has(allowSellerToBeCastedByTrait) : !actor.Has(soldItemTrait) || requester.Has(inventoryActivityTrait);
    }

    protected override void OnStart()
    {
        patronFilter = patronActorFilterGameObject!.Get<IActorFilter>()!;
        TakeIn(seller!).Activate(sellerBehaviours);
        vendor = new StallSeller(seller!, waveBehaviourDescriptor, mainCamera.Transform, this);
        // A tap on the seller counts as a tap on the stall.
        stallTouchInputComponent!.OnPointerClick.Merge(seller!.Clicks()).Subscribe(_ => Call()).AddTo(this);
        var service = new StallService(serveBehaviourDescriptor, holdBehaviourDescriptor, pickUpBehaviourEmission, endedBehaviourEmission);
        // The kitchen gets its steps as functions and calls them anew for each thing. Things are
        // made through TakeIn, so they belong to this activity: that is why they count in IsFull.
        kitchen = new StallKitchen(
            this,
            counterSnapPeg!,
            () => vendor.WhenNotWaving(wavingTrait),
            () => StallWares.MakeOne(soldItem!, additionalItems, itemSpawnPoint!, TakeIn),
            item => vendor.Serve(item, this, service));
        queue!.Dumped.Subscribe(Free).AddTo(this);
        Observable<IActor> ready = queue.NextInLine.Where(next => next != null).Select(next => next!).Share();
        // Subscribed before the stream below, so that Waiting already names the new customer when
        // HandOver compares it.
        ready.Subscribe(next => kitchen.Waiting = next).AddTo(this);
        // Each customer waits for a thing on the counter and then up to 0.35 seconds more. Switch
        // drops that wait as soon as somebody else is next.
        ready.Select(patron => counterSnapPeg!.PeggedActors.Where(lying => lying != null)
            .SelectMany(_ => After.Seconds(Rng.Range(0, LongestWait))).Select(_ => patron)).Switch()
            .Subscribe(HandOver)
            .AddTo(this);
        // The invitations depend on whether the camera sees the stall, on pauses of 8.5 to 12.5
        // seconds, and on things served and customers who step up.
        StallInvitation.Calls(() => mainCamera.Sees(Transform.Position), () => Rng.Range(ShortestPause, LongestPause),
            kitchen.Served.AsUnitObservable(), ready.AsUnitObservable())
            .Subscribe(_ => Invite())
            .AddTo(this);
    }

    private void Dismiss(IActor patron)
    {
        // Somebody farther back may leave too, and that must not take the turn from the one in
        // front. The ready stream carries no null, so Waiting has to be emptied here.
        if (kitchen.Waiting == patron)
        {
            kitchen.Waiting = null;
        }

        queue!.RemoveActor(patron);
    }

    /// <summary>
    /// An actor with an inventory is judged by the slot, and refused if no slot trait is set. Any
    /// other must have a hold behaviour whose peg is open.
    /// </summary>
    private bool HasFreeHand(IActor actor) => actor.GetActorComponent<INewInventoryComponent>() is { } hands
        ? holdSlotTrait != null && hands.IsHoldSlotOpen(holdSlotTrait)
        : holdBehaviourDescriptor.Run<IHoldActorBehaviour>(actor).Behaviour?.IsPegOpen() == true;

    private void Invite()
    {
        vendor.LookAtChild();
        vendor.Wave();
    }

    /// <summary>What is being made, or lies on the counter, takes somebody's place. But a stall that nobody visits always has room.</summary>
    private bool IsFull() =>
        patrons.Count > 0 && CastingService.GetActorsOwnedByActivity(this).Count(actor => actor != (IActor?)seller) >= queue!.MaxCapacity;

    private void Call()
    {
        if (IsFull())
        {
            return;
        }

        // Has to be read before Offer runs, since that adds to patrons. Only a customer called to
        // an empty stall gets the seller's greeting. If nobody came, the seller looks at the child
        // instead.
        bool isFirst = patrons.Count == 0;
        IActor? next = CastingService.ForVisit(this, activityTracker.LastActiveActor(), Transform.Position).FirstOrDefault(Offer);
        if (!isFirst)
        {
            return;
        }

        vendor.Wave();
        vendor.LookOutFor(next);
    }

    /// <summary>Served or not, its turn is over.</summary>
    private void HandOver(IActor patron)
    {
        // During the short wait the customer may have left or the thing may have been taken, so
        // both are checked again.
        if (kitchen.Waiting != patron || counterSnapPeg!.PeggedActors.Value is not { } item)
        {
            return;
        }

        // With the default of 1, a customer exactly 1 away is served and one at 1.2 is not. The
        // thing then stays on the counter, and the kitchen makes no other while it lies there.
        if (Vector3.Distance(patron.Place(AnchoringComponent.OwnAnchor), counterSnapPeg.ApproachPosition()) <= allowedPatronDistFromCounter)
        {
            // The counter has to let go before the hand takes hold. The kitchen looks again only
            // some frames later, when this customer's turn is over.
            counterSnapPeg.UnpegActor();
            if (LetHold(patron, item, "hold", holdBehaviourDescriptor.Run<IHoldActorBehaviour>(patron).Behaviour))
            {
                patron.GetActorComponent<INewInventoryComponent>()?.ReleaseToInventoryActivity(item);
                vendor.LookAt(patron);
                vendor.Wave();
            }
            else
            {
                // What nobody wants must not be nobody's.
                Free(item);
            }
        }

        Dismiss(patron);
        // The walk gets a stay of its own, which ends with it. The place in the queue is already
        // free by then, so the next customer needn't wait for the arrival.
        CastingService.BeginStay(patron, this).FreeAfter(goToBehaviourDescriptor.GoTo(patron, goAwayPoint!.Position, ArrivalRadius));
    }
}
