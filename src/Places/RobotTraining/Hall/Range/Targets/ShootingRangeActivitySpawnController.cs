/*
 * Brings targets into the game at a pace set by the level, and sees each one through until it
 * leaves. On each beat the spawn controller picks a free place, gets a target from the spawner,
 * and registers it with the entity service. The movement controller hears of it there, starts the
 * place's mover and waits for what comes first: the end of the way or the target's leaving. The
 * outcome goes to the difficulty service, whose level in turn sets the pace.
 */
using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Somewhere a target can come up, and how it moves from there.</summary>
[Authored]
public sealed class SpawnableLocationData
{
    public Transform? spawnableLocation;

    /// <summary>Carries the <see cref="IMoveable"/>.</summary>
    public SceneObject? moveStrategy;
    public string movementID = "";

    public IMoveable MoveStrategy => moveStrategy!.Get<IMoveable>()!;

    /// <summary>
    /// Set from the moment a target is picked for this place until it leaves the game, even while
    /// it is far from here.
    /// </summary>
    public IShootingRangeSystemEntity? Occupant { get; private set; }

    public bool IsOccupied => Occupant != null;

    public void OccupyLocation(IShootingRangeSystemEntity occupant) => Occupant = occupant;

    public void ClearLayer() => Occupant = null;
}

/// <summary>How long it takes until the next target comes.</summary>
[Authored]
public sealed class DifficultyData
{
    public float minSpawnInterval;
    public float maxSpawnInterval;
}

/// <summary>As long as somebody shoots, targets come up wherever there is room.</summary>
public sealed class ShootingRangeActivitySpawnController : Component
{
    [Required] public ShootingRangeStateController? stateController;
    [Required] public ShootingRangeActivitySpawner? spawner;
    [Required] public List<SpawnableLocationData> spawnableLocations = [];

    /// <summary>For each level. Higher levels are like the last one.</summary>
    [Required] public List<DifficultyData> difficultyData = [];

    [Inject]
    private readonly IShootableEntityService entityService = null!;

    [Inject]
    private readonly IShootingRangeDifficultyService difficulty = null!;

    /// <summary>
    /// Switch drops the running beat when the level changes, so the new pace holds at once.
    /// </summary>
    protected override void OnStart() => stateController!.IsActivityActive
        .While(() => difficulty.CurrentDifficulty.Select(Beats).Switch())
        .Subscribe(_ => SpawnNext())
        .AddTo(this);

    private Observable<Unit> Beats(int level)
    {
        // With three entries, level 5 uses index 2. The list must not be empty, or the index would
        // be -1.
        DifficultyData pace = difficultyData[Math.Min(level, difficultyData.Count - 1)];
        return Every.FewSeconds(pace.minSpawnInterval, pace.maxSpawnInterval);
    }

    private void SpawnNext()
    {
        // Shuffled anew each time, so no place is favoured. If all are taken this beat is lost,
        // and the next one tries again.
        SpawnableLocationData? free = RandomiserUtilities.GetRandomizedCollection(spawnableLocations)
            .FirstOrDefault(place => !place.IsOccupied && spawner!.HasTargetFor(place.movementID));
        if (free == null)
        {
            return;
        }

        IShootingRangeSystemEntity target = spawner!.SpawnEntity(free.spawnableLocation!.Position, free.movementID);
        free.OccupyLocation(target);
        // Runs when the target leaves, hit or not: the place is free again and the target goes
        // back to its pool.
        target.Initialize(() =>
        {
            free.ClearLayer();
            spawner.DespawnEntity(target);
        });
        // Comes after Initialize, because registering sets the mover going and the target should
        // be in the game by then.
        entityService.Register(target, free.MoveStrategy);
    }
}

/// <summary>Moves all targets in the game, and reports who got away.</summary>
public sealed class ShootingRangeActivityMovementController : Component
{
    [Inject]
    private readonly IShootableEntityService entityService = null!;

    [Inject]
    private readonly IShootingRangeDifficultyService difficulty = null!;

    /// <summary>
    /// Whichever comes first decides, and Take(1) lets go of the other. So a hit stops the mover,
    /// and the Despawn that Report calls after a miss isn't counted as a hit too.
    /// </summary>
    protected override void OnStart() => entityService.EntityStream.Subscribe(pair =>
        pair.Mover.Move(pair.Entity.GetTransform()).Select(static _ => true)
            .Merge(pair.Entity.Despawned.Select(static _ => false))
            .Take(1)
            .Subscribe(hasGotAway => Report(pair.Entity, hasGotAway))
            .AddTo(this)).AddTo(this);

    private void Report(IShootingRangeSystemEntity target, bool hasGotAway)
    {
        if (hasGotAway)
        {
            target.Despawn();
            difficulty.Miss(target);
        }
        else
        {
            // No Despawn here, as its leaving is what led to this.
            difficulty.Hit(target);
        }
    }
}
