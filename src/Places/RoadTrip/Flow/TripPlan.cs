/*
 * Builds the trip in a scene: contexts that bring road along, selectors that put them in order,
 * and the walls and obstacles around the heroes. The contexts come first because the selectors
 * hold them, and PoabModuleController gets the result. It later asks a selector for its context
 * and has that load road for the present landscape, which is why pieces are grouped by landscape
 * here. Those for the start stand hidden in the scene, while the others are templates put at the
 * road's end when their leg comes.
 */
using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Which legs the trip has, and of which pieces the road is made there.</summary>
internal static class TripPlan
{
    /// <summary>Pieces for each landscape that differ.</summary>
    private const int DifferentPieces = 5;

    /// <summary>Together they are longer than the picture is wide, and a piece longer.</summary>
    private const int PiecesOfLandscape = 8;

    /// <summary>Of the pieces that lie there from the start the one where all stand.</summary>
    private const int FirstStop = 3;

    public static void AddTo(Scene scene, SceneLightingController sky)
    {
        SceneObject trip = scene.Create("Trip");
        RoadTemplates templates = trip.Add<RoadTemplates>();
        RoadStops stops = new(scene);
        // The single mapping names no scene, so it serves as the fallback wherever one comes from.
        InitialStopGameContext start =
            trip.Add<InitialStopGameContext>(it =>
                it.sceneToStateMappings =
                    [new() { preSpawnedModuleDataGroups = [.. Landscapes.All.Select(land => FirstPieces(scene, land))] }]);
        // The drive legs share this one context. It loads its border and pieces only when no piece
        // of that landscape is on the road; on later drives those already there come round again.
        DrivingGameContext drive = trip.Add<DrivingGameContext>(it =>
        {
            (it.onlyIntoNewLandscape, it.minDriveTime, it.maxDriveTime) = (true, 13, 22);
            it.scrollableModuleDataGroups = [.. Landscapes.All.Select(land => Pieces(templates, land))];
        });
        StopGameContext camp = Stop("Camp", stops.Camp, RoadTraits.Camp);
        List<PoabGameContext> playgrounds = [Stop("Picnic", stops.PicnicStop), Stop("Swing", stops.SwingStop), Stop("Slide", stops.SlideStop)];
        StopGameContext concert = Stop("Concert stop", stops.Concert, RoadTraits.ConcertStop);
        PoabSceneLightingController light = trip.Add<PoabSceneLightingController>(it => it.sceneLightingController = sky);
        // The order is the trip's, and it starts over after the last leg. The drive after the camp
        // lacks NextTimeOfDay, so setting off there does not move the day on.
        List<StateSelector> legs =
        [
            Leg(drive, RoadTraits.NextTimeOfDay, RoadTraits.FirstDrive),
            AnyOf(playgrounds),
            Leg(drive, RoadTraits.NextTimeOfDay),
            Leg(Chase.AddTo(scene, trip)),
            Leg(drive, RoadTraits.NextTimeOfDay),
            Leg(concert),
            Leg(drive, RoadTraits.NextTimeOfDay),
            Leg(camp),
            Leg(drive),
        ];
        POABDragLimitsController limits = AddWalls(scene);
        SceneObject closedRoad = Obstacle(scene, "Closed road", RoadPieces.RoadFront, RoadPieces.RoadBack);
        SceneObject closedStop = Obstacle(scene, "Closed stop", RoadPieces.RoadBack, 15);
        // The controller switches the two as opposites, but at the start only after a concert.
        // Otherwise this holds until driving first changes.
        closedRoad.SetActive(false);
        trip.Add<PoabModuleController>(it =>
        {
            (it.initialStateSelector, it.stateSelectors) = (Leg(start), legs);
            it.biomeTraits.AddRange(RoadTraits.Landscapes);
            (it.cameraController, it.dragLimitsController, it.poabSceneLightingController) =
                (scene.FindAll<POABCameraController>(includeInactive: true)[0], limits, light);
            (it.roadNavObstacle, it.stopNavObstacle) = (closedRoad, closedStop);
            it.concertScene = "POAB_Concert";
        });

        StateSelector Leg(PoabGameContext state, params List<Trait> traits) =>
            trip.Add<SpecificStateSelector>(it => (it.state, it.traits) = (state, traits));

        // Never the same twice running.
        StateSelector AnyOf(List<PoabGameContext> states) => trip.Add<RandomStateSelector>(it => (it.states, it.latestMaxCount) = (states, 1));

        // Without ScenicStop the controller would not brake for the piece, and the leg, which
        // waits for a halt and a new start, would not end there.
        StopGameContext Stop(string name, Func<RoadLandscape, int, SceneObject> make, params List<Trait> traits) => trip.Add<StopGameContext>(it =>
            it.scrollableModuleDataGroups = [.. Landscapes.All.Select(land => new ScrollableModuleDataGroup
            {
                traits = [land.Trait],
                scrollableModuleDatas = [templates.Add($"{name} {land.Trait.Name}", make(land, 11),
                    [land.Trait, RoadTraits.ScenicStop, RoadTraits.TakesThings, .. traits])],
            })]);
    }

