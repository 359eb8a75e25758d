using System.Collections;
using System.Collections.Concurrent;

namespace Quillory.Core;

/// <summary>Lets other threads start routines in the game. It must exist before they do: ask for its instance first.</summary>
public sealed class MainThreadDispatcher : Singleton<MainThreadDispatcher>
{
    private readonly ConcurrentQueue<IEnumerator> executionQueue = new();

    public void Enqueue(IEnumerator routine) => executionQueue.Enqueue(routine);

    protected override void OnUpdate()
    {
        while (executionQueue.TryDequeue(out IEnumerator? next))
        {
            StartRoutine(next);
        }
    }
}
