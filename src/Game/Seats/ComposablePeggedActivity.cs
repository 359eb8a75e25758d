using Bravonauts.Casting;
using R3;

namespace Bravonauts.Seats;

/// <summary>
/// Seats and other places that characters are put on. Somebody gets onto one when the child drags it there, when it is
/// offered, or when the child taps what belongs to the seat; it leaves when it is pulled off or when somebody else needs it.
/// </summary>
public sealed class ComposablePeggedActivity : Activity, ICompleteComposableActivity, IOfferableActivity, ITraitQueryable
{
    /// <summary>The first free one is taken.</summary>
    [Required] public List<MonoSnapPeg> snapPegs = [];
    public MonoActor? optionalInitialActor;

    /// <summary>This anchor of the actor is fixed to the peg.</summary>
    public string anchorName = "base";

    /// <summary>This one is measured, and put under the finger when the actor is pulled off.</summary>
    public string positionCheckAnchor = "base";

    /// <summary>Otherwise whoever is there stays, and so gets there only if the finger lets go of him.</summary>
    public bool allowDragAway = true;

    public List<Trait> mustHaveTraits = [];
    public List<Trait> cannotHaveTraits = [];

    public Trait? inAirTrait = Traits.InAir;
    public Trait? draggedTrait = Traits.Dragged;
    public Trait? heroTrait = Traits.Hero;

    /// <summary>Activities with one of these can't have a seated actor, unless they are a director. The drag is among them.</summary>
    public Trait? directorTrait = Traits.Director;
    public List<Trait> cannotHaveActivityTraits = [];

    public SimpleBehavioursActivactor simplePeggedBehavioursActivator = new();
    public bool acceptSuggestions;

    /// <summary>A tap on one of the mapped objects sends somebody to its pegs.</summary>
    public bool goToOnTap;
    public List<TappedObjectPegMapping> tappedObjectPegMappings = [];
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public SimpleBehavioursActivactor simpleGoToBehavioursActivator = new();

    /// <summary>Carries the <see cref="IActorQuest"/> that gets the seat ready for who has come to it.</summary>
    public SceneObject? optionalBoardingQuest;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who may be sent.</summary>
    public SceneObject? optionalGoToActorFilter;
    public ActivityTraits activityTraits = new();

    private readonly Subject<IActor> castedPegged = new();
    private readonly Subject<IActor> lostPegged = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    /// <summary>Each actor when it has sat down.</summary>
    public Observable<IActor> Actors => castedPegged;

    /// <summary>Each actor that sat here, when somebody else has it.</summary>
    public Observable<IActor> LostActor => lostPegged;

    private SeatErrands Errands => field ??= new SeatErrands(this, CastingService, actorActivityTracker, mainCamera);

    public bool HasFreePeg() => snapPegs.Exists(peg => peg.IsEmpty());

    /// <summary>Who can't sit, such as a ball, is refused: it would be put there from afar.</summary>
    public bool Offer(IActor actor) => MaySit(actor) && snapPegs.Find(peg => peg.IsEmpty()) is { } peg && Errands.TrySend(actor, peg);

    /// <summary>Lets somebody sit there at once.</summary>
    public void Put(IActor actor, MonoSnapPeg peg)
    {
        if (TryTake(actor) is { } stay)
        {
            Seat(stay, peg);
        }
    }

    public bool OfferToFree(IActor actor)
    {
        if (!Has(actor))
        {
            return false;
        }

        Free(actor);
        return true;
    }

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    /// <summary>Who sits down with something in the hands can still be helped out of it.</summary>
    protected override PropMoves AllowedPropMoves => PropMoves.ActorRelease;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) =>
        persistentBehavioursHelper.IsPersistentBehaviourAcceptable(holdBehaviour);

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => acceptSuggestions;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        PegOf(actor) == null || !IsBarred(CastingService.GetActivityTraits(asker));

    protected override void OnStart()
    {
        if (goToOnTap)
        {
            foreach (TappedObjectPegMapping mapping in tappedObjectPegMappings)
            {
                mapping.TappedStream.Subscribe(_ => Errands.SendSomebody(mapping.targetSnapPegs)).AddTo(this);
            }
        }

        CastingService.ActorsStream().Where(MaySit).Subscribe(WatchDrags).AddTo(this);
        if (allowDragAway)
        {
            new DraggedActorToBeUnpegged(castedPegged, snapPegs, zPlane, mainCamera)
                .PulledOff(Has, positionCheckAnchor).Subscribe(Free).AddTo(this);
        }

        if (optionalInitialActor.Exists())
        {
            SeatInitialActor(optionalInitialActor);
        }
    }

    internal bool MaySit(IActor actor) => actor.HasAll(mustHaveTraits) && !actor.HasAny(cannotHaveTraits);

    internal Stay? TryTake(IActor actor) => Borrow(actor);

    internal void Seat(Stay stay, MonoSnapPeg peg)
    {
        IActor actor = stay.Actor;
        if (!peg.PegActor(actor, anchorName, true))
        {
            stay.Free();
            return;
        }

        stay.Undo(() => lostPegged.OnNext(actor));
        stay.Activate(simplePeggedBehavioursActivator);
        stay.Undo(() => PegOf(actor)?.UnpegActor());
        castedPegged.OnNext(actor);
    }

    private MonoSnapPeg? PegOf(IActor actor) => snapPegs.Find(peg => peg.PeggedActors.Value == actor);

    private bool IsBarred(ITraitQueryable requester) => requester.HasAny(cannotHaveActivityTraits) && !requester.Has(directorTrait);

    private void WatchDrags(IActor actor) => actor
        .PegsMeant(snapPegs, allowDragAway ? Snapping.InPassing : Snapping.WhenLetGo, draggedTrait, mainCamera, zPlane, positionCheckAnchor)
        .Where(_ => !Has(actor))
        .Subscribe(peg => Put(actor, peg)).AddTo(this);

    private void SeatInitialActor(IActor actor)
    {
        Stay stay = TakeIn(actor);
        if (snapPegs.Find(peg => peg.IsEmpty()) is { } peg)
        {
            Seat(stay, peg);
        }
        else
        {
            stay.Free();
        }
    }
}

/// <summary>A thing to tap, and the pegs to which the tap sends somebody.</summary>
[Authored]
public sealed class TappedObjectPegMapping
{
    [Required] public TouchInputComponent? tappedObject;
    [Required] public List<MonoSnapPeg> targetSnapPegs = [];

    public List<MonoSnapPeg> TargetSnapPegs => targetSnapPegs;

    public Observable<Unit> TappedStream => tappedObject!.OnPointerClick.AsUnitObservable();
}
