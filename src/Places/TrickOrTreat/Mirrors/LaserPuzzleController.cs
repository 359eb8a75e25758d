using System.Numerics;
using Bravonauts.Puzzles;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>What the puzzle, the hero with the lamp, the villain and the pumpkin tell each other.</summary>
public sealed class LaserPuzzleController : Component, IStory
{
    public ObservableValue<bool> PuzzleReady { get; } = new(false);

    public ObservableValue<ConnectionPuzzle?> ActivePuzzle { get; } = new(null);

    /// <summary>The piece that was last turned right or wrong.</summary>
    public ObservableValue<IPuzzlePiece?> PieceOrientedCorrectly { get; } = new(null);

    /// <summary>The hero has lit the beam.</summary>
    public ObservableValue<bool> PuzzleStarted { get; } = new(false);

    public Subject<Unit> PuzzleComplete { get; } = new();

    /// <summary>Asks the puzzle to show the child a piece that is wrong.</summary>
    public Subject<Unit> PromptPuzzle { get; } = new();

    public ObservableValue<Vector3> VoltanPosition { get; } = new(Vector3.Zero);

    public ObservableValue<Vector3> LatestLookTarget { get; } = new(Vector3.Zero);

    /// <summary>The beam from the first piece on.</summary>
    public ObservableValue<ILaser?> FirstReflection { get; } = new(null);

    /// <summary>The beam has reached the pumpkin, which stands there.</summary>
    public Subject<Vector3> PumpkinHit { get; } = new();

    public Subject<Unit> PumpkinDestroyed { get; } = new();

    /// <summary>The piece to which the hero's own beam leads.</summary>
    public IPuzzlePiece? FirstPiece => ActivePuzzle.Value?.Pieces[0];

    object? IStory.Progress => ActivePuzzle.Value is { IsComplete.Value: false } puzzle ? (PuzzleStarted.Value, puzzle.CountFinishedChain()) : null;

    IEnumerable<object?>? IStory.Toys => ActivePuzzle.Value!.Pieces;
}
