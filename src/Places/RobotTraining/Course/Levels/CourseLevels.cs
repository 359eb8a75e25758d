/*
 * Builds the courses as inactive levels, which spawners bring out once a hero is chosen. AddTo
 * maps three kinds of hero to a spawner each, and For calls Make for each row of Wishes, so each
 * kind has two levels that differ in where the wishes hang. Make gives a level its apparatus,
 * bounds and mission controller, and AddWisher adds one wisher with a hoverboard for each place.
 * Missions and the fulfilled event are shared by all levels, while points and people belong to
 * one.
 */
namespace Bravonauts.Places.RobotTraining;

/// <summary>The courses: ropes for those who swing, blocks for those who leap, hoops for those who fly.</summary>
internal static class CourseLevels
{
    /// <summary>
    /// Left and Right bound both dragging and the camera. The controller keeps a margin of 5 for
    /// the camera, which leaves it -2 to 20.
    /// </summary>
    public const float Left = -7;
    public const float Right = 25;

    /// <summary>
    /// One wisher is made for each place. Keep as many points in each row of Wishes, since a point
    /// is struck off once it is given out.
    /// </summary>
    private static readonly Vector3[] Wishers = [new(5.1f, 0, -0.7f), new(12.4f, 0, -0.4f), new(17.6f, 0, -1)];

    /// <summary>In the plane in which one flies.</summary>
    private static readonly Vector3[][] Wishes =
        [[new(3.9f, 3.5f, 0), new(14.8f, 3.9f, 0), new(20, 3.4f, 0)], [new(4, 3.7f, 0), new(15.2f, 3.3f, 0), new(19.6f, 4, 0)]];

    public static void AddTo(Scene scene, CycleActorsActivity booth, SceneEvent fulfilled)
    {
        List<MissionGiverObjectiveMapping> missions = RobotTraining.Wishes.Make(scene);
        scene.Create("Course").Add<ObstacleCourseController>(it =>
        {
            (it.singleCharacterSelectorObject, it.missionCompletedSceneEvent) = (booth.SceneObject, fulfilled);
            (it.leftDragBoundary, it.rightDragBoundary) = (scene.Point(default), scene.Point(default));
            // The order counts, as the controller takes the first filter that passes. Traits.Hero
            // is the broadest and stands last: in front, it would also catch a flyer who has that
            // trait and give him blocks. When nothing fits, the controller falls back on the first
            // entry, the ropes.
            it.characterTraitsToLevelSetMappings =
                [For(Traits.LineSlinger, CourseLooks.Ropes), For(Traits.Flyer, CourseLooks.Hoop), For(Traits.Hero, CourseLooks.Blocks)];
        });

        CharacterTraitsToLevelSpawnerMapping For(Trait hero, Model apparatus) => new()
        {
            traitFilter = new TraitFilter { mustHaveAllTraits = [hero] },
            levelSpawnerObject = scene.Carrier<RandomCompletableLevelSpawner>(spawner =>
                (spawner.root, spawner.completableLevelPrefabs) =
                    (scene.Create("Level").Transform, [.. Wishes.Select(wishes => Make(scene, apparatus, wishes, missions, fulfilled))])),
        };
    }

    private static SceneObject Make(Scene scene, Model apparatus, Vector3[] wishes, List<MissionGiverObjectiveMapping> missions, SceneEvent fulfilled)
    {
        SceneObject level = scene.Create($"{apparatus.Name} course");
        // Switched off before anything is added, so that a level kept for spawning doesn't begin
        // to play by itself.
        level.SetActive(false);
        foreach (Vector3 wish in wishes)
        {
            // Only X comes from the wish: one at (14.8, 3.9, 0) puts its apparatus on the ground
            // at (14.8, 0, 1.7), out of the plane of flight.
            apparatus.Make(level.Transform, wish with { Y = 0, Z = 1.7f });
        }

        level.Add<LevelBoundarySettings>(it =>
            (it.minCameraBoundary, it.maxCameraBoundary) = (Point(new Vector3(Left, 0, 0)), Point(new Vector3(Right, 10, 0))));
        // Both lists of points are made anew for each level, because the controller removes what
        // it gives out. It only reads the missions, so one list serves all levels.
        ObstacleCourseMissionController missionsHere = level.Add<ObstacleCourseMissionController>(it =>
            (it.missionGiverObjectiveMappings, it.missionGiverSpawnPoints, it.objectiveActorSpawnPoints) =
                (missions, [.. Wishers.Select(Point)], [.. wishes.Select(Point)]));
        SceneObject heroes = new("Heroes", level.Transform);
        heroes.Add<TraitBasedActorFilter>(who => who.mustHaveAll.Add(Traits.Hero));
        level.Add<ObstacleCourseLevel>(it =>
            it.missionGiverActivities = [.. Wishers.Select(place => AddWisher(level, heroes, place, missionsHere, fulfilled))]);
        return level;

        Transform Point(Vector3 place) => new SceneObject("Point", level.Transform, place).Transform;
    }

    private static ObstacleCourseMissionGiverActivity AddWisher(SceneObject level, SceneObject heroes, Vector3 place,
        ObstacleCourseMissionController missions, SceneEvent fulfilled)
    {
        SceneObject board = CourseLooks.HoverBoard.Make(level.Transform, place + new Vector3(1.5f, 0.45f, 1));
        board.AddTouchBox(default, new Vector3(1.5f, 0.6f, 1.3f));
        board.Add<BucksWhenTouched>();
        SceneObject wisher = new("Wisher", level.Transform);
        CollectObjectiveActivity collecting = wisher.Add<CollectObjectiveActivity>(it =>
        {
            (it.rescuerActorFilterObject, it.collectedObjectiveSoundGroup) = (heroes, "sfx_vtdt_wish");
            it.casterTraitFilter.cannotHaveAnyTraits.Add(Traits.DragActivity);
        });
        return wisher.Add<ObstacleCourseMissionGiverActivity>(it =>
        {
            (it.missionController, it.collectObjectiveActivity, it.hoverboard) = (missions, collecting, board.Transform);
            (it.forceFieldPrefab, it.objectiveAreaPrefab, it.missionCompletedSceneEvent) =
                (RobotTraining.Wishes.MakeField(), RobotTraining.Wishes.MakeArea(), fulfilled);
        });
    }
}
