using System.Numerics;
using R3;

namespace Bravonauts.Puzzles;

/// <summary>A piece of a beam.</summary>
public interface ILaser
{
    void SetPoints(Vector3 origin, Vector3 target);

    void Enable();

    void Disable();
}

/// <summary>A piece that the child works by itself, and that sends a beam on.</summary>
public abstract class LaserPuzzlePiece : PuzzlePiece
{
    private protected const string JoinsChain = "sfx_Zbv_tot_laser_puzzle_note_sequence";

    /// <summary>What is seen of it: it shakes and sounds.</summary>
    [Required] public Transform? pieceTransform;

    /// <summary>Carries the <see cref="ILaser"/> that leaves this piece.</summary>
    [Required] public SceneObject? laserObject;

    /// <summary>Carries the one that leaves the next piece; none for the last.</summary>
    public SceneObject? nextLaserObject;

    /// <summary>Where the beam meets this piece.</summary>
    [Required] public Transform? thisTarget;

    private protected LaserPuzzlePiece()
        : base(PuzzlePieceState.Free)
    {
    }

    private protected ILaser Laser { get; private set; } = null!;

    private ILaser? NextLaser { get; set; }

    public override void TriggerChange()
    {
        Tweens.Complete(pieceTransform!);
        base.TriggerChange();
    }

    public override void Prompt() => pieceTransform!.ShakeRotation(new Vector3(66), 0.75f).Target(pieceTransform!);

    protected override void OnWake()
    {
        Laser = FindLaser(laserObject)!;
        NextLaser = FindLaser(nextLaserObject);
    }

    private protected override void OnTouched()
    {
        base.OnTouched();
        TriggerChange();
    }

    /// <summary>Of the last piece nothing is left to reach.</summary>
    private protected bool ReachNext(Action<ILaser> what)
    {
        if (NextLaser == null)
        {
            Log.Info($"No next laser reference in {SceneObject.Name}");
            return false;
        }

        what(NextLaser);
        return true;
    }

    private protected void PlayAtPiece(string soundGroup) => Play(soundGroup, pieceTransform!);

    private static ILaser? FindLaser(SceneObject? carrier)
    {
        ILaser? laser = carrier?.Get<ILaser>();
        if (carrier != null && laser == null)
        {
            Log.Warning($"No ILaser component attached to {carrier}");
        }

        return laser;
    }
}

/// <summary>A mirror: each of its angles sends the beam somewhere else.</summary>
public sealed class LaserReflectionPuzzlePiece : LaserPuzzlePiece
{
    public List<RotationMapping> rotationMappings = [];
    public float rotationDurationSeconds = 0.5f;

    private RotationCycle<RotationMapping>? cycle;

    public override ReadOnlyObservableValue<bool> OrientedCorrectly => Cycle.IsCorrect;

    public override Vector3 InteractionPos => Transform.Position;

    private RotationCycle<RotationMapping> Cycle => cycle ??= new RotationCycle<RotationMapping>(Transform, rotationMappings);

    public override void EnableFlow()
    {
        Laser.Enable();
        Aim();
        if (ReachNext(static next => next.Enable()))
        {
            PlayAtPiece("sfx_Zbv_tot_laser_surface_reflect");
        }
    }

    public override void DisableFlow()
    {
        Laser.Disable();
        Aim();
        ReachNext(static next => next.Disable());
    }

    /// <summary>Mirrors stay as the child has left them.</summary>
    public override Observable<Unit> MessUp() => Observable.Return(Unit.Default);

    private protected override Observable<Unit> Change()
    {
        PlayAtPiece("sfx_Zbv_tot_mirror_move_squeak");
        return Cycle.TurnOn(rotationDurationSeconds).Do(_ => Aim());
    }

    private protected override void OnChanged()
    {
        if (OrientedCorrectly.Value && PieceState.Value == PuzzlePieceState.Locked)
        {
            PlayAtPiece(JoinsChain);
        }
    }

    private void Aim()
    {
        if (Cycle.Current is { } standing)
        {
            Laser.SetPoints(thisTarget!.Position, standing.ReflectionTarget);
        }
    }

    [Authored]
    public sealed class RotationMapping : IRotationMapping
    {
        public Vector3 rotation;
        public Transform? reflectionTarget;
        public bool isCorrect;

        public Vector3 Rotation => rotation;

        public Vector3 ReflectionTarget => reflectionTarget!.Position;

        public bool IsCorrect => isCorrect;
    }
}

/// <summary>Stands in the beam until it is touched, and then stays out of it.</summary>
public sealed class LaserBlockerPuzzlePiece : LaserPuzzlePiece
{
    /// <summary>Where the beam ends as long as this is in its way.</summary>
    [Required] public Transform? incorrectTarget;
    [Required] public Transform? nextTarget;

    /// <summary>Its own place beside the beam.</summary>
    public Vector3 outOfPathOffset;
    public float movementDuration = 0.5f;
    public Ease ease = Ease.InOutSine;

    private readonly ObservableValue<bool> positionedCorrectly = new(false);
    private Vector3 blockingPosition;

    public override ReadOnlyObservableValue<bool> OrientedCorrectly => positionedCorrectly;

    public override Vector3 InteractionPos => pieceTransform!.Position;

    public override void EnableFlow()
    {
        Laser.Enable();
        Laser.SetPoints(thisTarget!.Position, nextTarget!.Position);
        ReachNext(static next => next.Enable());
    }

    public override void DisableFlow()
    {
        Laser.SetPoints(incorrectTarget!.Position, incorrectTarget.Position);
        ReachNext(static next => next.Disable());
    }

    public override Observable<Unit> MessUp()
    {
        pieceTransform!.LocalPosition = blockingPosition;
        positionedCorrectly.Value = false;
        return Observable.Return(Unit.Default);
    }

    protected override void OnWake()
    {
        base.OnWake();
        blockingPosition = pieceTransform!.LocalPosition;
    }

    private protected override Observable<Unit> Change()
    {
        PlayAtPiece("sfx_Zbv_tot_mirror_blocker_move");
        pieceTransform!.LocalPosition = blockingPosition;
        return pieceTransform.MoveLocalTo(outOfPathOffset, movementDuration).Ease(ease).ToObservable().AsUnitObservable()
            .Do(_ => positionedCorrectly.Value = true);
    }

    private protected override void OnChanged()
    {
        PlayAtPiece(JoinsChain);
        Lock();
    }
}

/// <summary>The pieces of one puzzle, in the order of the beam.</summary>
public sealed class LaserPuzzleSet : Component
{
    /// <summary>They carry the pieces.</summary>
    public List<SceneObject> pipePieces = [];

    /// <summary>Carries the first part of the beam.</summary>
    [Required] public SceneObject? firstReflectionObject;

    public IReadOnlyList<IPuzzlePiece> PipePieces => [.. pipePieces.Select(static piece => piece.Get<IPuzzlePiece>()!)];

    public ILaser FirstReflection => firstReflectionObject!.Get<ILaser>()!;

    public void ShowPuzzle() => SetPiecesActive(true);

    public void HidePuzzle() => SetPiecesActive(false);

    private void SetPiecesActive(bool isActive) => pipePieces.ForEach(piece => piece.SetActive(isActive));
}
