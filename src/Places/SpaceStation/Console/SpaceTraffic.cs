/*
 * Gives the game object a spawner and the component that paces it, which holds that spawner and
 * the game's state. Each template is wrapped in an entry with a weight and a range of depth
 * layers. Entries with a prize stand in two lists: the general one, and the one for forced spawns.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>All that comes past while the child plays, made of templates.</summary>
internal static class SpaceTraffic
{
    /// <summary>Of the nearest layer. The wall is before it.</summary>
    private const float Nearest = 9.5f;

    private static readonly Vector3 Storage = new(0, -60, 20);

    public static void AddTo(Scene scene, SceneObject game, AsteroidStateController state)
    {
        // Golden and strays are made once, before the spawner, because both lists below must hold
        // the same entries.
        WeightedSpawnableEntity golden = Kind(SpaceTemplates.Golden(), 1, 4, weight: 3, hasPrize: true);
        List<WeightedSpawnableEntity> strays = [.. Aliens.All.Select(alien => Kind(Prizes.Stray(alien), 1, 4, weight: 2, hasPrize: true))];
        AsteroidActivitySpawner spawner = game.Add<AsteroidActivitySpawner>(it =>
        {
            (it.startingZPosition, it.poolStorage) = (scene.Point(new Vector3(0, 0, Nearest)), scene.Point(Storage));
            it.numberToForceCollectableSpawn = 6;
            it.spawnableEntities =
            [
                .. SpaceLooks.Rocks.Select(look => Kind(SpaceTemplates.Asteroid(look), 1, 6, weight: 7)),
                Kind(SpaceTemplates.Cluster(), 2, 7, weight: 5),
                Kind(SpaceTemplates.Galaxy(), 7, 10, weight: 4),
                Kind(SpaceTemplates.Planet(), 5, 9, weight: 5),
                golden,
                .. strays,
            ];
            it.forceSpawnCollectableEntities = [golden, .. strays];
        });
        game.Add<AsteroidActivitySpawnInterval>(it => (it.asteroidStateController, it.spawner) = (state, spawner));
    }

    private static WeightedSpawnableEntity Kind(SceneObject template, int nearest, int farthest, int weight, bool hasPrize = false) => new()
    {
        item = template,
        minZPlaneLayer = nearest,
        maxZPlaneLayer = farthest,
        spawnDistanceOutsideOfScreen = 1.6f,
        containsCollectable = hasPrize,
        weight = weight,
    };
}