    private static ScrollableModuleDataGroup Pieces(RoadTemplates templates, RoadLandscape land)
    {
        int index = Landscapes.All.ToList().IndexOf(land);
        // The landscape one comes from, wrapping round: with four, index 0 gives (0 + 4 - 1) % 4 =
        // 3, the last. Without the added count it would be -1.
        RoadLandscape before = Landscapes.All[(index + Landscapes.All.Count - 1) % Landscapes.All.Count];
        ScrollableModuleData[] pieces =
            [.. Enumerable.Range(0, DifferentPieces)
                .Select(i => templates.Add($"{land.Trait.Name} {i}", RoadPieces.Make(land, Seed(i)), land.Trait, RoadTraits.TakesThings))];
        // The border leads, so the change is passed before the new land. Five templates fill eight
        // places as 0 1 2 3 4 0 1 2.
        return new()
        {
            traits = [land.Trait],
            scrollableModuleDatas =
            [
                templates.Add($"Border {land.Trait.Name}", RoadPieces.MakeBorder(before, land), land.Trait, RoadTraits.Transition),
                .. Enumerable.Range(0, PiecesOfLandscape).Select(i => pieces[i % pieces.Length]),
            ],
        };
    }

    private static PreSpawnedModuleDataGroup FirstPieces(Scene scene, RoadLandscape land) => new()
    {
        traits = [land.Trait],
        preSpawnedModuleDatas = [.. Enumerable.Range(0, PiecesOfLandscape).Select(i =>
        {
            // The controller lets the first ScenicStop piece go by without braking, as the heroes
            // already stand there. Without this one it would skip the first real stop instead.
            bool isStop = i == FirstStop;
            SceneObject piece = RoadPieces.Make(land, Seed(i % DifferentPieces), isStop ? RoadStops.IsFree : null);
            if (isStop)
            {
                Billboard.AddTo(piece);
            }

            // Hidden until InitialStopGameContext shows the group it picks and destroys the
            // others.
            piece.SetActive(false);
            scene.Add(piece);
            return new PreSpawnedModuleData { moduleInScene = piece, traits = isStop ? [land.Trait, RoadTraits.TakesThings,
                RoadTraits.ScenicStop] : [land.Trait, RoadTraits.TakesThings] };
        })],
    };

    /// <summary>
    /// Gives 3, 10, 17, 24 and 31 for pieces 0 to 4, the same at the start as for the templates.
    /// </summary>
    private static int Seed(int piece) => piece * 7 + 3;

    private static POABDragLimitsController AddWalls(Scene scene)
    {
        BoxCollider[] walls = [AddWall(scene, "Left wall"), AddWall(scene, "Right wall")];
        scene.FindAll<NewDragActivity>(includeInactive: true)[0].dragWalls.AddRange(walls);
        return scene.Create("Drag limits").Add<POABDragLimitsController>(it =>
        {
            (it.leftDragLimit, it.rightDragLimit, it.mainCamera) = (walls[0], walls[1], scene.FindAll<Camera>(includeInactive: true)[0]);
            // In a chase the right wall moves in from 96 to 70 percent of the picture's width.
            it.data = [new() { status = GameStatus.Driving, dragLimits = new Vector2(0.04f, 0.96f) },
                new() { status = GameStatus.BossBattle, dragLimits = new Vector2(0.04f, 0.7f) }];
            // The only preset, so it counts for any window shape. The positions are the inner
            // faces: the controller shifts each wall outwards by half its width of 4, the left
            // one's centre from -7 to -9.
            it.staticData = [new() { cameraAspectRatio = new Vector2(16, 9), leftDragLimitPosition = new Vector3(-7, 3,
                10), rightDragLimitPosition = new Vector3(7, 3, 10) }];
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
        // Centred between front and back, it fills just that depth: 2 and 10 give centre 6 and
        // depth 8. Back must be the larger.
        closed.Add<NavObstacle>(it => (it.shape, it.size, it.carves) = (NavObstacleShape.Box, new Vector3(130, 2, back - front), true));
        return closed;
    }
}
