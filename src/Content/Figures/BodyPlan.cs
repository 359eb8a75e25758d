using System.Numerics;
using Bravonauts.Content.Animation;

namespace Bravonauts.Content.Figures;

/// <summary>
/// What kind of body somebody has: its bones, where it bends, how much room it takes, and how it moves.
/// All have the bones that <see cref="Skeleton"/> names, so everything that holds for one character holds for all.
/// </summary>
public sealed class BodyPlan(Repertoire repertoire)
{
    public static readonly BodyPlan Upright = new(new Repertoire())
    {
        Bones = Skeleton.Bones,
        Bends = new()
        {
            [Skeleton.ArmLeft] = Bend.Below(Skeleton.ForearmLeft, Skeleton.UpperArmLength, 0.06f),
            [Skeleton.ArmRight] = Bend.Below(Skeleton.ForearmRight, Skeleton.UpperArmLength, 0.06f),
            [Skeleton.LegLeft] = Bend.Below(Skeleton.ShinLeft, Skeleton.ThighLength, 0.07f),
            [Skeleton.LegRight] = Bend.Below(Skeleton.ShinRight, Skeleton.ThighLength, 0.07f),
            [Skeleton.Chest] = Bend.Below(Skeleton.Hips, 0.02f, 0.12f),
        },
    };

    private readonly Lazy<AnimatorController> controller = new(() => BaseCharacter.Build(repertoire));
    private IReadOnlyDictionary<string, Vector3>? joints;

    /// <summary>With their parents and their places on them, parents first.</summary>
    public required IReadOnlyList<(string Name, string? Parent, Vector3 Place)> Bones { get; init; }

    /// <summary>
    /// What hangs on a bone and reaches beyond the joint of another one goes with that one, softly: sleeves, trousers, coats, bellies.
    /// </summary>
    public required Dictionary<string, Bend> Bends { get; init; }

    /// <summary>From the ground to the top of the head, where a finger holds it.</summary>
    public float Height { get; init; } = Skeleton.Height;

    /// <summary>Across and from front to back, as a finger feels it.</summary>
    public Vector2 Width { get; init; } = new(0.9f, 0.6f);

    /// <summary>The joint with which it turns to what it looks at: what carries it stays level.</summary>
    public string Neck { get; init; } = Skeleton.Neck;

    /// <summary>Where it carries things if it has no hands for that; a second one comes on its back.</summary>
    public (string Bone, Vector3 Place)? Mouth { get; init; }

    /// <summary>Measured from the hips.</summary>
    public Vector3 Back { get; init; }

    public AnimatorController Controller => controller.Value;

    /// <summary>Where each bone is at rest, measured from the ground between the feet.</summary>
    public IReadOnlyDictionary<string, Vector3> Joints => joints ??= FindJoints();

    private Dictionary<string, Vector3> FindJoints()
    {
        Dictionary<string, Vector3> found = [];
        foreach ((string name, string? parent, Vector3 place) in Bones)
        {
            found.Add(name, place + (parent == null ? default : found[parent]));
        }

        return found;
    }
}

/// <summary>Where a form passes from its own bone to another one.</summary>
/// <param name="Joint">Measured from its own bone.</param>
/// <param name="Toward">The way to the other bone's side.</param>
/// <param name="Softness">Half as long as the stretch that belongs to both.</param>
public readonly record struct Bend(string Other, Vector3 Joint, Vector3 Toward, float Softness)
{
    public static Bend Below(string other, float distance, float softness) => new(other, new Vector3(0, -distance, 0), -Vector3.UnitY, softness);

    /// <summary>The other bone's share, from 0 to 1.</summary>
    public float ShareAt(Vector3 place)
    {
        float share = Math.Clamp(Vector3.Dot(place - Joint, Toward) / (2 * Softness) + 0.5f, 0, 1);
        return share * share * (3 - 2 * share);
    }
}
