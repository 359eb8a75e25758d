using System.Numerics;
using Bravonauts.Content.Figures;

namespace Bravonauts.Content.Animation.Animals;

/// <summary>
/// The bones of a body on four legs, and words for its poses. The forelegs are the arms of the shared skeleton, so paws can do what hands do.
/// A large head sits on the front; it stays level, because the neck evens out whatever the back does.
/// </summary>
/// <param name="legLength">From the joint to the paw.</param>
/// <param name="neckLength">How much higher than usual the head sits.</param>
public sealed class FourLegs(float legLength, float neckLength = 0)
{
    public const string TailMiddle = "TailMiddle";
    public const string TailTip = "TailTip";
    public const string EarLeft = "EarLeft";
    public const string EarRight = "EarRight";

    /// <summary>From the middle of a paw to the ground.</summary>
    public const float PawHeight = 0.1f;

    /// <summary>Between hips and shoulders.</summary>
    public const float Back = 0.5f;

    /// <summary>With the large heads that animals have.</summary>
    private const float HeadHeight = 0.77f;
    private const float LegsApart = 0.15f;
    private const float HipsPlace = -0.27f;
    private const float LongestStretch = 0.14f;

    private static readonly Vector3 Shoulders = new(0, 0.02f, Back);

    private readonly Vector3 neckPlace = new(0, 0.15f + neckLength, 0.12f);
    private readonly float half = legLength / 2;

    public float HipHeight => legLength + PawHeight;

    /// <summary>Of who sits: the highest it gets at rest.</summary>
    public float Height => HipHeight + HeadHeight + 0.24f + neckLength;

    public IReadOnlyList<(string Name, string? Parent, Vector3 Place)> Bones =>
    [
        (Skeleton.Sway, null, Vector3.Zero),
        (Skeleton.Root, Skeleton.Sway, Vector3.Zero),
        (Skeleton.Hips, Skeleton.Root, new Vector3(0, HipHeight, HipsPlace)),
        (Skeleton.Chest, Skeleton.Hips, Shoulders),
        (Skeleton.Neck, Skeleton.Chest, neckPlace),
        (Skeleton.Head, Skeleton.Neck, Vector3.Zero),
        (Skeleton.Topping, Skeleton.Head, new Vector3(0, Skeleton.HeadHeight, 0)),
        (EarLeft, Skeleton.Head, new Vector3(-0.2f, 0.45f, -0.04f)),
        (EarRight, Skeleton.Head, new Vector3(0.2f, 0.45f, -0.04f)),
        (Skeleton.Cloak, Skeleton.Chest, new Vector3(0, 0.18f, -0.1f)),
        (Skeleton.Tail, Skeleton.Hips, new Vector3(0, 0.09f, -0.18f)),
        (TailMiddle, Skeleton.Tail, new Vector3(0, 0.09f, -0.25f)),
        (TailTip, TailMiddle, new Vector3(0, 0.18f, -0.12f)),
        .. Leg(Skeleton.Chest, "Arm", "Forearm", "Hand", -0.02f),
        .. Leg(Skeleton.Hips, "Leg", "Shin", "Foot", 0),
    ];

    public Dictionary<string, Bend> Bends => new()
    {
        [Skeleton.ArmLeft] = Bend.Below(Skeleton.ForearmLeft, half, 0.05f),
        [Skeleton.ArmRight] = Bend.Below(Skeleton.ForearmRight, half, 0.05f),
        [Skeleton.LegLeft] = Bend.Below(Skeleton.ShinLeft, half, 0.05f),
        [Skeleton.LegRight] = Bend.Below(Skeleton.ShinRight, half, 0.05f),
        [Skeleton.Chest] = new Bend(Skeleton.Hips, new Vector3(0, 0, -Back / 2), -Vector3.UnitZ, 0.16f),
    };

    public Pose Stand(Stance stance) => Pose(stance, Vector3.Zero);

    /// <summary>Hangs from the top of its head, which stays where it is.</summary>
    public Pose Hang(Stance stance)
    {
        (_, _, Vector3 chest, Quaternion chestTurn) = Trunk(stance, Vector3.Zero);
        Vector3 top = chest + Vector3.Transform(neckPlace, chestTurn) + Vector3.Transform(new Vector3(0, HeadHeight, 0), Face(stance));
        return Pose(stance, new Vector3(0, Height, 0) - top);
    }

    private static Quaternion Face(Stance stance) => Rotations.FromEuler(stance.Nod, stance.Look, stance.Tilt);

