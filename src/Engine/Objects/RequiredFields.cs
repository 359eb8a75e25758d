/*
 * Logs an error for each required field that is still null or empty once a component has been
 * injected. Check draws on Missing, which finds the field lists cached for the holder's runtime
 * type, and MissingIn goes back through Missing for every authored record it meets, so nested
 * records are covered.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Finds what a scene forgot to fill in.</summary>
internal sealed class RequiredFields
{
    private static readonly ConcurrentDictionary<Type, RequiredFields> Known = new();

    private readonly FieldInfo[] required;
    private readonly FieldInfo[] records;

    private RequiredFields(Type type)
    {
        FieldInfo[] fields = OwnTypes.FieldsOf(type, BindingFlags.Instance | BindingFlags.Public);
        required = Array.FindAll(fields, static field => field.IsDefined(typeof(RequiredAttribute)));
        records = Array.FindAll(fields, static field => HoldsRecords(field.FieldType));
    }

    public static void Check(Component component)
    {
        foreach (string field in Missing(component))
        {
            Log.Error($"{component} needs a value in {field}, which nobody has set.");
        }
    }

    private static IEnumerable<string> Missing(object holder)
    {
        RequiredFields fields = Known.GetOrAdd(holder.GetType(), static type => new RequiredFields(type));
        return fields.required.Length + fields.records.Length == 0 ? [] : fields.MissingIn(holder);
    }

    /// <summary>
    /// Arrays and lists are judged by their element type: both T[] and List&lt;T&gt; come down to
    /// T.
    /// </summary>
    private static bool HoldsRecords(Type type) => type.IsArray
        ? HoldsRecords(type.GetElementType()!)
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? HoldsRecords(type.GetGenericArguments()[0])
            : type.IsDefined(typeof(AuthoredAttribute));

    private IEnumerable<string> MissingIn(object holder)
    {
        foreach (FieldInfo field in required)
        {
            // A number or bool never matches, so one left at 0 or false goes unreported.
            if (field.GetValue(holder) is null or "" or ICollection { Count: 0 })
            {
                yield return field.Name;
            }
        }

        foreach (FieldInfo field in records)
        {
            object? value = field.GetValue(holder);
            int index = 0;
            // A single record is wrapped in an array of one, so that one loop serves both cases.
            foreach (object? record in value as IList ?? new[] { value })
            {
                // Null records are passed over here; a null field is reported only if it is itself
                // marked as required.
                foreach (string missing in record == null ? [] : Missing(record))
                {
                    // Each level puts its own name in front: field b missing in the third record
                    // of list a gives "a[2].b".
                    yield return value is IList ? $"{field.Name}[{index}].{missing}" : $"{field.Name}.{missing}";
                }

                index++;
            }
        }
    }
}
