using System.Numerics;
using Bravonauts.Content.Figures;

namespace Bravonauts.Content.Animation;

/// <summary>A foot away from its place at rest.</summary>
/// <param name="Pitch">Degrees: above 0 the heel lifts, below 0 the toes.</param>
public readonly record struct Step(float Forward = 0, float Up = 0, float Out = 0, float Pitch = 0);

/// <summary>Words for the shared skeleton, so that a pose reads like a direction to an actor.</summary>
public static class Posing
{
    private const float ToDegrees = 180 / MathF.PI;
    private const float HipWidth = 0.13f;
    private const float LongestStretch = 0.1f;

    /// <summary>Heads are large and arms short: a raised arm grows by this share, or its hand would end at the cheek.</summary>
    private const float GrowthOfRaisedArms = 0.4f;

    /// <summary>
    /// Says of the whole figure that it is neither moved, turned nor stretched. What lasts says so, or a hop would show through it.
    /// </summary>
    public static Pose Upright(this Pose pose) => pose.Move(Skeleton.Root).Turn(Skeleton.Root).Scale(Skeleton.Root);

    /// <summary>Degrees from hanging: forward (90 straight ahead, 180 overhead) and outward; the elbow bends up and folds in.</summary>
    public static Pose RightArm(this Pose pose, float forward = 0, float outward = 0, float bend = 0, float fold = 0, float twist = 0) => pose
        .Turn(Skeleton.ArmRight, -forward, -twist, outward)
        .Turn(Skeleton.ForearmRight, -bend, 0, -fold)
        .Move(Skeleton.ForearmRight, y: -ReachOf(forward, outward));

    public static Pose LeftArm(this Pose pose, float forward = 0, float outward = 0, float bend = 0, float fold = 0, float twist = 0) => pose
        .Turn(Skeleton.ArmLeft, -forward, twist, -outward)
        .Turn(Skeleton.ForearmLeft, -bend, 0, fold)
        .Move(Skeleton.ForearmLeft, y: -ReachOf(forward, outward));

    public static Pose Arms(this Pose pose, float forward = 0, float outward = 0, float bend = 0, float fold = 0, float twist = 0) => pose
        .RightArm(forward, outward, bend, fold, twist)
        .LeftArm(forward, outward, bend, fold, twist);

    /// <summary>
    /// Brings the hand to a place, measured from the chest's joint, with a hanging elbow: (0, 0.6, 0.3) is before the mouth.
    /// Arms are short and bellies round, so a sleeve stretches a little for it. What is still out of reach is pointed at.
    /// </summary>
    /// <param name="elbowOut">How far the elbow stands out: above 3 it no longer hangs.</param>
    public static Pose RightHand(this Pose pose, float x, float y, float z, float elbowOut = 0.6f) =>
        Hand(pose, "Right", 1, new Vector3(x, y, z), elbowOut);

    public static Pose LeftHand(this Pose pose, float x, float y, float z, float elbowOut = 0.6f) =>
        Hand(pose, "Left", -1, new Vector3(x, y, z), elbowOut);

    /// <summary>Turns both hands so that what they hold stands upright and shows the child its front, wherever the arms point.</summary>
    /// <param name="tip">Degrees by which it is tipped to the mouth.</param>
    public static Pose Serving(this Pose pose, float tip = 0) => pose.Serving("Right", tip).Serving("Left", tip);

    /// <summary>Degrees: nods down, turns to its right, tilts to its left.</summary>
    public static Pose Head(this Pose pose, float nod = 0, float turn = 0, float tilt = 0) => pose.Turn(Skeleton.Head, nod, turn, tilt);

    public static Pose Chest(this Pose pose, float bow = 0, float turn = 0, float tilt = 0) => pose.Turn(Skeleton.Chest, bow, turn, tilt);

