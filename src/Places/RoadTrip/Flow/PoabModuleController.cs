using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Leads the trip: one leg after the other, one landscape after the other, for ever. It lets the road stop where there is something to see,
/// takes away what has gone by, and tells camera, light and walls what the trip is at.
/// </summary>
[RunOrder(Start = StartOrder.Triggers + 10)]
public sealed class PoabModuleController : Component
{
    /// <summary>Where it is remembered through which landscape the trip leads.</summary>
    public const string ActiveBiome = "activeBiome";

    /// <summary>Who comes from there goes on in the same landscape.</summary>
    public string concertScene = "";

    /// <summary>A new piece that passes it takes the place of all that lie behind it.</summary>
    public TraitFilter newModuleTraitFilter = new();

    /// <summary>Behind a piece that passes it nothing of the last landscape comes again.</summary>
    public TraitFilter transitionModuleTraitFilter = new() { mustHaveAllTraits = [RoadTraits.Transition] };

    public Trait? scenicStoptrait = RoadTraits.ScenicStop;
    public Trait? transitionModuleTrait = RoadTraits.Transition;

    /// <summary>Of a selector with which the time of day goes on.</summary>
    public Trait? timeOfDayCycleTrait = RoadTraits.NextTimeOfDay;
    [Required] public StateSelector? initialStateSelector;

    /// <summary>So far before a stop the road begins to brake.</summary>
    public float stoppingDistance = 15;

    /// <summary>The landscapes, in their order.</summary>
    [Required] public List<Trait> biomeTraits = [];

    /// <summary>The legs of the trip in one landscape.</summary>
    [Required] public List<StateSelector> stateSelectors = [];
    [Required] public POABCameraController? cameraController;
    [Required] public POABDragLimitsController? dragLimitsController;
    [Required] public PoabSceneLightingController? poabSceneLightingController;
    public SceneEvent? bossBattleActiveSceneEvent = RoadEvents.Chase;

    /// <summary>Nobody walks onto the road as long as all stand there, nor into a stop that goes by.</summary>
    [Required] public SceneObject? roadNavObstacle;

    /// <inheritdoc cref="roadNavObstacle"/>
    [Required] public SceneObject? stopNavObstacle;

    private readonly List<ScrollableModule> stopsAhead = [];
    private readonly SerialDisposable leg = new();
    private bool hasSeenFirstStop;
    private bool comesFromConcert;
    private int landscape;
    private TripStep step = TripStep.BeforeAll;

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage storage = null!;

    protected override void OnStart()
    {
        comesFromConcert = sceneLoadingService.ComesFrom(concertScene);
        leg.AddTo(this);
        road.ModulesStream.Subscribe(ClearBehind).AddTo(this);
        road.ResetModules.Subscribe(KeepOrUnload).AddTo(this);
        road.ModulesStream.Where(module => module.HasTrait(scenicStoptrait)).Subscribe(stopsAhead.Add).AddTo(this);
        road.RemovedModules.Subscribe(module => stopsAhead.Remove(module)).AddTo(this);
        FollowDrive();
        BeginInLandscape();
        GoOn();
    }

    protected override void OnUpdate()
    {
        for (int i = stopsAhead.Count - 1; i >= 0; i--)
        {
            ScrollableModule stop = stopsAhead[i];
            float distance = stop.X + stop.StopOffset;
            if (distance <= stoppingDistance)
            {
                stopsAhead.RemoveAt(i);
                StopAt(stop, distance);
            }
        }
    }

    /// <summary>The first one is where the trip begins.</summary>
    private void StopAt(ScrollableModule stop, float distance)
    {
        if (!hasSeenFirstStop)
        {
            hasSeenFirstStop = true;
            return;
        }

        driving.StopDriving((distance, stop.Transform));
        cameraController!.SetCamera(GameStatus.Stopping);
    }

