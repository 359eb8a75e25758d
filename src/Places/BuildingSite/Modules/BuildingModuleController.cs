using System.Collections.Immutable;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Knows all towers and loose pieces of the site, tells of each that has found its place, and orders more when none lies about.</summary>
public sealed class BuildingModuleController : Component, IInstaller, IStory
{
    private const float SecondsUntilRequest = 1;
    private const float SecondsAfterDrag = 1.5f;

    public SceneEvent? requestModulesEvent = SiteEvents.RequestModules;
    public SceneEvent? blockPlacedEvent = SiteEvents.BlockPlaced;

    /// <summary>As long as it lasts nothing is ordered, and no hero takes a piece.</summary>
    public SceneEvent? stopRequestingModulesEvent = SiteEvents.VillainIsThreat;

    /// <summary>Who leaves it out of the picture is gone.</summary>
    public Bounds allowedArea;

    /// <summary>What was thrown about stays if it lies in here: the child can still use it.</summary>
    public Bounds keepAfterExplodedArea;

    private readonly SerialDisposable timer = new();

    [Inject("dragZPlane")]
    private readonly float zPlane;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private int numberOfFixedModules = -1;

    /// <summary>What stands or lies by itself, in the order in which it came. A new list after every change.</summary>
    public ImmutableArray<BuildingModule> AllRootBuildingModules { get; private set; } = [];

    public float ZPlane => zPlane;

    /// <summary>Each module that is tapped.</summary>
    internal Subject<BuildingModule> Taps { get; } = new();

    internal IEnumerable<BuildingModule> VisibleFreeModules =>
        AllRootBuildingModules.Where(static module => !module.IsFixed && module.IsPartiallyVisible());

    public bool CanPegModulesToActor => !sceneEventsController.IsOn(stopRequestingModulesEvent);

    /// <summary>While the villain is there nobody builds.</summary>
    object? IStory.Progress =>
        CanPegModulesToActor ? AllRootBuildingModules.Sum(static module => BuildingModule.GetAllChildren(module).Count) : null;

    IEnumerable<object?>? IStory.Toys => [.. VisibleFreeModules, .. AllRootBuildingModules.Where(static module => module.IsInHand)];

    public void Install(Container container) => container.Bind(this);

    public List<BuildingModule> GetAllBuildingModules() =>
        [.. AllRootBuildingModules, .. AllRootBuildingModules.SelectMany(BuildingModule.GetAllChildren)];

    public bool IsInsideAllowedArea(BuildingModule module) => allowedArea.Contains(module.Transform.Position);

    public bool IsInsideKeepAfterExplodedArea(BuildingModule module) => keepAfterExplodedArea.Contains(module.Transform.Position);

    public void AddNewRootModule(BuildingModule newRoot)
    {
        if (!AllRootBuildingModules.Contains(newRoot))
        {
            AllRootBuildingModules = AllRootBuildingModules.Add(newRoot);
        }

        timer.Disposable = null;
    }

    public void RemoveRootModule(BuildingModule olsRoot)
    {
        if (!this.Exists() || !SceneObject.ActiveInHierarchy)
        {
            return;
        }

        CountFixedModules();
        if (!AllRootBuildingModules.Contains(olsRoot))
        {
            return;
        }

        AllRootBuildingModules = AllRootBuildingModules.Remove(olsRoot);
        if (!olsRoot.IsVanishing)
        {
            sceneEventsController.OneShot(blockPlacedEvent!);
        }

        RequestIfNeeded();
    }

    /// <summary>A while after the child has let go of one.</summary>
    public void CheckIfMoreBlocksAreNeeded() => After.Seconds(SecondsAfterDrag).Subscribe(_ => RequestIfNeeded()).AddTo(this);

    protected override void OnStart()
    {
        Own(timer);
        sceneEventsController.WhenEnded(stopRequestingModulesEvent).Where(_ => NoVisibleFreeModules())
            .Subscribe(_ => ResetRequestModuleDelay()).AddTo(this);
        After.Frames().Subscribe(_ => CountFixedModules()).AddTo(this);
    }

    private void CountFixedModules()
    {
        if (numberOfFixedModules < 0)
        {
            numberOfFixedModules = AllRootBuildingModules.Count(static module => module.IsFixed);
        }
    }

    private void RequestIfNeeded()
    {
        if (!sceneEventsController.IsOn(stopRequestingModulesEvent) && NoVisibleFreeModules())
        {
            ResetRequestModuleDelay();
        }
    }

    private bool NoVisibleFreeModules() => !VisibleFreeModules.Any();

    private void ResetRequestModuleDelay() => timer.Disposable = After.Seconds(SecondsUntilRequest)
        .Where(_ => !sceneEventsController.IsOn(stopRequestingModulesEvent))
        .Subscribe(_ => sceneEventsController.OneShot(requestModulesEvent!));
}
