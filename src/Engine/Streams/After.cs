using R3;

namespace Engine;

/// <summary>Streams that emit once and complete. What counts seconds or frames emits at the earliest in the next frame.</summary>
public static class After
{
    public static Observable<Unit> Seconds(float seconds) => Observable.Timer(GameTime.Span(seconds), GameTime.Scaled);

    public static Observable<Unit> RealSeconds(float seconds) => Observable.Timer(GameTime.Span(seconds), GameTime.Real);

    /// <summary>When this frame is drawn.</summary>
    public static Observable<Unit> FrameEnd { get; } = Every.FrameEnd.Take(1);

    /// <summary>After this many frames; 1 is the next one.</summary>
    public static Observable<Unit> Frames(int count = 1) => Observable.TimerFrame(count, GameTime.Frames);
}
