using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Hands;

/// <summary>
/// Lets friends give each other what they hold. A tap on somebody with a free hand, or on an empty plate, calls the nearest who has
/// something for it; a tap on who holds something sends that one, if the place wants it.
/// </summary>
public sealed class GiveHoldableActivity : Activity
{
    /// <summary>From the receiver, towards the giver.</summary>
    private const float ArmsLength = 1.5f;
    private const float ArrivalRadius = 0.5f;
    private const float FarthestHandOver = 2.5f;

    /// <summary>Carries the <see cref="IActorSource"/> of those who can be given something.</summary>
    [Required] public SceneObject? receiverActorSourceObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may be called.</summary>
    [Required] public SceneObject? giverActorFilterObject;

    /// <summary>Plates and other places that take things.</summary>
    public List<ActivityHoldReceiver> offerableActivityTargets = [];

    /// <summary>What can be given. The first that fits is given first.</summary>
    public List<HoldableToBehaviourMapping> holdableMappings = [new()];

    /// <summary>Whether a tap on the giver, or on what it holds, counts too. The filters say who is sent, and who gets it.</summary>
    public bool useGiverTaps;
    public SceneObject? optionalGiverInitialActorFilterObject;
    public SceneObject? optionalReceiverActorFilterObject;
    public float maxDistanceFromGiver = 6;

    /// <summary>Whether somebody who was held up may give from farther away.</summary>
    public bool overrideDistanceCheck;
    public SimpleBehavioursActivactor simpleGiverBehavioursActivator = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorSource receivers = null!;
    private IActorFilter giverActorFilter = null!;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        receivers = receiverActorSourceObject!.Get<IActorSource>()!;
        giverActorFilter = giverActorFilterObject!.Get<IActorFilter>()!;
        receivers.WhileGiven(this, actor => WatchTaps(new ActorHoldReceiver(actor)));
        offerableActivityTargets.ForEach(place => WatchTaps(place).AddTo(this));
        if (useGiverTaps)
        {
            IActorFilter? watched = optionalGiverInitialActorFilterObject.OrNull()?.Get<IActorFilter>();
            CastingService.FromEachActor(actor => watched?.IsAllowed(actor) == false
                ? Observable.Empty<IActor>() : TapsOnGiver(actor).Select(_ => actor))
                .Subscribe(SendGiver)
                .AddTo(this);
        }
    }

    private static Observable<Unit> TapsOnGiver(IActor actor) => actor.GetActorComponent<INewInventoryComponent>() is { } hands
        ? Observable.Merge(hands.Hands.Select(slot => slot.Select(held => held?.Clicks() ?? Observable.Empty<PointerData>()).Switch()))
            .Merge(actor.Clicks())
            .AsUnitObservable()
        : Observable.Empty<Unit>();

    private IDisposable WatchTaps(IHoldReceiver receiver) => receiver.InteractedWithStream.Subscribe(_ => CallGiver(receiver));

    private void CallGiver(IHoldReceiver receiver)
    {
        IReadOnlyList<HoldableToBehaviourMapping> wanted = receiver.GetValidMappings(holdableMappings);
        Vector3 place = receiver.GetPosition();
        Stay? giver = BorrowFirst(CastingService.AllActors
            .Where(actor => !receiver.IsSameObject(actor)
                && giverActorFilter.IsAllowed(actor)
                && IsNear(actor, place)
                && actor.IsSeenBy(mainCamera)
                && wanted.AreForSomethingOf(actor))
            .OrderBy(actor => Vector3.Distance(PlaceOf(actor), place)));
        if (giver != null)
        {
            Give(giver, receiver);
        }
    }

    private void SendGiver(IActor giver)
    {
        IActorFilter? filter = optionalReceiverActorFilterObject.OrNull()?.Get<IActorFilter>();
        IHoldReceiver? receiver = CastingService.AllActors
            .Where(actor => actor != giver && filter?.IsAllowed(actor) != false)
            .Select(IHoldReceiver (actor) => new ActorHoldReceiver(actor))
            .Concat(offerableActivityTargets)
            .Where(candidate => IsNear(giver, candidate.GetPosition())
                && mainCamera.Sees(candidate.GetPosition())
                && candidate.GetValidMappings(holdableMappings).AreForSomethingOf(giver))
            .MinBy(candidate => Vector3.Distance(PlaceOf(giver), candidate.GetPosition()));
        if (receiver != null && Borrow(giver) is { } stay)
        {
            Give(stay, receiver);
        }
    }

    private bool IsNear(IActor giver, Vector3 place) => Vector3.Distance(PlaceOf(giver), place) <= maxDistanceFromGiver;

    /// <summary>Walks there and hands it over, unless there is no reason any more to do so.</summary>
    private void Give(Stay stay, IHoldReceiver receiver)
    {
        IActor giver = stay.Actor;
        Vector3 place = receiver.GetPosition();
        Vector3 goal = place + (PlaceOf(giver) - place).Normalized() * ArmsLength;
        stay.Activate(simpleGiverBehavioursActivator);
        Observable<bool> isOff = receiver.GetValidMappingsStream(holdableMappings).AsUnitObservable()
            .Merge(giver.GetActorComponent<INewInventoryComponent>()!.Changes())
            .Where(_ => !receiver.GetValidMappings(holdableMappings).AreForSomethingOf(giver))
            .Merge(receivers.LostActor.Where(receiver.IsSameObject).AsUnitObservable())
            .Select(_ => false);
        Observable<bool> isThere = goToBehaviourDescriptor.Arrive(giver, goal, ArrivalRadius)
            .Select(hasArrived => hasArrived
                && (overrideDistanceCheck || Vector3.Distance(PlaceOf(giver), receiver.GetPosition()) <= FarthestHandOver));
        isOff.Merge(isThere).Take(1).Subscribe(isReady =>
        {
            if (isReady)
            {
                HandOver(giver, receiver);
            }

            stay.Free();
        }).AddTo(stay);
    }

    private void HandOver(IActor giver, IHoldReceiver receiver)
    {
        INewInventoryComponent hands = giver.GetActorComponent<INewInventoryComponent>()!;
        if (receiver.GetActorToHold(holdableMappings, hands) is not ({ } item, { } mapping) || BorrowEmptyHanded(item, UrgencyLevel.High) == null)
        {
            return;
        }

        hands.RemoveActor(item, this, free: false);
        if (receiver.Offer(item, "hold", mapping.HoldBehaviourDescriptor))
        {
            return;
        }

        // Nobody throws away what the other one didn't want.
        if (LetHold(giver, item, "hold", mapping.HoldBehaviourDescriptor.Run<IHoldActorBehaviour>(giver).Behaviour))
        {
            hands.ReleaseToInventoryActivity(item);
        }
        else
        {
            Free(item);
        }
    }

    private static Vector3 PlaceOf(IActor actor) => actor.Place(AnchoringComponent.OwnAnchor);
}
