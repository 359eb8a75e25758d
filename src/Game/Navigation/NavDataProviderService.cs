/*
 * Keeps the lists of floors, walls and ledges that can be tapped at present, for others to read or
 * watch. A registerable component adds itself through the service in OnStart and emits itself
 * through Destroyed in OnDestroy. The service listens to that and takes it off the list. Surfaces
 * and ledges go the same way through separate lists. Install binds the service to its interface,
 * by which the registerables have it injected, so the binding must exist before they start.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Navigation;

public enum SurfaceType
{
    Floor = 0,
    Wall = 1,
}

/// <summary>A floor or wall that the child can tap.</summary>
public interface INavSurfaceData
{
    SurfaceType SurfaceType { get; }

    IReadOnlyList<Collider> Colliders { get; }

    /// <summary>Emits the surface itself.</summary>
    Observable<INavSurfaceData> Destroyed { get; }

    Observable<PointerData> OnClick { get; }

    Observable<PointerData> OnPointerDown { get; }

    Observable<PointerData> OnDragUpdate { get; }
}

/// <summary>A ledge that the child can tap, with the areas where one can land on it.</summary>
public interface ILedgeAreaNavData
{
    IReadOnlyList<Collider> LandingAreas { get; }

    Observable<PointerData> OnPointerDown { get; }

    /// <summary>Emits the ledge itself.</summary>
    Observable<ILedgeAreaNavData> Destroyed { get; }
}

/// <summary>The scene's floors, walls and ledges, also those that are built while it plays.</summary>
public interface INavDataProviderService
{
    /// <summary>
    /// A live view: it changes as surfaces come and go, so whoever needs a fixed set must copy it.
    /// </summary>
    ReadOnlyObservableList<INavSurfaceData> NavSurfaceDataCollection { get; }

    ReadOnlyObservableList<ILedgeAreaNavData> LedgeAreaNavDataCollection { get; }

    void RegisterNavSurfaceData(INavSurfaceData surface);

    void RegisterLedgeAreaNavData(ILedgeAreaNavData ledge);
}

/// <summary>
/// Changes both lists itself: the Register methods add, and the subscriptions made in OnStart
/// remove. Callers get the same lists under a read-only type.
/// </summary>
public sealed class NavDataProviderService : Component, INavDataProviderService, IInstaller
{
    private readonly ObservableList<INavSurfaceData> allNavSurfaceDatas = new();
    private readonly ObservableList<ILedgeAreaNavData> allLedgeAreaNavDatas = new();

    public ReadOnlyObservableList<INavSurfaceData> NavSurfaceDataCollection => allNavSurfaceDatas;

    public ReadOnlyObservableList<ILedgeAreaNavData> LedgeAreaNavDataCollection => allLedgeAreaNavDatas;

    public void Install(Container container) => container.Bind<INavDataProviderService>(this);

    public void RegisterNavSurfaceData(INavSurfaceData surface) => allNavSurfaceDatas.Add(surface);

    public void RegisterLedgeAreaNavData(ILedgeAreaNavData ledge) => allLedgeAreaNavDatas.Add(ledge);

    protected override void OnStart()
    {
        // The stream begins with surfaces already listed, so one that registered before this ran
        // is watched too. Take(1) ends the watch on each surface after its one signal, instead of
        // holding it until the service goes.
        this.NavSurfaceDataStream().SelectMany(surface => surface.Destroyed.Take(1)).Subscribe(gone => allNavSurfaceDatas.Remove(gone)).AddTo(this);
        this.LedgeAreaNavDataStream().SelectMany(ledge => ledge.Destroyed.Take(1)).Subscribe(gone => allLedgeAreaNavDatas.Remove(gone)).AddTo(this);
    }
}

public static class NavDataProviderServiceExtensions
{
    /// <summary>Those that are there, then each new one.</summary>
    public static Observable<INavSurfaceData> NavSurfaceDataStream(this INavDataProviderService service) => service.NavSurfaceDataCollection.Each;

    /// <summary>
    /// Interfaces are compared by reference here, so only the removal of this very instance passes,
    /// not that of another surface with the same colliders.
    /// </summary>
    public static Observable<INavSurfaceData> WhenNavSurfaceDataRemoved(this INavDataProviderService service, INavSurfaceData surface) =>
        service.NavSurfaceDataCollection.Removed.Where(removed => removed == surface);

    public static Observable<ILedgeAreaNavData> LedgeAreaNavDataStream(this INavDataProviderService service) =>
        service.LedgeAreaNavDataCollection.Each;

    public static Observable<ILedgeAreaNavData> WhenLedgeAreaNavDataRemoved(this INavDataProviderService service, ILedgeAreaNavData ledge) =>
        service.LedgeAreaNavDataCollection.Removed.Where(removed => removed == ledge);
}

/// <summary>Makes its colliders a floor or a wall that can be tapped, for as long as it exists.</summary>
public sealed class RegisterableNavSurfaceData : Component, INavSurfaceData
{
    public SurfaceType surfaceType;
    public List<Collider> colliders = [];
    [Required] public TouchInputComponent? touchInputComponent;

    /// <summary>
    /// A plain Subject replays nothing: whoever wants to hear of the end must have subscribed
    /// before OnDestroy.
    /// </summary>
    private readonly Subject<INavSurfaceData> destroyed = new();

    [Inject]
    private readonly INavDataProviderService navDataProviderService = null!;

    public SurfaceType SurfaceType => surfaceType;

    public IReadOnlyList<Collider> Colliders => colliders;

    public Observable<INavSurfaceData> Destroyed => destroyed;

    /// <summary>
    /// The three touch streams come straight from the touch component, which must therefore be set
    /// before anyone reads them.
    /// </summary>
    public Observable<PointerData> OnClick => touchInputComponent!.OnPointerClick;

    public Observable<PointerData> OnPointerDown => touchInputComponent!.OnPointerDown;

    public Observable<PointerData> OnDragUpdate => touchInputComponent!.OnDragUpdate;

    protected override void OnStart() => navDataProviderService.RegisterNavSurfaceData(this);

    /// <summary>
    /// This is what takes the surface off the service's list. Without it the list would go on
    /// offering a destroyed component.
    /// </summary>
    protected override void OnDestroy() => destroyed.OnNext(this);
}

/// <summary>
/// Makes its landing areas a ledge that can be tapped, for as long as it exists. It follows the
/// same cycle as a surface, but passes on only the pointer going down.
/// </summary>
public sealed class RegisterableLedgeAreaNavData : Component, ILedgeAreaNavData
{
    public List<Collider> landingAreas = [];
    [Required] public TouchInputComponent? touchInputComponent;

    private readonly Subject<ILedgeAreaNavData> destroyed = new();

    [Inject]
    private readonly INavDataProviderService navDataProviderService = null!;

    public IReadOnlyList<Collider> LandingAreas => landingAreas;

    public Observable<PointerData> OnPointerDown => touchInputComponent!.OnPointerDown;

    public Observable<ILedgeAreaNavData> Destroyed => destroyed;

    protected override void OnStart() => navDataProviderService.RegisterLedgeAreaNavData(this);

    /// <summary>
    /// Emits the ledge and not a bare signal, because the service hears all ledges through one
    /// merged stream and must know which to remove.
    /// </summary>
    protected override void OnDestroy() => destroyed.OnNext(this);
}
