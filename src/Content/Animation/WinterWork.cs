/*
 * Keyframed figure animation for working, leaping and playing in snow, all of it built once in
 * static field initialisers. Loops are functions of time: Loop calls a lambda whose Wave terms
 * make the body sway, and a shifted argument such as time - 0.1f lets one part trail another.
 * One-off moves list poses at positions from 0 to 1, whatever the clip's length, and pair the clip
 * with a name, a face and in one case a sound. Poses start from Relaxed or Pose.Rest and state
 * just what differs. Scoop serves both snowball makers and ends in the arm pose with which
 * ThrowSnowball begins.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Sounds;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>
/// What a workshop in the snow asks for: hammering, a back that aches, shields against snowballs, and leaps over half the landscape.
/// </summary>
public static class WinterWork
{
    /// <summary>Down into the knees with both fists behind, before a great leap.</summary>
    public static readonly Clip ReadyToLeap = Loop("Ready to leap", 0.4f, time => Relaxed.Stretch(Skeleton.Root, 0.86f)
        .Stand(down: 0.2f + 0.01f * Wave(time * 2), forward: -0.04f, bow: 22, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f))
        .Chest(bow: 18).Head(nod: -30).Arms(forward: -72, outward: 20, bend: 12));

    /// <summary>Knees up to the chin, fists ahead, and a cape of air behind.</summary>
    public static readonly Clip GreatLeap = Loop("Great leap", 0.5f, time => Pose.Rest.Upright().Stretch(Skeleton.Root, 1.05f)
        .Turn(Skeleton.Root, x: 8, z: 2 * Wave(time)).Move(Skeleton.Hips).Turn(Skeleton.Hips)
        .Chest(bow: -6).Head(nod: -12).RightArm(forward: 168, outward: 16 + 3 * Wave(time), bend: 4).LeftArm(forward: 30, outward: 60, bend: 60)
        .LeftLeg(forward: 74, knee: 96, outward: 10, toes: 20).RightLeg(forward: 8 + 5 * Wave(time), knee: 60, outward: 8, toes: 40));

    /// <summary>Twice as hard as it needs to be, with the tongue between the teeth.</summary>
    public static readonly Clip Hammering = Loop("Hammering", 0.67f, time => Pose.Rest
        .Chest(bow: 8 + 5 * Wave(time - 0.2f), turn: -6).Head(nod: 8 + 4 * Wave(time - 0.1f), tilt: 6)
        .RightArm(forward: 78 + 44 * Wave(time), outward: 10, bend: 40 + 30 * Wave(time + 0.08f))
        .LeftHand(-0.06f, 0.06f, 0.36f));

    /// <summary>Turns a piece over and over: does it belong there, or there?</summary>
    public static readonly Clip Puzzling = Loop("Puzzling", 3.2f, time => Pose.Rest
        .Chest(bow: 12 + 2 * Wave(time * 2), turn: 5 * Wave(time)).Head(nod: 12 + 3 * Wave(time * 2), turn: 10 * Wave(time + 0.1f), tilt: 7)
        .RightHand(0.1f + 0.14f * Wave(time), 0.1f + 0.04f * Wave(time * 4), 0.4f)
        .LeftHand(-0.24f, 0.3f, 0.26f));

    /// <summary>The same with a piece in each hand.</summary>
    public static readonly Clip PuzzlingWithBothHands = Loop("Puzzling with both hands", 2.4f, time => Pose.Rest
        .Chest(bow: 12, turn: -6 * Wave(time)).Head(nod: 12, turn: -9 * Wave(time + 0.1f), tilt: -6)
        .RightHand(0.16f + 0.1f * Wave(time), 0.1f + 0.04f * Wave(time * 2), 0.4f)
        .LeftHand(-0.16f + 0.1f * Wave(time + 0.3f), 0.1f + 0.04f * Wave(time * 2 + 0.5f), 0.4f));

    /// <summary>One fist and one knee on the ground, and everything round about jumps.</summary>
    public static readonly Move LandHeavily = new(
        Clip.Named("Land heavily", 0.9f)
            .Pose(0, Relaxed.Stretch(Skeleton.Root, 1.06f).Stand(down: 0.02f).Chest(bow: -6).Arms(outward: 110, bend: 10))
            .Pose(0.1f, Relaxed.Stretch(Skeleton.Root, 0.78f)
                .Stand(down: 0.26f, bow: 24, left: new Step(Out: 0.1f, Forward: 0.1f), right: new Step(Out: 0.1f, Forward: -0.12f))
                .Chest(bow: 26).Head(nod: -30).RightArm(forward: 60, outward: 10, bend: 6)
                .LeftArm(forward: -30, outward: 60, bend: 30), Ease.OutQuad)
            .Pose(0.46f, Relaxed.Stretch(Skeleton.Root, 0.9f)
                .Stand(down: 0.18f, bow: 16, left: new Step(Out: 0.1f, Forward: 0.08f), right: new Step(Out: 0.1f, Forward: -0.1f))
                .Chest(bow: 18).Head(nod: -26).RightArm(forward: 56, outward: 10, bend: 10).LeftArm(forward: -26, outward: 50, bend: 30))
            .Pose(0.76f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -8).Head(nod: -6).Arms(outward: 30, bend: 60), Ease.OutBack)
            .Pose(1, Relaxed),
        "SuperJump_Land")
    { Face = Expressions.Heroic };

    /// <summary>Both hands in the small of the back: that present was a heavy one.</summary>
    public static readonly Move StretchBack = new(
        Clip.Named("Stretch back", 2.3f)
            .Pose(0, Relaxed)
            .Pose(0.16f, Relaxed.Stand(down: 0.05f, bow: 26).Chest(bow: 26).Head(nod: -14).RightHand(0.2f, 0.02f, -0.24f, elbowOut: 4)
                .LeftHand(-0.2f, 0.02f, -0.24f, elbowOut: 4))
            .Pose(0.34f, Relaxed.Stand(down: 0.05f, bow: 24).Chest(bow: 24).Head(nod: -10).RightHand(0.2f, 0.02f, -0.24f, elbowOut: 4)
                .LeftHand(-0.2f, 0.02f, -0.24f, elbowOut: 4))
            .Pose(0.56f, Relaxed.Stretch(Skeleton.Root, 1.05f).Stand(forward: 0.06f, bow: -14).Chest(bow: -20).Head(nod: -16, tilt: 6)
                .RightHand(0.2f, 0.02f, -0.24f, elbowOut: 4).LeftHand(-0.2f, 0.02f, -0.24f, elbowOut: 4), Ease.OutBack)
            .Pose(0.82f, Relaxed.Stretch(Skeleton.Root, 1.03f).Stand(forward: 0.05f, bow: -10).Chest(bow: -16, tilt: 8)
                .Head(nod: -12, tilt: -6).RightHand(0.2f, 0.02f, -0.24f, elbowOut: 4).LeftHand(-0.2f, 0.02f, -0.24f, elbowOut: 4))
            .Pose(1, Relaxed),
        "StretchBack")
    { Face = Expressions.Landing };

    /// <summary>Out of the window with it!</summary>
    public static readonly Move SpawnPresent = new(
        Clip.Named("Spawn present", 0.9f)
            .Pose(0, Relaxed)
            .Pose(0.22f, Relaxed.Chest(bow: -14).Head(nod: -6).Arms(forward: 150, outward: 14, bend: 50), Ease.OutQuad)
            .Pose(0.42f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: 20).Head(nod: -18).Arms(forward: 100, outward: 18, bend: 4), Ease.OutBack)
            .Pose(0.74f, Relaxed.Chest(bow: 12).Head(nod: -12).Arms(forward: 84, outward: 22, bend: 14))
            .Pose(1, Relaxed),
        "SpawnPresent")
    { Face = Expressions.Laughing };

    /// <summary>Whoever is tapped on the nose shakes the whole head.</summary>
    public static readonly Move TapReaction = new(
        Clip.Named("Tap reaction", 0.9f)
            .Pose(0, Relaxed)
            .Pose(0.3f, Relaxed.Stand(down: 0.04f).Chest(bow: -6).Head(nod: 10))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(y: 20, z: 8, cycles: 3, from: 0.1f, to: 0.9f),
        "TapReaction")
    { Face = Expressions.Surprised, Sound = SoundIds.Hmm };

    /// <summary>Behind the shield with all that there is of him.</summary>
    public static readonly Move CoverWithShield = new(
        Clip.Named("Cover with shield", 1.6f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stretch(Skeleton.Root, 0.92f).Stand(down: 0.16f, bow: 12, left: new Step(Forward: -0.12f)).Chest(bow: 12)
                .Head(nod: 4).RightHand(0.02f, 0.3f, 0.42f).LeftHand(-0.08f, 0.2f, 0.34f), Ease.OutBack)
            .Pose(0.84f, Relaxed.Stretch(Skeleton.Root, 0.93f).Stand(down: 0.15f, bow: 12, left: new Step(Forward: -0.12f)).Chest(bow: 12)
                .Head(nod: -4, tilt: 6).RightHand(0.02f, 0.3f, 0.42f).LeftHand(-0.08f, 0.2f, 0.34f))
            .Pose(1, Relaxed),
        "CoverWithShield")
    { Face = Expressions.Landing };

    /// <summary>Drops onto the shield, ready to slide.</summary>
    public static readonly Move OnShield = new(
        Clip.Named("On shield", 0.7f)
            .Pose(0, Relaxed)
            .Pose(0.3f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -8).Arms(outward: 120, bend: 8), Ease.OutQuad)
            .Pose(0.7f, Relaxed.Stretch(Skeleton.Root, 0.9f).Stand(down: 0.16f, bow: 10).Chest(bow: 10).Head(nod: -12)
                .Arms(outward: 84, bend: 20), Ease.OutBack)
            .Pose(1, Relaxed.Stand(down: 0.08f).Arms(outward: 70, bend: 20)),
        "OnShield")
    { Face = Expressions.Laughing };

    /// <summary>Scoops up snow and pats it into a ball. It is in the hand at the mark.</summary>
    public static readonly Move MakeSnowball = new(Scoop("Make snowball"), "Snowball_Make") { Face = Expressions.Cheeky };

    /// <summary>One that needs both arms.</summary>
    public static readonly Move MakeGiantSnowball = new(Scoop("Make giant snowball"), "Snowball_Make_Giant") { Face = Expressions.Laughing };

    /// <summary>
    /// Begins with the right arm at 40, 18, 70, the last pose of Scoop, so that a throw after
    /// making a ball starts without a jump. The head turns against hips and chest to keep the face
    /// towards the target: 22 and 24 against -42 while winding up, then -16 and -26 against 34. The
    /// "release" mark at 0.42 lies three quarters of the way from the wind-up at 0.3 to the pose at
    /// 0.46, while the arm still swings from 156 towards 108. Whoever moves those poses has to move
    /// the mark too. The left foot stays at 0.2 after landing, so it doesn't slide.
    /// </summary>
    public static readonly Move ThrowSnowball = new(
        Clip.Named("Throw snowball", 0.9f)
            .Pose(0, Relaxed.RightArm(forward: 40, outward: 18, bend: 70))
            .Pose(0.3f, Relaxed.Stand(down: 0.05f, forward: -0.08f, bow: -8, turn: 22, left: new Step(Forward: 0.1f, Up: 0.05f))
                .Chest(bow: -12, turn: 24).Head(turn: -42, nod: 4).RightArm(forward: 156, outward: 56, bend: 20)
                .LeftArm(forward: 70, outward: 24, bend: 10), Ease.OutQuad)
            .Pose(0.46f, Relaxed.Stand(down: 0.08f, forward: 0.08f, bow: 10, turn: -16, left: new Step(Forward: 0.2f))
                .Chest(bow: 10, turn: -26).Head(turn: 34, nod: -18).RightArm(forward: 108, outward: 14, bend: 4)
                .LeftArm(forward: -36, outward: 30, bend: 30), Ease.OutQuad)
            .Pose(0.62f, Relaxed.Stand(down: 0.09f, forward: 0.1f, bow: 12, turn: -20, left: new Step(Forward: 0.2f))
                .Chest(bow: 12, turn: -28).Head(turn: 36, nod: -22).RightArm(forward: 40, outward: -10, bend: 10)
                .LeftArm(forward: -40, outward: 30, bend: 30))
            .Pose(1, Relaxed)
            .Mark("release", 0.42f),
        "Snowball_Throw")
    { Face = Expressions.Shouting };

    /// <summary>Snow in the face.</summary>
    public static readonly Move ReceiveHit = new(
        Clip.Named("Receive hit", 0.9f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stretch(Skeleton.Root, 0.95f)
                .Stand(down: 0.04f, forward: -0.08f, bow: -14, left: new Step(Forward: -0.12f)).Chest(bow: -18).Head(nod: -20)
                .Arms(forward: 50, outward: 76, bend: 16), Ease.OutQuad)
            .Pose(0.5f, Relaxed.Chest(bow: 8).Head(nod: 8).RightHand(0.08f, 0.62f, 0.3f).LeftHand(-0.08f, 0.62f, 0.3f))
            .Pose(1, Relaxed),
        "ReceiveHit")
    { Face = Expressions.Landing };

    /// <summary>As a dog does it.</summary>
    public static readonly Move Shake = new(
        Clip.Named("Shake off snow", 1)
            .Pose(0, Relaxed)
            .Pose(0.2f, Relaxed.Stretch(Skeleton.Root, 0.94f).Stand(down: 0.08f, bow: 8).Chest(bow: 10).Arms(outward: 40, bend: 20))
            .Pose(0.8f, Relaxed.Stand(down: 0.06f, bow: 6).Chest(bow: 8).Arms(outward: 36, bend: 20))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Chest).Swing(y: 24, cycles: 5, from: 0.1f, to: 0.9f)
            .Bone(Skeleton.Head).Swing(y: -30, cycles: 5, from: 0.1f, to: 0.9f),
        "Shake")
    { Face = Expressions.Landing };

    /// <summary>
    /// Both sizes of snowball use these same poses and differ just in the clip's name. The figure
    /// is lowest at 0.24 and upright with both hands before the chest at 0.48, so the "grip" mark
    /// at 0.3 falls just after the hands have been in the snow. From 0.48 to 0.84 the poses hardly
    /// change, and the swing of the right arm fills exactly that span with three pats; its limits
    /// must follow if those two poses move. The last pose doesn't return to plain Relaxed: it holds
    /// the right arm as ThrowSnowball expects it.
    /// </summary>
    private static Clip Scoop(string name) => Clip.Named(name, 1.1f)
        .Pose(0, Relaxed)
        .Pose(0.24f, Relaxed.Stretch(Skeleton.Root, 0.92f).Stand(down: 0.22f, bow: 34).Chest(bow: 30).Head(nod: -24)
            .Arms(forward: 50, outward: 4, bend: 4), Ease.OutQuad)
        .Pose(0.48f, Relaxed.Chest(bow: 4).Head(nod: 10).RightHand(0.06f, 0.16f, 0.36f).LeftHand(-0.06f, 0.16f, 0.36f), Ease.OutBack)
        .Pose(0.84f, Relaxed.Chest(bow: 4).Head(nod: 8, tilt: 6).RightHand(0.07f, 0.17f, 0.36f).LeftHand(-0.07f, 0.17f, 0.36f))
        .Pose(1, Relaxed.RightArm(forward: 40, outward: 18, bend: 70))
        .Bone(Skeleton.ArmRight).Swing(x: 10, cycles: 3, from: 0.48f, to: 0.84f)
        .Mark("grip", 0.3f);
}
