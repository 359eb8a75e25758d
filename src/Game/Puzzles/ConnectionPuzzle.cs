using R3;

namespace Bravonauts.Puzzles;

/// <summary>
/// A chain of pieces through which something flows as far as they are right. What the flow has reached is locked.
/// It has no look and no timing of its own: whoever makes it scrambles it, unlocks it and watches it.
/// </summary>
public sealed class ConnectionPuzzle : IDisposable
{
    private readonly List<IPuzzlePiece> pieces;
    private readonly CompositeDisposable subscriptions = [];
    private readonly Subject<Unit> isOver = new();

    /// <param name="owner">Those who watch the puzzle hear of it as long as this lives, or until the puzzle is disposed of.</param>
    public ConnectionPuzzle(IEnumerable<IPuzzlePiece> pieces, Component owner)
    {
        this.pieces = [.. pieces];
        IsComplete = NextFreePiece().Select(static piece => piece == null).ToValue(owner);
        foreach (IPuzzlePiece piece in this.pieces)
        {
            piece.OrientedCorrectly.Pairwise().Where(static turn => turn is { Previous: false, Current: true })
                .Subscribe(_ => LockFinishedChain()).AddTo(subscriptions);
        }
    }

    public IReadOnlyList<IPuzzlePiece> Pieces => pieces;

    public ReadOnlyObservableValue<bool> IsComplete { get; }

    /// <summary>Through how many pieces it would flow. They are locked, so who turns others to and fro changes nothing about it.</summary>
    public int CountFinishedChain() => pieces.TakeWhile(static piece => piece.OrientedCorrectly.Value).Count();

    /// <summary>Lets it flow up to the first piece that is wrong.</summary>
    public void LockFinishedChain()
    {
        foreach (IPuzzlePiece piece in pieces.TakeWhile(static piece => piece.OrientedCorrectly.Value))
        {
            piece.EnableFlow();
            piece.Lock();
        }
    }

    public void MessUpPieces(float messedUpPercent) => MessUpPiecesStream(messedUpPercent).Subscribe().AddTo(subscriptions);

    /// <summary>Answers once when all that were chosen stand wrong.</summary>
    public Observable<Unit> MessUpPiecesStream(float messedUpPercent)
    {
        DisableFlow();
        return Cold.Defer(() =>
        {
            IReadOnlyList<IPuzzlePiece> chosen = GetPiecesToMessUp(messedUpPercent);
            return chosen.Count == 0
                ? Observable.Return(Unit.Default)
                : Observable.Zip(chosen.Select(static piece => piece.MessUp())).AsUnitObservable().Take(1);
        });
    }

    public void DisableFlow() => pieces.ForEach(static piece => piece.DisableFlow());

    /// <summary>Never the first and the last: there the flow comes from and goes to.</summary>
    /// <param name="messedUpPercent">A share of all pieces, from 0 to 1.</param>
    public IReadOnlyList<IPuzzlePiece> GetPiecesToMessUp(float messedUpPercent)
    {
        List<IPuzzlePiece> candidates = [.. pieces.Skip(1).SkipLast(1)];
        Rng.Shuffle(candidates);
        return [.. candidates.Take((int)(pieces.Count * messedUpPercent))];
    }

    public void LockPieces() => pieces.ForEach(static piece => piece.Lock());

    public void UnlockPieces()
    {
        pieces.ForEach(static piece => piece.Unlock());
        LockFinishedChain();
    }

    public void Dispose()
    {
        isOver.OnNext(Unit.Default);
        subscriptions.Dispose();
    }

    /// <summary>The first piece that is wrong, or none: the one to point at.</summary>
    public ReadOnlyObservableValue<IPuzzlePiece?> NextFreePieceInSequence(Component owner) => NextFreePiece().ToValue(owner);

    private Observable<IPuzzlePiece?> NextFreePiece() => Observable.Merge(pieces.Select(static piece => piece.OrientedCorrectly.AsUnitObservable()))
        .Select(_ => pieces.Find(static piece => !piece.OrientedCorrectly.Value))
        .Until(isOver);
}
