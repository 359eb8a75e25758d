using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Puzzles;

/// <summary>What all pieces do alike: they feel a finger while they are free, and make one change at a time.</summary>
public abstract class PuzzlePiece : Component, IPuzzlePiece
{
    private readonly ObservableValue<PuzzlePieceState> pieceState;
    private readonly Subject<Unit> pieceTouched = new();
    private readonly SerialDisposable change = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private protected PuzzlePiece(PuzzlePieceState state) => pieceState = new ObservableValue<PuzzlePieceState>(state);

    public ReadOnlyObservableValue<PuzzlePieceState> PieceState => pieceState;

    public abstract ReadOnlyObservableValue<bool> OrientedCorrectly { get; }

    public Observable<Unit> PieceTouched => pieceTouched;

    public abstract Vector3 InteractionPos { get; }

    public virtual void TriggerChange()
    {
        if (pieceState.Value != PuzzlePieceState.Free)
        {
            return;
        }

        pieceState.Value = PuzzlePieceState.Changing;

        // No routine: a piece that is hidden in mid-turn must not stay in it for good.
        change.Disposable = Change().Take(1).Subscribe(_ =>
        {
            if (pieceState.Value != PuzzlePieceState.Locked)
            {
                pieceState.Value = PuzzlePieceState.Free;
            }

            OnChanged();
        });
    }

    public abstract void EnableFlow();

    public abstract void DisableFlow();

    public abstract Observable<Unit> MessUp();

    public void Lock() => pieceState.Value = PuzzlePieceState.Locked;

    public void Unlock() => pieceState.Value = PuzzlePieceState.Free;

    public abstract void Prompt();

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown
        .Where(_ => pieceState.Value == PuzzlePieceState.Free)
        .Subscribe(_ => OnTouched())
        .AddTo(this);

    protected override void OnDestroy() => change.Dispose();

    private protected virtual void OnTouched() => pieceTouched.OnNext(Unit.Default);

    /// <summary>Answers once when the piece stands as it will, before it takes the next touch.</summary>
    private protected abstract Observable<Unit> Change();

    private protected virtual void OnChanged() { }

    private protected void Play(string soundGroup, Transform place) => audioService.PlaySoundGroup(soundGroup, place, follow: false);
}
