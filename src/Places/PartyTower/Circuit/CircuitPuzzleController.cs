using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Through it the puzzle and the room tell each other what happens.</summary>
public sealed class CircuitPuzzleController : Component
{
    private readonly Subject<Unit> messUpPuzzle = new();
    private readonly Subject<Unit> setupComplete = new();
    private readonly Subject<Unit> activateCircuitPuzzle = new();
    private readonly Subject<Unit> rotateNextInFlow = new();
    private readonly Subject<Unit> prompt = new();
    private readonly Subject<Unit> loadNextPuzzle = new();
    private readonly Subject<Unit> flowUpdated = new();
    private readonly Subject<Unit> puzzleCompleted = new();

    /// <summary>The hero has come, and the circuit may break.</summary>
    public Observable<Unit> MessUpPuzzleStream => messUpPuzzle;

    /// <summary>It is broken.</summary>
    public Observable<Unit> SetupCompleteStream => setupComplete;

    /// <summary>The child may begin.</summary>
    public Observable<Unit> ActivateCircuitPuzzleStream => activateCircuitPuzzle;

    /// <summary>The hero helps with the next wire.</summary>
    public Observable<Unit> RotateNextInFlowStream => rotateNextInFlow;

    /// <summary>The hero shall call the child.</summary>
    public Observable<Unit> PromptStream => prompt;

    public Observable<Unit> LoadNextPuzzleStream => loadNextPuzzle;

    /// <summary>The current has come farther.</summary>
    public Observable<Unit> FlowUpdatedStream => flowUpdated;

    public Observable<Unit> PuzzleCompletedStream => puzzleCompleted;

    /// <summary>From the end of one puzzle to the beginning of the next.</summary>
    public ReadOnlyObservableValue<bool> IsPuzzleCompleted => field ??=
        puzzleCompleted.Select(static _ => true).Merge(loadNextPuzzle.Select(static _ => false)).ToValue(first: false, this);

    public void MessUpPuzzle() => messUpPuzzle.OnNext(Unit.Default);

    public void SetupComplete() => setupComplete.OnNext(Unit.Default);

    public void ActivateCircuitPuzzle() => activateCircuitPuzzle.OnNext(Unit.Default);

    public void RotateNextInFlow() => rotateNextInFlow.OnNext(Unit.Default);

    public void Prompt() => prompt.OnNext(Unit.Default);

    public void LoadNextPuzzle() => loadNextPuzzle.OnNext(Unit.Default);

    public void FlowUpdated() => flowUpdated.OnNext(Unit.Default);

    public void PuzzleCompleted() => puzzleCompleted.OnNext(Unit.Default);
}
