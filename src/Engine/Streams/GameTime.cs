using R3;

namespace Engine;

/// <summary>
/// The clocks and frames of the stage that is current on the thread, for whatever takes a time or frame provider.
/// Streams use <see cref="Scaled"/> and <see cref="Frames"/> unless they are told otherwise.
/// </summary>
public static class GameTime
{
    /// <summary>Game time: it slows down and stands with <see cref="Time.Scale"/>.</summary>
    public static TimeProvider Scaled { get; } = new StageTimeProvider(static keeper => keeper.Scaled);

    /// <summary>Time that goes on while the game stands still. It steps with the frames, never with the wall clock.</summary>
    public static TimeProvider Real { get; } = new StageTimeProvider(static keeper => keeper.Real);

    public static FrameProvider Frames { get; } = new StageFrameProvider();

    /// <summary>Goes on in a later frame, at the earliest the next one. See <see cref="GameWait"/>.</summary>
    public static GameWait Wait(float seconds, CancellationToken cancellation = default) => new(Scaled, Span(seconds), cancellation);

    public static GameWait WaitReal(float seconds, CancellationToken cancellation = default) => new(Real, Span(seconds), cancellation);

    /// <summary>
    /// A length of time as streams and timers take it; what is no length counts as none.
    /// It is shorter by what a float can't tell apart: 4.3 s must not miss its frame because the float lies a little above.
    /// </summary>
    public static TimeSpan Span(float seconds) =>
        seconds > 0 ? TimeSpan.FromSeconds(Math.Min(seconds, 1e9) * (1 - 1.2e-7)) : TimeSpan.Zero;

    /// <summary>A length of time between repetitions: never none, so that something which repeats without a pause does so once a frame.</summary>
    internal static TimeSpan Beat(float seconds) => TimeSpan.FromTicks(Math.Max(1, Span(seconds).Ticks));
}
