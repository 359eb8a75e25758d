using R3;

namespace Bravonauts.Casting;

/// <summary>
/// When a finger lets go, seats, tables and hooks of several owners may be in reach. Each owner bids for what was let go with how far off
/// in the picture it is, and they try in this order.
/// </summary>
internal sealed class LetGoBids : StageSystem
{
    private readonly List<(IActor Actor, float Distance)> bids = [];

    /// <summary>To be asked while the finger lets go. In the next frame the nearest goes first, and each of the others a frame later.</summary>
    /// <param name="distance">In pixels.</param>
    public Observable<Unit> WaitForTurn(IActor actor, float distance)
    {
        bids.Add((actor, distance));
        After.Frames(2).Subscribe(_ => bids.Remove((actor, distance)));
        return After.Frames().SelectMany(_ =>
            bids.Count(bid => bid.Actor == actor && bid.Distance < distance) is > 0 and var nearer ? After.Frames(nearer) : Observable.Return(Unit.Default));
    }
}
