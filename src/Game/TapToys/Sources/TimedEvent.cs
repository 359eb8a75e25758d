using System.Collections;
using System.Numerics;

namespace Bravonauts.TapToys;

/// <summary>Tells the scene after a while, once or again and again. Its timers end when its object is hidden.</summary>
public sealed class TimedEvent : Component
{
    public bool onStart;
    public bool onEnable;
    public bool repeating;

    /// <summary>In seconds.</summary>
    public float timerValue;

    /// <summary>Draws each wait from the range below instead.</summary>
    public bool randomTimer;
    public Vector2 randomTimerValueRange;
    public DesignerEvent onTimerComplete = new();

    private int stops;

    /// <summary>Adds a timer to those that run.</summary>
    public void StartTimer() => StartTimer(randomTimer ? Rng.Range(randomTimerValueRange.X, randomTimerValueRange.Y) : timerValue);

    public void RestartTimer()
    {
        StopTimer();
        StartTimer();
    }

    public void StopTimer()
    {
        stops++;
        StopAllRoutines();
    }

    /// <summary>A timer of its own length in place of those that run.</summary>
    public void OneShotTimer(float time)
    {
        StopTimer();
        StartTimer(time);
    }

    protected override void OnEnable()
    {
        if (onEnable)
        {
            StartTimer();
        }
    }

    protected override void OnStart()
    {
        if (onStart)
        {
            StartTimer();
        }
    }

    private void StartTimer(float seconds) => StartRoutine(Run(seconds));

    private IEnumerator Run(float seconds)
    {
        yield return Wait.Seconds(seconds);
        int stopsBefore = stops;
        onTimerComplete.Raise();

        // The event may have stopped or restarted the timer itself.
        if (repeating && stops == stopsBefore)
        {
            StartTimer();
        }
    }
}
