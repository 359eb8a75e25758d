using R3;

namespace Engine;

/// <summary>Delays and throttles in seconds: game time, unless another clock is given.</summary>
public static class StreamPace
{
    public static Observable<T> Delay<T>(this Observable<T> source, float seconds, TimeProvider? clock = null) =>
        source.Delay(GameTime.Span(seconds), clock ?? GameTime.Scaled);

    /// <summary>The first value passes, and for this long no other.</summary>
    public static Observable<T> ThrottleFirst<T>(this Observable<T> source, float seconds, TimeProvider? clock = null) =>
        source.ThrottleFirst(GameTime.Span(seconds), clock ?? GameTime.Scaled);

    /// <summary>The last value passes when no other has come for this long.</summary>
    public static Observable<T> Debounce<T>(this Observable<T> source, float seconds, TimeProvider? clock = null) =>
        source.Debounce(GameTime.Span(seconds), clock ?? GameTime.Scaled);

    /// <summary>All values that came in one frame together, when that frame is drawn.</summary>
    public static Observable<T[]> BatchByFrame<T>(this Observable<T> source) =>
        source.Chunk(Every.FrameEnd).Where(static batch => batch.Length > 0);

    /// <summary>At every beat the newest value, if one has come since the last beat.</summary>
    public static Observable<T> Sample<T, TBeat>(this Observable<T> source, Observable<TBeat> beat) => source.ThrottleLast(beat);
}
