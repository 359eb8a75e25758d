using R3;

namespace Engine;

/// <summary>Streams that emit again and again, until they are unsubscribed.</summary>
public static class Every
{
    /// <summary>Each frame, after updates and routines and before tweens.</summary>
    public static Observable<Unit> Frame { get; } = new FrameStream(static keeper => keeper.Frames);

    /// <summary>Each frame, when tweens, animators and late updates have put everything in its place.</summary>
    public static Observable<Unit> LateFrame { get; } = new FrameStream(static keeper => keeper.LateFrames);

    /// <summary>Before each physics step: in some frames not at all.</summary>
    public static Observable<Unit> PhysicsStep { get; } = new FrameStream(static keeper => keeper.PhysicsSteps);

    /// <summary>When the frame is drawn.</summary>
    public static Observable<Unit> FrameEnd { get; } = new FrameStream(static keeper => keeper.FrameEnds);

    /// <summary>The first time after one period, or after <paramref name="first"/> seconds. At most once in a frame.</summary>
    public static Observable<Unit> Seconds(float period, float? first = null) => Beat(period, first, GameTime.Scaled);

    public static Observable<Unit> RealSeconds(float period, float? first = null) => Beat(period, first, GameTime.Real);

    /// <summary>Again and again, after another pause each time: for blinks, cries and whatever would look like clockwork otherwise.</summary>
    public static Observable<Unit> FewSeconds(float shortest, float longest) => new UnevenBeat(shortest, longest);

    private static Observable<Unit> Beat(float period, float? first, TimeProvider clock) =>
        Observable.Timer(GameTime.Span(first ?? period), GameTime.Beat(period), clock);
}
