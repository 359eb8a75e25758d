using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// Catches everybody who is left in the air: finds good ground, lets the actor fall there, and hands it on.
/// The child can catch it again at any moment.
/// </summary>
public sealed class FallActivity : Activity, ITraitQueryable
{
    private const float FarthestGround = 50;
    private const float SearchRadius = 0.5f;

    /// <summary>Where no ground is found, the search is repeated for this long: the picture or the ground may be moving.</summary>
    private const float SecondsBetweenSearches = 0.4f;
    private const int Searches = 3;
    private const float FallSpeed = 12;
    private const float StepUpSpeed = 5;
    private const float StepFromEdge = 0.1f;
    private const float SecondsBetweenLooks = 1;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who fall. Without it everybody does.</summary>
    public SceneObject? optionalInitialActorFilterObject;
    public Trait? idleTrait = Traits.Idle;

    /// <summary>How those fall whom no strategy is for.</summary>
    public BehaviourDescriptor defaultFallBehaviourDescriptor = Can.Fall;
    public List<ActorTraitToFallStrategyMapping> fallStrategies = [];

    /// <summary>Each carries an <see cref="IFallEndStrategy"/>; the first that wants the landed actor gets it.</summary>
    public List<SceneObject> optionalEndStrategyObjects = [];
    public List<Trait> preferredFallAreaTraits = [];
    public List<Trait> unpreferredFallAreaTraits = [];

    /// <summary>Ground is looked for in steps toward and away from the child.</summary>
    public float zStepDistance = 1;
    public int zStepsFromActor = 3;
    public float maxWorldZ = 100;
    public int layerMask;

    /// <summary>What may hide somebody from the child.</summary>
    public int obstacleLayerMask;

    /// <summary>What nobody may land on, or below.</summary>
    public int blockFallingLayerMask;
    public ActivityTraits activityTraits = new();

    [Inject]
    private readonly IAreaService areaService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    public FallTargetData? GetGroundTargetData(Vector3 actorPos) => GetGroundTargetData(actorPos, obstacleLayerMask);

    /// <summary>Lets the actor fall as its traits say. Emits when it has landed.</summary>
    public Observable<FallTargetData> Fall(IActor actor, FallTargetData groundTarget) =>
        fallStrategies.Find(mapping => actor.Has(mapping.trait))?.FallStrategy.Fall(actor, groundTarget)
        ?? defaultFallBehaviourDescriptor.Play(actor).Select(_ => groundTarget);

    protected override void OnStart()
    {
        IActorFilter? filter = optionalInitialActorFilterObject.OrNull()?.Get<IActorFilter>();
        CastingService.ActorsStream().Where(actor => filter?.IsAllowed(actor) != false).Subscribe(Watch).AddTo(this);
        Every.Seconds(SecondsBetweenLooks).Subscribe(_ => CatchForgotten(filter)).AddTo(this);
    }

    /// <summary>Who couldn't be had at the moment when it was left in the air must not hang there for ever.</summary>
    private void CatchForgotten(IActorFilter? filter)
    {
        foreach (IActor actor in CastingService.AllActors)
        {
            if (idleTrait != null && actor.Has(idleTrait) && filter?.IsAllowed(actor) != false
                && actor.GetActorComponent<IAnchoringComponent>() is { } anchoring && !anchoring.IsPegged() && !anchoring.IsGroundedNow())
            {
                Take(actor, anchoring);
            }
        }
    }

    private void Watch(IActor actor)
    {
        if (idleTrait == null || actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return;
        }

        anchoring.IsGrounded()
            .CombineLatest(actor.GetTrait(idleTrait), (isGrounded, isIdle) => isIdle && !isGrounded)
            .DistinctUntilChanged()
            .Where(isLeftInTheAir => isLeftInTheAir)
            .Until(actor.OnDestroyed)
            .Subscribe(_ => Take(actor, anchoring))
            .AddTo(this);
    }

    private void Take(IActor actor, IAnchoringComponent anchoring)
    {
        if (Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            if (FallTargetCalculator.FindTopInBody(anchoring, layerMask, blockFallingLayerMask) is { } top)
            {
                FallTargetData landing = new(top, areaService.TraitsAt(top));
                anchoring.Fall(top, StepUpSpeed, "base", linear: true).WhenEnded().Subscribe(_ => Land(stay, landing)).AddTo(stay);
                return;
            }

            Search(stay, anchoring, Searches);
        }
    }

