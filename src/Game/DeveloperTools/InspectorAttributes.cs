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
