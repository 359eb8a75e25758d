namespace Engine;

/// <summary>
/// Marks a field whose value comes from the container, before the component wakes. On a property write <c>[field: Inject]</c>:
/// to look through the properties of all components would take a megabyte.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class InjectAttribute(object? id = null) : Attribute
{
    /// <summary>A text or an enumeration value, for services of which there are several.</summary>
    public object? Id => id;

    /// <summary>Without the service the member stays as it is, silently.</summary>
    public bool Optional { get; init; }
}

/// <summary>A component that offers services. All installers of a scene bind before anything is injected.</summary>
public interface IInstaller
{
    void Install(Container container);
}
