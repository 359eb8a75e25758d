using Bravonauts.Casting;
using Bravonauts.Navigation;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// Calls an actor after the finger over a floor that is listed here. Floors that register themselves have a source of the same name.
/// </summary>
public sealed class FloorNavigationTargetSource : NavigationTargetSource
{
    public List<TouchInputComponent> touchSensors = [];
    public List<Collider> colliders = [];

    protected override Observable<NavTargetData> MakeTargets() => TouchesAndDrags(touchSensors).Select(pointer => TargetOn(pointer, colliders));
}

/// <summary>Calls an actor after the finger over the floors of a provider.</summary>
public sealed class FloorSurfaceNavigationTargetSource : NavigationTargetSource
{
    /// <summary>Carries the <see cref="INavSurfaceInputDataProvider"/>.</summary>
    [Required] public SceneObject? floorSurfaceDataProvider;

    protected override Observable<NavTargetData> MakeTargets()
    {
        INavSurfaceInputDataProvider floors = floorSurfaceDataProvider!.Get<INavSurfaceInputDataProvider>()!;
        return TouchesAndDrags(floors.TouchSensors).Select(pointer => TargetOn(pointer, floors.SurfaceColliders));
    }
}

/// <summary>Calls an actor to the front of the walls of a provider.</summary>
public sealed class WallSurfaceNavigationTargetSource : NavigationTargetSource
{
    /// <summary>Carries the <see cref="INavSurfaceInputDataProvider"/>.</summary>
    [Required] public SceneObject? wallSurfaceDataProvider;
    public float navPointZOffset = WallDepth.InFront;

    protected override Observable<NavTargetData> MakeTargets()
    {
        INavSurfaceInputDataProvider walls = wallSurfaceDataProvider!.Get<INavSurfaceInputDataProvider>()!;
        return Calm(Touches(walls.TouchSensors)).Select(pointer => TargetOn(pointer, walls.SurfaceColliders, navPointZOffset));
    }
}

/// <summary>Calls an actor to the front of the walls that are listed here.</summary>
public sealed class BuildingWallNavigationTargetSource : NavigationTargetSource
{
    public List<TouchInputComponent> wallTouchSensors = [];
    public List<Collider> wallColliders = [];

    protected override Observable<NavTargetData> MakeTargets() =>
        Calm(Touches(wallTouchSensors)).Select(pointer => TargetOn(pointer, wallColliders, WallDepth.InFront));
}

/// <summary>Calls an actor to the front of the walls that have registered themselves.</summary>
public sealed class WallNavigationTargetSource : NavigationTargetSource
{
    public float navPointZOffset = WallDepth.InFront;

    [Inject]
    private readonly INavDataProviderService navDataProviderService = null!;

    protected override Observable<NavTargetData> MakeTargets() =>
        Calm(navDataProviderService.EachSurface(SurfaceType.Wall, wall => wall.OnClick))
            .Select(pointer => TargetOn(pointer, navDataProviderService.CollidersOf(SurfaceType.Wall), navPointZOffset));
}

/// <summary>A wall that is there, and can be tapped, only while somebody sits on a peg.</summary>
public sealed class PeggedToggleWallNavigationTargetSource : NavigationTargetSource
{
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>Shown while somebody sits there.</summary>
    [Required] public SceneObject? toggleableParent;
    [Required] public TouchInputComponent? touchSensor;
    public List<Collider> colliders = [];

    private readonly Subject<NavTargetData> targets = new();

    protected override Observable<NavTargetData> MakeTargets() => targets;

    protected override void OnStart()
    {
        snapPeg!.PeggedActors
            .Select(actor => actor == null ? Observable.Empty<PointerData>() : Calm(touchSensor!.OnPointerDown))
            .Switch()
            .Subscribe(pointer => targets.OnNext(TargetOn(pointer, colliders, WallDepth.InFront)))
            .AddTo(this);
        snapPeg.PeggedActors.Subscribe(actor => toggleableParent!.SetActive(actor != null)).AddTo(this);
    }
}

internal static class WallDepth
{
    public const float InFront = -2;
}
