using System.Numerics;
using Bravonauts.Content.Figures;

namespace Bravonauts.Content.Animation;

/// <summary>What the whole body does for as long as something lasts: standing, walking, hanging from a finger, falling, sitting, sleeping.</summary>
public static class Postures
{
    /// <summary>Standing at ease. Most movements start from it and come back to it.</summary>
    public static readonly Pose Relaxed = Pose.Rest.Upright().Arms(outward: 14, bend: 14).Chest().Head().Stand();

    internal static readonly Pose HandsOnHips = Relaxed.RightHand(0.37f, 0.12f, 0.07f, elbowOut: 8).LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8);

    /// <summary>
    /// Breathes, and shifts its weight from one leg to the other, whose knee then goes soft. The hand above the leg that carries rests on
    /// the hip.
    /// </summary>
    public static readonly Clip Idle = Loop("Idle", 8.4f, poses: 60, poseAt: time => Relaxed
        .Stand(down: 0.012f + 0.006f * Wave(time * 6), side: 0.036f * Weight(time), tilt: 4 * Weight(time),
            left: new Step(Pitch: 15 * MathF.Max(0, Weight(time))), right: new Step(Pitch: 15 * MathF.Max(0, -Weight(time))))
        .Chest(bow: -1.2f * Wave(time * 6), tilt: -6 * Weight(time))
        .Head(nod: 1.5f * Wave(time * 6 - 0.15f), turn: 2 * Wave(time * 2 + 0.2f), tilt: 6 * Weight(time - 0.03f))
        .Arms(forward: 2 * Wave(time * 6 - 0.1f), outward: 14 - 2.5f * Wave(time * 6), bend: 16)
        .RestHand("Right", Weight(time - 0.02f))
        .RestHand("Left", -Weight(time - 0.02f)))
        .Bone(Skeleton.Chest).Pulse(x: 0.012f, y: 0.014f, z: 0.03f, cycles: 6)
        .Bone(Skeleton.Topping).Swing(x: 3, z: 4, cycles: 2, phase: 0.1f)
        .Bone(Skeleton.Tail).Swing(y: 12, cycles: 4);

    /// <summary>By speed; between two of them both stride and pace are mixed.</summary>
    public static readonly Motion Walk = Blend.Along("walkSpeed",
        (0, new Gait("Trip", Speed: 0, Round: 0.8f, Contact: 0.6f, Lift: 0.04f, Bounce: 0.012f, ArmSwing: 10, ElbowBend: 20).ToClip()),
        (0.7f, new Gait("Stroll", Speed: 0.7f, Round: 0.72f, Contact: 0.54f, Lift: 0.05f, Bounce: 0.014f,
            Lean: 2, ArmSwing: 18, ElbowBend: 18).ToClip()),
        (2, new Gait("Walk", Speed: 2, Round: 0.5f, Contact: 0.42f, Lift: 0.09f, Bounce: 0.024f, Lean: 5, ArmSwing: 34, ElbowBend: 25).ToClip()),
        (3, new Gait("Run", Speed: 3, Round: 0.42f, Contact: 0.3f, Lift: 0.15f, Bounce: 0.04f, Lean: 12, ArmSwing: 45, ElbowBend: 75).ToClip()),
        (4, new Gait("Sprint", Speed: 4, Round: 0.4f, Contact: 0.27f, Lift: 0.2f, Bounce: 0.045f, Lean: 16, ArmSwing: 52, ElbowBend: 90).ToClip()),
        (5, new Gait("Dash", Speed: 5, Round: 0.35f, Contact: 0.25f, Lift: 0.21f, Bounce: 0.046f, Lean: 17, ArmSwing: 54, ElbowBend: 92).ToClip()));

    /// <summary>
    /// Dangles from the top of the head, where a finger holds it, and paddles with its legs. By its mood it kicks and pumps
    /// its fists, or flies with arms and legs spread out.
    /// </summary>
    public static readonly Motion Hanging = Blend.Along("hangingMood",
        (-1, Loop("Hanging crossly", 0.8f, time => Dangle(Wave(time) * 4, 0)
            .Arms(forward: 62 + 16 * Wave(time * 2), outward: 24, bend: 78)
            .Chest(bow: 6, turn: 14 * Wave(time))
            .Head(nod: 2, turn: -18 * Wave(time), tilt: 5 * Wave(time))
            .LeftLeg(forward: 24 + 44 * Wave(time * 2), knee: 46 + 34 * Wave(time * 2 + 0.3f), outward: 9, toes: 10)
            .RightLeg(forward: 24 - 44 * Wave(time * 2), knee: 46 - 34 * Wave(time * 2 + 0.3f), outward: 9, toes: 10))),
        (0, Loop("Hanging", 1.9f, time => Dangle(Wave(time) * 3, Wave(time * 2 + 0.1f) * 2)
            .Arms(forward: 20 + 8 * Wave(time * 2), outward: 44 + 9 * Wave(time * 2 + 0.2f), bend: 28)
            .Chest(tilt: -3 * Wave(time + 0.1f))
            .Head(nod: -8, tilt: 5 * Wave(time + 0.15f))
            .LeftLeg(forward: 14 + 20 * Wave(time * 2), knee: 32 + 20 * Wave(time * 2 + 0.3f), outward: 7, toes: 25)
            .RightLeg(forward: 14 - 20 * Wave(time * 2), knee: 32 - 20 * Wave(time * 2 + 0.3f), outward: 7, toes: 25))),
        (1, Loop("Hanging gladly", 1.1f, time => Dangle(0, Wave(time) * 3)
            .RightArm(forward: 10, outward: 112 + 14 * Wave(time * 2), bend: 8)
            .LeftArm(forward: 10, outward: 112 + 14 * Wave(time * 2 + 0.5f), bend: 8)
            .Chest(bow: -6)
            .Head(nod: -10, tilt: 7 * Wave(time))
            .LeftLeg(forward: 6 + 16 * Wave(time * 2), knee: 18 + 12 * Wave(time * 2), outward: 26, toes: 30)
            .RightLeg(forward: 6 - 16 * Wave(time * 2), knee: 18 - 12 * Wave(time * 2), outward: 26, toes: 30))));

    /// <summary>Stretched by the wind, with whirling arms and running legs.</summary>
    public static readonly Clip Falling = Loop("Falling", 0.5f, time => Pose.Rest.Upright()
        .Stretch(Skeleton.Root, 1.07f)
        .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: 10)
        .Chest(bow: 8, tilt: 5 * Wave(time))
        .Head(nod: -14, tilt: 6 * Wave(time + 0.3f))
        .RightArm(forward: 20 + 22 * Wave(time), outward: 128 + 20 * Wave(time + 0.25f), bend: 20)
        .LeftArm(forward: 20 + 22 * Wave(time + 0.5f), outward: 128 + 20 * Wave(time + 0.75f), bend: 20)
        .LeftLeg(forward: 12 + 32 * Wave(time), knee: 48 + 26 * Wave(time + 0.3f), outward: 12, toes: 20)
        .RightLeg(forward: 12 - 32 * Wave(time), knee: 48 - 26 * Wave(time + 0.3f), outward: 12, toes: 20))
        .Bone(Skeleton.Cloak).Turn(0, x: 130).Swing(x: 12, cycles: 2)
        .Bone(Skeleton.Topping).Swing(x: 20, z: 15, cycles: 2);

    /// <summary>Lies on a cushion of air, spread out like a star, and rocks on it.</summary>
    public static readonly Clip Windblown = Loop("Windblown", 1.3f, time => Pose.Rest.Upright()
        .Turn(Skeleton.Root, x: 9 * Wave(time), z: 12 * Wave(time + 0.2f))
        .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: -8)
        .Chest(bow: -8, tilt: 5 * Wave(time))
        .Head(nod: -8, tilt: 8 * Wave(time + 0.1f))
        .RightArm(forward: 10 + 8 * Wave(time * 3), outward: 112 + 14 * Wave(time * 2), bend: 10)
        .LeftArm(forward: 10 + 8 * Wave(time * 3 + 0.5f), outward: 112 + 14 * Wave(time * 2 + 0.5f), bend: 10)
        .LeftLeg(forward: 10 + 12 * Wave(time * 2), knee: 20 + 12 * Wave(time * 3), outward: 32, toes: 24)
        .RightLeg(forward: 10 - 12 * Wave(time * 2), knee: 20 - 12 * Wave(time * 3), outward: 32, toes: 24))
        .Bone(Skeleton.Cloak).Turn(0, x: 120).Swing(x: 16, cycles: 3)
        .Bone(Skeleton.Topping).Swing(x: 20, z: 18, cycles: 3);

    /// <summary>On a seat whose top is where the feet would stand: legs straight out. They swing now more and now less.</summary>
    public static readonly Clip Sitting = Loop("Sitting", 5.6f, poses: 56,
        poseAt: time => Seated(Wave(time * 6) * (0.75f + 0.55f * Wave(time + 0.1f)), bow: 2)
        .Chest(bow: -1 * Wave(time * 4), tilt: 4 * Wave(time * 2) * (0.7f + 0.5f * Wave(time + 0.1f)))
        .Head(nod: 1.5f * Wave(time * 4 - 0.1f), turn: 4 * Wave(time), tilt: -5 * Wave(time * 2 - 0.06f) * (0.7f + 0.5f * Wave(time + 0.1f)))
        .Arms(forward: 24, outward: 12, bend: 22 + 3 * Wave(time * 4)))
        .Bone(Skeleton.Chest).Pulse(x: 0.012f, y: 0.014f, z: 0.03f, cycles: 4);

    /// <summary>The arms of somebody on a swing, who leans back and bends forward with it.</summary>
    public static readonly Clip HoldingRopes = Loop("Holding ropes", 2.4f, time => Pose.Rest
        .Chest(bow: -3 + 9 * Wave(time))
        .Head(nod: -5 - 5 * Wave(time - 0.06f), tilt: 4 * Wave(time))
        .RightHand(0.5f, 0.46f, 0.06f)
        .LeftHand(-0.5f, 0.46f, 0.06f));

    /// <summary>Both hands on the wheel, which is a hand's breadth before the belly. It never stands quite still.</summary>
    public static readonly Clip Steering = Loop("Steering", 1.8f, time => Pose.Rest
        .Chest(bow: 5 + 2 * Wave(time * 2), tilt: 7 * Wave(time))
        .Head(nod: -5, turn: 6 * Wave(time), tilt: -9 * Wave(time - 0.08f))
        .RightHand(0.17f, 0.2f + 0.045f * Wave(time), 0.36f)
        .LeftHand(-0.17f, 0.2f - 0.045f * Wave(time), 0.36f));

    /// <summary>The arms of somebody who rushes down and loves it.</summary>
    public static readonly Clip ArmsUp = Loop("Arms up", 0.7f, time => Pose.Rest
        .Chest(bow: -6 + 2 * Wave(time))
        .Head(nod: -8, tilt: 5 * Wave(time))
        .RightArm(outward: 134 + 9 * Wave(time * 2), bend: 8)
        .LeftArm(outward: 134 + 9 * Wave(time * 2 + 0.3f), bend: 8));

    /// <summary>Slumped on the ground with a heavy head. Breathes in slowly; a puff may rise when the breath goes out.</summary>
    public static readonly Clip Sleeping = Loop("Sleeping", 3.2f, time => Seated(0, bow: -6)
        .Chest(bow: 16 - 5 * Wave(time), tilt: 5)
        .Head(nod: 20 - 9 * Wave(time - 0.06f), turn: 8, tilt: 16 - 3 * Wave(time - 0.06f))
        .Arms(forward: 14 + 3 * Wave(time), outward: 12, bend: 24))
        .Bone(Skeleton.Chest).Pulse(x: 0.03f, y: 0.035f, z: 0.07f)
        .Bone(Skeleton.Topping).Turn(0, z: 25).Swing(z: 8, phase: -0.1f);

    /// <summary>On the back, with the hands behind the head. What it lies on rocks a little.</summary>
    public static readonly Clip Reclining = Loop("Reclining", 3.6f, time => Pose.Rest
        .Move(Skeleton.Root, y: 0.3f + 0.05f * Wave(time), z: 0.55f).Turn(Skeleton.Root, x: -74 + 3 * Wave(time - 0.1f), z: 4 * Wave(time * 2))
        .Move(Skeleton.Hips).Turn(Skeleton.Hips)
        .Chest(bow: 8).Head(nod: 26, tilt: 5 * Wave(time))
        .Arms(outward: 150, bend: 96)
        .LeftLeg(forward: 10 + 5 * Wave(time * 2), knee: 10, outward: 9, toes: 20)
        .RightLeg(forward: 10 - 5 * Wave(time * 2), knee: 10, outward: 9, toes: 20));

    /// <summary>On ice, with soft knees and both hands on a stick whose blade is at the right foot.</summary>
    public static readonly Clip Skating = Loop("Skating", 1.7f, time => Relaxed
        .Stand(down: 0.09f + 0.015f * Wave(time * 2), forward: -0.04f, side: 0.05f * Wave(time), bow: 8, tilt: 3 * Wave(time),
            left: new Step(Out: 0.08f), right: new Step(Out: 0.08f))
        .Chest(bow: 10 + 2 * Wave(time * 2), tilt: -4 * Wave(time))
        .Head(nod: -14, turn: 5 * Wave(time), tilt: 5 * Wave(time - 0.08f))
        .RightHand(0.22f, 0, 0.34f + 0.02f * Wave(time * 2))
        .LeftHand(-0.02f, 0.2f, 0.32f + 0.02f * Wave(time * 2)));

    /// <summary>Deep in the knees, with a ski pole in each hand.</summary>
    public static readonly Clip Skiing = Loop("Skiing", 1.2f, time => Relaxed
        .Stand(down: 0.13f + 0.02f * Wave(time * 2), forward: -0.05f, bow: 12, left: new Step(Out: 0.04f), right: new Step(Out: 0.04f))
        .Chest(bow: 14 + 3 * Wave(time * 2), tilt: 3 * Wave(time))
        .Head(nod: -22 - 2 * Wave(time * 2), tilt: -5 * Wave(time - 0.08f))
        .RightHand(0.42f, 0.16f + 0.02f * Wave(time * 2), 0.24f)
        .LeftHand(-0.42f, 0.16f - 0.02f * Wave(time * 2), 0.24f));

    /// <summary>Pulls at something that is too heavy, and trembles.</summary>
    public static readonly Clip Struggling = Loop("Struggling", 0.9f, time => Relaxed
        .Stand(down: 0.13f + 0.02f * Wave(time), forward: -0.08f - 0.025f * Wave(time), bow: 22, left: new Step(Forward: 0.1f, Out: 0.05f),
            right: new Step(Forward: -0.04f, Out: 0.05f))
        .Chest(bow: 24 + 5 * Wave(time), tilt: 3 * Wave(time * 2))
        .Head(nod: -26 - 5 * Wave(time), tilt: 6 * Wave(time))
        .Arms(forward: 68 - 6 * Wave(time), outward: 4, bend: 12 + 8 * Wave(time)))
        .Bone(Skeleton.Chest).Swing(z: 1.6f, cycles: 9)
        .Bone(Skeleton.Head).Swing(z: 2.2f, cycles: 9);

    /// <summary>Both hands under something wide that lies on the head.</summary>
    public static readonly Clip HoldingUp = Loop("Holding up", 2.4f, time => Pose.Rest
        .Arms(outward: 152 + 2 * Wave(time), bend: 10)
        .Stretch(Skeleton.ArmLeft, 1.3f).Stretch(Skeleton.ArmRight, 1.3f));

    /// <summary>The knees give way under a load, and tremble.</summary>
    public static readonly Clip Straining = Loop("Straining", 0.8f, time => Relaxed
        .Stand(down: 0.1f + 0.015f * Wave(time * 2), side: 0.05f * Wave(time), left: new Step(Out: 0.12f), right: new Step(Out: 0.12f))
        .Chest(tilt: 5 * Wave(time))
        .Head(nod: 4, tilt: -6 * Wave(time)))
        .Bone(Skeleton.Chest).Swing(z: 1.6f, cycles: 8)
        .Bone(Skeleton.Head).Swing(z: 2.4f, cycles: 8);

    /// <summary>Crouched with the arms back, ready to be thrown into the air.</summary>
    public static readonly Clip BentForward = Loop("Bent forward", 1.4f, time => Relaxed
        .Stand(down: 0.16f + 0.015f * Wave(time * 2), forward: -0.05f, bow: 24, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f))
        .Chest(bow: 20 + 2 * Wave(time * 2), tilt: 2 * Wave(time))
        .Head(nod: -34 - 2 * Wave(time * 2 - 0.1f), tilt: -4 * Wave(time))
        .Arms(forward: -52 - 5 * Wave(time * 2 - 0.15f), outward: 26, bend: 8));

    /// <summary>Goes to 1 and to −1 and back in each round.</summary>
    public static float Wave(float rounds) => MathF.Sin(rounds * MathF.Tau);

    /// <summary>From one leg to the other: rests on each for a while.</summary>
    private static float Weight(float rounds)
    {
        float wave = Wave(rounds);
        return wave * (1.5f - 0.5f * wave * wave);
    }

    /// <param name="share">From 0, where the pose has the arm, to 1, on the hip.</param>
    private static Pose RestHand(this Pose pose, string side, float share)
    {
        share = Math.Clamp(share * 1.25f, 0, 1);
        share *= share * (3 - 2 * share);
        foreach (string bone in (ReadOnlySpan<string>)["Arm" + side, "Forearm" + side])
        {
            Vector3 turn = Vector3.Lerp(pose.TurnOf(bone), HandsOnHips.TurnOf(bone), share);
            pose = pose.Turn(bone, turn.X, turn.Y, turn.Z);
        }

        return pose;
    }

    /// <summary>A movement without an end, given as the pose at each share of a round.</summary>
    public static Clip Loop(string name, float seconds, Func<float, Pose> poseAt, int poses = 24)
    {
        Clip clip = Clip.Named(name, seconds).Looping();
        for (int i = 0; i <= poses; i++)
        {
            clip.Pose((float)i / poses, poseAt((float)i / poses));
        }

        return clip;
    }

    /// <summary>Swings about the top of the head, which stays under the finger, and is drawn a little longer by its weight.</summary>
    private static Pose Dangle(float sideways, float forward)
    {
        const float stretch = 1.05f;
        var top = new Vector3(0, Skeleton.Height, 0);
        Vector3 place = top - Vector3.Transform(top * stretch, Rotations.FromEuler(forward, 0, sideways));
        return Pose.Rest
            .Turn(Skeleton.Root, forward, 0, sideways)
            .Move(Skeleton.Root, place.X, place.Y, place.Z)
            .Stretch(Skeleton.Root, stretch)
            .Move(Skeleton.Hips).Turn(Skeleton.Hips);
    }

    private static Pose Seated(float swing, float bow) => Pose.Rest.Upright()
        .Move(Skeleton.Hips, y: 0.1f - Skeleton.HipHeight).Turn(Skeleton.Hips, bow)
        .LeftLeg(forward: 90 + bow + 9 * swing, knee: 7 + 7 * swing, outward: 10, toes: 12)
        .RightLeg(forward: 90 + bow - 9 * swing, knee: 7 - 7 * swing, outward: 10, toes: 12);
}
