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

    /// <summary>Birds that beat their wings slowly and glide: gulls.</summary>
    public static readonly BodyPlan Soaring = OnTwoWings(0.5f);

    /// <summary>Birds that are always in a hurry: whatever sings, and pigeons.</summary>
    public static readonly BodyPlan Fluttering = OnTwoWings(0.28f);

    public static readonly BodyPlan Fishes = WithFins(new Finned(wavesUpAndDown: false), 0.9f);

    public static readonly BodyPlan Whales = WithFins(new Finned(wavesUpAndDown: true), 1.9f);

    private static BodyPlan WithFins(Finned body, float pace) => new(new InWater(body, pace))
    {
        Bones = Finned.Bones,
        Bends = Finned.Bends,
        Height = Finned.Height,
        Width = new Vector2(0.9f, 1.5f),
        Neck = Skeleton.Head,
        Mouth = (Skeleton.Head, new Vector3(0, 0.08f, 0.32f)),
        Back = new Vector3(0, 0.3f, 0),
    };

    private static BodyPlan OnTwoWings(float beat) => new(new OnWings(beat))
    {
        Bones = Winged.Bones,
        Bends = Winged.Bends,
        Height = Winged.Height,
        Width = new Vector2(0.85f, 0.9f),
        Neck = Skeleton.Head,
        Mouth = (Skeleton.Head, new Vector3(0, 0.14f, 0.4f)),
        Back = new Vector3(0, 0.24f, 0),
    };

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
