/*
 * Keeps callbacks in a list that Run walks by index; disposing an entry only blanks it, and Run
 * removes the blank ones after the walk, so that no index shifts midway.
 */
namespace Engine;

/// <summary>The callbacks of one phase, in order of registration. One that is added while the phase runs waits for the next frame.</summary>
internal sealed class PhaseCallbacks
{
    private readonly List<Entry> entries = [];
    private bool hasEnded;

    public IDisposable Add(Action callback)
    {
        var entry = new Entry(this, callback);
        entries.Add(entry);
        return entry;
    }

    public void Run()
    {
        for (int i = 0, count = entries.Count; i < count; i++)
        {
            // Read only now, so a callback that an earlier one disposed in this same run is
            // skipped.
            Action? callback = entries[i].Callback;
            if (callback == null)
            {
                continue;
            }

            try
            {
                callback();
            }
            catch (Exception exception)
            {
                // A callback that throws is logged, stays registered, and the rest still run.
                Log.Exception(exception, callback.Target);
            }
        }

        if (hasEnded)
        {
            hasEnded = false;
            entries.RemoveAll(entry => entry.Callback == null);
        }
    }

    private sealed class Entry(PhaseCallbacks owner, Action callback) : IDisposable
    {
        public Action? Callback { get; private set; } = callback;

        public void Dispose()
        {
            // A second call only sets the same values again.
            Callback = null;
            owner.hasEnded = true;
        }
    }
}
