using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.RobotTraining;

public interface IShootingRangeDifficultyService
{
    /// <summary>From 0 on.</summary>
    ReadOnlyObservableValue<int> CurrentDifficulty { get; }

    /// <summary>Somebody hit the target in time.</summary>
    void Hit(IShootingRangeSystemEntity entity);

    /// <summary>The target got away.</summary>
    void Miss(IShootingRangeSystemEntity entity);
}

/// <summary>Who hits a lot gets more and faster targets; who misses a lot gets more time.</summary>
public sealed class ShootingRangeDifficultyService : MonoInterfaceInstaller<IShootingRangeDifficultyService>, IShootingRangeDifficultyService
{
    [Required] public ShootingRangeStateController? stateController;

    /// <summary>How many levels there are.</summary>
    public int maxDifficulty = 1;

    /// <summary>So many more hits than misses lead to the next level, so many more misses than hits to the one before.</summary>
    public int difficultyUpdateThreshold = 10;

    private readonly Subject<int> outcomes = new();
    private readonly ObservableValue<int> currentDifficulty = new();

    public ReadOnlyObservableValue<int> CurrentDifficulty => currentDifficulty;

    public void Hit(IShootingRangeSystemEntity entity) => Count(entity, 1);

    public void Miss(IShootingRangeSystemEntity entity) => Count(entity, -1);

    /// <summary>Each visit counts anew. What the last one has reached holds until then.</summary>
    protected override void OnStart() => stateController!.IsActivityActive
        .While(() => outcomes.Scan((Progress: 0, Level: 0), Add))
        .Subscribe(count => currentDifficulty.Value = count.Level)
        .AddTo(this);

    private void Count(IShootingRangeSystemEntity entity, int outcome)
    {
        // Pumpkins are just for fun.
        if (entity is not TargetPumpkinObject)
        {
            outcomes.OnNext(outcome);
        }
    }

    private (int Progress, int Level) Add((int Progress, int Level) count, int outcome)
    {
        int progress = Math.Clamp(count.Progress + outcome, -difficultyUpdateThreshold, difficultyUpdateThreshold);
        if (progress >= difficultyUpdateThreshold && count.Level < maxDifficulty - 1)
        {
            return (0, count.Level + 1);
        }

        return progress <= -difficultyUpdateThreshold && count.Level >= 1 ? (0, count.Level - 1) : (progress, count.Level);
    }
}
