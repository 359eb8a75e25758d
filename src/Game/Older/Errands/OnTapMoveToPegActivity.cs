using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A tap on a seat sends somebody there: the one that the child used last, wherever he is, or else the nearest in the picture. Who owns the
/// pegs hears that he has come. Seats that call only whom one sees have it in themselves, see <see cref="Seats.ComposablePeggedActivity"/>.
/// </summary>
public sealed class OnTapMoveToPegActivity : Activity, IOfferableActivity
{
    private const float ArrivalRadius = 0.5f;

    [Required] public TouchInputComponent? touchInput;
    [Required] public SnapPegCollection? snapPegCollection;
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public Trait? heroTrait = Traits.Hero;
    public Trait? inAirTrait = Traits.InAir;

    /// <summary>Whoever has one of these is never sent: things and animals don't sit.</summary>
    public List<Trait> ignoreActorTraits = [Traits.Thing, Traits.Animal, Traits.Resident];

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public bool Offer(IActor actor) => snapPegCollection!.snapPegs.Find(static peg => peg.IsEmpty()) is { } peg && Send(actor, peg);

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency != UrgencyLevel.Low;

    protected override void OnStart() => touchInput!.OnPointerClick.Subscribe(_ => Call()).AddTo(this);

    private void Call()
    {
        if (snapPegCollection!.snapPegs.Find(static peg => peg.IsEmpty()) is not { } peg)
        {
            return;
        }

        IActor? lastUsed = actorActivityTracker.LastActiveActor();
        _ = CastingService.AllActors
            .Where(actor => !actor.HasAny(ignoreActorTraits) && (actor == lastUsed || (!actor.Has(inAirTrait) && actor.IsSeenBy(mainCamera))))
            .ForErrand(lastUsed, heroTrait, peg.ApproachPosition())
            .Any(actor => Send(actor, peg));
    }

    private bool Send(IActor actor, MonoSnapPeg peg)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        stay.Activate(simpleBehaviours);
        Observable<bool> isTaken = peg.PeggedActors.Where(static sitting => sitting.Exists()).Select(static _ => false);
        goToBehaviour.Arrive(actor, peg.ApproachPosition(), ArrivalRadius).Merge(isTaken).Take(1).Subscribe(hasArrived =>
        {
            if (hasArrived)
            {
                snapPegService.SuggestActorPegging(actor, "base", peg);
            }

            // Unless somebody has taken him over by now.
            stay.Free();
        }).AddTo(stay);
        return true;
    }
}
