using R3;

namespace Engine;

/// <summary>Several streams as one.</summary>
public static class Streams
{
    /// <summary>Emits once when all have ended, however they ended; at once if there are none.</summary>
    public static Observable<Unit> AllEnded<T>(IEnumerable<Observable<T>> streams) => Observable.Merge(streams).WhenEnded();

    /// <summary>The value that came last from any of them, when all have ended. Fails when there was none.</summary>
    public static Observable<T> LastOfAll<T>(IEnumerable<Observable<T>> streams) => Observable.Merge(streams).Last();
}
