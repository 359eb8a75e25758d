using System.Linq.Expressions;
using System.Reflection;
using R3;

namespace Engine;

/// <summary>Copies the authored fields of one class or struct. Compiled on first use.</summary>
internal static class FieldCopier<T>
{
    public static readonly FieldCopy<T> CopyAll = FieldCopiers.Compile<T>();
}

internal delegate void FieldCopy<T>(ref T copy, T original, CopyMap map);

internal static class FieldCopiers
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Type[] Watched = [typeof(Observable<>), typeof(ReadOnlyObservableList<>), typeof(ReadOnlyObservableMap<,>)];

    public static FieldCopy<T> Compile<T>()
    {
        ParameterExpression copy = Expression.Parameter(typeof(T).MakeByRefType(), "copy");
        ParameterExpression original = Expression.Parameter(typeof(T), "original");
        ParameterExpression map = Expression.Parameter(typeof(CopyMap), "map");
        List<Expression> steps = [];
        foreach (FieldInfo field in AuthoredFields(typeof(T)))
        {
            Expression value = Expression.Field(original, field);
            FieldInfo copier = typeof(ValueCopier<>).MakeGenericType(field.FieldType).GetField(nameof(ValueCopier<int>.Copy))!;
            if (copier.GetValue(null) is Delegate copyValue)
            {
                value = Expression.Invoke(Expression.Constant(copyValue), value, map);
            }

            steps.Add(Expression.Assign(Expression.Field(copy, field), value));
        }

        steps.Add(Expression.Empty());
        return Expression.Lambda<FieldCopy<T>>(Expression.Block(steps), copy, original, map).Compile();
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

    private static IEnumerable<FieldInfo> AuthoredFields(Type type)
    {
        for (Type? at = type; at != null && at != typeof(object) && at != typeof(Component); at = at.BaseType)
        {
            foreach (FieldInfo field in at.GetFields(Declared))
            {
                bool isAuthored = field.IsPublic || at.IsValueType || field.IsDefined(typeof(AuthoredAttribute));
                if (isAuthored && !field.IsInitOnly && !field.IsDefined(typeof(NotCopiedAttribute)) && !IsWatched(field.FieldType))
                {
                    yield return field;
                }
            }
        }
    }
}
