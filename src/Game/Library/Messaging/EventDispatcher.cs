/*
 * Keeps a list of listeners for each event number and calls them synchronously, in the order they
 * were added. Registering, removing and dispatching turn the id into its number through
 * MessagingManager.NumberOf, so an id with text and one with only the matching hash reach the same
 * list. The hook in MessagingExplorerHelper hears of registrations, removals and calls.
 */
using EventId = Engine.AnimatorName;

namespace Quillory.Messaging;

/// <summary>Tells listeners at once, by the id they listen for.</summary>
public sealed class EventDispatcher
{
    private readonly Dictionary<int, List<Action<SimpleEvent?>>> listeners = [];

    /// <summary>Who listens, by the number of each id.</summary>
    public IReadOnlyDictionary<int, List<Action<SimpleEvent?>>> EventList => listeners;

    public void RegisterEvent(EventId id, Action<SimpleEvent?> listener)
    {
        int number = MessagingManager.NumberOf(id);
        if (!listeners.TryGetValue(number, out List<Action<SimpleEvent?>>? present))
        {
            listeners[number] = present = [];
        }

        // A listener added twice is called twice, and one removal takes away one entry.
        present.Add(listener);
        MessagingExplorerHelper.m_ActionCaller?.Invoke(null);
    }

    /// <summary>In place of all who listened for this id.</summary>
    public void RegisterSingleEvent(EventId id, Action<SimpleEvent?> listener)
    {
        listeners[MessagingManager.NumberOf(id)] = [listener];
        MessagingExplorerHelper.m_ActionCaller?.Invoke(null);
    }

    public void UnregisterEvent(EventId id, Action<SimpleEvent?> listener)
    {
        int number = MessagingManager.NumberOf(id);
        if (!listeners.TryGetValue(number, out List<Action<SimpleEvent?>>? present))
        {
            return;
        }

        present.Remove(listener);
        if (present.Count == 0)
        {
            // Drops the emptied list, so that EventList doesn't go on naming this id.
            listeners.Remove(number);
        }

        MessagingExplorerHelper.m_ActionCaller?.Invoke(null);
    }

    /// <summary>Who comes or goes meanwhile counts from the next time on.</summary>
    public void DispatchEvent(EventId id, SimpleEvent? sent = null)
    {
        int number = MessagingManager.NumberOf(id);
        if (sent != null)
        {
            sent.Type = number;
        }

        // Without the copy, a listener that registers or unregisters for this id would change the
        // list under the loop, which then throws.
        foreach (Action<SimpleEvent?> listener in listeners.GetValueOrDefault(number)?.ToArray() ?? [])
        {
            listener(sent);
            MessagingExplorerHelper.m_ActionCaller?.Invoke(listener);
        }
    }

    public void ClearAllEvents() => listeners.Clear();
}
