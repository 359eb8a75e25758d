using System.Reflection;

namespace Bravonauts.DeveloperTools;

/// <summary>Tools that show the field put a button beside it, which calls this method of the same component.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AppendButtonAttribute(string methodName) : Attribute
{
    public string MethodName => methodName;
}

/// <summary>What kind of word the text stands for.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class LocalisationStringAttribute(LocalisationStringAttribute.Source localisationSource) : Attribute
{
    public enum Source
    {
        Term,
        Language,
        LanguageCode,
        Category,
    }

    public Source LocalisationSource => localisationSource;
}

/// <summary>By which tools find a field, whatever it is called.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TagAttribute(params string[] names) : Attribute
{
    public static string? GetFirstMemberWithTag(Type targetType, string tagId) => FieldsWithTag(targetType, tagId).FirstOrDefault();

    public static List<string> GetFieldNamesWithTag<T>(string tagId) => [.. FieldsWithTag(typeof(T), tagId)];

    private static IEnumerable<string> FieldsWithTag(Type type, string tagId) => type
        .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .Where(field => field.GetCustomAttribute<TagAttribute>()?.Has(tagId) == true)
        .Select(static field => field.Name);

    private bool Has(string tagId) => names.Contains(tagId);
}

/// <summary>What the object in the field must be able to do.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TypeRestrictedAttribute(Type restrictedType, bool allowSceneObjects) : Attribute
{
    public Type RestrictedType { get; } = restrictedType ?? throw new ArgumentNullException(nameof(restrictedType));

    public bool AllowSceneObjects => allowSceneObjects;
}
