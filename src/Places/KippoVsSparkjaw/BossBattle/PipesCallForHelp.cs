using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// As long as nobody mends the pipes, the next one that is wrong wobbles now and then. Later a hero looks at it, too, and calls the child.
/// </summary>
internal sealed class PipesCallForHelp : Component
{
    private const float FirstCall = 2;
    private const float SecondsBetweenCalls = 8;

    [Required] public PipePuzzleBattleActivity? puzzles;
    [Required] public SparkjawPipePuzzleController? battle;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IReadOnlyList<IPuzzlePiece> Pieces => puzzles!.ActivePipePuzzle.Value!.Pieces;

    /// <summary>Counts the calls, anew from each touch.</summary>
    protected override void OnStart() => battle!.SparkjawEntranceFinishedStream
        .Select(_ => Observable.Merge(Pieces.Select(static piece => piece.PieceTouched))
            .Select(static _ => SecondsBetweenCalls)
            .StartWith(FirstCall)
            .Select(static first => Every.Seconds(SecondsBetweenCalls, first).Select(static (_, call) => call))
            .Switch()
            .Until(battle.PuzzleCompletedStream))
        .Switch()
        .Subscribe(Call)
        .AddTo(this);

    private void Call(int call)
    {
        if (Pieces.FirstOrDefault(static piece => !piece.OrientedCorrectly.Value && piece.PieceState.Value == PuzzlePieceState.Free) is not { } pipe)
        {
            return;
        }

        pipe.Prompt();
        if (call >= PointingOut.CallsInVain)
        {
            castingService.PointOut(pipe.InteractionPos, mainCamera).Subscribe().AddTo(this);
        }
    }
}
