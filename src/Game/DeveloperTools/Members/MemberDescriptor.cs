/*
 * Wraps reflection's fields, properties and methods so that the debug window can read, write and
 * call them in one way. A descriptor holds no object: the caller hands one over with each access,
 * or null for a static member. The base class has two steps that the three kinds share,
 * CanBeReached to turn away a missing object and Try to log what an access throws. A refused
 * access is logged and gives null or does nothing.
 */
using System.Reflection;

namespace Quillory.DebugWindow;

/// <summary>A member of a type, whichever object it is looked at on.</summary>
public interface IMemberDescriptor : IHasDebugModifiers
{
    string Name { get; }

    IDebugInfo DebugInfo { get; }
}

/// <summary>A field or a property.</summary>
public interface IFieldDescriptor : IMemberDescriptor
{
    Type ValueType { get; }

    bool IsReadOnly { get; }

    /// <summary>
    /// Null may be the value itself, or mean that the read was refused or failed.
    /// </summary>
    object? GetValue(object? instance);

    void SetValue(object? value, object? instance);
}

public interface IMethodDescriptor : IMemberDescriptor
{
    void Invoke(object?[]? parameters, object? instance);

    ParameterInfo[] GetParameters();
}

/// <summary>Developers look at whatever there is: what fails is logged, and never stops the window.</summary>
public abstract class MemberDescriptor(MemberInfo member, IDebugInfo debugInfo, IReadOnlyList<IDebugModifier> modifiers, bool isStatic)
    : IMemberDescriptor
{
    public string Name => member.Name;

    public IDebugInfo DebugInfo => debugInfo;

    public IReadOnlyList<IDebugModifier> Modifiers => modifiers;

    public bool IsStatic => isStatic;

    /// <summary>
    /// The attempt becomes part of the message: "get non-static field" for a field named speed logs
    /// "Attempted to get non-static field speed without an object instance".
    /// </summary>
    protected bool CanBeReached(object? instance, string attempt)
    {
        if (IsStatic || instance != null)
        {
            return true;
        }

        Log.Error($"Attempted to {attempt} {Name} without an object instance");
        return false;
    }

    protected object? Try(Func<object?> access)
    {
        try
        {
            return access();
        }
        catch (Exception exception)
        {
            // Reflection wraps what an invoked member throws, so the inner exception is logged, as
            // it names the real cause. Reflection's own complaints, such as a wrong number of
            // arguments, come unwrapped.
            Log.Exception((exception as TargetInvocationException)?.InnerException ?? exception, $"{member.DeclaringType?.Name}.{Name}");
            return null;
        }
    }
}

public sealed class FieldDescriptor(FieldInfo info, IDebugInfo debugInfo, IReadOnlyList<IDebugModifier> modifiers)
    : MemberDescriptor(info, debugInfo, modifiers, info.IsStatic), IFieldDescriptor
{
    public Type ValueType => info.FieldType;

    /// <summary>
    /// Covers const fields and readonly ones.
    /// </summary>
    public bool IsReadOnly => info.IsLiteral || info.IsInitOnly;

    public object? GetValue(object? instance) => CanBeReached(instance, "get non-static field") ? Try(() => info.GetValue(instance)) : null;

    public void SetValue(object? value, object? instance)
    {
        if (IsReadOnly)
        {
            Log.Error($"Attempted to set read only field {Name}");
        }
        else if (CanBeReached(instance, "set non-static field") && MemberDescriptorUtilities.CanSetWith(ValueType, value))
        {
            info.SetValue(instance, value);
        }
    }
}

/// <summary>
/// PropertyInfo can't tell by itself whether it is static, so an accessor is asked: the getter, or
/// the setter of a write-only property.
/// </summary>
public sealed class PropertyDescriptor(PropertyInfo property, IDebugInfo debugInfo, IReadOnlyList<IDebugModifier> modifiers)
    : MemberDescriptor(property, debugInfo, modifiers, (property.GetMethod ?? property.SetMethod)!.IsStatic), IFieldDescriptor
{
    public Type ValueType => property.PropertyType;

    /// <summary>
    /// A property with a private setter counts as writable too.
    /// </summary>
    public bool IsReadOnly => !property.CanWrite;

    public object? GetValue(object? instance)
    {
        if (!property.CanRead)
        {
            Log.Error($"Attempted to get write only property {Name}");
            return null;
        }

        return CanBeReached(instance, "get non-static property") ? Try(() => property.GetValue(instance)) : null;
    }

    public void SetValue(object? value, object? instance)
    {
        if (IsReadOnly)
        {
            Log.Error($"Attempted to set read only property {Name}");
        }
        else if (CanBeReached(instance, "set non-static property") && MemberDescriptorUtilities.CanSetWith(ValueType, value))
        {
            // A setter runs code of its own and may throw. The null only serves the signature of
            // Try.
            Try(() =>
            {
                property.SetValue(instance, value);
                return null;
            });
        }
    }
}

public sealed class MethodDescriptor(MethodInfo method, IDebugInfo debugInfo, IReadOnlyList<IDebugModifier> modifiers)
    : MemberDescriptor(method, debugInfo, modifiers, method.IsStatic), IMethodDescriptor
{
    public void Invoke(object?[]? parameters, object? instance)
    {
        if (!CanBeReached(instance, "Invoke non-static method"))
        {
            return;
        }

        Try(() =>
        {
            object? answer = method.Invoke(instance, parameters);
            // Invoke gives nothing back, so the answer goes to the log. A method Count of a type
            // Store that returns 3 logs "Store.Count() [3]".
            if (method.ReturnType != typeof(void))
            {
                Log.Info($"{method.DeclaringType?.Name}.{Name}() [{answer}]");
            }

            return null;
        });
    }

    public ParameterInfo[] GetParameters() => method.GetParameters();
}
