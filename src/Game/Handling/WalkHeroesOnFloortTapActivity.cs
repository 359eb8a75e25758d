using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.InView;
using Bravonauts.Navigation;
using R3;

namespace Bravonauts.Handling;

/// <summary>Says who goes to a point that the child touched.</summary>
public interface IWalkOnTapActorStrategy
{
    IActor? BestActorForTouch(Vector3 touchPoint);
}

/// <summary>A touch on the floor sends somebody there; a finger that slides over it leads the way.</summary>
public sealed class WalkHeroesOnFloortTapActivity : Activity, ITraitQueryable
{
    /// <summary>Carries the floor's <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? touchInput;
    [Required] public Collider? floorCollider;

    /// <summary>Other ground to walk on, each with a touch component of its own.</summary>
    public List<Collider> optionalAdditionalWalkColliders = [];
    public Trait? heroTrait = Traits.Hero;
    public Trait? inAirTrait = Traits.InAir;

    /// <summary>Its object carries the <see cref="IWalkOnTapActorStrategy"/>. Without it the hero goes that was used last.</summary>
    public Component? walkOnTapStrategy;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public ActivityTraits activityTraits = new() { traits = [Traits.GoTo] };

    /// <summary>Where each walker is sent next.</summary>
    private readonly Dictionary<IActor, ObservableValue<Vector3>> goals = [];
    private GroundInSight inSight = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override void OnStart()
    {
        inSight = new GroundInSight(mainCamera, Stage.Get<NavigationWorld>());
        ITouchInputComponent floor = touchInput!.Get<ITouchInputComponent>()!;
        floor.OnPointerDown.Merge(floor.OnDragUpdate).Subscribe(Send).AddTo(this);
        foreach (ITouchInputComponent ground in optionalAdditionalWalkColliders.Select(collider => collider.Get<ITouchInputComponent>()!).Distinct())
        {
            ground.OnPointerDown.Merge(ground.OnDragEnd).Subscribe(Send).AddTo(this);
        }
    }

    private void Send(PointerData pointer)
    {
        // A mouse can be dragged out of the window. Nobody follows it there.
        if (!new Rect(0, 0, Stage.Get<Screen>().Width, Screen.Height).Contains(pointer.Position))
        {
            return;
        }

        // The floor comes last: it goes on behind whatever stands on it.
        if (!pointer.TryFindPlaceOn(optionalAdditionalWalkColliders.Append(floorCollider!), out Vector3 place)
            || BestActorFor(place) is not { } actor)
        {
            return;
        }

        if (!pointer.IsDragging)
        {
            inSight.LookAnew();
        }

        place = inSight.Lead((Component)actor, actor.Place(), place);
        if (goals.TryGetValue(actor, out ObservableValue<Vector3>? goal))
        {
            goal.Value = place;
            return;
        }

        // Another finger may have let go of it this moment: then it falls first.
        bool isHeld = actor.IsGroundedNow() || actor.GetActorComponent<IAnchoringComponent>()!.IsPegged();
        if (isHeld && !actor.Has(inAirTrait) && Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            Walk(stay, place);
        }
    }

    private IActor? BestActorFor(Vector3 place) => walkOnTapStrategy.Exists()
        ? walkOnTapStrategy.Get<IWalkOnTapActorStrategy>()!.BestActorForTouch(place)
        : activityTracker.LastActiveHero.Value?.Actor ?? CastingService.AllActors.FirstOrDefault(actor => actor.Has(heroTrait));

    private void Walk(Stay stay, Vector3 place)
    {
        IActor actor = stay.Actor;
        var goal = new ObservableValue<Vector3>(place);
        goals.Add(actor, goal);
        stay.Undo(() => goals.Remove(actor));
        stay.Activate(simpleBehaviours);
        activityTracker.SignalAsActive(actor);
        Observable<bool> walk = goal.Select(point => Cold.Defer(() => goToBehaviour.Arrive(actor, point, 0))).Switch();

        // Walking needs the ground, and would pull him down there at once.
        stay.FreeAfter(actor.GetDown(CastingService, mainCamera, zPlane).SelectMany(_ => walk));
    }
}

/// <summary>Sends the actor that the child used last, if it is in view, else the one nearest to the point.</summary>
public sealed class FilterTraitVisibleActorsWalkOnTapStrategy : Component, IWalkOnTapActorStrategy
{
    public List<Trait> mustHaveTraits = [];
    public List<Trait> cannotHaveTraits = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    public IActor? BestActorForTouch(Vector3 touchPoint) =>
        activityTracker.LastActiveActor() is { } last && MayGo(last) && last.IsSeenBy(mainCamera)
            ? last
            : castingService.AllActors.Where(MayGo).Nearest(touchPoint, "default");

    private bool MayGo(IActor actor) => actor.HasAll(mustHaveTraits) && !actor.HasAny(cannotHaveTraits);
}
