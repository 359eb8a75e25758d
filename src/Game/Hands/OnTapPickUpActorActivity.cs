using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Hands;

/// <summary>A tap on a thing sends somebody with a free hand to pick it up.</summary>
public sealed class OnTapPickUpActorActivity : FetchingActivity
{
    /// <summary>Emits the things to pick up. It must leave out those that somebody holds already.</summary>
    [Required] public TraitBasedActorSource? actorsToPickupSource;
    public Trait? heroTrait = Traits.Hero;
    public Trait? inAirTrait = Traits.InAir;
    public List<Trait> cannotHaveTraitsToPickUp = [];

    /// <summary>Who gets one of these on the way gives up.</summary>
    public List<Trait> freeIfTraitGained = [];

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may be sent.</summary>
    public SceneObject? optionalPickingUpActorFilterObject;

    /// <summary>Whether the actor that the child used last has no advantage.</summary>
    public bool bypassActiveHero;

    /// <summary>Whether only those are sent who stand about as high as the thing.</summary>
    public bool compareYPosition;
    public float yRange = 0.5f;
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override SimpleBehavioursActivactor WhileFetching => simpleBehavioursActivactor;

    private IActorFilter? PickingUpActorFilter => field ??= optionalPickingUpActorFilterObject.OrNull()?.Get<IActorFilter>();

    /// <summary>The actor holds things in its own way, whatever was proposed.</summary>
    public override bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        LetHold(actor, holdableActor, anchor, HoldBehaviourOf(actor));

    protected override Observable<Unit> CalledOff(IActor actor, IActor thing) =>
        Observable.Merge(freeIfTraitGained.Select(trait => actor.GetTrait(trait).Where(static hasIt => hasIt).AsUnitObservable()))
            .Merge(actorsToPickupSource!.LostActor.Where(lost => lost == thing).AsUnitObservable());

    protected override void OnStart() => actorsToPickupSource!.WhileGiven(this, thing =>
        thing.GetActorComponent<ITouchInputComponent>()?.OnPointerClick.Subscribe(_ => SendSomebody(thing)) ?? Disposable.Empty);

    /// <summary>As a tap on it does.</summary>
    public void SendSomebody(IActor thing)
    {
        Vector3 place = thing.Place();
        IActor? last = bypassActiveHero ? null : actorActivityTracker.LastActiveActor();
        CastingService.AllActors
            .Where(actor => MayBeSent(actor, place) && (actor == last || actor.IsSeenBy(mainCamera, "base")))
            .ForErrand(last, heroTrait, place)
            .Any(actor => Offer(actor, thing));
    }

    private bool MayBeSent(IActor actor, Vector3 place) =>
        !actor.Has(inAirTrait)
        && !Has(actor)
        && !actor.HasAny(cannotHaveTraitsToPickUp)
        && PickingUpActorFilter?.IsAllowed(actor) != false
        && (!compareYPosition || MathF.Abs(actor.Place().Y - place.Y) < yRange)
        && HasFreeHand(actor);
}
