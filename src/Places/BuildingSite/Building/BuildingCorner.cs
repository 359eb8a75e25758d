/*
 * Wires up the building that gets wrecked and rebuilt. AddTo makes the designs once and shares
 * them out: the destruction controller gets the houses that fall, the crew gets the matching
 * definitions to build from. AddCrew places three workers, who serve both the idle activity and
 * the reconstruction, and sets the marks they walk between.
 */
using Bravonauts.Older;

namespace Bravonauts.Places.BuildingSite;

/// <summary>A house that comes down, the crew that builds the next one, and the place where their storeys lie.</summary>
internal static class BuildingCorner
{
    /// <summary>
    /// The name of the layer on which BuildingDesigns puts the pieces that fall.
    /// </summary>
    public const string Bricks = "Bricks";

    /// <summary>So many houses until one comes that has been there before.</summary>
    private const int Designs = 24;

    public static readonly Vector3 Place = SitePlaces.Building + new Vector3(-0.4f, 0, 2.2f);
    private static readonly Vector3 PickUp = SitePlaces.Building + new Vector3(5.6f, 0, 2.2f);

    public static ReconstructionCrewActivity AddTo(Scene scene, MonoActor thudd)
    {
        (DestructableBuilding Building, BuildingDefinition Definition)[] designs = [.. Enumerable.Range(0, Designs).Select(BuildingDesigns.Make)];
        // Both lists come from the same array in the same order, so an index means the same house
        // to the crew and to the controller.
        ReconstructionCrewActivity crew = AddCrew(scene, [.. designs.Select(static design => design.Definition)]);
        scene.Create("Building").Add<BuildingDestructionController>(it =>
        {
            it.destructableBuildingsPrefabs = [.. designs.Select(static design => design.Building)];
            it.buildingSpawnPoint = scene.Point(Place);
            (it.reconstructionCrewActivity, it.heroActor) = (crew, thudd);
        });
        WrecksWhenSwung.AddTo(thudd);
        return crew;
    }

    private static ReconstructionCrewActivity AddCrew(Scene scene, List<BuildingDefinition> buildings)
    {
        MonoActor[] workers = [AddWorker(scene, Workers.Bob, 2.9f, -0.6f), AddWorker(scene, Workers.Mira, 4.2f, -1.1f),
            AddWorker(scene, Workers.Hank, -3.9f, -0.9f)];
        SceneObject crew = scene.Create("Crew");
        crew.Add<ReconstructionCrewIdleActivity>(idle => idle.crew.AddRange(workers));
        return crew.Add<ReconstructionCrewActivity>(it =>
        {
            // A worker's spot is where he stands at this moment, so the workers have to be placed
            // first.
            it.crew = [.. workers.Select(worker => new ConstructionCrewSpot { Actor = worker, spot = scene.Point(worker.Transform.Position) })];
            it.allBuildings = buildings;
            // This must be set before pickUpPath, which starts with the same point.
            it.pickUpNode = scene.Point(PickUp - new Vector3(0, 0, 1.3f));
            it.pickUpPath = [it.pickUpNode, scene.Point(Place + new Vector3(2.9f, 0, -1.4f))];
            it.safeSpot = scene.Point(Place + new Vector3(3.2f, 0, -2.6f));
            it.visualBuilding = scene.Create("House in the making", Place).Add<VisualBuilding>();
            // The house is 3.3 wide and 1.5 deep. The box is a little larger, so that walkers keep
            // clear of the walls, and the end of the path and the safe spot lie outside it.
            it.obstacle = scene.Create("Room of the building", Place)
                .Add<NavObstacle>(room => (room.shape, room.size) = (NavObstacleShape.Box, new Vector3(3.6f, 2, 2)));
        });
    }

    private static MonoActor AddWorker(Scene scene, Figure figure, float x, float z)
    {
        MonoActor worker = scene.AddFigure(figure, SitePlaces.Building.X + x, SitePlaces.Building.Z + z);
        worker.LearnToCarry();
        return worker;
    }
}
