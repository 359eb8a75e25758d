using System.Diagnostics.CodeAnalysis;
using Bravonauts.DeveloperTools;

namespace Quillory.DebugWindow;

/// <summary>All that the debug window works with.</summary>
public interface IDebugService : IDisposable
{
    IDebugOverlay DebugOverlay { get; }

    ILogHistory LogHistory { get; }

    bool TryGetAttributeMapping([NotNullWhen(true)] out IDebugAttributeMapping? mapping);
}

/// <summary>The window itself.</summary>
public interface IDebugOverlay
{
    /// <summary>Shows the members of one object on a tab of its own, from the next time the window opens.</summary>
    void AddObjectInstanceAsTab<T>(T instance, string title) where T : class;
}

/// <summary>The last lines of the log.</summary>
public interface ILogHistory : IReadOnlyCollection<LogMessage>, IDisposable
{
    DesignerEvent<LogMessage> LogReceived { get; }
}

/// <summary>Knows all members that carry a mark.</summary>
public interface IDebugAttributeMapping
{
    /// <param name="typeImplements">Leaves out members of other types; none for all.</param>
    IReadOnlyDictionary<Type, IReadOnlyList<IMemberInstance>> GetStaticMembersForAttribute<T>(Type? typeImplements) where T : Attribute, IDebugInfo;

    /// <inheritdoc cref="GetStaticMembersForAttribute"/>
    IReadOnlyDictionary<Type, IReadOnlyList<IMemberDescriptor>> GetInstanceDescriptorsForAttribute<T>(Type? typeImplements)
        where T : Attribute, IDebugInfo;
}

/// <summary>Makes the window when it is first asked for.</summary>
internal sealed class DebugService(int logHistoryLength, int canvasSortingOrder) : IDebugService
{
    private readonly AttributeMapping attributes = new();
    private DebugOverlay? overlay;

    public IDebugOverlay DebugOverlay => overlay = overlay.OrNull() ?? MakeOverlay();

    public ILogHistory LogHistory { get; } = new LogHistory(logHistoryLength);

    public bool TryGetAttributeMapping([NotNullWhen(true)] out IDebugAttributeMapping? mapping)
    {
        mapping = attributes;
        return true;
    }

    public void Dispose() => LogHistory.Dispose();

    /// <summary>A developer can destroy the window: the next one has the same objects on its tabs.</summary>
    private DebugOverlay MakeOverlay()
    {
        var made = Quillory.DebugWindow.DebugOverlay.Create(canvasSortingOrder);
        made.AddViewForDataProvider(new OptionsMemberProvider());
        foreach (InstanceDataProvider shown in overlay?.ObjectTabs ?? [])
        {
            made.AddViewForDataProvider(shown);
        }

        return made;
    }
}
