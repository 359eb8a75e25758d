using System.Numerics;
using Bravonauts.Content.Figures;

namespace Bravonauts.Content.Animation.Animals;

/// <summary>
/// The bones of whoever swims, and words for its poses. A wave runs through the whole body from the head to the end of the tail.
/// The fins at the sides are the arms of the shared skeleton. It hovers a little above the ground.
/// </summary>
/// <param name="wavesUpAndDown">As whales do; fish wave from side to side.</param>
public sealed class Finned(bool wavesUpAndDown)
{
    public const float FinLength = 0.15f;

    private const float HoverHeight = 0.48f;

    private static readonly Vector3 HeadPlace = new(0, -0.28f, 0.3f);
    private static readonly Vector3 HeadTop = new(0, 0.58f, 0);

    public static float Height => HoverHeight + HeadPlace.Y + HeadTop.Y;

    public static IReadOnlyList<(string Name, string? Parent, Vector3 Place)> Bones { get; } =
    [
        (Skeleton.Sway, null, Vector3.Zero),
        (Skeleton.Root, Skeleton.Sway, Vector3.Zero),
        (Skeleton.Hips, Skeleton.Root, new Vector3(0, HoverHeight, 0)),
        (Skeleton.Chest, Skeleton.Hips, new Vector3(0, 0, 0.16f)),
        (Skeleton.Neck, Skeleton.Chest, HeadPlace - new Vector3(0, 0, 0.16f)),
        (Skeleton.Head, Skeleton.Neck, Vector3.Zero),
        (Skeleton.Topping, Skeleton.Head, new Vector3(0, Skeleton.HeadHeight, -0.08f)),
        (Skeleton.Cloak, Skeleton.Hips, new Vector3(0, 0.25f, 0)),
        (Skeleton.Tail, Skeleton.Hips, new Vector3(0, 0, -0.26f)),
        (FourLegs.TailMiddle, Skeleton.Tail, new Vector3(0, 0, -0.22f)),
        (FourLegs.TailTip, FourLegs.TailMiddle, new Vector3(0, 0, -0.2f)),
        .. Fin(Skeleton.Chest, "Arm", "Forearm", "Hand", new Vector3(0.27f, -0.1f, -0.02f)),
        .. Fin(Skeleton.Hips, "Leg", "Shin", "Foot", new Vector3(0.13f, -0.2f, -0.16f)),
    ];

    public static Dictionary<string, Bend> Bends => new()
    {
        [Skeleton.Hips] = new Bend(Skeleton.Tail, new Vector3(0, 0, -0.26f), -Vector3.UnitZ, 0.14f),
        [Skeleton.Tail] = new Bend(FourLegs.TailMiddle, new Vector3(0, 0, -0.22f), -Vector3.UnitZ, 0.1f),
    };

    /// <summary>Swims in place: one wave each round.</summary>
    /// <param name="reach">Degrees by which the tail bends.</param>
    public Pose Swim(Stance stance, float rounds, float reach) => Wave(Body(stance, default), rounds, reach).Fins();

    /// <summary>Hangs from the top of its head, which stays where it is.</summary>
    public Pose Hang(Stance stance, float rounds, float reach) =>
        Wave(Body(stance, new Vector3(0, Height, 0) - TopOf(stance)), rounds, reach).Fins();

    private static Pose Body(Stance stance, Vector3 moved)
    {
        Vector3 neck = NeckOf(stance);
        return Pose.Rest.Upright()
            .Move(Skeleton.Hips, stance.Side + moved.X, stance.Up + moved.Y, stance.Ahead + moved.Z)
            .Turn(Skeleton.Hips, stance.Pitch, stance.Turn, stance.Roll)
            .Turn(Skeleton.Neck, neck.X, neck.Y, neck.Z)
            .Turn(Skeleton.Head, stance.Nod, stance.Look, stance.Tilt);
    }

    /// <summary>The head is the front of the body, and so it evens out only half of what that does.</summary>
    private static Vector3 NeckOf(Stance stance) => Posing.Smallest(Quaternion.Inverse(TurnOf(stance))) * 0.5f;

    private static Quaternion TurnOf(Stance stance) => Rotations.FromEuler(stance.Pitch, stance.Turn, stance.Roll);

    private static Vector3 TopOf(Stance stance)
    {
        Vector3 neck = NeckOf(stance);
        Vector3 top = HeadPlace + Vector3.Transform(HeadTop, Rotations.FromEuler(neck.X, neck.Y, neck.Z));
        return new Vector3(stance.Side, HoverHeight + stance.Up, stance.Ahead) + Vector3.Transform(top, TurnOf(stance));
    }

    private static IEnumerable<(string Name, string? Parent, Vector3 Place)> Fin(string body, string upper, string lower, string end, Vector3 joint)
    {
        foreach ((string side, int sign) in ((string, int)[])[("Left", -1), ("Right", 1)])
        {
            yield return (upper + side, body, joint with { X = sign * joint.X });
            yield return (lower + side, upper + side, new Vector3(0, -FinLength, 0));
            yield return (end + side, lower + side, new Vector3(0, -FinLength, 0));
        }
    }

    private Pose Wave(Pose pose, float rounds, float reach)
    {
        pose = Bend(pose, Skeleton.Chest, -0.3f, -0.1f);
        pose = Bend(pose, Skeleton.Tail, 0.6f, 0.14f);
        pose = Bend(pose, FourLegs.TailMiddle, 0.9f, 0.28f);
        return Bend(pose, FourLegs.TailTip, 1.1f, 0.44f);

        Pose Bend(Pose bent, string bone, float share, float later)
        {
            float degrees = reach * share * Postures.Wave(rounds - later);
            return wavesUpAndDown ? bent.Turn(bone, degrees) : bent.Turn(bone, 0, degrees);
        }
    }
}

/// <summary>What only swimmers can do with their arms.</summary>
public static class FinPosing
{
    /// <summary>Degrees: away from the body, and laid back.</summary>
    public static Pose Fins(this Pose pose, float outward = 50, float back = 34) => pose.RightFin(outward, back).LeftFin(outward, back);

    public static Pose RightFin(this Pose pose, float outward = 50, float back = 34) => pose.Turn(Skeleton.ArmRight, back, 0, outward);

    public static Pose LeftFin(this Pose pose, float outward = 50, float back = 34) => pose.Turn(Skeleton.ArmLeft, back, 0, -outward);
}
