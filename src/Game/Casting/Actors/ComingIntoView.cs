using R3;

namespace Bravonauts.Casting;

public static class ComingIntoView
{
    /// <summary>
    /// Emits whenever something comes into view while one of these actors moves, and at once if it is in view then.
    /// For each actor by itself, so several may bring it into view together.
    /// </summary>
    public static Observable<Unit> WhenComesIntoView(this IEnumerable<IActor> movers, Func<bool> isSeen) => Observable.Merge(movers
        .Select(mover => mover.GetActorComponent<IAnchoringComponent>())
        .OfType<IAnchoringComponent>()
        .Select(anchoring => anchoring.GetPostionStream("default").DistinctUntilChanged().Select(_ => isSeen()).DistinctUntilChanged()
            .Where(seen => seen).AsUnitObservable()));
}
