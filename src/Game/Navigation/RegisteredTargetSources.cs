using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Navigation;

/// <summary>Calls an actor after the finger over the floors that have registered themselves.</summary>
public sealed class FloorNavigationTargetSource : NavigationTargetSource
{
    [Inject]
    private readonly INavDataProviderService navDataProviderService = null!;

    protected override Observable<NavTargetData> MakeTargets() =>
        navDataProviderService.EachSurface(SurfaceType.Floor, floor => floor.OnPointerDown.Merge(floor.OnDragUpdate))
            .Select(pointer => TargetOn(pointer, navDataProviderService.CollidersOf(SurfaceType.Floor)));
}

/// <summary>Calls an actor to where one can land on a touched ledge that has registered itself.</summary>
public sealed class LedgeNavigationTargetSource : NavigationTargetSource
{
    public int layerMask;

    [Inject]
    private readonly INavDataProviderService navDataProviderService = null!;

    protected override Observable<NavTargetData> MakeTargets() => Calm(navDataProviderService.LedgeAreaNavDataStream()
            .SelectMany(ledge => ledge.OnPointerDown.Until(navDataProviderService.WhenLedgeAreaNavDataRemoved(ledge))
                .Select(pointer => (ledge, pointer))))
        .Select(tap => TargetOnLedge(tap.pointer, tap.ledge.LandingAreas, layerMask));
}

/// <summary>Calls an actor to another one that the child taps.</summary>
public sealed class ActorTappedNavigationTargetSource : NavigationTargetSource
{
    /// <summary>Carries the <see cref="IActorSource"/> of those who can be tapped.</summary>
    [Required] public SceneObject? actorSourceObject;

    private readonly Subject<NavTargetData> targets = new();

    protected override Observable<NavTargetData> MakeTargets() => targets;

    protected override void OnStart() => actorSourceObject!.Get<IActorSource>()!
        .WhileGiven(this, actor => actor.Clicks().Subscribe(_ => targets.OnNext(TargetAt(actor))));

    private NavTargetData TargetAt(IActor actor)
    {
        Vector3 place = actor.Place("default") + new Vector3(0, 0.5f, 0);
        return new NavTargetData(place, place, navTargetTraits);
    }
}

/// <summary>Bakes the ground of the <see cref="NavSurface"/> on this object when the scene wakes.</summary>
public sealed class DynamicNavMeshBuilder : Component
{
    protected override void OnWake() => Get<NavSurface>()!.Bake();
}

internal static class RegisteredSurfaces
{
    /// <summary>What is touched on any surface of a kind, for as long as it exists.</summary>
    public static Observable<PointerData> EachSurface(this INavDataProviderService service, SurfaceType type,
        Func<INavSurfaceData, Observable<PointerData>> touches) =>
        service.NavSurfaceDataStream()
            .Where(surface => surface.SurfaceType == type)
            .SelectMany(surface => touches(surface).Until(service.WhenNavSurfaceDataRemoved(surface)));

    public static IEnumerable<Collider> CollidersOf(this INavDataProviderService service, SurfaceType type) =>
        service.NavSurfaceDataCollection.Where(surface => surface.SurfaceType == type).SelectMany(surface => surface.Colliders);
}
