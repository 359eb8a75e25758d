/*
 * Hands out targets for a movement and takes them back, with a queue of resting ones for each
 * kind. SpawnEntity draws the kind by weight, and makes a new target only if none of that kind is
 * resting. The caller has to initialize what it gets, and give it back through DespawnEntity when
 * it leaves the game.
 */
using quillory.utils;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A kind of target.</summary>
[Authored]
public sealed class WeightedSpawnableEntity
{
    public SceneObject? item;

    /// <summary>Those of greater weight come more often.</summary>
    public int weight = 1;

    /// <summary>Where it can come up.</summary>
    public List<string> movementIDs = [];

    public bool HasMovementID(string movementID) => movementIDs.Contains(movementID);
}

/// <summary>Makes targets, and uses those again that have left the game.</summary>
public sealed class ShootingRangeActivitySpawner : Component
{
    /// <summary>Where they wait, out of sight.</summary>
    [Required] public Transform? poolStorage;
    [Required] public List<WeightedSpawnableEntity> spawnableEntities = [];

    /// <summary>
    /// Keyed by the entries of spawnableEntities themselves, so a kind added to that list after
    /// OnWake has no queue, and drawing it would throw.
    /// </summary>
    private readonly Dictionary<WeightedSpawnableEntity, Queue<IShootingRangeSystemEntity>> pools = [];
    /// <summary>
    /// Remembers the kind of each target made here, also while it rests, so that it finds its way
    /// back to the right queue.
    /// </summary>
    private readonly Dictionary<IShootingRangeSystemEntity, WeightedSpawnableEntity> spawnedEntities = [];

    /// <summary>
    /// To be asked before SpawnEntity, which throws if no kind fits.
    /// </summary>
    public bool HasTargetFor(string movementID) => spawnableEntities.Exists(kind => kind.HasMovementID(movementID));

    public IShootingRangeSystemEntity SpawnEntity(Vector3 spawnLocation, string movementID)
    {
        WeightedSpawnableEntity kind = GetValidTarget(movementID);
        if (pools[kind].TryDequeue(out IShootingRangeSystemEntity? rested))
        {
            rested.SetPosition(spawnLocation);
            return rested;
        }

        // The pattern must carry an IShootingRangeSystemEntity. A kind grows only to as many
        // targets as were ever out at the same time.
        IShootingRangeSystemEntity made = kind.item!.Spawn(spawnLocation, Quaternion.Identity).Get<IShootingRangeSystemEntity>()!;
        spawnedEntities.Add(made, kind);
        return made;
    }

    /// <summary>
    /// Once for each time it was handed out: a second call would queue it twice, and two places
    /// could then get the same target. One not made here is moved away but not queued.
    /// </summary>
    public void DespawnEntity(IShootingRangeSystemEntity entity)
    {
        entity.SetPosition(poolStorage!.Position);
        if (spawnedEntities.TryGetValue(entity, out WeightedSpawnableEntity? kind))
        {
            pools[kind].Enqueue(entity);
        }
    }

    protected override void OnWake() => spawnableEntities.ForEach(kind => pools.Add(kind, []));

    private WeightedSpawnableEntity GetValidTarget(string movementID) => HasTargetFor(movementID)
        ? spawnableEntities.Where(kind => kind.HasMovementID(movementID)).GetWeightedRandomValue(static kind => kind.weight)
        : throw new InvalidOperationException($"No valid targets found for movementID: {movementID}");
}
