/*
 * Holds keyframed moves for drawing, throwing, catching and stowing a shield, built as pose
 * changes on Postures.Relaxed. Each clip places poses at shares of its length from 0 to 1, and an
 * ease given with a pose shapes the way into that pose. TakeOut, PutAway and Catch pass through
 * the shared OverShoulder pose and carry the Grip mark just after it, while Fling keeps the hand
 * in front and marks its release instead. All of them end in Relaxed, so a standing body can go on
 * from there without a jump. Whoever shifts a key in time has to shift the mark with it.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What a hero does with a round shield that he carries on his back.</summary>
public static class ShieldTricks
{
    /// <summary>When the hand is at the back, and the shield goes from one to the other.</summary>
    public const string Grip = "grip";

    /// <summary>
    /// The right arm goes up almost straight (176) and folds back by 120, which brings the hand
    /// behind the shoulder, while the head turns 14 against the chest's 16 and so keeps looking
    /// nearly ahead. A change here shows in the three clips that reach for the back. It has to stay
    /// above them, because static fields are initialised in the order they are written, and a move
    /// built earlier would get an unset pose.
    /// </summary>
    private static readonly Pose OverShoulder = Relaxed.Stand(down: 0.04f).Chest(bow: 4, turn: 16).Head(turn: -14, nod: 4)
        .RightArm(forward: 176, outward: 26, bend: 120).LeftArm(forward: 20, outward: 24, bend: 30);

    /// <summary>
    /// The reach ends at 0.34 of 0.8 seconds, about 0.27 seconds in, and the mark follows at 0.36,
    /// when the hand has only just begun to come forward again. From there to 0.64 the chest turns
    /// from 16 to -12 and swings the arm to the front; OutBack carries it a little past that pose
    /// before it settles.
    /// </summary>
    public static readonly Move TakeOut = new(
        Clip.Named("Take out shield", 0.8f)
            .Pose(0, Relaxed)
            .Pose(0.34f, OverShoulder, Ease.OutQuad)
            .Pose(0.64f, Relaxed.Stretch(Skeleton.Root, 1.05f).Stand(down: 0.02f, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f))
                .Chest(bow: -8, turn: -12).Head(nod: -4, turn: 10).RightArm(forward: 70, outward: 20, bend: 40)
                .LeftArm(outward: 34, bend: 30), Ease.OutBack)
            .Pose(1, Relaxed)
            .Mark(Grip, 0.36f),
        "ProduceShield")
    { Face = Expressions.Heroic };

    /// <summary>
    /// Uses the same reach as TakeOut but has no swing after it: the arm sinks straight from the
    /// shoulder back to Relaxed. The reach takes longer, 0.46 of 0.7 seconds or about 0.32 seconds,
    /// and InOutQuad lets it start and arrive softly. The mark at 0.5 comes about 0.03 seconds
    /// after the pose, so the hand is still at the back then.
    /// </summary>
    public static readonly Move PutAway = new(
        Clip.Named("Put away shield", 0.7f)
            .Pose(0, Relaxed)
            .Pose(0.46f, OverShoulder, Ease.InOutQuad)
            .Pose(1, Relaxed)
            .Mark(Grip, 0.5f),
        "HideShield")
    { Face = Expressions.Proud };

    /// <summary>From the hip, as one throws a plate.</summary>
    public static readonly Move Fling = new(
        Clip.Named("Fling shield", 1)
            .Pose(0, Relaxed)
            .Pose(0.28f, Relaxed.Stand(down: 0.1f, forward: -0.04f, turn: -26, left: new Step(Forward: -0.06f)).Chest(bow: 12, turn: -38)
                .Head(turn: 48, nod: -6).RightHand(-0.16f, 0.12f, 0.34f).LeftArm(forward: -30, outward: 40, bend: 20), Ease.OutQuad)
            .Pose(0.46f, Relaxed.Stretch(Skeleton.Root, 1.08f).Stand(forward: 0.06f, turn: 18, right: new Step(Forward: 0.14f))
                .Chest(bow: -4, turn: 30).Head(turn: -30, nod: -10).RightArm(forward: 60, outward: 96, bend: 2)
                .LeftArm(forward: -20, outward: 60, bend: 10), Ease.OutCubic)
            .Pose(0.7f, Relaxed.Stretch(Skeleton.Root, 1.03f).Stand(forward: 0.05f, turn: 16, right: new Step(Forward: 0.14f))
                .Chest(turn: 28).Head(turn: -26, nod: -14).RightArm(forward: 40, outward: 104, bend: 6)
                .LeftArm(forward: -10, outward: 40, bend: 20))
            .Pose(1, Relaxed)
            .Mark("release", 0.42f),
        "ThrowShield")
    { Face = Expressions.Shouting, Sound = SoundIds.Effort };

    /// <summary>It nearly knocks him over; then it goes where it belongs.</summary>
    public static readonly Move Catch = new(
        Clip.Named("Catch shield", 1.5f)
            .Pose(0, Relaxed.Stretch(Skeleton.Root, 1.05f).Head(nod: -10).RightArm(forward: 120, outward: 20, bend: 10)
                .LeftArm(outward: 30, bend: 20))
            .Pose(0.12f, Relaxed.Stretch(Skeleton.Root, 0.94f)
                .Stand(down: 0.08f, forward: -0.12f, bow: -12, right: new Step(Forward: -0.16f)).Chest(bow: -14).Head(nod: 6)
                .RightArm(forward: 100, outward: 14, bend: 60).LeftArm(outward: 70, bend: 10), Ease.OutCubic)
            .Pose(0.36f, Relaxed.Chest(bow: -8).Head(nod: -4, tilt: 6).RightArm(forward: 66, outward: 24, bend: 60)
                .LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8), Ease.OutBack)
            .Pose(0.7f, OverShoulder, Ease.InOutQuad)
            .Pose(1, Relaxed)
            .Mark(Grip, 0.72f),
        "CatchShield")
    { Face = Expressions.Proud };
}
