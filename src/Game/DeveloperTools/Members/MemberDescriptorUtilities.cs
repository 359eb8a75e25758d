/*
 * Turns reflection's members into descriptors that the debug window can show, and checks a value
 * before it is set. GetDynamicDebugMembers drops obsolete members and hands the others to
 * Describe, which tries a value descriptor first and a method descriptor second. What fits neither
 * becomes null and is filtered out there. Each descriptor carries those of the member's attributes
 * that are debug modifiers, and GetUserFacingName looks among them for a name.
 */
using System.Reflection;

namespace Quillory.DebugWindow;

/// <summary>Describes the members of types.</summary>
public static class MemberDescriptorUtilities
{
    public static string GetUserFacingName(this IMemberDescriptor descriptor) =>
        descriptor.TryGetModifier(out ICustomName? custom) ? custom.Name : ParseUtilities.PretifyCamelCase(descriptor.Name);

    /// <summary>
    /// Nothing is converted: an int is refused for a float, though C# would widen it. Null passes
    /// for reference types and for nullable ones such as int?. A refusal is also logged, so asking
    /// is not silent.
    /// </summary>
    public static bool CanSetWith(Type targetType, object? value)
    {
        if (value == null ? !targetType.IsValueType || Nullable.GetUnderlyingType(targetType) != null : targetType.IsInstanceOfType(value))
        {
            return true;
        }

        Log.Error(value == null
            ? $"Cannot set value type {targetType.Name} to null."
            : $"Cannot convert from {value.GetType().Name} to {targetType.Name}");
        return false;
    }

    /// <summary>All members of a type, but for those that one can't look at without knowing more: indexers, and methods with open types.</summary>
    public static IMemberDescriptor[] GetDynamicDebugMembers(Type type, BindingFlags bindingFlags, IDebugInfo dynamicDebugInfoInstance) =>
    [
        .. OwnTypes.MembersOf(type, bindingFlags)
            .Where(static member => !member.IsDefined(typeof(ObsoleteAttribute), inherit: true))
            .Select(member => Describe(member, dynamicDebugInfoInstance))
            .OfType<IMemberDescriptor>(),
    ];

    public static IMemberDescriptor? Describe(MemberInfo member, IDebugInfo debugInfo) =>
        CreateValueDescriptor(member, debugInfo) ?? CreateMethodDescriptor(member, debugInfo);

    private static IMemberDescriptor? CreateValueDescriptor(MemberInfo member, IDebugInfo debugInfo) => member switch
    {
        FieldInfo { IsSpecialName: false } field => new FieldDescriptor(field, debugInfo, ModifiersOf(field)),
        PropertyInfo { IsSpecialName: false } property when property.GetIndexParameters().Length == 0 =>
            new PropertyDescriptor(property, debugInfo, ModifiersOf(property)),
        _ => null,
    };

    /// <summary>
    /// Reflection lists a property's get and set methods beside the property itself; their special
    /// names keep them from being shown twice.
    /// </summary>
    private static MethodDescriptor? CreateMethodDescriptor(MemberInfo member, IDebugInfo debugInfo) =>
        member is MethodInfo { IsSpecialName: false, ContainsGenericParameters: false } method
            ? new MethodDescriptor(method, debugInfo, ModifiersOf(method)) : null;

    private static IReadOnlyList<IDebugModifier> ModifiersOf(MemberInfo member) =>
        [.. member.GetCustomAttributes(inherit: true).OfType<IDebugModifier>()];
}
