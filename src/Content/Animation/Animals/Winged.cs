using System.Numerics;
using Bravonauts.Content.Figures;

namespace Bravonauts.Content.Animation.Animals;

/// <summary>
/// The bones of a bird, and words for its poses. The wings are the arms of the shared skeleton: they hang at rest, lie along the back
/// when folded, and spread to both sides. The body lies level in flight and is raised when the bird perches.
/// </summary>
public sealed class Winged
{
    /// <summary>From the shoulder to the bend of a wing, and on to its tip.</summary>
    public const float HalfWing = 0.28f;

    /// <summary>From the middle of a foot to the ground.</summary>
    public const float FootHeight = 0.03f;
    public const float LegLength = 0.26f;

    private const float HeadHeight = 0.66f;
    private const float HipHeight = 0.42f;
    private const float LegsApart = 0.1f;
    private const float LegsBelow = -0.08f;
    private const float RaisedBody = -36;

    private static readonly Vector3 ChestPlace = new(0, 0, 0.14f);
    private static readonly Vector3 NeckPlace = new(0, 0.1f, 0.13f);

    public static float Height { get; } = TopOf(new Stance(Pitch: RaisedBody)).Y;

    public static IReadOnlyList<(string Name, string? Parent, Vector3 Place)> Bones { get; } =
    [
        (Skeleton.Sway, null, Vector3.Zero),
        (Skeleton.Root, Skeleton.Sway, Vector3.Zero),
        (Skeleton.Hips, Skeleton.Root, new Vector3(0, HipHeight, 0)),
        (Skeleton.Chest, Skeleton.Hips, ChestPlace),
        (Skeleton.Neck, Skeleton.Chest, NeckPlace),
        (Skeleton.Head, Skeleton.Neck, Vector3.Zero),
        (Skeleton.Topping, Skeleton.Head, new Vector3(0, Skeleton.HeadHeight, 0)),
        (Skeleton.Cloak, Skeleton.Chest, new Vector3(0, 0.1f, -0.1f)),
        (Skeleton.Tail, Skeleton.Hips, new Vector3(0, 0.05f, -0.24f)),
        .. Limb(Skeleton.Chest, "Arm", "Forearm", "Hand", new Vector3(0.2f, 0.08f, 0.02f), HalfWing),
        .. Limb(Skeleton.Hips, "Leg", "Shin", "Foot", new Vector3(LegsApart, LegsBelow, 0), LegLength / 2),
    ];

    public static Dictionary<string, Bend> Bends => new()
    {
        [Skeleton.ArmLeft] = Bend.Below(Skeleton.ForearmLeft, HalfWing, 0.1f),
        [Skeleton.ArmRight] = Bend.Below(Skeleton.ForearmRight, HalfWing, 0.1f),
    };

    /// <summary>On its feet, the wings folded.</summary>
    public static Pose Perch(Stance stance)
    {
        stance = stance with { Pitch = stance.Pitch + RaisedBody };
        var hips = new Vector3(stance.Side, HipHeight + stance.Up, stance.Ahead);
        Quaternion turn = TurnOf(stance);
        Pose pose = Trunk(stance, default).Fold();
        return Foot(Foot(pose, "Left", -1, stance.HindLeft), "Right", 1, stance.HindRight);

        Pose Foot(Pose posed, string side, int sign, Step step)
        {
            Vector3 joint = hips + Vector3.Transform(new Vector3(sign * LegsApart, LegsBelow, 0), turn);
            var foot = new Vector3(sign * (LegsApart + step.Out), FootHeight + step.Up, 0.07f + step.Forward);
            return posed.Limb(("Leg" + side, "Shin" + side, "Foot" + side), LegLength / 2, foot - joint, turn, step.Pitch, -1, give: 0.1f);
        }
    }

    /// <summary>In the air, the body level and the feet tucked away behind. Spread the wings.</summary>
    public static Pose Fly(Stance stance) => Trunk(stance, default).Legs(forward: -64, knee: 12, toes: 40);

    /// <summary>Hangs from the top of its head, which stays where it is.</summary>
    public static Pose Hang(Stance stance) => Trunk(stance, new Vector3(0, Height, 0) - TopOf(stance));

