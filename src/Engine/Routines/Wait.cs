using R3;

namespace Engine;

/// <summary>
/// What routines wait for. <c>yield return null</c> waits for the next frame; a <see cref="Routine"/>, another <c>IEnumerator</c>
/// and everything that is an <see cref="IWait"/> can be waited for as it is.
/// </summary>
public static class Wait
{
    /// <summary>Until the frame is drawn.</summary>
    public static readonly object FrameEnd = new Pause(PauseKind.FrameEnd);

    public static readonly object PhysicsStep = new Pause(PauseKind.PhysicsStep);

    /// <summary>For one <c>yield return</c>: the next wait may be the same object.</summary>
    public static object Seconds(float seconds) => Stage.Current.Get<RoutineRunner>().PauseFor(PauseKind.Seconds, seconds);

    /// <inheritdoc cref="Seconds"/>
    public static object RealSeconds(float seconds) => Stage.Current.Get<RoutineRunner>().PauseFor(PauseKind.RealSeconds, seconds);

    public static IWait Until(Func<bool> condition) => new Condition(condition);

    /// <summary>Until the stream's first value, or its end if none comes.</summary>
    public static IWait ForFirst<T>(Observable<T> stream) => new StreamEnd<T>(stream.Take(1));

    public static IWait ForEnd<T>(Observable<T> stream) => new StreamEnd<T>(stream);

    private sealed class Condition(Func<bool> condition) : IWait
    {
        public bool IsOver => condition();
    }

    private sealed class StreamEnd<T> : IWait, IDisposable
    {
        private readonly IDisposable subscription;

        public StreamEnd(Observable<T> stream) => subscription = stream.Subscribe(static _ => { }, _ => IsOver = true);

        public bool IsOver { get; private set; }

        public void Dispose() => subscription.Dispose();
    }
}

internal enum PauseKind
{
    Frame,
    FrameEnd,
    PhysicsStep,
    Seconds,
    RealSeconds,
}

/// <summary>What a routine is told with <c>yield return</c>. It takes both values at once and needs the object no longer.</summary>
internal sealed class Pause(PauseKind kind)
{
    public PauseKind Kind { get; set; } = kind;

    public TimeSpan Length { get; set; }
}