    /// <summary>
    /// Puts the hips somewhere and bends the legs so that the feet are where they should be.
    /// Too far away a foot comes along with the leg.
    /// </summary>
    public static Pose Stand(this Pose pose, float down = 0, float forward = 0, float side = 0, float bow = 0, float turn = 0,
        float tilt = 0, Step left = default, Step right = default)
    {
        var hips = new Vector3(side, -down, forward);
        Quaternion hipsTurn = Rotations.FromEuler(bow, turn, tilt);
        pose = pose.Move(Skeleton.Hips, hips.X, hips.Y, hips.Z).Turn(Skeleton.Hips, bow, turn, tilt);
        pose = Leg(pose, Skeleton.LegLeft, Skeleton.ShinLeft, Skeleton.FootLeft, -1, hips, hipsTurn, left);
        return Leg(pose, Skeleton.LegRight, Skeleton.ShinRight, Skeleton.FootRight, 1, hips, hipsTurn, right);
    }

    /// <summary>Legs that hang or kick in the air, in degrees: forward from the hip, and the knee bent.</summary>
    public static Pose LeftLeg(this Pose pose, float forward = 0, float knee = 0, float outward = 0, float toes = 0) => pose
        .Turn(Skeleton.LegLeft, -forward, 0, -outward).Turn(Skeleton.ShinLeft, knee).Turn(Skeleton.FootLeft, toes);

    public static Pose RightLeg(this Pose pose, float forward = 0, float knee = 0, float outward = 0, float toes = 0) => pose
        .Turn(Skeleton.LegRight, -forward, 0, outward).Turn(Skeleton.ShinRight, knee).Turn(Skeleton.FootRight, toes);

    public static Pose Legs(this Pose pose, float forward = 0, float knee = 0, float outward = 0, float toes = 0) =>
        pose.LeftLeg(forward, knee, outward, toes).RightLeg(forward, knee, outward, toes);

    /// <summary>How much longer an arm gets by being raised above the shoulder.</summary>
    private static float ReachOf(float forward, float outward)
    {
        float up = -MathF.Cos(forward / ToDegrees) * MathF.Cos(outward / ToDegrees);
        return GrowthOfRaisedArms * (Skeleton.UpperArmLength + Skeleton.ForearmLength) * Math.Clamp(up * 1.6f, 0, 1);
    }

    private static Pose Hand(Pose pose, string name, int side, Vector3 place, float elbowOut)
    {
        const float upper = Skeleton.UpperArmLength;
        const float lower = Skeleton.ForearmLength;
        Vector3 way = place - new Vector3(side * 0.25f, 0.36f, 0);
        float bend = 180 - Corner(upper, lower, Math.Clamp(way.Length(), 0.08f, upper + lower - 0.0005f));

        // The bent arm as it hangs, turned so that the hand points the right way and then about that way until the elbow hangs.
        Vector3 hanging = new Vector3(0, -upper, 0) + Vector3.Transform(new Vector3(0, -lower, 0), Rotations.FromEuler(-bend, 0, 0));
        Quaternion aimed = Rotations.FromTo(hanging, way);
        Vector3 elbow = Vector3.Transform(-Vector3.UnitY, aimed);
        float roll = Vectors.SignedAngle(Vectors.ProjectOnPlane(elbow, way),
            Vectors.ProjectOnPlane(new Vector3(side * elbowOut, -1, -0.2f), way), way);
        Vector3 turn = Smallest(Rotations.About(way, roll) * aimed);
        pose = pose.Turn("Arm" + name, turn.X, turn.Y, turn.Z).Turn("Forearm" + name, -bend);
        float missing = MathF.Min(way.Length() - upper - lower, LongestStretch);
        return pose.Move("Forearm" + name, y: -MathF.Max(0, missing));
    }

    private static Pose Serving(this Pose pose, string side, float tip)
    {
        Quaternion arm = Rotations.FromEuler(pose.TurnOf("Arm" + side)) * Rotations.FromEuler(pose.TurnOf("Forearm" + side));
        Vector3 turn = Smallest(Quaternion.Inverse(arm) * Rotations.FromEuler(-90 - tip, 0, 0));
        return pose.Turn("Hand" + side, turn.X, turn.Y, turn.Z);
    }

