using System.Collections.Concurrent;
using System.Reflection;
using R3;

namespace Engine;

/// <summary>
/// A field that content fills, and that a copy therefore takes over. It is read and written by reflection: code that is made for each class
/// while the game runs would hold it up, and can't be made at all where everything was compiled beforehand.
/// </summary>
public sealed class AuthoredField
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Type[] Watched = [typeof(Observable<>), typeof(ReadOnlyObservableList<>), typeof(ReadOnlyObservableMap<,>)];

    private static readonly ConcurrentDictionary<Type, AuthoredField[]> Known = new();

    private readonly FieldInfo info;
    private readonly ValueCopy? copyValue;

    private AuthoredField(FieldInfo info) => (this.info, copyValue) = (info, ValueCopier.Of(info.FieldType));

    public string Name => info.Name;

    public Type Type => info.FieldType;

    /// <summary>Its value may be another one in a copy.</summary>
    internal bool NeedsCopying => copyValue != null;

    public static AuthoredField[] Of(Type type) =>
        Known.GetOrAdd(type, static type => [.. Find(type).Select(static field => new AuthoredField(field))]);

    internal static void CopyAll(object original, object copy, CopyMap map)
    {
        foreach (AuthoredField field in Of(original.GetType()))
        {
            field.Copy(original, copy, map);
        }
    }

    public object? ValueIn(object thing) => info.GetValue(thing);

    internal void Copy(object original, object copy, CopyMap map)
    {
        object? value = ValueIn(original);
        info.SetValue(copy, value == null || copyValue == null ? value : copyValue(value, map));
    }

    private static IEnumerable<FieldInfo> Find(Type type)
    {
        for (Type? at = type; at != null && at != typeof(object) && at != typeof(Component); at = at.BaseType)
        {
            foreach (FieldInfo field in OwnTypes.FieldsOf(at, Declared))
            {
                bool isAuthored = field.IsPublic || at.IsValueType || field.IsDefined(typeof(AuthoredAttribute));
                if (isAuthored && !field.IsInitOnly && !field.IsDefined(typeof(NotCopiedAttribute)) && !IsWatched(field.FieldType))
                {
                    yield return field;
                }
            }
        }
    }

    /// <summary>What has subscribers is run-time state: shared with a copy, both would hear of each other.</summary>
    private static bool IsWatched(Type type)
    {
        Type? at = type;
        while (at != null && !(at.IsGenericType && Watched.Contains(at.GetGenericTypeDefinition())))
        {
            at = at.BaseType;
        }

        return at != null;
    }
}
