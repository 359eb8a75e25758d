using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.InView;
using Bravonauts.Navigation;
using R3;

namespace Bravonauts.Activities;

/// <summary>
/// Brings those who are out of the picture back into it: near the hero whom the child used last if they are in its area,
/// otherwise from the side, now from the right and now from the left.
/// </summary>
public sealed class JumpOntoScreenActivityAction : SimpleActivityAction
{
    /// <summary>Where the picture's sides are, and a little beyond, as shares of its width.</summary>
    private const float BeyondLeft = -0.1f;
    private const float BeyondRight = 1.1f;
    private const float AboveHero = 0.5f;

    /// <summary>Says how they travel.</summary>
    [Required] public NavigationStrategySelector? navigationStrategySelector;

    /// <summary>Of the place near the hero.</summary>
    public List<Trait> groundNavTargetTraits = [];

    /// <summary>Of the place to which one comes from a side.</summary>
    public List<Trait> inAirNavTargetTraits = [];

    /// <summary>How deep they are when they come from a side.</summary>
    public float swingTeleportZPos = -1;

    /// <summary>The layers of what one can land on.</summary>
    public int layerMask = 1 << Layers.Default;
    public List<Trait> areaMustHaveAllTraits = [];
    public List<Trait> areaCannotHaveAnyTraits = [];

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject]
    private readonly IAreaService areaService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float dragZPlane;

    private SafeSpots landings = null!;
    private SideEntrance sides = null!;

    protected override void AfterAwake()
    {
        landings = new SafeSpots(areaService, mainCamera, areaMustHaveAllTraits, areaCannotHaveAnyTraits, layerMask);
        sides = new SideEntrance(mainCamera);
    }

    protected override void OnActorAdded(IActor actor)
    {
        if (actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            After.Frames().Subscribe(_ => ReleaseActor(actor)).AddTo(this);
            return;
        }

        actor.SwitchWalkingOff(isInWay: true);
        IActor? hero = actorActivityTracker.LastActiveHero.Value?.Actor;
        IArea[] areas = hero == null ? [] : [.. areaService.GetAreasContainingActor(hero)];
        if (areas.Length == 0)
        {
            ComeFromSide(actor);
        }
        else if (Array.Exists(areas, area => area.ContainedActors.Contains(actor)))
        {
            ComeToHero(actor, anchoring, hero!.Place(AnchoringComponent.OwnAnchor));
        }
        else
        {
            After.Frames().Subscribe(_ => ReleaseActor(actor)).AddTo(this);
        }
    }

    protected override void OnActorReleased(IActor actor) => navigationStrategySelector!.DeactivateSimpleBehaviours(actor);

    private void ComeToHero(IActor actor, IAnchoringComponent anchoring, Vector3 hero)
    {
        Vector3 seen = mainCamera.WorldToViewport(anchoring.GetPosition(AnchoringComponent.OwnAnchor));
        if (seen.X is < BeyondLeft or > BeyondRight || seen.Y > 1)
        {
            float side = seen.Y > 1 ? (seen.X <= 0.5f ? BeyondLeft : BeyondRight) : Math.Clamp(seen.X, BeyondLeft, BeyondRight);
            anchoring.SetPosition(new Vector3(mainCamera.ViewportToWorld(seen with { X = side }).X, hero.Y + AboveHero, dragZPlane),
                AnchoringComponent.OwnAnchor);
        }

        Vector3 from = anchoring.GetPosition(AnchoringComponent.OwnAnchor);
        Vector3 middle = mainCamera.ViewportToWorld(new Vector3(0.5f, mainCamera.WorldToViewport(from).Y, 0));
        Travel(actor, PlaceNear(SomewhereBetween(middle with { Z = hero.Z }, from)), groundNavTargetTraits, delay: 0);
    }

    private void ComeFromSide(IActor actor)
    {
        (Vector3 side, Vector3 middle, float delay) = sides.Place(actor, swingTeleportZPos);
        Travel(actor, PlaceNear(SomewhereBetween(middle, side)), inAirNavTargetTraits, delay);
    }

    private static Vector3 SomewhereBetween(Vector3 middle, Vector3 side) => Vector3.Lerp(middle, side, Rng.Range(0.3f, 0.7f));

    private void Travel(IActor actor, Vector3 place, List<Trait> traits, float delay)
    {
        var target = new NavTargetData(place, place, traits);
        (delay > 0 ? After.Seconds(delay) : Observable.Return(Unit.Default))
            .SelectMany(_ =>
            {
                INavigationStrategy strategy = navigationStrategySelector!.GetNavigationStrategy(actor, target);
                navigationStrategySelector.ActivateSimpleBehaviours(actor);
                return strategy.NavigateToTarget(actor, target);
            })
            .Until(this.WhenActorReleased(actor))
            .Subscribe(_ => ReleaseActor(actor)).AddTo(this);
    }

    /// <summary>Ground in the nearest area that the child sees. Without one, the place itself.</summary>
    private Vector3 PlaceNear(Vector3 place) => landings.Find(place) is { Area: not null } found ? found.Place : place;
}
