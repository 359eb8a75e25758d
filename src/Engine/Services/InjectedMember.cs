/*
 * Finds the marked fields of a type by reflection once and keeps the list, so that
 * Container.Inject can ask Of for it with each object and let Fill set field after field from the
 * container.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>A field marked with <see cref="InjectAttribute"/>.</summary>
internal sealed class InjectedMember(FieldInfo field, InjectAttribute mark)
{
    /// <summary>
    /// DeclaredOnly, because Collect reaches base classes by recursion; without it inherited public
    /// and protected fields would be listed twice.
    /// </summary>
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, InjectedMember[]> Members = new();

    public static InjectedMember[] Of(Type type) => Members.GetOrAdd(type, static type => Collect(type).ToArray());

    public void Fill(object target, Container container)
    {
        if (container.TryGet(field.FieldType, mark.Id, out object? service))
        {
            field.SetValue(target, service);
        }
        else if (!mark.Optional)
        {
            // Nothing is thrown: the field keeps its value and the next member gets its turn.
            Log.Error($"{target} needs {Container.Describe(field.FieldType, mark.Id)}, which nobody offers in {container}.");
        }
    }

    private static IEnumerable<InjectedMember> Collect(Type type)
    {
        // A base class is filled before the classes built on it.
        if (type.BaseType is { } ancestor && ancestor != typeof(object) && ancestor != typeof(Component))
        {
            // Through Of, so the list of the base class is cached as well.
            foreach (InjectedMember inherited in Of(ancestor))
            {
                yield return inherited;
            }
        }

        foreach (FieldInfo field in OwnTypes.FieldsOf(type, Declared))
        {
            if (field.GetCustomAttribute<InjectAttribute>() is { } mark)
            {
                yield return new InjectedMember(field, mark);
            }
        }
    }
}
