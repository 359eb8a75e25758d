/*
 * Runs the puzzle side of the circuit room, driven by the signals of CircuitPuzzleController. A
 * circuit is made, broken on MessUpPuzzle, unlocked after ActivateCircuitPuzzle, and turned by
 * touches or by the hero's help until it is complete; LoadNextPuzzle then brings the next. All of
 * this hangs on the active circuit: streams that come from a circuit are switched, so they let go
 * of the old one as soon as a new one is set.
 */
using Bravonauts.Puzzles;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Brings one circuit after the other, breaks it, lets the child turn its wires, and makes the circuits longer by and by.</summary>
public sealed class CircuitPuzzleFlow : Component, IStory
{
    private const float SecondsBetweenTouches = 0.5f;

    [Required] public RandomPipePuzzleGenerator? pipePuzzleGenerator;

    /// <summary>Seconds from the start signal until the wires turn.</summary>
    public float puzzleActivationDelay = 0.5f;

    /// <summary>So many puzzles are as hard as the first.</summary>
    public int numberOfLoopsToIncreaseDifficulty;

    /// <summary>At least one.</summary>
    [Required] public List<DifficultyIncrease> difficultyIncreases = [];
    [Required] public CircuitPuzzleController? circuitPuzzleController;

    private readonly ObservableValue<Circuit?> active = new();
    private readonly Subject<Unit> pieceChanged = new();
    private int loops;
    private int tier;

    /// <summary>What the child plays with.</summary>
    public ReadOnlyObservableValue<ConnectionPuzzle?> ActivePipePuzzle => field ??= active.Select(static circuit => circuit?.Puzzle).ToValue(this);

    private Observable<Circuit> Circuits => active.Where(static circuit => circuit != null)!;

    object? IStory.Progress => active.Value is { } circuit ? (loops, tier, circuit.Puzzle.CountFinishedChain()) : null;

    IEnumerable<object?>? IStory.Toys => active.Value!.Puzzle.Pieces;

    protected override void OnStart()
    {
        CircuitPuzzleController signals = circuitPuzzleController!;
        // Set before the subscriptions, because their handlers read the active circuit without a
        // check for null.
        active.Value = GetNewPuzzle();
        signals.MessUpPuzzleStream.SelectMany(_ => MessUp(active.Value!.Puzzle)).Subscribe(_ => signals.SetupComplete()).AddTo(this);
        signals.ActivateCircuitPuzzleStream.SelectMany(_ => After.Seconds(puzzleActivationDelay))
            .Subscribe(_ => active.Value!.Puzzle.UnlockPieces()).AddTo(this);
        // The hero's help joins after the throttle in TouchedPieces, so a touch just before does
        // not hold it back. NextFree may be null here; Turn passes over that.
        signals.RotateNextInFlowStream.Select(_ => active.Value!.NextFree.Value).Merge(TouchedPieces()).Subscribe(Turn).AddTo(this);
        // A new circuit can count as complete before it is broken. SkipWhile passes over that
        // first true, so only a true that follows a false is reported, and Take(1) reports it once
        // for each circuit.
        Circuits.Select(static circuit =>
            circuit.Puzzle.IsComplete.SkipWhile(static isComplete => isComplete).Where(static isComplete => isComplete).Take(1)).Switch()
            .Subscribe(_ => signals.PuzzleCompleted()).AddTo(this);
        signals.LoadNextPuzzleStream.Subscribe(_ => LoadNext()).AddTo(this);
        // A change from null to a first wrong wire is the breaking and not progress, so it is left
        // out. From one wire to another, or from the last wire to null, counts.
        Circuits.Select(static circuit => circuit.NextFree.Pairwise()).Switch().Where(static change => change.Previous != null)
            .Subscribe(_ => signals.FlowUpdated()).AddTo(this);
        signals.ActivateCircuitPuzzleStream.Select(_ => Prompts().Until(signals.PuzzleCompletedStream)).Switch().Subscribe(Prompt).AddTo(this);
    }

