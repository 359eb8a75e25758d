/*
 * Builds the keyframed moves of a great jump, from crouch to crater, and two feats of strength
 * done on the ground. TakeOff ends stretched out in the air instead of in Relaxed, ChangeDirection
 * and Dive begin and end in airborne poses made from Pose.Rest, and Land begins squashed in Struck
 * and brings the body back to Relaxed. CatchFromAbove also ends away from Relaxed, with the arms
 * overhead at nearly the angles of Postures.HoldingUp, so a load can stay up there. The jump moves
 * share one closing name, "StopSuperJump", and the two feats share "StopMuscles".
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What a strong hero does between the ground and the clouds.</summary>
public static class Smashing
{
    /// <summary>
    /// The crouch before the jump, used by TakeOff at 0.3 and, through Times(1.08f), at 0.68, so
    /// that the body stays gathered for about 0.3 of its 0.8 seconds while the chest trembles. That
    /// tremble runs from 0.3 to 0.7 and the take-off mark is at 0.72, just as the body shoots from
    /// a stretch of 0.8 towards 1.2; these times belong together and should be moved together. The
    /// head nods back by 30 against the forward bows of 20 and 22, which keeps the face up. It must
    /// be written above TakeOff, whose initialiser reads it.
    /// </summary>
    private static readonly Pose Gathered = Relaxed.Stretch(Skeleton.Root, 0.8f)
        .Stand(down: 0.23f, bow: 20, left: new Step(Out: 0.07f), right: new Step(Out: 0.07f)).Chest(bow: 22).Head(nod: -30)
        .Arms(forward: -58, outward: 30, bend: 24);

    /// <summary>One knee and one fist on the ground.</summary>
    private static readonly Pose Struck = Relaxed.Stretch(Skeleton.Root, 0.9f)
        .Stand(down: 0.22f, forward: -0.02f, bow: 12, left: new Step(Forward: 0.12f, Out: 0.1f),
            right: new Step(Forward: -0.1f, Out: 0.06f, Pitch: 40))
        .Chest(bow: 20, turn: -14).Head(nod: -16, turn: 10).RightArm(forward: 48, outward: 2, bend: 2).LeftArm(forward: -46, outward: 66, bend: 26);

    /// <summary>Gathers all its strength. Leaves the ground at its mark.</summary>
    public static readonly Move TakeOff = new(
        Clip.Named("Blast off", 0.8f)
            .Pose(0, Relaxed)
            .Pose(0.3f, Gathered, Ease.OutQuad)
            .Pose(0.68f, Gathered.Times(1.08f))
            .Pose(0.82f, Relaxed.Stretch(Skeleton.Root, 1.2f).Move(Skeleton.Hips).Chest(bow: -14).Head(nod: -20)
                .Arms(forward: 176, outward: 20, bend: 4).Legs(forward: -10, knee: 10, outward: 8, toes: 46), Ease.OutQuad)
            .Pose(1, Relaxed.Stretch(Skeleton.Root, 1.08f).Move(Skeleton.Hips).Chest(bow: -10).Head(nod: -14)
                .Arms(forward: 170, outward: 22, bend: 10).Legs(forward: 20, knee: 50, outward: 12, toes: 30))
            .Bone(Skeleton.Chest).Swing(z: 2.4f, cycles: 9, from: 0.3f, to: 0.7f)
            .Mark("take-off", 0.72f),
        "SuperJumpStart", "StopSuperJump")
    { Face = Expressions.Shouting, Sound = SoundIds.Shout };

    /// <summary>In the air already: throws itself about.</summary>
    public static readonly Move ChangeDirection = new(
        Clip.Named("Change direction", 0.5f)
            .Pose(0, Pose.Rest.Upright().Move(Skeleton.Hips).Turn(Skeleton.Hips).Chest(turn: 26).Head(turn: -20)
                .Arms(forward: 30, outward: 90, bend: 20).Legs(forward: 30, knee: 60, outward: 14))
            .Pose(0.5f, Pose.Rest.Upright().Move(Skeleton.Hips).Turn(Skeleton.Hips).Chest(turn: -34).Head(turn: 26)
                .Arms(forward: 70, outward: 60, bend: 60).Legs(forward: 80, knee: 100, outward: 14), Ease.OutQuad)
            .Pose(1, Pose.Rest.Upright().Move(Skeleton.Hips).Turn(Skeleton.Hips).Chest(bow: -10).Head(nod: -8)
                .Arms(forward: 172, outward: 24, bend: 20).Legs(forward: 44, knee: 70, outward: 14))
            .Mark("turn", 0.5f),
        "SuperJumpTurn", "StopSuperJump")
    { Face = Expressions.Heroic };

    /// <summary>From the top of a jump down on somebody's head, or the ground's.</summary>
    public static readonly Move Dive = new(
        Clip.Named("Super dive", 0.4f)
            .Pose(0, Pose.Rest.Upright().Move(Skeleton.Hips).Turn(Skeleton.Hips).Chest(bow: 10).Head(nod: 10)
                .Arms(forward: 80, outward: 30, bend: 70).Legs(forward: 70, knee: 100, outward: 16))
            .Pose(1, Pose.Rest.Upright().Move(Skeleton.Hips).Turn(Skeleton.Hips).Chest(bow: -14).Head(nod: 20)
                .Arms(forward: 178, outward: 28, bend: 44).Legs(forward: 58, knee: 108, outward: 22), Ease.OutBack),
        "SuperJumpFall", "StopSuperJump")
    { Face = Expressions.Shouting, Sound = SoundIds.Falling };

    /// <summary>Looks up from the hole it has made, and is quite pleased.</summary>
    public static readonly Move Land = new(
        Clip.Named("Super landing", 1.5f)
            .Pose(0, Struck.Stretch(Skeleton.Root, 0.7f))
            .Pose(0.12f, Struck.Stretch(Skeleton.Root, 0.9f), Ease.OutBack)
            .Pose(0.42f, Struck)
            .Pose(0.54f, Struck.Head(nod: -44, turn: 12), Ease.InOutQuad)
            .Pose(0.66f, Struck.Head(nod: -44, turn: 12))
            .Pose(0.82f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -12).Head(nod: -10).RightHand(0.42f, 0.14f, 0.08f, elbowOut: 8)
                .LeftHand(-0.42f, 0.14f, 0.08f, elbowOut: 8), Ease.OutBack)
            .Pose(0.92f, Relaxed.Chest(bow: -10).Head(nod: -8).RightHand(0.42f, 0.14f, 0.08f, elbowOut: 8)
                .LeftHand(-0.42f, 0.14f, 0.08f, elbowOut: 8))
            .Pose(1, Relaxed)
            .Mark("oof", 0.25f),
        "SuperJumpLand", "StopSuperJump")
    { Face = Expressions.Proud, PassingFaces = [(Expressions.Shouting, 0, 0.3f)] };

    /// <summary>Something heavy comes down into the raised hands.</summary>
    public static readonly Move CatchFromAbove = new(
        Clip.Named("Catch from above", 1.2f)
            .Pose(0, Relaxed)
            .Pose(0.22f, Relaxed.Stretch(Skeleton.Root, 1.04f).Chest(bow: -8).Head(nod: -26).Arms(outward: 146, bend: 8), Ease.OutBack)
            .Pose(0.42f, Relaxed.Stretch(Skeleton.Root, 1.04f).Chest(bow: -8).Head(nod: -26).Arms(outward: 150, bend: 6))
            .Pose(0.52f, Relaxed.Stretch(Skeleton.Root, 0.86f).Stand(down: 0.16f, left: new Step(Out: 0.1f), right: new Step(Out: 0.1f))
                .Head(nod: 10).Arms(outward: 132, bend: 46), Ease.OutQuad)
            .Pose(0.8f, Relaxed.Stretch(Skeleton.Root, 1.03f).Arms(outward: 150, bend: 8), Ease.OutBack)
            .Pose(1, Relaxed.Arms(outward: 152, bend: 10)),
        "CatchFromAbove", "StopMuscles")
    { Face = Expressions.Surprised, Sound = SoundIds.Effort };

    /// <summary>Left, right, and both.</summary>
    public static readonly Move ShowMuscles = new(
        Clip.Named("Show muscles", 2.2f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stand(down: 0.05f, side: 0.04f).Chest(turn: 14, tilt: 6).Head(turn: 26, tilt: 4)
                .RightArm(outward: 96, bend: 0, fold: -112).LeftArm(forward: -10, outward: 30, bend: 60), Ease.OutBack)
            .Pose(0.3f, Relaxed.Stand(down: 0.05f, side: 0.04f).Chest(turn: 14, tilt: 6).Head(turn: 26, tilt: 4)
                .RightArm(outward: 100, bend: 0, fold: -120).LeftArm(forward: -10, outward: 30, bend: 60))
            .Pose(0.42f, Relaxed.Stand(down: 0.05f, side: -0.04f).Chest(turn: -14, tilt: -6).Head(turn: -26, tilt: -4)
                .LeftArm(outward: 96, bend: 0, fold: -112).RightArm(forward: -10, outward: 30, bend: 60), Ease.OutBack)
            .Pose(0.56f, Relaxed.Stand(down: 0.05f, side: -0.04f).Chest(turn: -14, tilt: -6).Head(turn: -26, tilt: -4)
                .LeftArm(outward: 100, bend: 0, fold: -120).RightArm(forward: -10, outward: 30, bend: 60))
            .Pose(0.7f, Relaxed.Stretch(Skeleton.Root, 1.07f).Chest(bow: -12).Head(nod: -10).Arms(outward: 98, fold: -116), Ease.OutBack)
            .Pose(0.88f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -10).Head(nod: -8).Arms(outward: 102, fold: -122))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Chest).Pulse(x: 0.03f, y: 0.02f, z: 0.03f, cycles: 8, from: 0.66f, to: 0.9f),
        "ShowMuscles", "StopMuscles")
    { Face = Expressions.Proud, Sound = SoundIds.Celebrate };
}
