using System.Numerics;
using Bravonauts.Content.Animation.Animals;

namespace Bravonauts.Content.Figures;

/// <summary>Bodies that are not upright.</summary>
public static class AnimalBodies
{
    /// <summary>Soft paws, sits down when it has nothing to do: cats, dogs, rabbits, lions.</summary>
    public static readonly BodyPlan Pawed = OnFours(new FourLegs(0.32f), sits: true);

    /// <summary>Longer legs, always standing: whatever has hoofs.</summary>
    public static readonly BodyPlan Hoofed = OnFours(new FourLegs(0.46f), sits: false);

    public static readonly BodyPlan LongNecked = OnFours(new FourLegs(0.5f, neckLength: 0.55f), sits: false);

    private static BodyPlan OnFours(FourLegs legs, bool sits) => new(new OnFourLegs(legs, sits))
    {
        Bones = legs.Bones,
        Bends = legs.Bends,
        Height = legs.Height,
        Width = new Vector2(0.95f, 1.15f),
        Neck = Skeleton.Head,
        Mouth = (Skeleton.Head, new Vector3(0, 0.06f, 0.3f)),
        Back = new Vector3(0, 0.2f, 0.2f),
    };
}
