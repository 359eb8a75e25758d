using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Which legs the trip has, and of which pieces the road is made there.</summary>
internal static class TripPlan
{
    /// <summary>Pieces for each landscape that differ. Together they are longer than the picture is wide.</summary>
    private const int PiecesOfLandscape = 8;

    /// <summary>Of the pieces that lie there from the start the one where all stand.</summary>
    private const int FirstStop = 3;

    public static void AddTo(Scene scene, SceneLightingController sky)
    {
        SceneObject trip = scene.Create("Trip");
        RoadTemplates templates = trip.Add<RoadTemplates>();
        DrivingGameContext drive = trip.Add<DrivingGameContext>(it =>
        {
            it.onlyIntoNewLandscape = true;
            it.scrollableModuleDataGroups = [.. Landscapes.All.Select(land => new ScrollableModuleDataGroup
            {
                traits = [land.Trait],
                scrollableModuleDatas = [.. Enumerable.Range(0, PiecesOfLandscape).Select(i => templates.Add($"{land.Trait.Name} {i}", RoadPieces.Make(land, i * 7 + 3), land.Trait))],
            })];
        });
        InitialStopGameContext start = trip.Add<InitialStopGameContext>(it => it.sceneToStateMappings = [new() { preSpawnedModuleDataGroups = [.. Landscapes.All.Select(land => FirstPieces(scene, land))] }]);
        PoabSceneLightingController light = trip.Add<PoabSceneLightingController>(it => it.sceneLightingController = sky);
        StateSelector first = trip.Add<SpecificStateSelector>(it => it.state = start);
        List<StateSelector> legs = [trip.Add<SpecificStateSelector>(it => (it.state, it.traits) = (drive, [RoadTraits.NextTimeOfDay, RoadTraits.FirstDrive]))];
        POABDragLimitsController limits = AddWalls(scene);
        SceneObject closedRoad = Obstacle(scene, "Closed road", RoadPieces.RoadFront, RoadPieces.RoadBack);
        SceneObject closedStop = Obstacle(scene, "Closed stop", RoadPieces.RoadBack, 15);
        closedRoad.SetActive(false);
        trip.Add<PoabModuleController>(it =>
        {
            (it.initialStateSelector, it.stateSelectors) = (first, legs);
            it.biomeTraits.AddRange(RoadTraits.Landscapes);
            (it.cameraController, it.dragLimitsController, it.poabSceneLightingController) = (scene.FindAll<POABCameraController>(includeInactive: true)[0], limits, light);
            (it.roadNavObstacle, it.stopNavObstacle) = (closedRoad, closedStop);
            it.concertScene = "POAB_Concert";
        });
    }

    private static PreSpawnedModuleDataGroup FirstPieces(Scene scene, RoadLandscape land) => new()
    {
        traits = [land.Trait],
        preSpawnedModuleDatas = [.. Enumerable.Range(0, PiecesOfLandscape).Select(i =>
        {
            SceneObject piece = RoadPieces.Make(land, i * 7 + 3, isFree: i == FirstStop ? static at => at.Y > 15 : null);
            piece.SetActive(false);
            scene.Add(piece);
            return new PreSpawnedModuleData { moduleInScene = piece, traits = i == FirstStop ? [land.Trait, RoadTraits.ScenicStop] : [land.Trait] };
        })],
    };

    private static POABDragLimitsController AddWalls(Scene scene)
    {
        BoxCollider[] walls = [AddWall(scene, "Left wall"), AddWall(scene, "Right wall")];
        scene.FindAll<NewDragActivity>(includeInactive: true)[0].dragWalls.AddRange(walls);
        return scene.Create("Drag limits").Add<POABDragLimitsController>(it =>
        {
            (it.leftDragLimit, it.rightDragLimit, it.mainCamera) = (walls[0], walls[1], scene.FindAll<Camera>(includeInactive: true)[0]);
            it.data = [new() { status = GameStatus.Driving, dragLimits = new Vector2(0.04f, 0.96f) }, new() { status = GameStatus.BossBattle, dragLimits = new Vector2(0.04f, 0.7f) }];
            it.staticData = [new() { cameraAspectRatio = new Vector2(16, 9), leftDragLimitPosition = new Vector3(-7, 3, 10), rightDragLimitPosition = new Vector3(7, 3, 10) }];
        });
    }

    private static BoxCollider AddWall(Scene scene, string name)
    {
        SceneObject wall = scene.Create(name, new Vector3(0, 3, 6));
        wall.Layer = Layers.IgnoreRays;
        return wall.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(4, 20, 60), true));
    }

    private static SceneObject Obstacle(Scene scene, string name, float front, float back)
    {
        SceneObject closed = scene.Create(name, new Vector3(0, 0, (front + back) / 2));
        closed.Add<NavObstacle>(it => (it.shape, it.size, it.carves) = (NavObstacleShape.Box, new Vector3(130, 2, back - front), true));
        return closed;
    }
}
