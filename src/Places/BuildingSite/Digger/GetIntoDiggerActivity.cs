/*
 * Fills the driver's seat, either after a tap on the digger or when an actor is passed to Offer.
 * Both ways end in TryCast, which borrows the actor and starts GetIn: walk to the cabin, jump, and
 * hand him over to the seats activity. The Stay kept in onTheWay allows one candidate at a time,
 * and the routine is tied to it, so losing the actor also stops the approach. The seat is checked
 * again after the walk and after the jump, since somebody else may have taken it.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Brings a driver into an empty cabin: whoever the child used last, a hero or somebody else. The roof opens for the jump.</summary>
public sealed class GetIntoDiggerActivity : Activity, IOfferableActivity
{
    private const float ArrivalRadius = 0.5f;
    private const float SecondsOfRoof = 0.8f;
    /// <summary>
    /// Ends the wait, not the attempt: if he has not arrived after 12 seconds, he jumps from where
    /// he is.
    /// </summary>
    private const float LongestWalk = 12;

    [Required] public CabinRoof? diggerCabRoof;

    /// <summary>A tap on it calls somebody.</summary>
    [Required] public TouchInputComponent? diggerTouchInputComponent;
    [Required] public MonoSnapPeg? diggerDriverSnapPeg;

    /// <summary>Takes whoever has landed in the seat.</summary>
    [Required] public ComposablePeggedActivity? seats;
    public List<Trait> mustHaveTraits = [Traits.Humanoid];
    public List<Trait> cannotHaveTraits = [Traits.InAir, Traits.Dragged, Traits.Sitting, Traits.Villain, Traits.Resident, Traits.Sleeping];
    public Trait heroTrait = Traits.Hero;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;

    /// <summary>On until he sits.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivator = new();

    /// <summary>
    /// Those in mid-jump, whom GivesUp refuses to hand to another activity.
    /// </summary>
    private readonly HashSet<IActor> jumping = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    private Stay? onTheWay;

    public bool Offer(IActor actor) => IsFree && PassesAllCastingChecks(actor) && TryCast(actor);

    protected override PropMoves AllowedPropMoves => PropMoves.ActorRelease;

    /// <summary>
    /// The seat stays empty during the walk and the jump, so the running stay has to be checked as
    /// well.
    /// </summary>
    private bool IsFree => diggerDriverSnapPeg!.IsEmpty() && onTheWay is null or { IsOver: true };

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => !jumping.Contains(actor);

    protected override void OnStart() =>
        diggerTouchInputComponent!.OnPointerClick.Where(_ => IsFree).Subscribe(_ => TryCastActor()).AddTo(this);

    /// <summary>
    /// Any stops at the first success: if the first candidate cannot be borrowed and the second
    /// can, the third is not asked.
    /// </summary>
    private void TryCastActor() => CastingService.AllActors.Where(PassesAllCastingChecks)
        .ForErrand(actorActivityTracker.LastActiveActor(), heroTrait, diggerDriverSnapPeg!.ApproachPosition())
        .ToArray().Any(TryCast);

    private bool PassesAllCastingChecks(IActor actor) =>
        !Has(actor) && actor.HasAll(mustHaveTraits) && !actor.HasAny(cannotHaveTraits) && actor.IsSeenBy(mainCamera, "base");

    private bool TryCast(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        onTheWay = stay;
        stay.Activate(simpleBehavioursActivator);
        // Stops the routine when the stay ends, so it does not go on moving an actor who belongs
        // to somebody else.
        stay.Undo(StartRoutine(GetIn(stay)).Stop);
        return true;
    }

    private IEnumerator GetIn(Stay stay)
    {
        IActor actor = stay.Actor;
        yield return Wait.ForEnd(goToBehaviourDescriptor.Arrive(actor, diggerDriverSnapPeg!.ApproachPosition(), ArrivalRadius)
            .Until(After.Seconds(LongestWalk)));
        if (!diggerDriverSnapPeg!.IsEmpty())
        {
            stay.Free();
            yield break;
        }

        actor.SwitchWalkingOff();
        jumping.Add(actor);
        // Covers a stay that ends during the jump. Otherwise he would remain in the set and
        // GivesUp would refuse him from then on.
        stay.Undo(() => jumping.Remove(actor));
        diggerCabRoof!.OpenAndClose(SecondsOfRoof);
        yield return Wait.ForEnd(jumpToBehaviourDescriptor.MoveTo(actor, diggerDriverSnapPeg.Transform.Position));
        // Must come before Put: the seats activity takes him from this one, and GivesUp says no
        // while he is in the set.
        jumping.Remove(actor);
        if (diggerDriverSnapPeg.IsEmpty())
        {
            seats!.Put(actor, diggerDriverSnapPeg);
        }
        else
        {
            stay.Free();
        }
    }
}
