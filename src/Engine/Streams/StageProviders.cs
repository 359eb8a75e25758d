using System.Runtime.CompilerServices;
using R3;

namespace Engine;

/// <summary>Hands every request to the stage that is current on the calling thread.</summary>
internal sealed class StageTimeProvider(Func<Timekeeper, TimerQueue> queueOf) : TimeProvider
{
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    private TimerQueue Queue => queueOf(Timekeeper.Current);

    public override long GetTimestamp() => Queue.Now.Ticks;

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch + Queue.Now;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        Queue.Create(callback, state, dueTime, period);
}

/// <inheritdoc cref="StageTimeProvider"/>
internal sealed class StageFrameProvider : FrameProvider
{
    public override long GetFrameCount() => Timekeeper.Current.Frames.Number;

    public override void Register(IFrameRunnerWorkItem callback) => Timekeeper.Current.Frames.AddFromNextFrame(callback);
}

internal static class StreamDefaults
{
    // Code may make streams before the first stage opens, and would get the wall clock.
#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Set()
    {
        ObservableSystem.DefaultTimeProvider = GameTime.Scaled;
        ObservableSystem.DefaultFrameProvider = GameTime.Frames;
        ObservableSystem.RegisterUnhandledExceptionHandler(static exception => Log.Exception(exception, "a stream"));
    }
}
