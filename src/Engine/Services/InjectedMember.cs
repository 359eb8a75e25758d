using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>A member marked with <see cref="InjectAttribute"/>.</summary>
internal sealed class InjectedMember(Type type, InjectAttribute mark, Action<object, object?> set)
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, InjectedMember[]> Members = new();

    public static InjectedMember[] Of(Type type) => Members.GetOrAdd(type, static type => Collect(type).ToArray());

    public void Fill(object target, Container container)
    {
        if (container.TryGet(type, mark.Id, out object? service))
        {
            set(target, service);
        }
        else if (!mark.Optional)
        {
            Log.Error($"{target} needs {Container.Describe(type, mark.Id)}, which nobody offers in {container}.");
        }
    }

    private static IEnumerable<InjectedMember> Collect(Type type)
    {
        // A base class is filled before the classes built on it.
        if (type.BaseType is { } ancestor && ancestor != typeof(object) && ancestor != typeof(Component))
        {
            foreach (InjectedMember inherited in Of(ancestor))
            {
                yield return inherited;
            }
        }

        foreach (FieldInfo field in type.GetFields(Declared))
        {
            if (field.GetCustomAttribute<InjectAttribute>() is { } mark)
            {
                yield return new InjectedMember(field.FieldType, mark, field.SetValue);
            }
        }

        foreach (PropertyInfo property in type.GetProperties(Declared))
        {
            if (property.GetCustomAttribute<InjectAttribute>() is { } mark)
            {
                yield return new InjectedMember(property.PropertyType, mark, property.SetValue);
            }
        }
    }
}
