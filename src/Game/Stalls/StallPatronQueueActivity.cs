/*
 * Keeps customers in a queue and tells others who came, who is next and who left. They come
 * through Offer, called from outside or for each candidate after a tap. Each accepted actor has a
 * stay, and the end of that stay gives back its place in both the count and the queue.
 */
using Bravonauts.Casting;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Stalls;

/// <summary>Customers who wait their turn before a stall. A tap on it calls somebody.</summary>
public sealed class StallPatronQueueActivity : Activity, IOfferableActivity, IStallPatronStrategy
{
    [Required] public ActorQueue? queue;

    /// <summary>The nearest to it are called first.</summary>
    [Required] public Transform? activityLocation;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may come.</summary>
    [Required] public SceneObject? actorFilterObject;
    public List<TouchInputComponent> touchInputComponents = [];
    public SimpleBehavioursActivactor simpleBehaviours = new();

    private readonly Subject<IActor> gainedPatrons = new();
    private readonly Subject<IActor> lostPatron = new();
    private IActorFilter filter = null!;
    private int count;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    public Observable<IActor> GainedPatrons => gainedPatrons;

    /// <summary>
    /// Looks up the queue only on subscription. A null next in line is passed over, so subscribers
    /// hear only of real customers.
    /// </summary>
    public Observable<IActor> PatronReadyToServe => Cold.Defer(() => queue!.NextInLine.Where(next => next != null).Select(next => next!));

    public Observable<IActor> LostPatron => lostPatron;

    public bool Offer(IActor actor)
    {
        // Borrow comes last because it takes the actor: whoever fails a check before it is left
        // alone.
        if (count >= queue!.MaxCapacity || !filter.IsAllowed(actor) || Borrow(actor, UrgencyLevel.Low) is not { } stay)
        {
            return false;
        }

        if (!queue.AddActor(actor))
        {
            // Nothing has been counted or announced yet, so freeing the stay is all there is to
            // take back.
            stay.Free();
            return false;
        }

        count++;
        // Runs when the stay ends, for whatever reason. Count and queue are put right before
        // lostPatron tells anybody, so listeners find the place already free.
        stay.Undo(() =>
        {
            count--;
            queue.RemoveActor(actor);
            lostPatron.OnNext(actor);
        });
        stay.Activate(simpleBehaviours);
        gainedPatrons.OnNext(actor);
        return true;
    }

    public override bool SuggestBehaviour(IActor actor, INonEphemeralBehaviourSuggestion behaviour, bool activate)
    {
        behaviour.Accept(activate);
        return true;
    }

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnWake() => filter = actorFilterObject!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        queue!.Dumped.Subscribe(Free).AddTo(this);
        touchInputComponents.ForEach(touch => touch.OnPointerClick.Subscribe(_ => Call()).AddTo(this));
    }

    private void Call()
    {
        if (count < queue!.MaxCapacity)
        {
            // Any stops at the first candidate that Offer accepts, so one tap brings one customer
            // at most.
            _ = CastingService.ForVisit(this, activityTracker.LastActiveActor(), activityLocation!.Position).Any(Offer);
        }
    }
}
