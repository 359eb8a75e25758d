namespace Quillory.Utils;

/// <summary>Work on a thread of its own that a routine can wait for. It must not touch the stage.</summary>
public sealed class ThreadWrapper : IWait
{
    private readonly Thread thread;

    private ThreadWrapper(Thread thread) => this.thread = thread;

    public bool IsDone => !thread.IsAlive;

    bool IWait.IsOver => IsDone;

    /// <summary>An exception is logged and ends the thread, but not the app.</summary>
    public static ThreadWrapper CreateThread(Action function)
    {
        var thread = new Thread(() => Guard.Run(function)) { IsBackground = true };
        thread.Start();
        return new ThreadWrapper(thread);
    }
}
