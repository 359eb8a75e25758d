namespace Engine;

/// <summary>The running stage's clock, for code that asks every frame.</summary>
public static class Time
{
    /// <summary>Seconds since the last frame in game time; 0 while the game stands still.</summary>
    public static float Delta => Clock.Delta;

    public static float RealDelta => Clock.RealDelta;

    public static float SmoothDelta => Clock.SmoothDelta;

    /// <summary>Seconds of game time since the start.</summary>
    public static float Now => (float)Clock.Now.TotalSeconds;

    public static float RealNow => (float)Clock.RealNow.TotalSeconds;

    public static long Frame => Clock.Frame;

    public static float Scale
    {
        get => Clock.TimeScale;
        set => Clock.TimeScale = value;
    }

    public static float PhysicsDelta => Clock.PhysicsSeconds;

    private static Clock Clock => Stage.Current.Clock;
}
