using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;

namespace Rehearsals;

/// <summary>A field that content fills: how a thing looks, moves and sounds, where a finger meets it, and what belongs to what.</summary>
/// <param name="Usual">What isn't worth a word.</param>
internal sealed record LookSetting(AuthoredField Field, object? Usual)
{
    /// <summary>How far to look into what isn't a plain value itself.</summary>
    private const int Deepest = 2;

    private static readonly List<Type> Plain =
    [
        typeof(string), typeof(Color), typeof(Gradient), typeof(Curve), typeof(Mesh), typeof(Sprite), typeof(Texture), typeof(Material),
        typeof(MaterialValues), typeof(DataAsset), typeof(Component), typeof(SceneObject), typeof(ICallsContent), typeof(Motion),
        typeof(IDictionary),
    ];

    private static readonly ConcurrentDictionary<Type, bool> Parts = new();
    private static readonly Type[] Rows = [typeof(List<>), typeof(IReadOnlyList<>)];

    public string Name { get; } = Field.Name == "materials" ? "of" : Field.Name;

    public static LookSetting[] Of(Type type)
    {
        if (type == typeof(Transform) || type == typeof(UIRect))
        {
            return [];
        }

        object usual = OwnTypes.Make(type);
        return [.. AuthoredField.Of(type).Where(static field => !IsUnseen(field.Name) && IsNoted(field.Type, Deepest))
            .Select(field => new LookSetting(field, field.ValueIn(usual)))];
    }

    /// <summary>Whether a part of a value says anything.</summary>
    public static bool IsNoted(LookPart part) => Parts.GetOrAdd(part.Type, static type => IsNoted(type, Deepest));

    /// <summary>Areas of the ground get their numbers in the order in which somebody asks for them, and bones are alike in all figures.</summary>
    private static bool IsUnseen(string field) => field is "areaMask" or nameof(SkinnedMeshRenderer.bones);

    private static bool IsNoted(Type type, int depth)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsArray)
        {
            return IsNoted(type.GetElementType()!, depth);
        }

        if (type.IsGenericType && Rows.Contains(type.GetGenericTypeDefinition()))
        {
            return IsNoted(type.GetGenericArguments()[0], depth);
        }

        if (type.IsPrimitive || type.IsEnum || type.Namespace == typeof(Vector3).Namespace || Plain.Exists(type.IsAssignableTo))
        {
            return true;
        }

        return depth > 0 && !type.IsAssignableTo(typeof(Delegate)) && !type.IsInterface
            && LookPart.Of(type).Any(part => IsNoted(part.Type, depth - 1));
    }
}
