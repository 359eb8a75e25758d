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

    protected override void OnStart() => battle!.SparkjawEntranceFinishedStream
        .Select(_ => Touches().StartWith(Unit.Default).Select(static (_, touches) => Every.Seconds(SecondsBetweenCalls, touches == 0 ? FirstCall : SecondsBetweenCalls)).Switch().Until(battle.PuzzleCompletedStream))
        .Switch()
        .Subscribe(_ => puzzles!.ActivePipePuzzle.Value!.Pieces.FirstOrDefault(static piece => !piece.OrientedCorrectly.Value && piece.PieceState.Value == PuzzlePieceState.Free)?.Prompt())
        .AddTo(this);

    private Observable<Unit> Touches() => Observable.Merge(puzzles!.ActivePipePuzzle.Value!.Pieces.Select(static piece => piece.PieceTouched));
}
