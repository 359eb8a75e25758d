/*
 * Runs actions one by one on a single background thread, which suits graphics contexts, as these
 * are bound to a thread. Do stores the action, releases one semaphore and waits on the other, so
 * work and failure pass between the threads without a lock. This needs one caller at a time.
 */
namespace Bench;

/// <summary>A thread with graphics of its own, so that two drawers can take turns without getting in each other's way.</summary>
internal sealed class DrawingThread : IDisposable
{
    private readonly SemaphoreSlim begin = new(0);
    private readonly SemaphoreSlim end = new(0);
    private Action? work;
    private Exception? failure;

    public DrawingThread() => new Thread(Run) { IsBackground = true }.Start();

    public void Do(Action action)
    {
        work = action;
        begin.Release();
        end.Wait();
        if (failure != null)
        {
            throw new InvalidOperationException("Drawing failed.", failure);
        }
    }

    public void Dispose()
    {
        work = null;
        begin.Release();
    }

    private void Run()
    {
        while (true)
        {
            begin.Wait();
            if (work == null)
            {
                return;
            }

            try
            {
                work();
            }
            catch (Exception exception)
            {
                // Caught here so that end is still released; otherwise Do would wait forever. Do
                // throws it on the caller's thread, as the inner exception.
                failure = exception;
            }

            end.Release();
        }
    }
}
