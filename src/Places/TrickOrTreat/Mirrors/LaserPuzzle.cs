using Bravonauts.Puzzles;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Puts up one of several ways for the beam, all wrong, and tells when it is right. Locked until the hero lights the beam.
/// The first way is for the first visit; then there is a new one each time.
/// </summary>
public sealed class LaserPuzzle : Component
{
    /// <summary>Remembers which way was solved last.</summary>
    internal const string LastSolved = "laserPuzzlePlayCount";

    [Required] public List<LaserPuzzleSet> puzzleSets = [];
    [Required] public LaserPuzzleController? controller;
    [Required] public SceneEvent? onPuzzleComplete;

    private int chosenSetIndex;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    protected override void OnStart()
    {
        ConnectionPuzzle puzzle = SetupPuzzle().AddTo(this);
        controller!.ActivePuzzle.Value = puzzle;
        controller.PuzzleReady.Value = true;
        controller.LatestLookTarget.Value = puzzle.Pieces[0].InteractionPos;
        controller.PuzzleStarted.Where(static isStarted => isStarted).Subscribe(_ => puzzle.UnlockPieces()).AddTo(this);

        // Before the pieces report: the villain hears of the end first.
        puzzle.IsComplete.Skip(1).Where(static isComplete => isComplete).Subscribe(_ => Complete()).AddTo(this);
        foreach (IPuzzlePiece piece in puzzle.Pieces)
        {
            piece.OrientedCorrectly.Subscribe(_ => controller.PieceOrientedCorrectly.Value = piece).AddTo(this);
        }

        controller.PumpkinDestroyed.Subscribe(_ => puzzle.DisableFlow()).AddTo(this);
        controller.PromptPuzzle.Subscribe(_ => Wiggle(puzzle.Pieces.FirstOrDefault(static piece => !piece.OrientedCorrectly.Value))).AddTo(this);
    }

    private ConnectionPuzzle SetupPuzzle()
    {
        LaserPuzzleSet chosen = NewSet();
        chosenSetIndex = puzzleSets.IndexOf(chosen);
        controller!.FirstReflection.Value = chosen.FirstReflection;
        var puzzle = new ConnectionPuzzle(chosen.PipePieces, this);
        puzzle.MessUpPieces(1);
        puzzle.LockPieces();
        return puzzle;
    }

    private LaserPuzzleSet NewSet()
    {
        LaserPuzzleSet first = puzzleSets[0];
        LaserPuzzleSet[] others = keyValueStorage.Read(LastSolved, out int last) ? [.. puzzleSets.Where((set, i) => set != first && i != last)] : [];
        LaserPuzzleSet chosen = others.Length == 0 ? first : Rng.Pick(others);
        chosen.SceneObject.SetActive(true);
        return chosen;
    }

    private void Complete()
    {
        keyValueStorage.Write(LastSolved, chosenSetIndex);
        sceneEventsController.OneShot(onPuzzleComplete!);
        audioService.PlaySoundGroup("refill_laser_notes_pool", Transform.Position);
        controller!.PuzzleComplete.OnNext(Unit.Default);
    }

    private void Wiggle(IPuzzlePiece? piece)
    {
        if (piece != null)
        {
            audioService.PlayPrompt(((Component)piece).Transform);
            piece.Prompt();
        }
    }
}
