using System.Numerics;

namespace Rehearsals;

/// <summary>A field that content fills and a child may see.</summary>
/// <param name="Usual">What isn't worth a word.</param>
internal sealed record LookSetting(AuthoredField Field, object? Usual)
{
    public string Name { get; } = Field.Name == "materials" ? "of" : Field.Name;

    public static LookSetting[] Of(Type type)
    {
        if (type == typeof(Transform))
        {
            return [];
        }

        object usual = OwnTypes.Make(type);
        bool isSeen = usual is Renderer or Light or Lamp or SceneLook or Camera or Graphic;
        return [.. AuthoredField.Of(type).Where(field => !IsUnseen(field.Name) && IsSeen(field.Type, isSeen))
            .Select(field => new LookSetting(field, field.ValueIn(usual)))];
    }

    /// <summary>Layers get their numbers in the order in which somebody asks for them, and what fingers feel isn't seen.</summary>
    private static bool IsUnseen(string field) => field.EndsWith("Mask", StringComparison.Ordinal) || field == nameof(Graphic.takesRays);

    /// <summary>Numbers and words tell how something looks only where it shows itself; colours and pictures do so everywhere.</summary>
    private static bool IsSeen(Type type, bool withNumbers)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsArray)
        {
            return IsSeen(type.GetElementType()!, withNumbers);
        }

        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            return IsSeen(type.GetGenericArguments()[0], withNumbers);
        }

        if (type == typeof(Color) || type == typeof(Gradient) || type == typeof(Mesh) || type == typeof(Sprite) || type == typeof(Material)
            || type == typeof(MaterialValues) || type.IsAssignableTo(typeof(Texture)))
        {
            return true;
        }

        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.Namespace == typeof(Vector3).Namespace
            || type == typeof(Curve) || type == typeof(FloatRange) || type == typeof(ParticleBurst))
        {
            return withNumbers;
        }

        return (type.IsValueType || type.IsDefined(typeof(AuthoredAttribute), inherit: true))
            && AuthoredField.Of(type).Any(field => IsSeen(field.Type, withNumbers));
    }
}
