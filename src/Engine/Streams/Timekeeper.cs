/*
 * When the stage opens, this builds four frame turns and two timer queues over the stage's clock,
 * then hooks them to the frame phases in which they run. The turns and queues are null until then,
 * so nothing may use them earlier. Frame and timer providers reach them through the current stage.
 */
using R3;

namespace Engine;

/// <summary>Plays the frame streams and timers of one stage.</summary>
internal sealed class Timekeeper : StageSystem
{
    public static Timekeeper Current => Stage.Current.Timekeeper;

    /// <summary>Code that runs on other threads comes back here.</summary>
    public StageThread Thread { get; } = new();

    /// <summary>Counts the scenes that were left.</summary>
    public int ScenesLeft { get; private set; }

    public FrameTurn Frames { get; private set; } = null!;

    public FrameTurn LateFrames { get; private set; } = null!;

    public FrameTurn PhysicsSteps { get; private set; } = null!;

    public FrameTurn FrameEnds { get; private set; } = null!;

    public TimerQueue Scaled { get; private set; } = null!;

    public TimerQueue Real { get; private set; } = null!;

    protected override void OnOpen()
    {
        Clock clock = Stage.Clock;
        // The clock is read anew through the lambda at each call, so the turn follows the frame
        // number as it grows.
        Frames = new FrameTurn(() => clock.Frame);
        LateFrames = new FrameTurn(() => clock.Frame);
        PhysicsSteps = new FrameTurn(() => clock.PhysicsSteps);
        FrameEnds = new FrameTurn(() => clock.Frame);
        Scaled = new TimerQueue(() => clock.Now, () => clock.Frame);
        Real = new TimerQueue(() => clock.RealNow, () => clock.Frame);

        Stage.Scenes.Unloaded.Subscribe(_ => ScenesLeft++);
        Stage.On(FramePhase.PhysicsStreams, PhysicsSteps.Run);
        Stage.On(FramePhase.Streams, () =>
        {
            Frames.Run();
            Scaled.Run();
            Real.Run();
            // This comes last, so a continuation posted by the timers just run still gets its turn
            // in this frame.
            Thread.Run();
        });
        Stage.On(FramePhase.LateStreams, LateFrames.Run);
        Stage.On(FramePhase.EndOfFrame, FrameEnds.Run);
    }
}
