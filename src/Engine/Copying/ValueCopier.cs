/*
 * Chooses for a declared type the function that copies its values, or null where assigning is
 * enough. Of keeps the choices that Choose makes. Arrays, lists, dictionaries, structs and records
 * are copied in depth, asking Of or AuthoredField about what they hold, and the CopyMap is handed
 * down to find the counterparts of objects in the tree. The functions expect a value that isn't
 * null, so the callers here check first.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

internal delegate object? ValueCopy(object value, CopyMap map);

/// <summary>How values of one type are copied with a component. Decided once for each type.</summary>
internal static class ValueCopier
{
    /// <summary>
    /// Threads may run Choose for the same type at once, but one result is kept. A null choice is
    /// kept too.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, ValueCopy?> Known = new();

    /// <summary>Null for what is simply assigned: numbers, texts, data assets.</summary>
    public static ValueCopy? Of(Type type) => Known.GetOrAdd(type, Choose);

    private static ValueCopy? Choose(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsAssignableTo(typeof(Delegate)) || type.IsAssignableTo(typeof(DataAsset)))
        {
            return null;
        }

        // Comes before the tests of shape, so a struct or authored class with its own CopyFor
        // isn't copied field by field.
        if (type.IsAssignableTo(typeof(ICopyable<object>)))
        {
            return static (value, map) => ((ICopyable<object>)value).CopyFor(map);
        }

        if (type.IsSZArray)
        {
            Type item = type.GetElementType()!;
            return (value, map) => CopyArray((Array)value, item, map);
        }

        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            return static (value, map) => CopyList((IList)value, map);
        }

        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        {
            return static (value, map) => CopyDictionary((IDictionary)value, map);
        }

        if (type.IsValueType)
        {
            // A boxed nullable is either null or the bare struct, so the underlying type's fields
            // count.
            return ChooseForStruct(Nullable.GetUnderlyingType(type) ?? type);
        }

        if (type.IsDefined(typeof(AuthoredAttribute), inherit: true))
        {
            return CopyRecord;
        }

        // Anything else may be an object of the tree, known by its class or an interface.
        return static (value, map) => map.Of(value);
    }

    private static ValueCopy? ChooseForStruct(Type type)
    {
        AuthoredField[] fields = Array.FindAll(AuthoredField.Of(type), static field => field.NeedsCopying);
        if (fields.Length == 0)
        {
            return null;
        }

        return (value, map) =>
        {
            // Whoever reads a struct as an object has a copy of it already.
            foreach (AuthoredField field in fields)
            {
                // Source and target are the same box: the field's copy overwrites what was read.
                // The caller must store the returned box, as CopyArray does with SetValue.
                field.Copy(value, value, map);
            }

            return value;
        };
    }

    private static Array CopyArray(Array original, Type declaredItem, CopyMap map)
    {
        // Clone takes the items over as they are, which is all an int[] needs. For other item
        // types the loop replaces them one by one.
        var copy = (Array)original.Clone();
        if (Of(declaredItem) is { } copyItem)
        {
            for (int i = 0; i < copy.Length; i++)
            {
                copy.SetValue(copy.GetValue(i) is { } item ? copyItem(item, map) : null, i);
            }
        }

        return copy;
    }

    [DynamicDependency(DynamicallyAccessedMemberTypes.PublicParameterlessConstructor, typeof(List<>))]
    private static IList CopyList(IList original, CopyMap map)
    {
        var copy = (IList)OwnTypes.Make(original.GetType());
        ValueCopy? copyItem = original.Count == 0 ? null : Of(original.GetType().GetGenericArguments()[0]);
        for (int i = 0; i < original.Count; i++)
        {
            object? item = original[i];
            copy.Add(item == null || copyItem == null ? item : copyItem(item, map));
        }

        return copy;
    }

    /// <summary>
    /// Keys go through the map alone, not through a ValueCopy. The comparer is passed on as the
    /// same instance, so a dictionary that ignores case still does in the copy.
    /// </summary>
    [DynamicDependency(DynamicallyAccessedMemberTypes.PublicConstructors, typeof(Dictionary<,>))]
    [DynamicDependency(nameof(Dictionary<,>.Comparer), typeof(Dictionary<,>))]
    [UnconditionalSuppressMessage("Trimming", "IL2075", Justification = "It is the property that is named above.")]
    private static IDictionary CopyDictionary(IDictionary original, CopyMap map)
    {
        object comparer = original.GetType().GetProperty(nameof(Dictionary<,>.Comparer))!.GetValue(original)!;
        var copy = (IDictionary)OwnTypes.Make(original.GetType(), comparer);
        ValueCopy? copyValue = Of(original.GetType().GetGenericArguments()[1]);
        foreach (DictionaryEntry entry in original)
        {
            copy.Add(map.Of(entry.Key), entry.Value == null || copyValue == null ? entry.Value : copyValue(entry.Value, map));
        }

        return copy;
    }

    /// <summary>
    /// Makes a new object at each call: a record that two fields share becomes two.
    /// </summary>
    private static object CopyRecord(object original, CopyMap map)
    {
        // A record may be of a class built on the declared one.
        object copy = OwnTypes.Make(original.GetType());
        AuthoredField.CopyAll(original, copy, map);
        return copy;
    }
}