    private void FollowDrive()
    {
        if (comesFromConcert)
        {
            CloseRoad(true);
        }

        driving.IsDriving.Skip(1).SelectMany(static isDriving => After.Frames().Select(_ => isDriving))
            .Subscribe(isDriving => CloseRoad(!isDriving)).AddTo(this);
        if (!driving.IsDriving.Value)
        {
            cameraController!.SetCamera(GameStatus.Intro);
        }

        driving.IsDriving.Where(static isDriving => isDriving).Subscribe(_ => cameraController!.SetCamera(GameStatus.Driving)).AddTo(this);
        driving.IsDriving.Skip(1).Where(static isDriving => !isDriving)
            .Subscribe(_ => cameraController!.SetCamera(GameStatus.ScenicStop)).AddTo(this);
        driving.IsDriving.Subscribe(isDriving =>
            dragLimitsController!.SetDragLimits(isDriving ? GameStatus.Driving : GameStatus.ScenicStop)).AddTo(this);
        sceneEvents.WhenStarted(bossBattleActiveSceneEvent).Subscribe(_ => dragLimitsController!.SetDragLimits(GameStatus.BossBattle)).AddTo(this);
        sceneEvents.WhenEnded(bossBattleActiveSceneEvent).Subscribe(_ => dragLimitsController!.SetDragLimits(GameStatus.Driving)).AddTo(this);
    }

    private void CloseRoad(bool isClosed)
    {
        roadNavObstacle!.SetActive(isClosed);
        stopNavObstacle!.SetActive(!isClosed);
    }

    private void BeginInLandscape()
    {
        int last = comesFromConcert && storage.Read(ActiveBiome, out Trait? stored) && stored != null ? biomeTraits.IndexOf(stored) : -1;
        GoToLandscape(last >= 0 ? last : Rng.Range(0, biomeTraits.Count));
    }

    private void GoToLandscape(int index)
    {
        landscape = index % biomeTraits.Count;
        storage.Write(ActiveBiome, biomeTraits[landscape]);
    }

    private void GoOn()
    {
        step = step.Next(stateSelectors.Count, comesFromConcert);
        if (step.Wrapped)
        {
            GoToLandscape(landscape + 1);
        }

        StateSelector selector = step.Index < 0 ? initialStateSelector! : stateSelectors[step.Index];
        PoabGameContext? next = selector.GetState();
        next?.LoadModulesByTrait(biomeTraits[landscape]);
        if (timeOfDayCycleTrait != null && selector.Traits.Contains(timeOfDayCycleTrait))
        {
            poabSceneLightingController!.ChangeTimeOfDay(selector, isAfterConcert: step is { HasSeenConcertReturn: true, HasJumped: false });
        }

        if (step.Index < 0)
        {
            SetFirstTimeOfDay();
        }

        // A leg that is missing is left out. In the next frame: if all are, the game still goes on.
        leg.Disposable = (next?.Activate() ?? After.Frames()).Take(1).Subscribe(_ => GoOn());
    }

    private void SetFirstTimeOfDay()
    {
        if (comesFromConcert)
        {
            poabSceneLightingController!.SetToConcertTimeOfDay();
        }
        else
        {
            poabSceneLightingController!.SetToDawn();
        }
    }

    private void ClearBehind(ScrollableModule module)
    {
        if (newModuleTraitFilter.PassesFilter(module.Traits))
        {
            foreach (ScrollableModule behind in road.GetNextModules(module).ToArray())
            {
                road.RemoveAndUnloadModule(behind);
            }
        }
    }

    private void KeepOrUnload(ScrollableModule module)
    {
        if (module.HasTrait(scenicStoptrait) || module.HasTrait(transitionModuleTrait) || !MayComeAgain(module))
        {
            road.RemoveAndUnloadModule(module);
        }
    }

    /// <summary>As long as the whole road before it lies in its landscape.</summary>
    private bool MayComeAgain(ScrollableModule module)
    {
        ITrait[] landscapes = [.. module.Traits.Where(trait => biomeTraits.Contains(trait))];
        return road.GetPreviousModules(module)
            .All(previous => landscapes.Any(previous.Traits.Contains) && !transitionModuleTraitFilter.PassesFilter(previous.Traits));
    }
}
