using R3;

namespace Bravonauts.Puzzles;

/// <summary>Opens a maze over the scene.</summary>
public interface IMazeActivator
{
    void Activate();
}

public interface IMotorbikeMaze
{
    /// <summary>The child has driven through a maze, and its star has been seen.</summary>
    Observable<Unit> RewardCompleted { get; }
}