    private static (string Name, string? Parent, Vector3 Place)[] LegOn(string body, string upper, string lower, string end,
        string side, Vector3 joint, float half) =>
    [
        (upper + side, body, joint),
        (lower + side, upper + side, new Vector3(0, -half, 0)),
        (end + side, lower + side, new Vector3(0, -half, 0)),
    ];

    private IEnumerable<(string Name, string? Parent, Vector3 Place)> Leg(string body, string upper, string lower, string end, float up) =>
        LegOn(body, upper, lower, end, "Left", new Vector3(-LegsApart, up, 0), half)
            .Concat(LegOn(body, upper, lower, end, "Right", new Vector3(LegsApart, up, 0), half));

    private (Vector3 Hips, Quaternion HipsTurn, Vector3 Chest, Quaternion ChestTurn) Trunk(Stance stance, Vector3 moved)
    {
        Vector3 hips = new Vector3(stance.Side, HipHeight + stance.Up, HipsPlace + stance.Ahead) + moved;
        Quaternion hipsTurn = Rotations.FromEuler(stance.Pitch, stance.Turn, stance.Roll);
        return (hips, hipsTurn, hips + Vector3.Transform(Shoulders, hipsTurn), hipsTurn * Rotations.FromEuler(stance.Spine, stance.Bend, 0));
    }

    private Pose Pose(Stance stance, Vector3 moved)
    {
        (Vector3 hips, Quaternion hipsTurn, Vector3 chest, Quaternion chestTurn) = Trunk(stance, moved);
        Vector3 neck = Posing.Smallest(Quaternion.Inverse(chestTurn));
        Pose pose = Engine.Pose.Rest.Upright()
            .Move(Skeleton.Hips, stance.Side + moved.X, stance.Up + moved.Y, stance.Ahead + moved.Z)
            .Turn(Skeleton.Hips, stance.Pitch, stance.Turn, stance.Roll)
            .Turn(Skeleton.Chest, stance.Spine, stance.Bend)
            .Turn(Skeleton.Neck, neck.X, neck.Y, neck.Z)
            .Turn(Skeleton.Head, stance.Nod, stance.Look, stance.Tilt)
            .Ears()
            .Tail();
        pose = Paw(pose, "Arm", "Forearm", "Hand", "Left", chest, chestTurn, -0.02f, HipsPlace + Back, stance.ForeLeft, -1);
        pose = Paw(pose, "Arm", "Forearm", "Hand", "Right", chest, chestTurn, -0.02f, HipsPlace + Back, stance.ForeRight, -1);
        pose = Paw(pose, "Leg", "Shin", "Foot", "Left", hips, hipsTurn, 0, HipsPlace, stance.HindLeft, 1);
        return Paw(pose, "Leg", "Shin", "Foot", "Right", hips, hipsTurn, 0, HipsPlace, stance.HindRight, 1);
    }

    private Pose Paw(Pose pose, string upper, string lower, string end, string side, Vector3 trunk, Quaternion turn, float jointUp,
        float place, Step step, int knee)
    {
        int sign = side == "Left" ? -1 : 1;
        Vector3 joint = trunk + Vector3.Transform(new Vector3(sign * LegsApart, jointUp, 0), turn);
        var paw = new Vector3(sign * (LegsApart + step.Out), PawHeight + step.Up, place + step.Forward);
        return pose.Limb((upper + side, lower + side, end + side), half, paw - joint, turn, step.Pitch, knee, LongestStretch);
    }
}

/// <summary>What only animals can move.</summary>
public static class AnimalPosing
{
    /// <summary>Degrees: laid back, and out to the sides.</summary>
    public static Pose Ears(this Pose pose, float back = 0, float outward = 0) =>
        pose.Turn(FourLegs.EarLeft, -back, 0, outward).Turn(FourLegs.EarRight, -back, 0, -outward);

    /// <summary>Degrees: raised, laid to its left, and curled the more the nearer to its tip.</summary>
    public static Pose Tail(this Pose pose, float lift = 0, float side = 0, float curl = 0) => pose
        .Turn(Skeleton.Tail, lift, side)
        .Turn(FourLegs.TailMiddle, curl * 0.5f, 0, side * 0.3f)
        .Turn(FourLegs.TailTip, curl, 0, side * 0.3f);

    /// <summary>Laid on the ground beside who sits, where one sees it from the front, its tip up.</summary>
    public static Pose TailBeside(this Pose pose, float wag = 0) => pose
        .Turn(Skeleton.Tail, -4, 80 + wag)
        .Turn(FourLegs.TailMiddle, -60)
        .Turn(FourLegs.TailTip, 46 + wag);
}
