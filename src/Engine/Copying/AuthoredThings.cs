using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// Finds all of which a sleeping scene may ever show something: its own objects, whether on or off, and the templates to which their fields
/// and their data lead.
/// </summary>
public sealed class AuthoredThings
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, bool> Leading = new();
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = new();

    private readonly HashSet<object> known = new(ReferenceEqualityComparer.Instance);
    private readonly Stack<object> open = [];

    private AuthoredThings() { }

    /// <summary>One by one. There is none wherever the search only comes a step further, so that it can go on later.</summary>
    public static IEnumerable<T?> Of<T>(Scene scene) where T : Component
    {
        var search = new AuthoredThings();
        List<Component> own = scene.FindAll<Component>(includeInactive: true);
        search.known.UnionWith(own);
        foreach (Component component in own)
        {
            yield return component as T;
        }

        foreach (Component component in own)
        {
            search.LookInto(component);
            yield return null;
            while (search.open.TryPop(out object? thing))
            {
                search.Follow(thing);
                yield return thing as T;
            }
        }
    }

    private void Follow(object thing)
    {
        switch (thing)
        {
            case SceneObject template:
                template.GetAllInChildren<Component>(includeInactive: true).ForEach(Note);
                break;
            case IEnumerable items:
                foreach (object? item in items)
                {
                    Note(item);
                }

                break;
            default:
                // The scene's own are known, so a component belongs to a template, which is copied whole.
                Note((thing as Component)?.SceneObject);
                LookInto(thing);
                break;
        }
    }

    private void LookInto(object thing)
    {
        foreach (FieldInfo field in Fields.GetOrAdd(thing.GetType(), static type => [.. FieldsOf(type)]))
        {
            Note(field.GetValue(thing));
        }
    }

    private void Note(object? thing)
    {
        if (thing != null && Leads(thing.GetType()) && known.Add(thing))
        {
            open.Push(thing);
        }
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        for (Type? at = type; at != null && at != typeof(object) && at != typeof(Component) && at != typeof(Transform); at = at.BaseType)
        {
            foreach (FieldInfo field in OwnTypes.FieldsOf(at, Declared))
            {
                if (Leads(field.FieldType))
                {
                    yield return field;
                }
            }
        }
    }

    /// <summary>Whether a value of this type may be a template, or hold one.</summary>
    private static bool Leads(Type type) => Leading.TryGetValue(type, out bool leads) ? leads : Leading[type] = FindOut(type);

    private static bool FindOut(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsByRefLike)
        {
            return false;
        }

        if (type.IsArray)
        {
            return Leads(type.GetElementType()!);
        }

        if (type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(Dictionary<,>)))
        {
            return type.GetGenericArguments().Any(Leads);
        }

        return type.IsValueType
            ? OwnTypes.FieldsOf(type, Declared).Any(static field => Leads(field.FieldType))
            : type.IsInterface || type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(DataAsset))
                || type.IsDefined(typeof(AuthoredAttribute));
    }
}
