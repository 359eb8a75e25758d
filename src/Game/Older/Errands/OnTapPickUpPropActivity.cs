using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Older;

/// <summary>Sends somebody for something.</summary>
public interface IPickUpProp
{
    /// <summary>Answers whether the actor has time.</summary>
    bool Offer(IActor actor, IActor prop);
}

/// <summary>
/// A tap on a thing of some kinds sends the actor that the child used last to pick it up, wherever that one is, also in the air. On its way
/// it has no time for what can wait. New places take <see cref="OnTapPickUpActorActivity"/>.
/// </summary>
public sealed class OnTapPickUpPropActivity : FetchingActivity, IPickUpProp
{
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public Trait? heroTrait = Traits.Hero;
    public Trait? inAirTrait = Traits.InAir;

    /// <summary>A thing can be had while it has one of these.</summary>
    public List<Trait> trackPropHasTraits = [];

    /// <summary>The kinds of things whose taps count.</summary>
    public List<Trait> trackPropTypes = [];

    /// <summary>Who has one of these is never sent.</summary>
    public List<Trait> ignoreActorTraits = [];

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override SimpleBehavioursActivactor WhileFetching => simpleBehaviours;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency != UrgencyLevel.Low;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override Observable<Unit> CalledOff(IActor actor, IActor thing) =>
        Observable.Merge(trackPropHasTraits.Select(trait => thing.GetTrait(trait))).Where(_ => !thing.HasAny(trackPropHasTraits)).AsUnitObservable();

    protected override void OnStart() => CastingService.FromEachActor(Taps).Subscribe(SendSomebody).AddTo(this);

    private Observable<IActor> Taps(IActor thing) => thing.HasAny(trackPropTypes)
        ? thing.Clicks().Where(_ => thing.HasAny(trackPropHasTraits)).Select(_ => thing)
        : Observable.Empty<IActor>();

    private void SendSomebody(IActor thing)
    {
        IActor? last = actorActivityTracker.LastActiveActor();
        CastingService.AllActors
            .Where(actor => !Has(actor) && !actor.HasAny(ignoreActorTraits) && HasFreeHand(actor))
            .Where(actor => actor == last || (!actor.Has(inAirTrait) && actor.IsSeenBy(mainCamera, "base")))
            .ForErrand(last, heroTrait, thing.Place())
            .Any(actor => Offer(actor, thing));
    }
}
