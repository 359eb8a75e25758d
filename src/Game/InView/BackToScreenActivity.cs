/*
 * Walks the actors of the source back when the camera doesn't see them. As long as the source
 * gives an actor, it is looked at every three seconds and whenever the camera's target changes.
 * BringBack then borrows it, switches on the behaviours for the way and has it freed after the
 * walk that WayIntoView starts. Whoever floats has to drop what carries it first.
 */
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.InView;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Whoever is out of the picture walks back to its middle. The actors come from the source beside it.</summary>
public sealed class BackToScreenActivity : Activity, ITraitQueryable
{
    private const float SecondsBetweenLooks = 3;

    private static readonly IActorBehaviourQuery GoTo = ActorBehaviourQuery.Empty.AddTag(StandardBehaviourTags.GoTo, mustHave: true);

    public Trait? draggedTrait = Traits.Dragged;
    public SimpleBehavioursActivactor activator = new();

    /// <summary>Who floats first throws away what carries it: whatever hangs on pegs of these types.</summary>
    public Trait? floatingTrait = Traits.Floating;
    public Trait? inAirTrait = Traits.InAir;
    public List<PegType> blockPegs = [];
    public BehaviourDescriptor throwAwayBehaviourDescriptor = new();
    public ActivityTraits activityTraits = new();

    /// <summary>Activities with all of these and none of the others may have an actor that is still out of the picture.</summary>
    public List<Trait> mustHaveAllActivityTraits = [];
    public List<Trait> cannotHaveAnyActivityTraits = [];
    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly IInGameCameraController? cameraController;

    private WayIntoView way = null!;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override PropMoves AllowedPropMoves => PropMoves.ActorRelease | PropMoves.NonActorHold | PropMoves.NonActorRelease;

    /// <summary>
    /// Without the right traits the asker still gets the actor once the camera sees it, even if the
    /// walk isn't over.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        ITraitQueryable requester = CastingService.GetActivityTraits(asker);
        bool isEntitled = requester.HasAll(mustHaveAllActivityTraits) && !requester.HasAny(cannotHaveAnyActivityTraits);
        return isEntitled || actor.IsSeenBy(mainCamera);
    }

    protected override void OnWake() => way = new WayIntoView(mainCamera, cameraController);

    protected override void OnStart()
    {
        IActorSource source = Get<IActorSource>()!;
        // Skip(1) passes over the first target that arrives on subscribing, so that only later
        // changes count as a look. Without a camera controller the timer alone remains.
        Observable<Unit> looks = Every.Seconds(SecondsBetweenLooks)
            .Merge(cameraController?.CurrentCameraTarget.Skip(1).AsUnitObservable() ?? Observable.Empty<Unit>());
        // Who is dragged or already borrowed here is passed over, so a look during the walk
        // doesn't start a second one.
        source.WhileGiven(this, actor => looks
            .Where(_ => !actor.Has(draggedTrait) && !Has(actor) && !actor.IsSeenBy(mainCamera))
            .Subscribe(_ => BringBack(actor)));
        source.LostActor.Subscribe(Free).AddTo(this);
    }

    private void BringBack(IActor actor)
    {
        if (actor.Has(floatingTrait))
        {
            ThrowAwayWhatCarriesIt(actor);
        }

        // Comes after the throwing away: who is still in the air isn't borrowed yet, and a later
        // look finds him again if he is still out of the picture.
        if (actor.Has(inAirTrait)
            || Borrow(actor) is not { } stay)
        {
            return;
        }

        stay.Activate(activator);
        stay.FreeAfter(way.WalkIn(actor, GoTo));
    }

    private void ThrowAwayWhatCarriesIt(IActor actor)
    {
        if (throwAwayBehaviourDescriptor.Run<ITargetedEphemeralBehaviour<(PegType, bool), bool>>(actor).Behaviour is { } behaviour)
        {
            foreach (PegType peg in blockPegs)
            {
                // One suggestion for each peg type, and nothing here waits for the outcome.
                actor.SuggestBehaviour(CastingService, behaviour, (peg, false)).OrNothing().Subscribe().AddTo(this);
            }
        }
    }
}
