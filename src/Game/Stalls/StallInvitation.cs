using R3;

namespace Bravonauts.Stalls;

/// <summary>When a stall calls for customers: now and then, as long as it is seen and nobody stands before it.</summary>
internal static class StallInvitation
{
    private const float SecondsBetweenLooks = 2;

    /// <param name="period">Seconds from one call to the next, asked for at each beginning.</param>
    /// <param name="served">Somebody has got something.</param>
    /// <param name="ready">Somebody comes to the front. Silent about who stands there already: he goes as soon as he is served.</param>
    public static Observable<Unit> Calls(Func<bool> isSeen, Func<float> period, Observable<Unit> served, Observable<Unit> ready)
    {
        Observable<(bool Before, bool Now)> views = Every.Seconds(SecondsBetweenLooks).Select(_ => isSeen()).Pairwise()
            .Select(pair => (pair.Previous, pair.Current));
        return views.Where(view => !view.Before && view.Now).Select(_ => true)
            .Merge(served.Select(_ => false))
            .Select(beginsAtOnce =>
            {
                float seconds = period();
                return Every.Seconds(seconds, beginsAtOnce ? 0 : seconds)
                    .Until(ready.Merge(views.Where(view => view.Before && !view.Now).AsUnitObservable()));
            })
            .Switch();
    }
}
