using R3;

namespace Engine;

/// <summary>Waits for several streams together.</summary>
public static class Join
{
    /// <summary>Emits once when all have ended, also those that failed; at once if there are none.</summary>
    public static Observable<Unit> AllEnded<T>(IEnumerable<Observable<T>> streams) =>
        Observable.Merge(streams.Select(static stream => stream.Catch(Observable.Empty<T>()))).WhenEnded();

    /// <summary>The value that came last from any of them, when all have ended. Fails when one does, and when there was no value.</summary>
    public static Observable<T> LastOfAll<T>(IEnumerable<Observable<T>> streams) => Observable.Merge(streams).Last();
}
