using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.InView;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Whoever is lost out of the picture comes back to the child's hero: on foot from near by, else it swings in on a line.</summary>
public sealed class WebBackToScreenActivity : Activity
{
    private const float SecondsBetweenLooks = 0.5f;

    /// <summary>Each carries an <see cref="IActorFilter"/>: of those who are watched, and of heroes to whom they come.</summary>
    [Required] public SceneObject? actorFilterObject;
    [Required] public SceneObject? activeHeroActorFilterObject;

    /// <summary>They land only in areas with all of these traits and none of the others.</summary>
    public List<Trait> areaMustHaveAllTraits = [];
    public List<Trait> areaCannotHaveAnyTraits = [];

    /// <summary>What counts as ground there.</summary>
    public int layerMask = 1 << Layers.Default;

    /// <summary>Carries the <see cref="INavigationStrategy"/> by which they swing.</summary>
    [Required] public SceneObject? webSwingNavigationStrategyObject;
    public List<Trait> navTargetTraits = [Traits.ExactPlace];

    /// <summary>The depth at which they appear.</summary>
    public float swingTeleportZPos = -1;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public SimpleBehavioursActivactor backToSameAreaSimpleBehavioursActiviator = new();

    /// <summary>Activities with one of these may take somebody on its way.</summary>
    public List<Trait> allowedActivityTraits = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAreaService areaService = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("dragZPlane")]
    private readonly float dragZPlane;

    private IActorFilter heroFilter = null!;
    private INavigationStrategy swings = null!;
    private WayIntoView way = null!;
    private SafeSpots landings = null!;
    private SideEntrance sides = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        CastingService.GetActivityTraits(asker).HasAny(allowedActivityTraits);

    protected override void OnStart()
    {
        IActorFilter filter = actorFilterObject!.Get<IActorFilter>()!;
        heroFilter = activeHeroActorFilterObject!.Get<IActorFilter>()!;
        swings = webSwingNavigationStrategyObject!.Get<INavigationStrategy>()!;
        way = new WayIntoView(mainCamera, usualDepth: dragZPlane);
        sides = new SideEntrance(mainCamera);
        landings = new SafeSpots(areaService, mainCamera, areaMustHaveAllTraits, areaCannotHaveAnyTraits, layerMask);
        Observable<Unit> looks = Every.Seconds(SecondsBetweenLooks).Share();
        CastingService.ActorsStream().Where(filter.IsAllowed)
            .SelectMany(actor => looks.Until(actor.OnDestroyed)
                .Where(_ => HeroFor(actor) != null && !Has(actor) && IsOffScreen(actor)).Select(_ => actor))
            .Subscribe(BringBack)
            .AddTo(this);
    }

    private bool IsOffScreen(IActor actor) => !actor.IsSeenBy(mainCamera, "base") && !actor.IsSeenBy(mainCamera, "drag");

    private IActor? HeroFor(IActor lost) =>
        activityTracker.LastActiveHero.Value?.Actor is { } hero && hero != lost && heroFilter.IsAllowed(hero) ? hero : null;

    private void BringBack(IActor actor)
    {
        List<IArea> heroAreas = [.. areaService.GetAreasContainingActor(HeroFor(actor)!)];
        if (heroAreas.Count == 0 || Borrow(actor, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        List<IArea> shared = heroAreas.FindAll(area => area.ContainedActors.Contains(actor));
        if (shared.Count > 0)
        {
            WalkBack(stay, shared);
        }
        else
        {
            SwingBack(stay);
        }
    }

    /// <summary>Until it is there, or has no reason any more to go there.</summary>
    private void WalkBack(Stay stay, List<IArea> shared)
    {
        IActor actor = stay.Actor;
        stay.Activate(backToSameAreaSimpleBehavioursActiviator);
        Observable<Unit> isApart = Observable.Merge(shared.Select(area => area.ActorExits()))
            .Where(_ => activityTracker.LastActiveHero.Value is not { } hero
                || !areaService.GetAreasContainingActor(hero.Actor).Any(area => area.ContainedActors.Contains(actor)))
            .AsUnitObservable();
        stay.FreeAfter(way.WalkIn(actor, goToBehaviourDescriptor).AsUnitObservable().Merge(isApart)
            .Merge(activityTracker.LastActiveHero.Skip(1).AsUnitObservable()));
    }

    private void SwingBack(Stay stay)
    {
        IActor actor = stay.Actor;
        actor.SwitchWalkingOff(isInWay: true);
        (Vector3 side, Vector3 middle, float delay) = sides.Place(actor, swingTeleportZPos);
        Vector3 halfway = (side + middle) / 2;
        Vector3 goal = landings.Find(halfway) is { Area: not null } found ? found.Place : halfway;
        stay.FreeAfter(After.Seconds(delay).SelectMany(_ => swings.NavigateToTarget(actor, new NavTargetData(goal, goal, navTargetTraits))));
    }
}
