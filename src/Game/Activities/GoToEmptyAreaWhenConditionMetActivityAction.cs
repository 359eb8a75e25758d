/*
 * Sends actors to destinations one after the other while a condition holds, and releases them on
 * arrival or when no place is left for them. Due destinations lead through SendSomebody to a
 * request; the answer comes back through Responses to Begin, which opens a Stay and passes it to
 * Send. Firing tried closes the loop, since DueDestinations starts its next wait from it.
 */
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Activities;

/// <summary>Fills places with people, one after the other, as long as a condition is met.</summary>
public sealed class GoToEmptyAreaWhenConditionMetActivityAction : MonoActivityAction
{
    private const float SecondsToFirst = 1;
    private const float ArrivalRadius = 1;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can be sent.</summary>
    [Required] public SceneObject? actorFilterObject;

    /// <summary>Carries the <see cref="IReactiveConditional"/>.</summary>
    [Required] public SceneObject? reactiveConditionalObject;
    public float waitTimeBetweenSendingActors = 10;
    public DestinationSource destinationSource = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>On while somebody is on the way.</summary>
    public BehaviourDescriptor walkBehaviourDescriptor = new();

    /// <summary>Says who may take them away.</summary>
    [Required] public ActivityCastingResponse? castingResponse;

    /// <summary>Somebody is on the way, or nobody was free: after a while comes the next one's turn.</summary>
    private readonly Subject<Unit> tried = new();
    /// <summary>
    /// Carries the destination from the request to its answer; Begin takes the entry out again.
    /// </summary>
    private readonly Dictionary<IActor, Destination> requested = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActorFilter actorFilter = null!;

    public override bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        castingResponse!.GetCastingResponse(actor, activity, urgencyLevel, allowPersistentBehaviours).Result;

    protected override void OnStart()
    {
        actorFilter = actorFilterObject!.Get<IActorFilter>()!;
        Responses.Subscribe(response => Begin(response.Actor, response.IsAccepted, response.Activity)).AddTo(this);
        reactiveConditionalObject!.Get<IReactiveConditional>()!.IsMet
            .While(DueDestinations).Subscribe(SendSomebody).AddTo(this);
    }

    /// <summary>Each place to be filled, when it is time for the next one.</summary>
    private Observable<Destination> DueDestinations() => tried.Select(_ => waitTimeBetweenSendingActors).StartWith(SecondsToFirst)
        .Select(seconds => After.Seconds(seconds).SelectMany(_ => destinationSource.TopDestinations.Take(1)))
        .Switch();

    private void SendSomebody(Destination destination)
    {
        IActor? nearest = castingService.AllActors.Where(actor => actorFilter.IsAllowed(actor) && !destinationSource.ContainsActor(actor))
            .Nearest(destination.ReferencePoint, AnchoringComponent.OwnAnchor);
        if (nearest == null)
        {
            // Without this no further wait would start while the condition stays met, and the
            // sending would stall.
            tried.OnNext(Unit.Default);
            return;
        }

        // Stored before the request, so that Begin finds it even if the answer comes at once.
        requested[nearest] = destination;
        RequestActor(nearest);
    }

    private void Begin(IActor actor, bool isAccepted, IActivity host)
    {
        // Answers for actors without an entry are passed over, and taking the entry out lets it
        // serve only one answer.
        if (!requested.Remove(actor, out Destination? destination))
        {
            return;
        }

        if (!isAccepted)
        {
            tried.OnNext(Unit.Default);
            return;
        }

        Stay way = castingService.BeginStay(actor, host);
        // The stay holds the walk behaviour and the journey's subscriptions, so releasing the
        // actor ends them together.
        this.WhenActorReleased(actor).Take(1).Subscribe(_ => way.Dispose()).AddTo(way);
        if (walkBehaviourDescriptor.mustHaves.Count > 0)
        {
            way.Activate(walkBehaviourDescriptor);
        }

        Send(way, destination);
    }

    private void Send(Stay way, Destination destination)
    {
        // Switch drops a wait in progress, so a redirection also delays the next actor: with 10
        // seconds to wait and a redirection after 4, the next is due 14 seconds after the first
        // departure at the earliest.
        tried.OnNext(Unit.Default);
        Observable<bool> arrives =
            goToBehaviourDescriptor.GoTo(way.Actor, Rng.Pick(destination.destinations).Position, ArrivalRadius).Select(static _ => true);
        // The actor's own filling of the place is filtered out, or it could count as being too
        // late.
        Observable<bool> comesTooLate = destination.ActorFilledCapacity.Where(other => other != way.Actor).Select(static _ => false);
        arrives.Merge(comesTooLate).Take(1).Subscribe(hasArrived =>
        {
            // A latecomer goes on to another destination within the same stay, so its walk
            // behaviour is not restarted.
            if (!hasArrived && destinationSource.TryGetDestination(out Destination? next))
            {
                Send(way, next);
            }
            else
            {
                ReleaseActor(way.Actor);
            }
        }).AddTo(way);
    }
}
