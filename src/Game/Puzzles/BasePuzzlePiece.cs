using System.Numerics;
using R3;

namespace Bravonauts.Puzzles;

/// <summary>Turns step by step through a fixed cycle, when its owner lets it: pipes and wires.</summary>
public abstract class BasePuzzlePiece : PuzzlePiece
{
    private const float SecondsToMessUp = 0.2f;

    public float rotationDurationSeconds = 0.3f;
    public float rotationDelay = 0.1f;

    /// <summary>Shown while something flows through.</summary>
    public SceneObject? flowSprite;
    [Required] public Transform? interactionPoint;

    /// <summary>How far it wobbles, in degrees.</summary>
    public Vector3 vector = new(0, 0, 14);
    public float punchTime = 0.5f;
    public int vibrato = 10;
    public float elasticity = 1;
    public Ease ease = Ease.Linear;
    public string pipeTurnedSoundGroup = "";
    public string pipeFlowEnabledSoundGroup = "";
    public string wobblePromptSoundGroup = "";

    private RotationCycle<IRotationMapping>? cycle;
    private Tween? wobble;

    protected BasePuzzlePiece()
        : base(PuzzlePieceState.Locked)
    {
    }

    public override ReadOnlyObservableValue<bool> OrientedCorrectly => Cycle.IsCorrect;

    public override Vector3 InteractionPos => interactionPoint!.Position;

    /// <summary>In the order in which it turns. One of them is how it stands at first.</summary>
    protected abstract IReadOnlyList<IRotationMapping> RotationMappings { get; }

    private RotationCycle<IRotationMapping> Cycle => cycle ??= new RotationCycle<IRotationMapping>(Transform, RotationMappings);

    public override void TriggerChange()
    {
        // It turns on from there. Whoever stays where it is must end its wobble, or it would stand askew.
        if (PieceState.Value == PuzzlePieceState.Free)
        {
            wobble?.Kill();
        }

        base.TriggerChange();
    }

    public override void EnableFlow()
    {
        Play(pipeFlowEnabledSoundGroup, Transform);
        flowSprite?.SetActive(true);
    }

    public override void DisableFlow() => flowSprite?.SetActive(false);

    public override Observable<Unit> MessUp() => Cold.Defer(() => Cycle.TurnWrong(SecondsToMessUp));

    public override void Prompt()
    {
        // Its end would turn the piece back to where it began.
        if (PieceState.Value == PuzzlePieceState.Changing)
        {
            return;
        }

        Play(wobblePromptSoundGroup, Transform);
        wobble?.Complete();
        wobble = Transform.PunchRotation(vector, punchTime, vibrato, elasticity).Ease(ease);
    }

    private protected override Observable<Unit> Change()
    {
        Observable<Unit> turn = Cycle.TurnOn(rotationDurationSeconds);
        return After.Seconds(rotationDelay).SelectMany(_ =>
        {
            Play(pipeTurnedSoundGroup, Transform);
            return turn;
        });
    }
}

public sealed class PipePuzzlePiece : BasePuzzlePiece
{
    public List<RotationMapping> rotationMappings = [];

    protected override IReadOnlyList<IRotationMapping> RotationMappings => rotationMappings;

    [Authored]
    public sealed class RotationMapping : IRotationMapping
    {
        public Vector3 rotation;
        public bool isCorrect;

        public Vector3 Rotation => rotation;

        public bool IsCorrect => isCorrect;
    }
}

/// <summary>The pieces of one puzzle, in the order of the flow.</summary>
public sealed class PipePuzzleSet : Component
{
    public List<PipePuzzlePiece> pipePieces = [];

    public IReadOnlyList<IPuzzlePiece> PipePieces => pipePieces;

    public void ShowPuzzle() => SetPipesActive(true);

    public void HidePuzzle() => SetPipesActive(false);

    private void SetPipesActive(bool isActive) => pipePieces.ForEach(piece => piece.SceneObject.SetActive(isActive));
}
