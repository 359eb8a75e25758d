/*
 * Ties a member's descriptor to the object it works on, so that callers can read, set or call it
 * without naming the object again. Create picks the record that suits the descriptor, and the
 * extension methods pass the stored object on.
 */
namespace Quillory.DebugWindow;

/// <summary>A member on one object, or on none if it is static.</summary>
public interface IMemberInstance
{
    IMemberDescriptor MemberDescriptor { get; }

    object? Instance { get; }
}

public interface IFieldInstance : IMemberInstance
{
    IFieldDescriptor FieldDescriptor { get; }
}

public interface IMethodInstance : IMemberInstance
{
    IMethodDescriptor MethodDescriptor { get; }
}

/// <summary>
/// As a record it equals another one when both the descriptor and the object are equal.
/// </summary>
public sealed record FieldInstance(IFieldDescriptor FieldDescriptor, object? Instance) : IFieldInstance
{
    public IMemberDescriptor MemberDescriptor => FieldDescriptor;
}

public sealed record MethodInstance(IMethodDescriptor MethodDescriptor, object? Instance) : IMethodInstance
{
    public IMemberDescriptor MemberDescriptor => MethodDescriptor;
}

public static class MemberInstanceUtilities
{
    /// <summary>
    /// A descriptor of neither kind gives null, so callers that map a whole list filter the result
    /// with OfType.
    /// </summary>
    public static IMemberInstance? Create(IMemberDescriptor memberDescriptor, object? instance) => memberDescriptor switch
    {
        IMethodDescriptor method => new MethodInstance(method, instance),
        IFieldDescriptor field => new FieldInstance(field, instance),
        _ => null,
    };

    public static void Invoke(this IMethodInstance methodInstance, params object?[] parameters) =>
        methodInstance.MethodDescriptor.Invoke(parameters, methodInstance.Instance);

    public static object? GetValue(this IFieldInstance fieldInstance) => fieldInstance.FieldDescriptor.GetValue(fieldInstance.Instance);

    public static void SetValue(this IFieldInstance fieldInstance, object? value) =>
        fieldInstance.FieldDescriptor.SetValue(value, fieldInstance.Instance);
}
