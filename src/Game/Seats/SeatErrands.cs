/*
 * Fills an empty peg by choosing an actor and walking them to it. SendSomebody takes the first
 * empty peg and tries candidates through TrySend, which takes a stay on the seats, starts the walk
 * and, on arrival, runs the optional boarding quest before seating. The subscriptions of an errand
 * are tied to its stay.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Seats;

/// <summary>Sends somebody to a free seat: whoever gets there first sits down.</summary>
internal sealed class SeatErrands(ComposablePeggedActivity seats, ICastingService castingService, IActorActivityTracker tracker, Camera camera)
{
    private const float ArrivalRadius = 0.5f;

    private readonly IActorFilter? filter = seats.optionalGoToActorFilter.OrNull()?.Get<IActorFilter>();

    public void SendSomebody(List<MonoSnapPeg> pegs)
    {
        if (pegs.Find(peg => peg.IsEmpty()) is { } free)
        {
            // Any stops at the first actor whom TrySend accepts, so one call sends at most one.
            castingService.AllActors.Where(MayBeSent)
                .ForErrand(tracker.LastActiveActor(), seats.heroTrait, free.ApproachPosition(), seats.positionCheckAnchor)
                .Any(actor => TrySend(actor, free));
        }
    }

    public bool TrySend(IActor actor, MonoSnapPeg peg)
    {
        if (seats.TryTake(actor) is not { } stay)
        {
            return false;
        }

        Stay walk = castingService.BeginStay(actor, seats);
        walk.Activate(seats.simpleGoToBehavioursActivator);

        // Somebody else may be put there meanwhile.
        IDisposable untilTaken = peg.PeggedActors.Where(sitting => sitting.Exists()).Take(1).Subscribe(_ => stay.Free()).AddTo(stay);
        seats.goToBehaviourDescriptor.Arrive(actor, peg.ApproachPosition(), ArrivalRadius).Take(1).Subscribe(hasArrived =>
        {
            // The walk ends whether or not they arrived; the stay lasts on through boarding.
            walk.Dispose();
            if (hasArrived)
            {
                Prepare(actor).Subscribe(_ =>
                {
                    // Has to come before seating: once this actor is on the peg, the watch would
                    // free their own stay.
                    untilTaken.Dispose();
                    seats.Seat(stay, peg);
                }).AddTo(stay);
            }
            else
            {
                stay.Free();
            }
        }).AddTo(stay);
        return true;
    }

    /// <summary>
    /// Without a filter the last but one test compares null with false, which differ, so everybody
    /// passes it.
    /// </summary>
    private bool MayBeSent(IActor actor) =>
        !actor.Has(seats.inAirTrait)
        && !castingService.IsOwner(actor, seats)
        && seats.MaySit(actor)
        && filter?.IsAllowed(actor) != false
        && actor.IsSeenBy(camera, seats.positionCheckAnchor);

    /// <summary>
    /// DefaultIfEmpty lets a quest that completes without a value still emit once, so that seating
    /// follows.
    /// </summary>
    private Observable<Unit> Prepare(IActor actor) =>
        seats.optionalBoardingQuest.OrNull()?.Get<IActorQuest>()!.StartQuest(actor, seats).AsUnitObservable().Take(1).DefaultIfEmpty()
            ?? Observable.Return(Unit.Default);
}
