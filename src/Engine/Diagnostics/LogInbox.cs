using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// What tasks and threads log that a stage has started. Listeners hear it when the stage's next frame begins, on its own thread.
/// Each stage hears only its own, however many play side by side.
/// </summary>
internal sealed class LogInbox : StageSystem
{
    // Follows the flow of a call into the tasks and threads that it starts.
    private static readonly AsyncLocal<LogInbox?> OfThisWork = new();

    private readonly ConcurrentQueue<LogMessage> waiting = new();
    private volatile int thread;
    private volatile bool isClosed;

    /// <summary>Whether the running code works for a stage from another thread. Then the message waits for that stage.</summary>
    public static bool TakeFromAfar(in LogMessage message)
    {
        LogInbox? home = OfThisWork.Value;
        if (home == null || home.isClosed || home.thread == Environment.CurrentManagedThreadId)
        {
            return false;
        }

        home.waiting.Enqueue(message);
        return true;
    }

    /// <summary>From now on the stage plays on this thread.</summary>
    public void CallHome()
    {
        OfThisWork.Value = this;
        thread = Environment.CurrentManagedThreadId;
    }

    protected override void OnOpen()
    {
        CallHome();
        Stage.On(FramePhase.Device, Deliver);
    }

    protected override void OnClose()
    {
        isClosed = true;
        Deliver();
    }

    private void Deliver()
    {
        while (waiting.TryDequeue(out LogMessage message))
        {
            Log.Write(message);
        }
    }
}
