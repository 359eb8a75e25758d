using Bravonauts.Cameras;
using quillory.utils;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A kind of entity, and how often it comes.</summary>
[Authored]
public sealed class WeightedSpawnableEntity
{
    /// <summary>Carries an <see cref="IAsteroidSystemEntity"/>.</summary>
    public SceneObject? item;

    /// <summary>The nearest and the farthest layer on which it may fly, from 1 on.</summary>
    public int minZPlaneLayer = 1;
    public int maxZPlaneLayer = 1;
    public float spawnDistanceOutsideOfScreen = 1;

    /// <summary>There is something to fetch in it.</summary>
    public bool containsCollectable;
    public int weight;
}

/// <summary>
/// Brings new things to the edge of the picture. Each has a layer of its own, so that nothing flies through anything. After some
/// without a prize there comes one with a prize.
/// </summary>
public sealed class AsteroidActivitySpawner : Component
{
    /// <summary>The depth of the nearest layer.</summary>
    [Required] public Transform? startingZPosition;

    /// <summary>Where those wait that come again.</summary>
    [Required] public Transform? poolStorage;
    public float zDepthIncrement = 2;
    public float maxZPlaneLayers = 10;
    public int numberToForceCollectableSpawn = 10;
    public List<WeightedSpawnableEntity> spawnableEntities = [];
    public List<WeightedSpawnableEntity> forceSpawnCollectableEntities = [];

    private readonly List<ZPlaneLayerData> occupiedLayers = [];
    private readonly Dictionary<WeightedSpawnableEntity, List<IAsteroidSystemEntity>> spawnableEntityPools = [];
    private readonly Dictionary<IAsteroidSystemEntity, WeightedSpawnableEntity> spawnedEntities = [];
    private int nonCollectablesSpawned;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>None if there is no room for the kind whose turn it was.</summary>
    public IAsteroidSystemEntity? SpawnEntity()
    {
        WeightedSpawnableEntity kind = (nonCollectablesSpawned >= numberToForceCollectableSpawn ? forceSpawnCollectableEntities : spawnableEntities)
            .GetWeightedRandomValue(static candidate => candidate.weight);
        if (FreeLayer(kind) is not { } layer)
        {
            return null;
        }

        Vector3 position = CameraEdgePositions.GetRandomRelativePosition(mainCamera, layer.ZPlane, kind.spawnDistanceOutsideOfScreen);
        IAsteroidSystemEntity entity = TakeWaiting(kind, position) ?? Make(kind, position);
        layer.OccupyLayer(entity);
        nonCollectablesSpawned = kind.containsCollectable ? 0 : nonCollectablesSpawned + 1;
        return entity;
    }

    public void DespawnEntity(IAsteroidSystemEntity entity)
    {
        (entity as Component)?.Transform.LeaveImage();
        entity.SetPosition(poolStorage!.Position);
        occupiedLayers.Find(layer => layer.Occupant == entity)?.ClearLayer();
        if (spawnedEntities.TryGetValue(entity, out WeightedSpawnableEntity? kind))
        {
            spawnableEntityPools[kind].Add(entity);
        }
    }

    /// <summary>When the game is over nobody has to wait for the next one: that is made quickly.</summary>
    public void ClearPools()
    {
        foreach (List<IAsteroidSystemEntity> pool in spawnableEntityPools.Values)
        {
            foreach (IAsteroidSystemEntity waiting in pool)
            {
                spawnedEntities.Remove(waiting);
                (waiting as Component)?.SceneObject.Destroy();
            }

            pool.Clear();
        }
    }

    protected override void OnWake()
    {
        for (int i = 0; i < maxZPlaneLayers; i++)
        {
            occupiedLayers.Add(new ZPlaneLayerData(startingZPosition!.Position.Z + i * zDepthIncrement));
        }

        foreach (WeightedSpawnableEntity kind in spawnableEntities.Concat(forceSpawnCollectableEntities))
        {
            spawnableEntityPools[kind] = [];
        }
    }

    private ZPlaneLayerData? FreeLayer(WeightedSpawnableEntity kind)
    {
        for (int number = Math.Max(1, kind.minZPlaneLayer); number <= Math.Min(kind.maxZPlaneLayer, occupiedLayers.Count); number++)
        {
            if (!occupiedLayers[number - 1].IsOccupied)
            {
                return occupiedLayers[number - 1];
            }
        }

        return null;
    }

    /// <summary>Whoever has given away what it brought is gone and doesn't come again.</summary>
    private IAsteroidSystemEntity? TakeWaiting(WeightedSpawnableEntity kind, Vector3 position)
    {
        List<IAsteroidSystemEntity> pool = spawnableEntityPools[kind];
        foreach (IAsteroidSystemEntity spent in pool.Where(static waiting => !waiting.Exists()).ToArray())
        {
            pool.Remove(spent);
            spawnedEntities.Remove(spent);
        }

        if (pool.Count == 0)
        {
            return null;
        }

        IAsteroidSystemEntity entity = pool[0];
        pool.RemoveAt(0);
        entity.SetPosition(position);
        return entity;
    }

    private IAsteroidSystemEntity Make(WeightedSpawnableEntity kind, Vector3 position)
    {
        IAsteroidSystemEntity entity = kind.item!.Spawn(position, Quaternion.Identity).Get<IAsteroidSystemEntity>()!;
        spawnedEntities.Add(entity, kind);
        return entity;
    }

    private sealed class ZPlaneLayerData(float zPlane)
    {
        public float ZPlane => zPlane;

        public IAsteroidSystemEntity? Occupant { get; private set; }

        public bool IsOccupied => Occupant != null;

        public void OccupyLayer(IAsteroidSystemEntity entity) => Occupant = entity;

        public void ClearLayer() => Occupant = null;
    }
}

/// <summary>As long as the child plays, something new comes every moment.</summary>
public sealed class AsteroidActivitySpawnInterval : Component
{
    private const float ShortestWait = 0.5f;
    private const float LongestWait = 1;

    [Required] public AsteroidStateController? asteroidStateController;
    [Required] public AsteroidActivitySpawner? spawner;

    [Inject]
    private readonly IAsteroidEntityService entityService = null!;

    protected override void OnStart()
    {
        asteroidStateController!.IsPuzzleActive
            .While(static () => Cold.Defer(static () => After.Seconds(Rng.Range(ShortestWait, LongestWait))).Repeat())
            .Subscribe(_ => Bring())
            .AddTo(this);
        asteroidStateController.IsPuzzleActive.Where(static isActive => !isActive).Subscribe(_ => spawner!.ClearPools()).AddTo(this);
    }

    private void Bring()
    {
        if (spawner!.SpawnEntity() is { } entity)
        {
            entity.Initialize(() => TakeBack(entity));
            entityService.Register(entity);
        }
    }

    /// <summary>Some end their journey only after the game.</summary>
    private void TakeBack(IAsteroidSystemEntity entity)
    {
        spawner!.DespawnEntity(entity);
        if (!asteroidStateController!.IsPuzzleActive.Value)
        {
            spawner.ClearPools();
        }
    }
}
