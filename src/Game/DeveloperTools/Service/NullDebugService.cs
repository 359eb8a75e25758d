/*
 * Answers the debug service's calls without doing anything, so callers can use the overlay and the
 * history without null checks. Tabs handed to its overlay are dropped, and its history stays
 * empty.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Quillory.DebugWindow;

/// <summary>Stands in until a developer asks for the window, so that nobody has to look whether there is one.</summary>
public sealed class NullDebugService : IDebugService
{
    public IDebugOverlay DebugOverlay { get; } = new NullDebugOverlay();

    public ILogHistory LogHistory { get; } = new NullLogHistoryService();

    public bool TryGetAttributeMapping([NotNullWhen(true)] out IDebugAttributeMapping? mapping)
    {
        // A caller must heed the false result, since the mapping is null whenever this returns.
        mapping = null;
        return false;
    }

    public void Dispose()
    {
    }

    private sealed class NullDebugOverlay : IDebugOverlay
    {
        public void AddObjectInstanceAsTab<T>(T instance, string title) where T : class
        {
        }
    }

    private sealed class NullLogHistoryService : ILogHistory
    {
        public int Count => 0;

        /// <summary>
        /// A real event, so listeners can subscribe as usual; nothing here raises it.
        /// </summary>
        public DesignerEvent<LogMessage> LogReceived { get; } = new();

        public IEnumerator<LogMessage> GetEnumerator() => Enumerable.Empty<LogMessage>().GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        public void Dispose()
        {
        }
    }
}
