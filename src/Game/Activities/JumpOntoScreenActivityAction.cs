using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Navigation;
using quillory.bulkavalorix.castingSystem;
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
    private const float SecondsBeforeRight = 0.3f;
    private const float AboveHero = 0.5f;
    private const float LandingHeight = 0.2f;
    private const int SamplesInArea = 6;
    private const float SampleHeight = 0.5f;
    private const float DeepestGround = 1.5f;
    private const float NearToPath = 0.3f;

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

    private bool useLeft;

    private Vector3 Eye => mainCamera.Transform.Position;

    protected override void OnActorAdded(IActor actor)
    {
        if (actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            After.Frames().Subscribe(_ => ReleaseActor(actor)).AddTo(this);
            return;
        }

        actor.GetActorComponent<IMovementComponent>()?.Disable(enableObstacle: true);
        IActor? hero = actorActivityTracker.LastActiveHero.Value?.Actor;
        IArea[] areas = hero == null ? [] : [.. areaService.GetAreasContainingActor(hero)];
        if (areas.Length == 0)
        {
            ComeFromSide(actor, anchoring);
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
            anchoring.SetPosition(new Vector3(mainCamera.ViewportToWorld(seen with { X = side }).X, hero.Y + AboveHero, dragZPlane), AnchoringComponent.OwnAnchor);
        }

        Vector3 from = anchoring.GetPosition(AnchoringComponent.OwnAnchor);
        Vector3 middle = mainCamera.ViewportToWorld(new Vector3(0.5f, mainCamera.WorldToViewport(from).Y, 0));
        Travel(actor, PlaceNear(SomewhereBetween(middle with { Z = hero.Z }, from)), groundNavTargetTraits, delay: 0);
    }

    private void ComeFromSide(IActor actor, IAnchoringComponent anchoring)
    {
        float depth = MathF.Abs(Eye.Z - swingTeleportZPos);
        Vector3 start = mainCamera.ViewportToWorld(new Vector3(useLeft ? BeyondLeft : BeyondRight, 1f / Rng.Range(2, 5), depth));
        anchoring.SetPosition(start, AnchoringComponent.OwnAnchor);
        Vector3 middle = mainCamera.ViewportToWorld(new Vector3(0.5f, LandingHeight, depth));
        Travel(actor, PlaceNear(SomewhereBetween(middle, start)), inAirNavTargetTraits, useLeft ? 0 : SecondsBeforeRight);
        useLeft = !useLeft;
    }

    private static Vector3 SomewhereBetween(Vector3 middle, Vector3 side) => Vector3.Lerp(middle, side, Rng.Range(0.3f, 0.7f));

    private void Travel(IActor actor, Vector3 place, List<Trait> traits, float delay)
    {
        var target = new NavTargetData(place, place, traits);
        (delay > 0 ? After.Seconds(delay) : Observable.Return(Unit.Default))
            .SelectMany(_ =>
            {
                navigationStrategySelector!.ActivateSimpleBehaviours(actor);
                return navigationStrategySelector.GetNavigationStrategy(actor, target).NavigateToTarget(actor, target);
            })
            .Until(this.WhenActorReleased(actor))
            .Subscribe(_ => ReleaseActor(actor)).AddTo(this);
    }

    /// <summary>Ground in the nearest area that the child sees. Without one, the place itself.</summary>
    private Vector3 PlaceNear(Vector3 place) => areaService.Areas
        .Where(area => areaMustHaveAllTraits.TrueForAll(area.AreaTraits.Contains) && !areaCannotHaveAnyTraits.Exists(area.AreaTraits.Contains))
        .Select(area => (Area: area, Nearest: area.GetClosestPointInArea(place)))
        .Where(found => quillory.Utils.CheckInsideScreen(mainCamera, found.Nearest))
        .OrderBy(found => Vector3.Distance(place, found.Nearest))
        .Select(found => GroundIn(found.Area, found.Nearest))
        .FirstOrDefault(static ground => ground != null) ?? place;

    /// <summary>From the near edge of the area toward its middle.</summary>
    private Vector3? GroundIn(IArea area, Vector3 edge)
    {
        Vector3 step = (area.AreaCenter - edge) / SamplesInArea;
        for (int i = 0; i < SamplesInArea; i++)
        {
            Vector3 above = (edge + step * i) with { Y = area.AreaCenter.Y + SampleHeight };
            if (Stage.Get<PhysicsWorld>().Raycast(new Ray(above, -Vector3.UnitY), out Hit hit, DeepestGround, layerMask)
                && Stage.Get<NavigationWorld>().TryFindNearest(hit.Point, NearToPath, out Vector3 ground))
            {
                return ground + new Vector3(Rng.Range(-0.01f, 0.01f), 0.1f, 0);
            }
        }

        return null;
    }
}
