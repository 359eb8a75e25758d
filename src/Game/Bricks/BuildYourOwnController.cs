using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Runs a building wall: knows its bricks and what stands where, lets fingers take bricks and click them in, makes new ones
/// and sweeps all away. It must hang above its bricks, together with the touch input, so that touches on bricks reach it.
/// </summary>
public partial class BuildYourOwnController : Component
{
    [Required] public Camera mainCamera = null!;
    [Required] public BYO_Settings Byo_Settings = null!;

    /// <summary>The hoover takes only what is in view.</summary>
    public bool hooverOnlyVisible;
    [Required] public TouchInputComponent touchInputComponent = null!;
    public BYO_InvitationToPlay? InvitationToPlay;
    [Required] public SnapPegCollection snapPegCollection = null!;
    [Required] public PegBasedAcivity pegBasedActivity = null!;

    /// <summary>Its body's markers are the cells that somebody takes up who stands in cell (0, 0).</summary>
    [Required] public BuildYourOwnBrick actorTemplate = null!;

    /// <summary>Carries loose and held bricks, at the depth at which they move.</summary>
    [Required] public Transform unpeggedParent = null!;

    /// <summary>Carries the clicked-in bricks that rest on no other.</summary>
    [Required] public Transform peggedParent = null!;

    /// <summary>The wall: its origin is cell (0, 0), its scale is the size of a cell.</summary>
    [Required] public Transform gridScale = null!;
    [Required] public BYO_ActorController actorController = null!;

    /// <summary>In view as long as the building area is.</summary>
    public Renderer? visibilityRendererStream;
    public List<BuildYourOwnBrick> basePlates = [];

    /// <summary>In the order in which they came.</summary>
    public readonly ObservableList<BuildYourOwnBrick> spawnedBricks = new();

    /// <summary>Every time it was found out anew what stands where.</summary>
    public readonly Subject<(BuildYourOwnBrick? Brick, BYO_BrickDragState State)> gridChanged = new();
    public readonly Subject<Unit> aBrickWasDestroyed = new();
    public readonly Subject<Unit> aBrickWasSpawned = new();

    /// <summary>Bricks that a menu puts into the hand of the finger that took them there.</summary>
    public readonly Subject<(BuildYourOwnBrick Brick, PointerData Pointer)> onDispenserSpawnedBrick = new();
    public readonly ObservableValue<bool> currentlyVisible = new();

    private readonly Subject<Unit> onBecameNotVisibleStream = new();
    private readonly Subject<Unit> onBecameVisibleStream = new();
    private readonly ReplaySubject<Vector3> brickDragPositionStream = new(1);
    private readonly Subject<BuildYourOwnBrick> onBrickPickedUp = new();
    private readonly Subject<BuildYourOwnBrick> onBrickPointerDown = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    public Observable<Unit> BecameNotVisibleStream => onBecameNotVisibleStream;

    public Observable<Unit> BecameVisibleStream => onBecameVisibleStream;

    /// <summary>Where a held brick is, also for those who ask late.</summary>
    public Observable<Vector3> BrickDragPositionStream => brickDragPositionStream;

    /// <summary>A finger took it.</summary>
    public Observable<BuildYourOwnBrick> OnBrickPickedUp => onBrickPickedUp;

    /// <summary>A finger touched it.</summary>
    public Observable<BuildYourOwnBrick> OnBrickPointerDown => onBrickPointerDown;

    public Observable<Unit> ABrickWasDestroyed => aBrickWasDestroyed;

    public bool buildYourOwnIsOnScreen => currentlyVisible.Value;

    public BYO_Grid ByoGrid { get; private set; } = new(default);

    /// <summary>The cells that somebody takes up, as seen from his own.</summary>
    public IBYO_Volume ActorVolume { get; private set; } = new BYO_ListVolume([]);

    /// <summary>Takes a brick off as a finger would.</summary>
    public void DetachBrick(BuildYourOwnBrick brick) => OnBrickHeldDetach(brick, brick.Transform.Position);

    /// <summary>Lets those go who stood on a brick.</summary>
    public void UnpegActors(IEnumerable<IActor> actors)
    {
        foreach (IActor actor in actors)
        {
            castingService.Free(actor, pegBasedActivity);
            actorController.UnpegActor(actor);
        }
    }

    /// <summary>Emits the finger's number when it lifts.</summary>
    public Observable<int> TouchUpStream(int queryId) => Every.Frame
        .Where(_ => Stage.Get<Pointers>() is var pointers
            && (queryId == PointerData.Mouse ? pointers.Main.WentUp : pointers.Touches.Any(touch => touch.Id == queryId && touch.WentUp)))
        .Select(_ => queryId);

    protected override void OnWake() => ActorVolume = BYO_GridLogic.TransformListToVolume(actorTemplate.OccupiedCells, default, gridScale);

    protected override void OnStart()
    {
        spawnedBricks.Each.Subscribe(brick => brick.SceneObject.WhenDestroyed.Subscribe(_ => spawnedBricks.Remove(brick)).AddTo(this)).AddTo(this);
        ByoGrid = new BYO_Grid(Byo_Settings.GridSize);
        visibilityRendererStream?.SeenChanged.Subscribe(Show).AddTo(this);
        ListenToFingers();
        actorController.Setup(Byo_Settings);
        BYO_GridLogic.SetupBasePlates(this);
        BYO_GridLogic.SetPeggedGridCells(this, null, BYO_BrickDragState.None);
    }

    private void Show(bool isInView)
    {
        currentlyVisible.Value = isInView;
        (isInView ? onBecameVisibleStream : onBecameNotVisibleStream).OnNext(Unit.Default);
    }
}
