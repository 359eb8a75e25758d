namespace Engine;

/// <summary>
/// Game time. It advances in frames of exactly 1/60 s and is computed from the frame number,
/// so that 0.05 s is always three frames and never four.
/// </summary>
public sealed class Clock
{
    public const int FramesPerSecond = 60;
    public const float FrameSeconds = 1f / FramesPerSecond;
    public const float PhysicsSeconds = 0.02f;

    /// <summary>Game time runs for years at more than that, and its numbers overflow.</summary>
    private const float FastestScale = 100;

    private static readonly long PhysicsTicks = TimeSpan.FromMilliseconds(20).Ticks;

    private long scaledOriginFrame;
    private long scaledOriginTicks;
    private long physicsSteps;
    private float timeScale = 1;
    private float smoothDelta = FrameSeconds;

    /// <summary>The number of the running frame; the first one is 1.</summary>
    public long Frame { get; private set; }

    /// <summary>Scaled time since start.</summary>
    public TimeSpan Now { get; private set; }

    /// <summary>Time since start that ignores <see cref="TimeScale"/>. It steps with the frames, never with the wall clock.</summary>
    public TimeSpan RealNow { get; private set; }

    public float Delta { get; private set; }

    public float RealDelta => Frame == 0 ? 0 : FrameSeconds;

    public float SmoothDelta => smoothDelta;

    /// <summary>How far drawing stands between the last physics step and the next one, from 0 to 1.</summary>
    public float PhysicsBlend => Math.Clamp((float)(Now.Ticks - physicsSteps * PhysicsTicks) / PhysicsTicks, 0, 1);

    public long PhysicsSteps => physicsSteps;

    /// <summary>0 stops scaled time, physics and scaled timers; frames go on.</summary>
    public float TimeScale
    {
        get => timeScale;
        set
        {
            float scale = float.IsFinite(value) ? Math.Clamp(value, 0, FastestScale) : timeScale;
            if (scale == timeScale)
            {
                return;
            }

            scaledOriginFrame = Frame;
            scaledOriginTicks = Now.Ticks;
            timeScale = scale;
        }
    }

    internal void BeginFrame()
    {
        Frame++;
        RealNow = new TimeSpan(TicksOf(Frame));
        TimeSpan before = Now;
        long sinceOrigin = TicksOf(Frame - scaledOriginFrame);
        Now = new TimeSpan(scaledOriginTicks + (timeScale == 1 ? sinceOrigin : (long)(sinceOrigin * (double)timeScale)));
        Delta = timeScale == 1 ? FrameSeconds : (float)(Now - before).TotalSeconds;
        smoothDelta += (Delta - smoothDelta) * 0.2f;
    }

    internal bool TakePhysicsStep()
    {
        if ((physicsSteps + 1) * PhysicsTicks > Now.Ticks)
        {
            return false;
        }

        physicsSteps++;
        return true;
    }

    private static long TicksOf(long frames) => frames * TimeSpan.TicksPerSecond / FramesPerSecond;
}