    private FallTargetData? GetGroundTargetData(Vector3 actorPos, int hidingLayerMask) => FallTargetCalculator.GetGroundTargetData(
        actorPos,
        layerMask,
        blockFallingLayerMask,
        hidingLayerMask,
        mainCamera,
        areaService,
        preferredFallAreaTraits,
        unpreferredFallAreaTraits,
        zStepDistance,
        zStepsFromActor,
        SearchRadius,
        maxWorldZ);

    /// <summary>Better behind something than out of the picture, where no finger comes.</summary>
    private FallTargetData? FindGround(Vector3 feet) =>
        GetGroundTargetData(feet) is { } ground && mainCamera.Sees(ground.FallTarget)
            ? ground
            : GetGroundTargetData(feet, hidingLayerMask: 0);

    private void Search(Stay stay, IAnchoringComponent anchoring, int triesLeft)
    {
        if (FindGround(anchoring.GetPosition("base")) is { } ground)
        {
            Cold.Attempt(() => Fall(stay.Actor, ground), this).Take(1).Append(ground).Take(1)
                .SelectMany(landing => ComeDown(stay, anchoring, landing))
                .Subscribe(landing => Land(stay, landing))
                .AddTo(stay);
        }
        else if (triesLeft > 0)
        {
            After.Seconds(SecondsBetweenSearches).Subscribe(_ => Search(stay, anchoring, triesLeft - 1)).AddTo(stay);
        }
        else
        {
            PutOnNearestGround(anchoring);
            stay.Free();
        }
    }

    /// <summary>Whoever can't fall, or stopped half-way, simply drops the rest; who then still hangs over an edge slips off it.</summary>
    private Observable<FallTargetData> ComeDown(Stay stay, IAnchoringComponent anchoring, FallTargetData landing) =>
        UnlessGrounded(anchoring, () => Drop(stay, anchoring, landing))
            .SelectMany(_ => UnlessGrounded(anchoring, () => SlipOff(anchoring)))
            .Select(_ => landing);

    private static Observable<Unit> UnlessGrounded(IAnchoringComponent anchoring, Func<Observable<Unit>> comeDown) =>
        anchoring.IsGrounded().Take(1).SelectMany(isGrounded => isGrounded ? Observable.Return(Unit.Default) : comeDown());

    private Observable<Unit> SlipOff(IAnchoringComponent anchoring) =>
        Stage.Get<NavigationWorld>().TryFindNearest(anchoring.GetPosition("base"), FarthestGround, out Vector3 ground)
            ? anchoring.Fall(ground, FallSpeed, "base", linear: false).WhenEnded()
            : Observable.Return(Unit.Default);

    private static Observable<Unit> Drop(Stay stay, IAnchoringComponent anchoring, FallTargetData landing)
    {
        stay.Mark(Traits.Falling);

        // The landing point may be the very edge of the ground: a step further and it stands.
        Vector3 feet = anchoring.GetPosition("base");
        Vector3 inward = (landing.FallTarget - feet) with { Y = 0 };
        Vector3 place = landing.FallTarget + inward.Normalized() * StepFromEdge;
        anchoring.SetPosition(place with { Y = feet.Y }, "base");
        return anchoring.Fall(place, FallSpeed, "base", linear: false).WhenEnded();
    }

    private void Land(Stay stay, FallTargetData landing)
    {
        foreach (SceneObject carrier in optionalEndStrategyObjects)
        {
            if (carrier.OrNull()?.Get<IFallEndStrategy>()?.TryEndFall(stay.Actor, landing) == true)
            {
                return;
            }
        }

        stay.Free();
    }

    /// <summary>Better a jump to a safe place than hanging in the air for ever.</summary>
    private void PutOnNearestGround(IAnchoringComponent anchoring)
    {
        if (Stage.Get<NavigationWorld>().TryFindNearest(anchoring.GetPosition("base"), FarthestGround, out Vector3 ground))
        {
            anchoring.SetPosition(ground, "base");
        }
    }
}

/// <summary>How actors with a trait fall.</summary>
[Authored]
public sealed class ActorTraitToFallStrategyMapping
{
    public Trait? trait;

    /// <summary>Carries the <see cref="IFallStrategy"/>.</summary>
    [Required] public SceneObject? fallStrategyObject;

    private IFallStrategy? fallStrategy;

    public IFallStrategy FallStrategy => fallStrategy ??= fallStrategyObject!.Get<IFallStrategy>()!;
}
