/*
 * Builds four moves for jumping and landing out of six shared key poses, which run from crouch to
 * rise, tuck, reach, squash and spring back. The moves differ in where they enter that chain and
 * how fast they go through it: Jump starts on the ground, JumpInstantly and TouchDown start at
 * Rising, and Land at Reaching. All of them end in Relaxed. The poses are static fields filled
 * from top to bottom, so they must stay above the moves, and the moves above All.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>Leaving the ground and coming back to it. Game code carries the figure through the air; these are what its body does.</summary>
public static class Leaps
{
    /// <summary>
    /// The length of the Jump clip, whose key times are shares of it: Squashed at 0.8 falls at
    /// about 0.62 seconds. A change here shifts every key of Jump, but not JumpInstantly, which has
    /// its own 0.72.
    /// </summary>
    public const float SecondsOfJump = 0.78f;

    /// <summary>
    /// Only Jump needs this wind-up. The arms go 55 degrees back so that they can whip up to 150 in
    /// Rising, 205 degrees in about 0.12 seconds, and the head nods back by the 14 that the chest
    /// bows.
    /// </summary>
    private static readonly Pose Crouched = Relaxed
        .Stretch(Skeleton.Root, 0.93f)
        .Stand(down: 0.15f, forward: -0.03f, bow: 16)
        .Chest(bow: 14).Head(nod: -14)
        .Arms(forward: -55, outward: 18, bend: 10);

    /// <summary>
    /// Also the first frame of JumpInstantly and TouchDown, which begin in the air and so skip the
    /// crouch. The legs are posed by angles here, as no foot has to stay on the ground.
    /// </summary>
    private static readonly Pose Rising = Relaxed
        .Stretch(Skeleton.Root, 1.14f)
        .Move(Skeleton.Root, y: 0.06f)
        .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: -4)
        .Chest(bow: -8).Head(nod: -10)
        .Arms(forward: 150, outward: 22, bend: 8)
        .LeftLeg(forward: 6, knee: 12, toes: 45).RightLeg(forward: -10, knee: 14, toes: 45);

    /// <summary>
    /// The top of the leap. The root offset of 0.14 is the largest of the three airborne poses, and
    /// comes on top of the path that game code gives the figure. The legs differ on purpose of
    /// shape, 62 against 44 degrees forward, so that they don't mirror each other.
    /// </summary>
    private static readonly Pose Tucked = Relaxed
        .Stretch(Skeleton.Root, 1.02f)
        .Move(Skeleton.Root, y: 0.14f)
        .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: 8)
        .Chest(bow: 6).Head(nod: 2)
        .Arms(forward: 60, outward: 82, bend: 18)
        .LeftLeg(forward: 62, knee: 86, outward: 8, toes: 15).RightLeg(forward: 44, knee: 92, outward: 8, toes: 15);

    /// <summary>
    /// Legs nearly straight, toes no longer pointed, body long: the contrast makes the squash after
    /// it read as weight. Land opens with this pose.
    /// </summary>
    private static readonly Pose Reaching = Relaxed
        .Stretch(Skeleton.Root, 1.07f)
        .Move(Skeleton.Root, y: 0.04f)
        .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: 4)
        .Chest(bow: 4).Head(nod: 10)
        .Arms(forward: 40, outward: 95, bend: 12)
        .LeftLeg(forward: 22, knee: 18, outward: 6, toes: -8).RightLeg(forward: 14, knee: 16, outward: 6, toes: -8);

    /// <summary>
    /// The impact in all four moves, flattest at 0.8 of full height with the feet 0.05 further out.
    /// Land and TouchDown use it again through Times for the settling, so an edit here changes that
    /// too.
    /// </summary>
    private static readonly Pose Squashed = Relaxed
        .Stretch(Skeleton.Root, 0.8f)
        .Stand(down: 0.2f, forward: -0.04f, bow: 10, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f))
        .Chest(bow: 12).Head(nod: -10)
        .Arms(forward: 16, outward: 70, bend: 16);

    /// <summary>
    /// Overshoots to 1.05 after the squash, chest bent back instead of forward, so that the body
    /// bounces before it rests.
    /// </summary>
    private static readonly Pose Sprung = Relaxed
        .Stretch(Skeleton.Root, 1.05f)
        .Stand()
        .Chest(bow: -5).Head(nod: -6)
        .Arms(forward: -6, outward: 24, bend: 16);

    /// <summary>Gathers itself, leaps, and lands where it stands: also the hop of a quick turn.</summary>
    public static readonly Move Jump = new(
        Clip.Named("Jump", SecondsOfJump)
            .Pose(0, Relaxed)
            .Pose(0.1f, Crouched, Ease.OutQuad)
            .Pose(0.26f, Rising)
            .Pose(0.45f, Tucked)
            .Pose(0.68f, Reaching)
            .Pose(0.8f, Squashed, Ease.OutQuad)
            .Pose(0.92f, Sprung)
            .Pose(1, Relaxed)
            .Bone(Skeleton.Topping).Turn(0).Turn(0.14f, x: 20).Turn(0.3f, x: -35).Turn(0.55f, x: 10).Turn(0.84f, x: 40).Turn(1),
        "Jump", "StopJumpInstantly")
    { Face = Expressions.Happy, Variants = Stunts.Jumps };

    /// <summary>As <see cref="Jump"/>, by someone who is in the air already.</summary>
    public static readonly Move JumpInstantly = new(
        Clip.Named("Leap", 0.72f)
            .Pose(0, Rising)
            .Pose(0.32f, Tucked)
            .Pose(0.68f, Reaching)
            .Pose(0.8f, Squashed, Ease.OutQuad)
            .Pose(0.92f, Sprung)
            .Pose(1, Relaxed),
        "JumpInstantly", "StopJumpInstantly")
    { Face = Expressions.Happy };

    /// <summary>The ground comes up hard: squashes, springs back and settles.</summary>
    public static readonly Move Land = new(
        Clip.Named("Land", 0.6f)
            .Pose(0, Reaching)
            .Pose(0.12f, Squashed, Ease.OutCubic)
            .Pose(0.3f, Squashed.Times(0.9f))
            .Pose(0.58f, Sprung)
            .Pose(0.8f, Squashed.Times(0.12f))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Topping).Turn(0, x: -30).Turn(0.18f, x: 55).Turn(0.45f, x: -25).Turn(0.7f, x: 12).Turn(1)
            .Bone(Skeleton.Cloak).Turn(0, x: 90).Turn(0.25f, x: -10).Turn(0.5f, x: 20).Turn(1)
            .Mark("oof", 0.25f),
        "Land", "StopLand")
    { Face = Expressions.Landing, Next = Fidgets.ShakeOff };

    /// <summary>The last bit of a soft fall: a leap out of the air and onto both feet. While it lasts nobody flails or flies.</summary>
    public static readonly Move TouchDown = new(
        Clip.Named("Touch down", 0.95f)
            .Pose(0, Rising)
            .Pose(0.2f, Tucked)
            .Pose(0.38f, Reaching)
            .Pose(0.5f, Squashed, Ease.OutQuad)
            .Pose(0.72f, Sprung)
            .Pose(0.86f, Squashed.Times(0.12f))
            .Pose(1, Relaxed),
        "TouchDown", "StopLand")
    { Face = Expressions.Happy };

    /// <summary>
    /// A new leap must be added here by hand, and this list must stay below the moves it names, or
    /// it would pick them up unset.
    /// </summary>
    public static readonly IReadOnlyList<Move> All = [Jump, JumpInstantly, Land, TouchDown];
}