    private static Pose Leg(Pose pose, string thigh, string shin, string foot, int side, Vector3 hips, Quaternion hipsTurn, Step step)
    {
        Vector3 joint = hips + Vector3.Transform(new Vector3(side * HipWidth, 0, 0), hipsTurn);
        return pose.Limb((thigh, shin, foot), Skeleton.ThighLength, AnkleOf(step, side) - joint, hipsTurn, step.Pitch);
    }

    /// <summary>Bends a limb of two equally long bones so that its end gets where it should be, and stands level there.</summary>
    /// <param name="length">Of each of the two bones.</param>
    /// <param name="way">From the joint that it hangs on to its end.</param>
    /// <param name="body">How that joint's bone is turned.</param>
    /// <param name="pitch">Degrees by which the end is tilted forward.</param>
    /// <param name="knee">1 if the joint between them points forward, −1 if backward.</param>
    /// <param name="give">How much longer it gets for what is out of reach.</param>
    internal static Pose Limb(this Pose pose, (string Upper, string Lower, string End) bones, float length, Vector3 way, Quaternion body,
        float pitch = 0, int knee = 1, float give = 0)
    {
        way = Vector3.Transform(way, Quaternion.Inverse(body));
        float distance = way.Length();
        float reach = Math.Clamp(distance, length * 0.57f, 2 * length - 0.0005f);
        way = Vector3.Normalize(way);

        // Both bones and the way to the end make a triangle.
        float atJoint = Corner(length, reach, length);
        float bend = knee * (180 - Corner(length, length, reach));
        float swing = MathF.Atan2(-way.Z, -way.Y) * ToDegrees - knee * atJoint;
        float spread = MathF.Asin(Math.Clamp(way.X, -1, 1)) * ToDegrees;
        Quaternion limb = body * Rotations.FromEuler(swing, 0, spread) * Rotations.FromEuler(bend, 0, 0);
        Vector3 level = Smallest(Quaternion.Inverse(limb) * Rotations.FromEuler(pitch, 0, 0));
        pose = pose.Turn(bones.Upper, swing, 0, spread).Turn(bones.Lower, bend).Turn(bones.End, level.X, level.Y, level.Z);
        return give > 0 ? pose.Move(bones.Lower, y: -Math.Clamp(distance - 2 * length, 0, give)) : pose;
    }

    /// <summary>Where the ankle is, measured from the hips' place at rest. A lifted heel turns about the toes.</summary>
    private static Vector3 AnkleOf(Step step, int side)
    {
        float pivot = step.Pitch > 0 ? 0.13f : -0.07f;
        float angle = step.Pitch / ToDegrees;
        float lift = pivot * MathF.Sin(angle) + Skeleton.AnkleHeight * (MathF.Cos(angle) - 1);
        float shift = pivot * (1 - MathF.Cos(angle)) + Skeleton.AnkleHeight * MathF.Sin(angle);
        return new Vector3(side * (HipWidth + step.Out), step.Up + lift - Skeleton.ThighLength - Skeleton.ShinLength, step.Forward + shift);
    }

    /// <summary>The angle between the first two sides of a triangle, in degrees.</summary>
    private static float Corner(float a, float b, float opposite) =>
        MathF.Acos(Math.Clamp((a * a + b * b - opposite * opposite) / (2 * a * b), -1, 1)) * ToDegrees;

    /// <summary>Of the two ways to write a turn in degrees the plainer one: poses are mixed by their degrees.</summary>
    internal static Vector3 Smallest(Quaternion turn)
    {
        Vector3 one = Signed(Rotations.ToEuler(turn));
        Vector3 other = Signed(new Vector3(180 - one.X, one.Y + 180, one.Z + 180));
        return MathF.Abs(one.Y) + MathF.Abs(one.Z) <= MathF.Abs(other.Y) + MathF.Abs(other.Z) ? one : other;
    }

    private static Vector3 Signed(Vector3 degrees) => new(
        Rotations.DeltaAngle(0, degrees.X), Rotations.DeltaAngle(0, degrees.Y), Rotations.DeltaAngle(0, degrees.Z));
}
