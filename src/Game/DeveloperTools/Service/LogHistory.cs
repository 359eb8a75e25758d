/*
 * Holds the newest log messages in a queue, oldest first, listening to the log from construction
 * until disposal.
 */
using System.Collections;

namespace Quillory.DebugWindow;

internal sealed class LogHistory : ILogHistory
{
    private readonly Queue<LogMessage> messages = new();
    private readonly int length;
    private readonly IDisposable listening;

    public LogHistory(int length)
    {
        this.length = length;
        listening = Log.Listen(Keep);
    }

    public int Count => messages.Count;

    public DesignerEvent<LogMessage> LogReceived { get; } = new();

    public IEnumerator<LogMessage> GetEnumerator() => messages.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Dispose() => listening.Dispose();

    private void Keep(LogMessage message)
    {
        messages.Enqueue(message);
        // Messages arrive one by one, so a single removal is enough: with a length of 3, the
        // fourth makes the count 4 and the oldest goes.
        if (messages.Count > length)
        {
            messages.Dequeue();
        }

        LogReceived.Raise(message);
    }
}