    /// <summary>At least one wire, or the room would wait for ever.</summary>
    private Observable<Unit> MessUp(ConnectionPuzzle puzzle) =>
        puzzle.MessUpPiecesStream(MathF.Max(difficultyIncreases[tier].PercentMessUpTier, 1.5f / puzzle.Pieces.Count));

    /// <summary>
    /// One throttle serves all wires of a circuit: a touch on a second wire 0.3 seconds after the
    /// first is dropped.
    /// </summary>
    private Observable<IPuzzlePiece?> TouchedPieces() => Circuits
        .Select(static circuit => Observable.Merge(circuit.Puzzle.Pieces
                .Select(static piece => piece.PieceTouched.Select(_ => (IPuzzlePiece?)piece)))
            .ThrottleFirst(SecondsBetweenTouches))
        .Switch();

    /// <summary>
    /// Takes only free pieces, so touches before UnlockPieces change nothing. Telling pieceChanged
    /// starts the wait for the next prompt anew.
    /// </summary>
    private void Turn(IPuzzlePiece? piece)
    {
        if (piece?.PieceState.Value == PuzzlePieceState.Free)
        {
            piece.TriggerChange();
            pieceChanged.OnNext(Unit.Default);
        }
    }

    /// <summary>While nothing turns, the wire and the hero take turns in calling.</summary>
    private Observable<int> Prompts() => pieceChanged.StartWith(Unit.Default)
        .Select(static _ => Every.Seconds(Rng.Range(6, 9)).Select(static (_, call) => call))
        .Switch();

    /// <summary>
    /// Counts from 0 again after each turn, so the wire calls first and the hero second.
    /// </summary>
    private void Prompt(int call)
    {
        if (call % 2 == 0)
        {
            active.Value!.NextFree.Value?.Prompt();
        }
        else
        {
            circuitPuzzleController!.Prompt();
        }
    }

    private void LoadNext()
    {
        // With 3 loops, the first three puzzles use tier 0 and the fourth is made with tier 1.
        // With 0 or 1, every load goes up a tier.
        if (++loops >= numberOfLoopsToIncreaseDifficulty)
        {
            // Stays at the last entry once it is reached, so the index is never past the list.
            tier = Math.Min(tier + 1, difficultyIncreases.Count - 1);
            loops = 0;
        }

        // The tier is settled and the old puzzle disposed of before the new one is made, since
        // GetNewPuzzle reads the tier and clears away the old pieces.
        active.Value!.Puzzle.Dispose();
        active.Value = GetNewPuzzle();
    }

    private Circuit GetNewPuzzle()
    {
        pipePuzzleGenerator!.RemovePreviousPipePuzzle();
        DifficultyIncrease difficulty = difficultyIncreases[tier];
        var puzzle = new ConnectionPuzzle(pipePuzzleGenerator.GenerateNewPipePuzzle(difficulty.MinRouteLength, difficulty.MaxRouteLength), this);
        return new Circuit(puzzle, puzzle.NextFreePieceInSequence(this));
    }

    /// <param name="NextFree">The first wire that is wrong.</param>
    private sealed record Circuit(ConnectionPuzzle Puzzle, ReadOnlyObservableValue<IPuzzlePiece?> NextFree);

    [Authored]
    public sealed class DifficultyIncrease
    {
        /// <summary>How many of the wires are turned, as a share.</summary>
        public float percentMessUpTier;

        /// <summary>Of all cells, as a share.</summary>
        public float minRouteLength = 0.33f;
        public float maxRouteLength = 0.66f;

        /// <summary>
        /// MessUp raises this to 1.5 / number of pieces if it is smaller: with 12 pieces, 0.05
        /// becomes 0.125, which is one and a half wires.
        /// </summary>
        public float PercentMessUpTier => percentMessUpTier;

        public float MinRouteLength => minRouteLength;

        public float MaxRouteLength => maxRouteLength;
    }
}
