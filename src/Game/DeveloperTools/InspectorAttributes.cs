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

/// <summary>What the object in the field must be able to do.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TypeRestrictedAttribute(Type restrictedType, bool allowSceneObjects) : Attribute
{
    public Type RestrictedType { get; } = restrictedType ?? throw new ArgumentNullException(nameof(restrictedType));

    public bool AllowSceneObjects => allowSceneObjects;
}

/// <summary>Lets tools find a field by something else than its name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TagAttribute(params string[] names) : Attribute
{
    private const BindingFlags OfObjects = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public IReadOnlyList<string> Names => names;

    /// <summary>The first field of the type that carries the tag, or nothing.</summary>
    public static string? GetFirstMemberWithTag(Type targetType, string tagId) => Find(targetType, tagId).FirstOrDefault();

    public static List<string> GetFieldNamesWithTag<T>(string tagId) => [.. Find(typeof(T), tagId)];

    private static IEnumerable<string> Find(Type type, string tag) =>
        OwnTypes.FieldsOf(type, OfObjects).Where(field => field.GetCustomAttribute<TagAttribute>()?.Names.Contains(tag) == true)
            .Select(static field => field.Name);
}

/// <summary>The field is one of the colours of bricks. Tools that change it call this method of the same component.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ZorbelColorAttribute(string executeMethod = "") : Attribute
{
    public string ExecuteMethod => executeMethod;
}

/// <summary>The same for a picture on a brick's plastic.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ZorbelMaterialTextureAttribute(string executeMethod = "") : Attribute
{
    public string ExecuteMethod => executeMethod;
}
