using Bravonauts.Content.Figures;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What keeps somebody busy in a street: riding, washing, and getting wet.</summary>
public static class StreetWork
{
    /// <summary>
    /// Astride, with both hands on the handlebars; the seat is where the feet would stand. The number says how hard a finger pulls:
    /// from -1, ducked for speed, over 0 to 2, where only the hands still hold on.
    /// </summary>
    public static readonly Motion Riding = Blend.Along("motorbikeSnapOffProgress",
        (-1, Loop("Racing", 0.5f, time => Astride(bow: 22).Chest(bow: 24 + 1.5f * Wave(time)).Head(nod: -38).Handlebars(0.42f, 0.3f))),
        (0, Loop("Riding", 0.8f,
            time => Astride(bow: 8).Chest(bow: 10 + 1.5f * Wave(time), tilt: 2 * Wave(time))
                .Head(nod: -14, tilt: -4 * Wave(time - 0.1f)).Handlebars(0.4f, 0.22f))),
        (2, Loop("Pulled off", 0.5f, time => Pose.Rest.Upright()
            .Move(Skeleton.Root, y: 0.3f).Stretch(Skeleton.Root, 1.1f)
            .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: 26)
            .Chest(bow: 14, tilt: 5 * Wave(time)).Head(nod: -22, tilt: 8 * Wave(time + 0.2f))
            .Arms(forward: 44, outward: 10, bend: 2).Stretch(Skeleton.ArmLeft, 1.25f).Stretch(Skeleton.ArmRight, 1.25f)
            .LeftLeg(forward: -34 + 26 * Wave(time), knee: 40, outward: 16, toes: 30)
            .RightLeg(forward: -34 - 26 * Wave(time), knee: 40, outward: 16, toes: 30))));

    /// <summary>One hand on the wheel, one elbow out of the window, and a song in the head.</summary>
    public static readonly Clip Cruising = Loop("Cruising", 2, time => Pose.Rest
        .Chest(bow: -4 + 1.5f * Wave(time * 4), tilt: 6)
        .Head(nod: -2 + 5 * Wave(time * 2), turn: 6 * Wave(time), tilt: -7)
        .RightHand(0.04f, 0.24f + 0.03f * Wave(time), 0.38f)
        .LeftArm(forward: 14, outward: 66, bend: 70 + 4 * Wave(time * 4)));

    /// <summary>A lever in each fist: one forward, one back.</summary>
    public static readonly Clip PullingLevers = Loop("Pulling levers", 1.6f, time => Pose.Rest
        .Chest(bow: 4 + 2 * Wave(time * 4), turn: 7 * Wave(time), tilt: 3 * Wave(time * 2))
        .Head(nod: -4 + 2 * Wave(time * 4 - 0.1f), turn: -5 * Wave(time), tilt: -4 * Wave(time * 2))
        .RightHand(0.26f, 0.12f, 0.34f + 0.08f * Wave(time))
        .LeftHand(-0.26f, 0.12f, 0.34f - 0.08f * Wave(time)));

    /// <summary>Turns away from the jet, spits, and fends it off with both hands.</summary>
    public static readonly Clip GettingWet = Loop("Getting wet", 0.6f, time => Pose.Rest
        .Chest(bow: -12 + 3 * Wave(time * 2), turn: 10, tilt: 7 * Wave(time))
        .Head(nod: -4, turn: 26 + 12 * Wave(time * 2), tilt: 8 * Wave(time + 0.2f))
        .RightHand(0.2f, 0.56f + 0.08f * Wave(time * 2), 0.4f)
        .LeftHand(-0.16f, 0.5f - 0.08f * Wave(time * 2), 0.42f));

    /// <summary>The body of somebody who scrubs: it goes along with the arm.</summary>
    public static readonly Clip Scrubbing = Loop("Scrubbing", SecondsOfScrub, time => Pose.Rest
        .Chest(bow: 12, turn: 16 * Wave(time), tilt: 4 * Wave(time))
        .Head(nod: -8, turn: -9 * Wave(time), tilt: 7 * Wave(time + 0.1f))
        .Scrub(time)
        .LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8));

    /// <summary>The scrubbing arm alone.</summary>
    public static readonly Clip ScrubbingArm = Loop("Scrubbing arm", SecondsOfScrub, time => Pose.Rest.Scrub(time));

    /// <summary>Shakes the last bit out.</summary>
    public static readonly Clip Emptying = Loop("Emptying", SecondsOfShake, time => Pose.Rest
        .Chest(bow: -6 + 9 * Wave(time))
        .Head(nod: -16 + 4 * Wave(time - 0.1f))
        .Shake(time));

    /// <summary>Both arms with what they empty.</summary>
    public static readonly Clip EmptyingArms = Loop("Emptying arms", SecondsOfShake, time => Pose.Rest.Shake(time));

    /// <summary>There and back as fast as a wet brush squeaks.</summary>
    private const float SecondsOfScrub = 0.63f;
    private const float SecondsOfShake = 0.5f;

    private static Pose Scrub(this Pose pose, float time) => pose.RightHand(0.16f + 0.2f * Wave(time), 0.34f + 0.05f * Wave(time * 2), 0.42f);

    private static Pose Shake(this Pose pose, float time) => pose.Arms(forward: 132 + 12 * Wave(time), outward: 6, bend: 10);

    private static Pose Handlebars(this Pose pose, float forward, float up) =>
        pose.RightHand(0.3f, up, forward, elbowOut: 1.6f).LeftHand(-0.3f, up, forward, elbowOut: 1.6f);

    private static Pose Astride(float bow) => Pose.Rest.Upright()
        .Move(Skeleton.Hips, y: 0.1f - Skeleton.HipHeight).Turn(Skeleton.Hips, bow)
        .Legs(forward: 62 + bow, knee: 84, outward: 26, toes: 6);
}