    private static Pose Trunk(Stance stance, Vector3 moved)
    {
        Vector3 neck = Posing.Smallest(Quaternion.Inverse(TurnOf(stance) * Rotations.FromEuler(stance.Spine, stance.Bend, 0)));
        return Pose.Rest.Upright()
            .Move(Skeleton.Hips, stance.Side + moved.X, stance.Up + moved.Y, stance.Ahead + moved.Z)
            .Turn(Skeleton.Hips, stance.Pitch, stance.Turn, stance.Roll)
            .Turn(Skeleton.Chest, stance.Spine, stance.Bend)
            .Turn(Skeleton.Neck, neck.X, neck.Y, neck.Z)
            .Turn(Skeleton.Head, stance.Nod, stance.Look, stance.Tilt)
            .Turn(Skeleton.Tail);
    }

    private static Quaternion TurnOf(Stance stance) => Rotations.FromEuler(stance.Pitch, stance.Turn, stance.Roll);

    private static Vector3 TopOf(Stance stance) =>
        new Vector3(stance.Side, HipHeight + stance.Up, stance.Ahead) + Vector3.Transform(ChestPlace + NeckPlace, TurnOf(stance))
        + Vector3.Transform(new Vector3(0, HeadHeight, 0), Rotations.FromEuler(stance.Nod, stance.Look, stance.Tilt));

    private static IEnumerable<(string Name, string? Parent, Vector3 Place)> Limb(string body, string upper, string lower,
        string end, Vector3 joint, float half)
    {
        foreach ((string side, int sign) in ((string, int)[])[("Left", -1), ("Right", 1)])
        {
            yield return (upper + side, body, joint with { X = sign * joint.X });
            yield return (lower + side, upper + side, new Vector3(0, -half, 0));
            yield return (end + side, lower + side, new Vector3(0, -half, 0));
        }
    }
}

/// <summary>What only birds can do with their arms.</summary>
public static class WingPosing
{
    private const float AlongBack = 74;

    /// <summary>How much longer a spread wing is than a folded one.</summary>
    private const float Unfolded = 1.4f;

    /// <summary>Laid along the body.</summary>
    /// <param name="open">Degrees by which they stand off.</param>
    public static Pose Fold(this Pose pose, float open = 0) => pose.RightWingFolded(open).LeftWingFolded(open);

    public static Pose RightWingFolded(this Pose pose, float open = 0) =>
        pose.Turn(Skeleton.ArmRight, AlongBack, 0, 6 + open).Scale(Skeleton.ArmRight).Turn(Skeleton.ForearmRight, 8);

    public static Pose LeftWingFolded(this Pose pose, float open = 0) =>
        pose.Turn(Skeleton.ArmLeft, AlongBack, 0, -6 - open).Scale(Skeleton.ArmLeft).Turn(Skeleton.ForearmLeft, 8);

    /// <summary>Degrees: above level, the tips bent up against the rest, swept back, and the front edge down.</summary>
    public static Pose Spread(this Pose pose, float up = 0, float tips = 0, float back = 0, float twist = 0) =>
        pose.RightWing(up, tips, back, twist).LeftWing(up, tips, back, twist);

    public static Pose RightWing(this Pose pose, float up = 0, float tip = 0, float back = 0, float twist = 0) =>
        pose.Turn(Skeleton.ArmRight, twist, back, 90 + up).Scale(Skeleton.ArmRight, 1, Unfolded).Turn(Skeleton.ForearmRight, back * 0.6f, 0, tip);

    public static Pose LeftWing(this Pose pose, float up = 0, float tip = 0, float back = 0, float twist = 0) =>
        pose.Turn(Skeleton.ArmLeft, twist, -back, -90 - up).Scale(Skeleton.ArmLeft, 1, Unfolded).Turn(Skeleton.ForearmLeft, back * 0.6f, 0, -tip);

    /// <summary>One stroke each round: down with stiff wings, up with trailing tips.</summary>
    public static Pose Flap(this Pose pose, float rounds, float reach = 42, float up = 8) =>
        pose.Spread(up + reach * Postures.Wave(rounds + 0.25f), -reach * 0.75f * Postures.Wave(rounds), 6, 10 * Postures.Wave(rounds));
}
