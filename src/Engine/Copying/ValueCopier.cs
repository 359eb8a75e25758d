using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>How values of one type are copied with a component. Decided once for each type.</summary>
internal static class ValueCopier<T>
{
    /// <summary>Null for what is simply assigned: numbers, texts, data assets.</summary>
    public static readonly Func<T, CopyMap, T>? Copy = ValueCopiers.Choose<T>();
}

internal static class ValueCopiers
{
    public static Func<T, CopyMap, T>? Choose<T>()
    {
        Type type = typeof(T);
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || typeof(Delegate).IsAssignableFrom(type)
            || typeof(DataAsset).IsAssignableFrom(type))
        {
            return null;
        }

        if (typeof(ICopyable<T>).IsAssignableFrom(type))
        {
            return static (value, map) => value is ICopyable<T> copyable ? copyable.CopyFor(map) : value;
        }

        if (type.IsArray && type.GetArrayRank() == 1)
        {
            return Make<T>(nameof(CopyArray), type.GetElementType()!);
        }

        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            return Make<T>(nameof(CopyList), type.GetGenericArguments());
        }

        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        {
            return Make<T>(nameof(CopyDictionary), type.GetGenericArguments());
        }

        if (type.IsValueType)
        {
            return RuntimeHelpers.IsReferenceOrContainsReferences<T>() ? CopyStruct : null;
        }

        if (type.GetCustomAttribute<AuthoredAttribute>() != null)
        {
            return CopyRecord;
        }

        // Anything else may be an object of the tree, known by its class or an interface.
        return static (value, map) => map.Of(value);
    }

    private static Func<T, CopyMap, T> Make<T>(string method, params Type[] types) =>
        typeof(ValueCopiers).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(types)
            .CreateDelegate<Func<T, CopyMap, T>>();

    private static TItem[] CopyArray<TItem>(TItem[] original, CopyMap map)
    {
        if (original == null)
        {
            return null!;
        }

        var copy = (TItem[])original.Clone();
        if (ValueCopier<TItem>.Copy is { } copyItem)
        {
            for (int i = 0; i < copy.Length; i++)
            {
                copy[i] = copyItem(copy[i], map);
            }
        }

        return copy;
    }

    private static List<TItem> CopyList<TItem>(List<TItem> original, CopyMap map)
    {
        if (original == null)
        {
            return null!;
        }

        var copy = new List<TItem>(original);
        if (ValueCopier<TItem>.Copy is { } copyItem)
        {
            for (int i = 0; i < copy.Count; i++)
            {
                copy[i] = copyItem(copy[i], map);
            }
        }

        return copy;
    }

    private static Dictionary<TKey, TValue> CopyDictionary<TKey, TValue>(Dictionary<TKey, TValue> original, CopyMap map) where TKey : notnull
    {
        if (original == null)
        {
            return null!;
        }

        var copy = new Dictionary<TKey, TValue>(original.Count, original.Comparer);
        foreach ((TKey key, TValue value) in original)
        {
            copy.Add(map.Of(key), ValueCopier<TValue>.Copy is { } copyValue ? copyValue(value, map) : value);
        }

        return copy;
    }

    private static T CopyStruct<T>(T original, CopyMap map)
    {
        T copy = original;
        FieldCopier<T>.CopyAll(ref copy, original, map);
        return copy;
    }

    private static T CopyRecord<T>(T original, CopyMap map)
    {
        if (original == null)
        {
            return original;
        }

        // A record may be of a class built on the declared one.
        return (T)RecordCopier.Of(original.GetType())(original, map);
    }
}
