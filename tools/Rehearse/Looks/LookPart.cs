using System.Collections.Concurrent;
using System.Reflection;

namespace Rehearsals;

/// <summary>One of the values that make up another one.</summary>
internal sealed record LookPart(string Name, Type Type, Func<object, object?> ValueIn)
{
    private const BindingFlags Each = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly ConcurrentDictionary<Type, LookPart[]> Known = new();

    /// <summary>All that content has said, be it for good.</summary>
    public static IReadOnlyList<LookPart> Of(Type type) => Known.GetOrAdd(type, static type =>
    [
        .. AuthoredField.Of(type).Select(static field => new LookPart(PlainName(field.Name), field.Type, field.ValueIn)),
        .. OwnTypes.FieldsOf(type, Each).Where(field => field.IsInitOnly && (type.IsValueType || field.IsPublic || field.Name != PlainName(field.Name)))
            .Select(static field => new LookPart(PlainName(field.Name), field.FieldType, field.GetValue)),
    ]);

    /// <summary>Without what the compiler puts around that of a property.</summary>
    private static string PlainName(string field) => field.Split('<', '>') is [_, var name, ..] ? name : field;
}
