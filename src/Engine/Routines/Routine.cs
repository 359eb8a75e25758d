using System.Collections;

namespace Engine;

/// <summary>
/// A component's method that runs over several frames: see <see cref="Component.StartRoutine"/>.
/// It can be stopped, also from inside, and others can wait for it.
/// </summary>
public sealed class Routine : IWait
{
    /// <summary>A loop that only ever yields what is over already would never let the frame go on.</summary>
    private const int MostStepsAtOnce = 100;

    private readonly Component owner;
    private readonly RoutineRunner runner;
    private readonly IEnumerator steps;
    private Routine? inner;
    private Routine? waiter;
    private IWait? wait;
    private PauseKind pause;
    private TimeSpan due;
    private long sinceFrame;
    private long sinceTurn;
    private bool isStepping;

    internal Routine(Component owner, RoutineRunner runner, IEnumerator steps)
    {
        this.owner = owner;
        this.runner = runner;
        this.steps = steps;
    }

    /// <summary>It has run to its end, failed or was stopped.</summary>
    public bool IsOver { get; private set; }

    private Clock Clock => runner.Stage.Clock;

    /// <summary>Ends it where it waits; its <c>finally</c> blocks run.</summary>
    public void Stop()
    {
        if (IsOver)
        {
            return;
        }

        IsOver = true;
        inner?.Stop();
        if (!isStepping)
        {
            Release();
        }
    }

    /// <summary>Goes on if its wait ends in this turn.</summary>
    internal void Poll(PauseKind turn)
    {
        if (IsOver)
        {
            return;
        }

        try
        {
            if (IsWaitOver(turn))
            {
                GoOn();
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, owner);
            Stop();
        }
    }

    /// <summary>Runs until it has to wait for something.</summary>
    internal void GoOn()
    {
        for (int i = 0; i < MostStepsAtOnce; i++)
        {
            (wait as IDisposable)?.Dispose();
            WaitAFrame();
            if (!TakeStep())
            {
                Finish();
                return;
            }

            BeginWait(steps.Current);
            if (wait is not { IsOver: true })
            {
                return;
            }
        }

        WaitAFrame();
    }

    private void WaitAFrame() => (wait, pause) = (null, PauseKind.Frame);

    private bool TakeStep()
    {
        isStepping = true;
        try
        {
            return steps.MoveNext() && !IsOver;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, owner);
            return false;
        }
        finally
        {
            isStepping = false;
        }
    }

    private void BeginWait(object? yielded)
    {
        sinceFrame = Clock.Frame;
        sinceTurn = runner.Turn;
        if (yielded is IEnumerator further)
        {
            yielded = inner = owner.StartRoutine(further);
        }

        if (yielded is Routine other)
        {
            other.waiter ??= this;
        }

        wait = yielded as IWait;
        if (yielded is Pause told)
        {
            pause = told.Kind;
            due = told.Length + (pause == PauseKind.RealSeconds ? Clock.RealNow : Clock.Now);
            if (pause is PauseKind.Seconds or PauseKind.RealSeconds)
            {
                runner.TakeBack(told);
            }
        }
    }

    private bool IsWaitOver(PauseKind turn)
    {
        if (wait != null)
        {
            return turn == PauseKind.Frame && wait.IsOver;
        }

        return pause switch
        {
            PauseKind.Seconds => IsNextFrame(turn) && Clock.Now >= due,
            PauseKind.RealSeconds => IsNextFrame(turn) && Clock.RealNow >= due,
            PauseKind.Frame => IsNextFrame(turn),
            _ => pause == turn && runner.Turn > sinceTurn,
        };
    }

    private bool IsNextFrame(PauseKind turn) => turn == PauseKind.Frame && Clock.Frame > sinceFrame;

    private void Finish()
    {
        IsOver = true;
        Release();

        // Who waits for this one goes on at once, not a frame later.
        if (waiter is { IsOver: false } next && next.wait == this)
        {
            next.GoOn();
        }
    }

    private void Release()
    {
        try
        {
            (wait as IDisposable)?.Dispose();
            (steps as IDisposable)?.Dispose();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, owner);
        }
    }
}
