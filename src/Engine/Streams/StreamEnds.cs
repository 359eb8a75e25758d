using R3;

namespace Engine;

/// <summary>When streams begin and end, and what comes then.</summary>
public static class StreamEnds
{
    /// <summary>Ends as soon as the other stream emits. It goes on when the other one merely completes.</summary>
    public static Observable<T> Until<T, TOther>(this Observable<T> source, Observable<TOther> other) => new UntilStream<T, TOther>(source, other);

    /// <summary>
    /// Whenever this becomes so, the stream begins, and it goes on as long as that stays so: <c>isOpen.While(() => Every.Seconds(3))</c>.
    /// </summary>
    public static Observable<T> While<T>(this Observable<bool> isSo, Func<Observable<T>> stream) =>
        isSo.Select(stream, static (now, stream) => now ? stream() : Observable.Empty<T>()).Switch();

    /// <summary>Leaves out everything before the other stream has emitted.</summary>
    public static Observable<T> Since<T, TOther>(this Observable<T> source, Observable<TOther> other) =>
#pragma warning disable RS0030
        source.SkipUntil(other.Concat(Observable.Never<TOther>()));
#pragma warning restore RS0030

    /// <summary>Fails when nothing comes for this long, from the subscription on.</summary>
    public static Observable<T> Timeout<T>(this Observable<T> source, float seconds, TimeProvider? clock = null) =>
        new TimeoutStream<T>(source, GameTime.Span(seconds), clock ?? GameTime.Scaled);

    /// <summary>Emits the fallback and completes when nothing comes for this long, from the subscription on.</summary>
    public static Observable<T> Timeout<T>(this Observable<T> source, float seconds, T fallback, TimeProvider? clock = null) =>
        source.Timeout(seconds, clock).Catch((TimeoutException _) => Observable.Return(fallback));

    /// <summary>Emits once when the stream has ended, and nothing before.</summary>
    public static Observable<Unit> WhenEnded<T>(this Observable<T> source) =>
        source.AsUnitObservable().IgnoreElements().Append(Unit.Default);

    /// <summary>Only the last value, when the stream has ended. Fails when there was none.</summary>
    public static Observable<T> Last<T>(this Observable<T> source) => Cold.Create<T>(observer =>
    {
        bool isEmpty = true;
        T last = default!;
        return source.Subscribe(
            value => (isEmpty, last) = (false, value),
            observer.OnErrorResume,
            result =>
            {
                if (result.IsSuccess && isEmpty)
                {
                    result = Result.Failure(new InvalidOperationException("The stream ended without a value."));
                }

                if (result.IsSuccess)
                {
                    observer.OnNext(last);
                }

                observer.OnCompleted(result);
            });
    });

    /// <summary>Subscribes anew each time the stream has ended. What is to differ between the rounds is made in a <c>Defer</c>.</summary>
    public static Observable<T> Repeat<T>(this Observable<T> source) => Cold.Defer(() => Observable.Concat(Rounds(source)));

    private static IEnumerable<Observable<T>> Rounds<T>(Observable<T> source)
    {
        // Rounds that take no time would never let the frame go on.
        const int mostInOneFrame = 100;
        long frame = Time.Frame;
        for (int rounds = 0; ; rounds++)
        {
            if (rounds == mostInOneFrame && frame == Time.Frame)
            {
                yield return After.Frames().IgnoreElements().Select(static _ => default(T)!);
            }

            if (frame != Time.Frame)
            {
                (frame, rounds) = (Time.Frame, 0);
            }

            yield return source;
        }
    }
}
