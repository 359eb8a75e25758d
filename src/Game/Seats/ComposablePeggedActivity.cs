using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Seats;

/// <summary>
/// Seats and other places that characters are put on. Somebody gets onto one when the child drags it there, when it is
/// offered, or when the child taps what belongs to the seat; it leaves when it is pulled off or when somebody else needs it.
/// </summary>
public sealed class ComposablePeggedActivity : Component, ICompleteComposableActivity, IOfferableActivity, ITraitQueryable
{
    /// <summary>The first free one is taken.</summary>
    [Required] public List<MonoSnapPeg> snapPegs = [];
    public MonoActor? optionalInitialActor;

    /// <summary>This anchor of the actor is fixed to the peg.</summary>
    public string anchorName = "base";

    /// <summary>This one is measured, and put under the finger when the actor is pulled off.</summary>
    public string positionCheckAnchor = "base";
    public bool allowDragAway = true;

    public Snapping snapping;

    public List<Trait> mustHaveTraits = [];
    public List<Trait> cannotHaveTraits = [];

    public Trait? inAirTrait = Traits.InAir;
    public Trait? draggedTrait = Traits.Dragged;
    public Trait? heroTrait = Traits.Hero;

    /// <summary>Activities with one of these can't have a seated actor, unless they are a director. The drag is among them.</summary>
    public Trait? directorTrait = Traits.Director;
    public List<Trait> cannotHaveActivityTraits = [];

    public SimpleBehavioursActivactor simplePeggedBehavioursActivator = new();
    public PersistentBehavioursHelper persistentBehavioursHelper = new();
    public bool acceptSuggestions;

    /// <summary>A tap on one of the mapped objects sends somebody to its pegs.</summary>
    public bool goToOnTap;
    public List<TappedObjectPegMapping> tappedObjectPegMappings = [];
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public SimpleBehavioursActivactor simpleGoToBehavioursActivator = new();

    /// <summary>Who has come to the seat hops onto it with this. Without it, it sits there at once.</summary>
    public BehaviourDescriptor optionalJumpToBehaviourDescriptor = Can.JumpTo;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who may be sent.</summary>
    public SceneObject? optionalGoToActorFilter;
    public ActivityTraits activityTraits = new();

    private readonly Subject<IActor> castedPegged = new();
    private readonly Subject<IActor> lostPegged = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    /// <summary>Each actor when it has sat down.</summary>
    public Observable<IActor> Actors => castedPegged;

    /// <summary>Each actor that sat here, when somebody else has it.</summary>
    public Observable<IActor> LostActor => lostPegged;

    private SeatErrands Errands => field ??= new SeatErrands(this, castingService, actorActivityTracker, mainCamera);

    public bool HasFreePeg() => snapPegs.Exists(peg => peg.IsEmpty());

    public bool Offer(IActor actor) => snapPegs.Find(peg => peg.IsEmpty()) is { } peg && Errands.TrySend(actor, peg);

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
        if (!castingService.IsOwner(actor, this))
        {
            return false;
        }

        PegOf(actor)?.UnpegActor();
        castingService.Free(actor, this);
        return true;
    }

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours)
    {
        MonoSnapPeg? peg = PegOf(actor);
        if (peg != null && IsBarred(castingService.GetActivityTraits(scenlet)))
        {
            return new CastingResponse(false, actor);
        }

        peg?.UnpegActor();
        return persistentBehavioursService.LetGo(actor, this, allowPersistentBehaviours);
    }

    public bool SuggestBehaviour(IActor actor, IBehaviourSuggestion behaviour)
    {
        if (acceptSuggestions)
        {
            behaviour.Accept();
        }

        return acceptSuggestions;
    }

    public bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        holdBehaviour != null
        && persistentBehavioursHelper.IsPersistentBehaviourAcceptable(holdBehaviour)
        && persistentBehavioursService.Hold(actor, this, holdBehaviour, holdableActor, anchor);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnStart()
    {
        if (goToOnTap)
        {
            foreach (TappedObjectPegMapping mapping in tappedObjectPegMappings)
            {
                mapping.TappedStream.Subscribe(_ => Errands.SendSomebody(mapping.targetSnapPegs)).AddTo(this);
            }
        }

        castingService.ActorsStream().Where(MaySit).Subscribe(WatchDrags).AddTo(this);
        if (allowDragAway)
        {
            new DraggedActorToBeUnpegged(castedPegged, snapPegs, zPlane, mainCamera, snapping).Pulls.Subscribe(pull => PullOff(pull.Actor, pull.Pointer)).AddTo(this);
        }

        if (optionalInitialActor.Exists())
        {
            SeatInitialActor(optionalInitialActor);
        }
    }

    internal bool MaySit(IActor actor) => actor.HasAll(mustHaveTraits) && !actor.HasAny(cannotHaveTraits);

    internal Stay? TryTake(IActor actor) =>
        Stay.TryBegin(castingService, actor, this, UrgencyLevel.Normal, persistentBehavioursService, persistentBehavioursHelper);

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
        castedPegged.OnNext(actor);
    }

    private MonoSnapPeg? PegOf(IActor actor) => snapPegs.Find(peg => peg.PeggedActors.Value == actor);

    private bool IsBarred(ITraitQueryable requester) => requester.HasAny(cannotHaveActivityTraits) && !requester.Has(directorTrait);

    private void WatchDrags(IActor actor)
    {
        if (draggedTrait == null || actor.GetActorComponent<ITouchInputComponent>() is not { } touch || actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return;
        }

        actor.GetTrait(draggedTrait)
            .Select(isDragged => isDragged ? PegsMeant(touch, anchoring) : Observable.Empty<MonoSnapPeg>())
            .Switch()
            .Where(peg => peg.IsEmpty() && !anchoring.IsPegged() && !castingService.IsOwner(actor, this))
            .Until(actor.OnDestroyed)
            .Subscribe(peg => Put(actor, peg))
            .AddTo(this);
    }

    private Observable<MonoSnapPeg> PegsMeant(ITouchInputComponent touch, IAnchoringComponent anchoring) => Observable.Merge(snapPegs.Select(peg =>
        touch.DragsTo(snapping, peg.CanSnap, pointer => mainCamera.DraggedAnchor(pointer, zPlane, anchoring, positionCheckAnchor)).Select(_ => peg)));

    private void PullOff(IActor actor, PointerData pointer)
    {
        if (castingService.IsOwner(actor, this))
        {
            PegOf(actor)?.UnpegActor();
            mainCamera.DropOff(pointer, zPlane, actor.GetActorComponent<IAnchoringComponent>()!, positionCheckAnchor);
            castingService.Free(actor, this);
        }
    }

    private void SeatInitialActor(IActor actor)
    {
        castingService.RegisterActor(actor, this);
        var stay = new Stay(castingService, actor, this);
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
