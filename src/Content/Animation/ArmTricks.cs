/*
 * Poses the body for shooting an arm out, from the ground or in the air, and for swinging on it.
 * Each move is a clip keyed from 0, its beginning, to 1, its end, with a mark at a share of its
 * length and a pair of triggers that start and stop it. BaseCharacter.Moves collects the public
 * static moves by reflection, so a further one added here gets its state and its triggers without
 * being listed by name. The swing begins in the air and ends in the relaxed stand, with its mark
 * just before that.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What the rest of the body does while an arm goes far away. The arm itself is laid out by code.</summary>
public static class ArmTricks
{
    /// <summary>
    /// The airborne poses below build on this one. Static fields are set in the order in which they
    /// are written, so it has to stand before ShootInAir and Swing, whose initialisers read it.
    /// Being neither public nor a Move, it is passed over when BaseCharacter collects the moves.
    /// </summary>
    private static readonly Pose Afloat = Pose.Rest.Upright().Move(Skeleton.Hips).Turn(Skeleton.Hips);

    /// <summary>Whirls the arm like a lasso. It is off at the mark.</summary>
    public static readonly Move Shoot = new(
        Clip.Named("Shoot arm", 0.6f)
            .Pose(0, Relaxed)
            .Pose(0.3f, Relaxed.Stretch(Skeleton.Root, 0.9f)
                .Stand(down: 0.1f, forward: -0.05f, bow: -6, turn: 16, left: new Step(Forward: 0.1f)).Chest(bow: -10, turn: 26)
                .Head(turn: -36, nod: -12).RightArm(forward: -30, outward: 40, bend: 30)
                .LeftArm(forward: 70, outward: 14, bend: 8), Ease.OutQuad)
            .Pose(0.58f, Relaxed.Stretch(Skeleton.Root, 1.1f).Stand(forward: 0.05f, bow: 8, turn: -12, right: new Step(Pitch: 40))
                .Chest(bow: 4, turn: -26).Head(turn: 22, nod: -26).RightArm(forward: 150, outward: 12)
                .LeftArm(forward: -40, outward: 34, bend: 20), Ease.OutQuad)
            .Pose(1, Relaxed.Stretch(Skeleton.Root, 1.06f).Stand(forward: 0.03f, bow: 4, turn: -8, right: new Step(Pitch: 30))
                .Chest(turn: -20).Head(turn: 18, nod: -24).RightArm(forward: 150, outward: 12).LeftArm(forward: -30, outward: 34, bend: 20))
            .Mark("shot", 0.5f),
        "ShootArm", "StopShootingArm")
    { Face = Expressions.Heroic, Sound = SoundIds.Effort, SecondsToStop = 0.6f };

    /// <summary>
    /// Stops on the same trigger as Shoot, so whoever ends a shot need not know which of the two
    /// was started. The mark lies at 0.4 of a length of 0.4, which is 0.16 after the start and
    /// shortly before the arm reaches its key at 0.5. On the ground it comes at 0.5 of 0.6, which
    /// is 0.3.
    /// </summary>
    public static readonly Move ShootInAir = new(
        Clip.Named("Shoot arm in air", 0.4f)
            .Pose(0, Afloat.Chest(turn: 24).Head(turn: -30).RightArm(forward: -40, outward: 40, bend: 30)
                .LeftArm(forward: 60, outward: 30, bend: 10).Legs(forward: 40, knee: 70, outward: 10))
            .Pose(0.5f, Afloat.Stretch(Skeleton.Root, 1.1f).Chest(turn: -22).Head(turn: 18, nod: -26).RightArm(forward: 160, outward: 10)
                .LeftArm(forward: -30, outward: 50, bend: 10).Legs(forward: -10, knee: 20, outward: 6, toes: 40), Ease.OutBack)
            .Pose(1, Afloat.Stretch(Skeleton.Root, 1.06f).Chest(turn: -18).Head(turn: 14, nod: -24).RightArm(forward: 160, outward: 10)
                .LeftArm(forward: -20, outward: 50, bend: 14).Legs(forward: -4, knee: 26, outward: 6, toes: 40))
            .Mark("shot", 0.4f),
        "ShootArmInAir", "StopShootingArm")
    { Face = Expressions.Heroic, SecondsToStop = 0.6f };

    /// <summary>Through the arc with the legs first, and down on both feet.</summary>
    public static readonly Move Swing = new(
        Clip.Named("Swing on arm", 1.2f)
            .Pose(0, Afloat.Stretch(Skeleton.Root, 1.1f).Turn(Skeleton.Hips, x: 16).Chest(bow: -4).Head(nod: -20)
                .RightArm(forward: 168, outward: 10).LeftArm(forward: -20, outward: 50, bend: 10).Legs(forward: -30, knee: 30, toes: 46))
            .Pose(0.45f, Afloat.Stretch(Skeleton.Root, 1.06f).Turn(Skeleton.Hips, x: -24).Chest(bow: -6).Head(nod: 4, tilt: -8)
                .RightArm(forward: 172, outward: 12).LeftArm(forward: 20, outward: 80, bend: 6).LeftLeg(forward: 62, knee: 10, toes: 46)
                .RightLeg(forward: 46, knee: 34, toes: 46))
            .Pose(0.8f, Afloat.Stretch(Skeleton.Root, 1.04f).Turn(Skeleton.Hips, x: -6).Chest(bow: 4).Head(nod: 10)
                .Arms(forward: 20, outward: 120, bend: 10).Legs(forward: 40, knee: 50, outward: 8))
            .Pose(1, Relaxed.Move(Skeleton.Root).Arms(outward: 60, bend: 16))
            .Mark("end", 0.95f),
        "SwingOnArm", "StopSwinging")
    { Face = Expressions.Laughing, Sound = SoundIds.Whee };
}
