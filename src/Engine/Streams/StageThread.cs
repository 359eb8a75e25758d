using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings what was awaited inside a frame back to the stage's thread: answers of the network, files, any task.</summary>
internal sealed class StageThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> waiting = new();

    public override void Post(SendOrPostCallback callback, object? state) => waiting.Enqueue((callback, state));

    public void Run()
    {
        for (int count = waiting.Count; count > 0 && waiting.TryDequeue(out (SendOrPostCallback Callback, object? State) next); count--)
        {
            try
            {
                next.Callback(next.State);
            }
            catch (OperationCanceledException)
            {
                // Nobody awaits the method that was cancelled.
            }
            catch (Exception exception)
            {
                Log.Exception(exception, "a task");
            }
        }
    }

    /// <summary>Only inside frames: outside of them nobody would bring anything back.</summary>
    public Visit Enter()
    {
        var visit = new Visit(Current);
        SetSynchronizationContext(this);
        return visit;
    }

    public readonly struct Visit(SynchronizationContext? outside) : IDisposable
    {
        public void Dispose() => SetSynchronizationContext(outside);
    }
}
