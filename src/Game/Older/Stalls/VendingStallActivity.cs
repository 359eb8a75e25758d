using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Seats;
using Bravonauts.Stalls;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A stall whose seller serves by hand, one thing after the other: see <see cref="ServePropBehaviour"/>. Whoever can't take his stands in line
/// again, and whoever gets something from elsewhere has better to do. <see cref="VendingStallActivityNew"/> sends both away with nothing.
/// </summary>
public sealed class VendingStallActivity : Activity, IOfferableActivity
{
    /// <summary>From the customer's hand to the thing on the counter.</summary>
    private const float HandingPropDistanceTolerance = 1.8f;
    private const float ArrivalRadius = 0.5f;

    [Required] public TouchInputComponent? touchInput;
    [Required] public ActorQueue? queue;
    [Required] public MonoActor? seller;

    /// <summary>Templates of what is served, all equally likely.</summary>
    [Required] public List<MonoActor> propPrefabs = [];

    /// <summary>Where a thing appears, and where it lies until somebody takes it.</summary>
    [Required] public MonoSnapPeg? spawnSnapPeg;
    [Required] public MonoSnapPeg? counterSnapPeg;
    [Required] public Transform? goAwayPosition;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may come.</summary>
    [Required] public SceneObject? customerFilterObject;
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public SimpleBehavioursActivactor sellerBehaviours = new();
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor servePropBehaviour = Can.Do("ServeProp");
    public BehaviourDescriptor waveBehaviour = Can.Wave;
    public BehaviourDescriptor holdBehaviour = Can.HoldRight;
    public Trait? wavingTrait;

    /// <summary>The only props that may lie on the stall's pegs.</summary>
    public PropType? allowedTypeInStall;
    public Trait? inAirTrait = Traits.InAir;

    /// <summary>Seconds from one wave at the child to the next.</summary>
    public float timeoutIntervalMin = 5.5f;
    public float timeoutIntervalMax = 10.5f;

    private readonly Dictionary<IActor, Stay> customers = [];
    private readonly Subject<Unit> served = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter customerFilter = null!;
    private StallSeller vendor = null!;
    private bool isServing;

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override PersistentBehavioursHelper? Keeps => null;

    public bool Offer(IActor actor)
    {
        if (customers.Count >= queue!.MaxCapacity || actor.Has(inAirTrait) || !customerFilter.IsAllowed(actor) || HandOf(actor) == null
            || Borrow(actor, UrgencyLevel.Low) is not { } stay)
        {
            return false;
        }

        if (!queue.AddActor(actor))
        {
            stay.Free();
            return false;
        }

        customers.Add(actor, stay);
        stay.Undo(() =>
        {
            customers.Remove(actor);
            queue.RemoveActor(actor);
        });
        stay.Activate(simpleBehaviours);
        return true;
    }

    /// <summary>Nobody puts anything into the seller's hands. A customer who has got something has no reason to wait.</summary>
    public override bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour)
    {
        if (actor == (IActor?)seller || !LetHold(actor, holdableActor, anchor, holdBehaviour))
        {
            return false;
        }

        LetLeave(actor);
        return true;
    }

    public override bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual)
    {
        LetLeave(actor);
        return !isManual || actor != (IActor?)seller;
    }

    public override bool CanNonActorHoldProp(IProp prop, ISnapPeg snapPeg, bool isManual) => prop.PropType == allowedTypeInStall;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    /// <summary>All but the seller, and what it is just making.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        actor != (IActor?)seller && spawnSnapPeg!.PeggedActors.Value != actor && !seller!.Holds(actor);

    protected override void OnStart()
    {
        customerFilter = customerFilterObject!.Get<IActorFilter>()!;
        TakeIn(seller!).Activate(sellerBehaviours);
        vendor = new StallSeller(seller!, waveBehaviour, mainCamera.Transform, this);
        touchInput!.OnPointerClick.Merge(seller!.Clicks()).Subscribe(_ => Call()).AddTo(this);
        queue!.Dumped.Subscribe(Free).AddTo(this);
        Observable<Unit> ready = queue.NextInLine.Where(static next => next != null).AsUnitObservable().Share();
        ready.Subscribe(_ => ServeIfNeeded()).AddTo(this);

        // The child may have taken from the counter what was meant for somebody.
        counterSnapPeg!.PeggedActors.Where(static lying => lying == null).SelectMany(static _ => After.Frames())
            .Subscribe(_ => ServeIfNeeded()).AddTo(this);
        StallInvitation.Calls(() => mainCamera.Sees(Transform.Position), () => Rng.Range(timeoutIntervalMin, timeoutIntervalMax), served, ready)
            .Subscribe(_ => Invite())
            .AddTo(this);
    }

    private void LetLeave(IActor actor)
    {
        if (customers.TryGetValue(actor, out Stay? stay))
        {
            After.Frames().Subscribe(_ => stay.Free()).AddTo(stay);
        }
    }

    private IHoldActorBehaviour? HandOf(IActor actor) =>
        holdBehaviour.Run<IHoldActorBehaviour>(actor).Behaviour is { } hand && hand.IsPegOpen() ? hand : null;

    private void Invite()
    {
        vendor.LookAtChild();
        vendor.Wave();
    }

    private void Call()
    {
        if (customers.Count >= queue!.MaxCapacity)
        {
            return;
        }

        bool isFirst = customers.Count == 0;
        IActor? next = CastingService.ForVisit(this, actorActivityTracker.LastActiveActor(), Transform.Position).FirstOrDefault(Offer);
        if (!isFirst)
        {
            return;
        }

        vendor.Wave();
        vendor.LookOutFor(next);
    }

    private void ServeIfNeeded()
    {
        if (isServing || queue!.NextInLine.Value == null)
        {
            return;
        }

        MonoSnapPeg counter = counterSnapPeg!;
        if (!counter.IsEmpty())
        {
            HandOver();

            // Who has come to the front ends the seller's calls. They begin again after that.
            After.Frames().Subscribe(_ => served.OnNext(Unit.Default)).AddTo(this);
            return;
        }

        isServing = true;
        vendor.WhenNotWaving(wavingTrait).Take(1)
            .SelectMany(_ => servePropBehaviour.Run<IServePropBehaviour>(seller!).Behaviour!.Activate((Rng.Pick(propPrefabs),
                spawnSnapPeg!, counter)))
            .Subscribe(isThere =>
            {
                isServing = false;
                if (isThere)
                {
                    // Whoever takes it leaves the counter empty.
                    CastingService.BeginStay(counter.PeggedActors.Value!, this).Undo(counter.UnpegActor);
                    HandOver();
                }

                served.OnNext(Unit.Default);
            })
            .AddTo(this);
    }

    private void HandOver()
    {
        if (queue!.NextInLine.Value is not { } customer || counterSnapPeg!.PeggedActors.Value is not { } thing
            || !customers.TryGetValue(customer, out Stay? stay))
        {
            return;
        }

        queue.RemoveActor(customer);
        if (HandOf(customer) is not { } hand || Vector3.Distance(customer.Place("hold"), thing.Place()) > HandingPropDistanceTolerance)
        {
            queue.AddActor(customer);
            return;
        }

        counterSnapPeg.UnpegActor();
        if (LetHold(customer, thing, "hold", hand))
        {
            customer.GetActorComponent<INewInventoryComponent>()?.ReleaseToInventoryActivity(thing);
        }
        else
        {
            Free(thing);
        }

        vendor.LookAt(customer);
        vendor.Wave();
        stay.FreeAfter(goToBehaviour.Stroll(customer, goAwayPosition!.Position, ArrivalRadius));
    }
}
