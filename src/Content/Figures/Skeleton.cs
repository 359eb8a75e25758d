using System.Numerics;

namespace Bravonauts.Content.Figures;

/// <summary>
/// The bones of every figure, and how they hang together. The shared clips know them by these names; a figure may lack some,
/// and a fat or tall one may move them before it wakes: clips only add to the rest pose.
/// <para>
/// At rest a figure stands at the origin with straight legs and hanging arms and looks along +z, its right hand at +x.
/// No bone is turned, so x nods, y turns and z tilts everywhere.
/// </para>
/// </summary>
public static class Skeleton
{
    /// <summary>Left to code that lets the whole body give way. No clip touches it.</summary>
    public const string Sway = "Sway";

    /// <summary>On the ground between the feet: squashes and stretches the whole figure.</summary>
    public const string Root = "Root";
    public const string Hips = "Hips";
    public const string Chest = "Chest";

    /// <summary>Left to code that lets a figure look at something. No clip touches it.</summary>
    public const string Neck = "Neck";

    /// <summary>Where the head sits on the neck. The face, hair and hat hang here.</summary>
    public const string Head = "Head";

    public const string ArmLeft = "ArmLeft";
    public const string ArmRight = "ArmRight";
    public const string ForearmLeft = "ForearmLeft";
    public const string ForearmRight = "ForearmRight";

    /// <summary>The middle of the round grip: things that are held hang here.</summary>
    public const string HandLeft = "HandLeft";
    public const string HandRight = "HandRight";

    public const string LegLeft = "LegLeft";
    public const string LegRight = "LegRight";
    public const string ShinLeft = "ShinLeft";
    public const string ShinRight = "ShinRight";

    /// <summary>The ankle.</summary>
    public const string FootLeft = "FootLeft";
    public const string FootRight = "FootRight";

    /// <summary>
    /// Loose parts that some figures have: a bobble, feather or hat top on the head; a cloak; a tail. They follow the body's movement.
    /// </summary>
    public const string Topping = "Topping";
    public const string Cloak = "Cloak";
    public const string Tail = "Tail";

    /// <summary>From the ground to the top of the head.</summary>
    public const float Height = 1.6f;
    public const float HeadHeight = 0.53f;
    public const float HipHeight = 0.5f;
    public const float ThighLength = 0.21f;
    public const float ShinLength = 0.21f;
    public const float AnkleHeight = HipHeight - ThighLength - ShinLength;
    public const float UpperArmLength = 0.2f;
    public const float ForearmLength = 0.18f;

    /// <summary>All bones with their parents and their places on them, parents first.</summary>
    public static readonly IReadOnlyList<(string Name, string? Parent, Vector3 Place)> Bones =
    [
        (Sway, null, Vector3.Zero),
        (Root, Sway, Vector3.Zero),
        (Hips, Root, new Vector3(0, HipHeight, 0)),
        (Chest, Hips, new Vector3(0, 0.12f, 0)),
        (Neck, Chest, new Vector3(0, Height - HeadHeight - HipHeight - 0.12f, 0)),
        (Head, Neck, Vector3.Zero),
        (Topping, Head, new Vector3(0, HeadHeight, 0)),
        (Cloak, Chest, new Vector3(0, 0.4f, -0.16f)),
        (Tail, Hips, new Vector3(0, 0.04f, -0.18f)),
        (ArmLeft, Chest, new Vector3(-0.25f, 0.36f, 0)),
        (ForearmLeft, ArmLeft, new Vector3(0, -UpperArmLength, 0)),
        (HandLeft, ForearmLeft, new Vector3(0, -ForearmLength, 0)),
        (ArmRight, Chest, new Vector3(0.25f, 0.36f, 0)),
        (ForearmRight, ArmRight, new Vector3(0, -UpperArmLength, 0)),
        (HandRight, ForearmRight, new Vector3(0, -ForearmLength, 0)),
        (LegLeft, Hips, new Vector3(-0.13f, 0, 0)),
        (ShinLeft, LegLeft, new Vector3(0, -ThighLength, 0)),
        (FootLeft, ShinLeft, new Vector3(0, -ShinLength, 0)),
        (LegRight, Hips, new Vector3(0.13f, 0, 0)),
        (ShinRight, LegRight, new Vector3(0, -ThighLength, 0)),
        (FootRight, ShinRight, new Vector3(0, -ShinLength, 0)),
    ];

    /// <summary>−1 for all bones of the left arm, 1 for those of the right, and 0 for all others.</summary>
    public static int SideOfArm(string bone) => bone switch
    {
        ArmLeft or ForearmLeft or HandLeft => -1,
        ArmRight or ForearmRight or HandRight => 1,
        _ => 0,
    };

    /// <summary>Makes the bones below a figure's model, the object that carries its animator.</summary>
    public static IReadOnlyDictionary<string, Transform> Build(Transform model, BodyPlan? plan = null)
    {
        Dictionary<string, Transform> made = [];
        foreach ((string name, string? parent, Vector3 place) in (plan ?? BodyPlan.Upright).Bones)
        {
            Transform bone = new SceneObject(name, parent == null ? model : made[parent], place).Transform;
            made.Add(name, bone);
        }

        return made;
    }
}
