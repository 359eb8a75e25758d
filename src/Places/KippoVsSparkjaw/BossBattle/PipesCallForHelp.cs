/*
 * Prompts the first wrong pipe that is free, on a timer that starts anew with each entrance of
 * Sparkjaw and ends when the puzzle is completed.
 */
using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>As long as nobody mends the pipes, the next one that is wrong wobbles now and then.</summary>
internal sealed class PipesCallForHelp : Component
{
    private const float FirstCall = 2;
    private const float SecondsBetweenCalls = 8;

    [Required] public PipePuzzleBattleActivity? puzzles;
    [Required] public SparkjawPipePuzzleController? battle;

    /// <summary>
    /// Read afresh each time, since the active puzzle changes between fights.
    /// </summary>
    private IReadOnlyList<IPuzzlePiece> Pieces => puzzles!.ActivePipePuzzle.Value!.Pieces;

    /// <summary>
    /// Calls come at 2 seconds, then every 8. A touch on any pipe restarts the timer: touched at 5,
    /// the next call is at 13 and not at 10.
    /// </summary>
    protected override void OnStart() => battle!.SparkjawEntranceFinishedStream
        .Select(_ => Observable.Merge(Pieces.Select(static piece => piece.PieceTouched))
            .Select(static _ => SecondsBetweenCalls)
            .StartWith(FirstCall)
            .Select(static first => Every.Seconds(SecondsBetweenCalls, first))
            .Switch()
            .Until(battle.PuzzleCompletedStream))
        .Switch()
        .Subscribe(_ => Call())
        .AddTo(this);

    /// <summary>
    /// Wrong pipes that are not free are passed over; if none is left, nothing happens until the
    /// next tick.
    /// </summary>
    private void Call() =>
        Pieces.FirstOrDefault(static piece => !piece.OrientedCorrectly.Value && piece.PieceState.Value == PuzzlePieceState.Free)?.Prompt();
}
