/*
 * Builds the airborne motions of a figure, many of them picked by its Manner from a dictionary. A
 * jump gets its keyed poses from Jump; Hop then adds a small rise of the root, while Turning spins
 * the root about the body's middle. Helpless and Falling lay clips for single manners over the
 * common fall in Postures, and Flying blends loops along two named numbers. Ground poses grow out
 * of Loose and air poses out of Straight. Static fields are filled from top to bottom, so these
 * shared poses must stay above the clips that use them.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What heroes do in the air, each in its own manner.</summary>
public static class Stunts
{
    /// <summary>Above the feet: about what a body turns over.</summary>
    private const float Middle = 0.75f;

    /// <summary>
    /// The first and the last key of each jump, so that it leaves and rejoins the ground in the
    /// same stance. Crouched and Squashed are made from it, and Splat ends in it too.
    /// </summary>
    private static readonly Pose Loose = Pose.Rest.Arms(outward: 14, bend: 14).Chest().Head().Stand();

    /// <summary>
    /// Gathers strength at 0.1 of a jump. The head's -14 takes back the chest's 14, which keeps the
    /// eyes up, and the arms wait behind at -55: in the somersault they swing from there to 150,
    /// through 205 degrees.
    /// </summary>
    private static readonly Pose Crouched = Loose.Stretch(Skeleton.Root, 0.93f).Stand(down: 0.15f, forward: -0.03f, bow: 16).Chest(bow: 14)
        .Head(nod: -14).Arms(forward: -55, outward: 18, bend: 10);

    /// <summary>
    /// Takes the shock of landing, at 0.8 in a jump and at 0.76 in Splat, lower and flatter than
    /// Crouched and with both feet 0.05 further out. Splat also clears the root's turn and place on
    /// it, since its earlier keys have laid the figure down.
    /// </summary>
    private static readonly Pose Squashed = Loose.Stretch(Skeleton.Root, 0.8f)
        .Stand(down: 0.2f, forward: -0.04f, bow: 10, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f)).Chest(bow: 12).Head(nod: -10)
        .Arms(forward: 16, outward: 70, bend: 16);

    /// <summary>
    /// Has no Stand, unlike Loose, because in the air no foot is tied to the ground; each pose
    /// built on it sets arms and legs itself.
    /// </summary>
    private static readonly Pose Straight = Pose.Rest.Stretch(Skeleton.Root, 1.06f).Move(Skeleton.Hips).Turn(Skeleton.Hips).Chest().Head();

    /// <summary>In place of <see cref="Leaps.Jump"/>, and as long.</summary>
    public static readonly IReadOnlyDictionary<Manner, Clip> Jumps = new Dictionary<Manner, Clip>
    {
        [Manner.Merry] = Turning(Jump("Somersault", Straight.Arms(forward: 150, outward: 30, bend: 6).Legs(forward: 6, knee: 14, toes: 36),
            Straight.Scale(Skeleton.Root).Chest(bow: 26).Head(nod: 22).Arms(forward: 58, outward: 16, bend: 62)
                .Legs(forward: 104, knee: 116, outward: 5)), over: 360),
        [Manner.Whirling] = Turning(Jump("Pirouette", Straight.Arms(outward: 96, bend: 4).Legs(toes: 50),
            Straight.Stretch(Skeleton.Root, 1.12f).Arms(forward: 172, outward: -10, bend: 22).LeftLeg(toes: 50)
                .RightLeg(forward: 34, knee: 96, outward: 26, toes: 40)), round: 720),
        [Manner.Sailing] = Hop("Kite jump",
            Straight.Turn(Skeleton.Hips, x: 24).Chest(bow: 6).Head(nod: -24).Arms(outward: 108, bend: 4)
                .Legs(forward: -24, knee: 8, toes: 50),
            Straight.Turn(Skeleton.Hips, x: 46).Chest(bow: -4).Head(nod: -34).Arms(outward: 100, forward: -10, bend: 2)
                .LeftLeg(forward: -26, knee: 12, outward: 6, toes: 50).RightLeg(forward: -14, knee: 24, outward: 6, toes: 50)),
        [Manner.Heavy] = Hop("Cannonball",
            Straight.Chest(bow: -8).Head(nod: -8).Arms(forward: 60, outward: 60, bend: 100).Legs(forward: 40, knee: 70, outward: 22),
            Straight.Stretch(Skeleton.Root, 0.92f).Chest(bow: 22).Head(nod: 4).Arms(forward: 62, outward: 10, bend: 70, fold: 40)
                .Legs(forward: 112, knee: 124, outward: 20)),
        [Manner.Lanky] = Hop("Great leap", Straight.Stretch(Skeleton.Root, 1.16f).Arms(forward: 160, outward: 18).Legs(toes: 50),
            Straight.Stretch(Skeleton.Root, 1.08f).Chest(bow: -8).Head(nod: -8, tilt: 6).RightArm(forward: 96, outward: 30)
                .LeftArm(forward: -40, outward: 74).RightLeg(forward: 84, knee: 2, toes: 50).LeftLeg(forward: -74, knee: 4, toes: 50)),
        [Manner.Fluttering] = Hop("Flutter", Straight.Head(nod: -10).Arms(outward: 60, bend: 60).Legs(forward: -10, knee: 40, toes: 40),
            Straight.Turn(Skeleton.Hips, x: 14).Head(nod: -14).Arms(forward: 20, outward: 40, bend: 110).Legs(forward: -16, knee: 84, toes: 40)),
        [Manner.Squeezed] = Hop("Squeeze", Straight.Stretch(Skeleton.Root, 1.3f).Arms(forward: 170, outward: 10).Legs(toes: 40),
            Straight.Scale(Skeleton.Root, 0.5f, 0.5f, 0.5f).Chest(bow: 10).Arms(outward: 80, bend: 40).Legs(forward: 50, knee: 90, outward: 16)),
        [Manner.Steaming] = Hop("Steam jump", Straight.Arms(forward: -14, outward: 20).Legs(toes: 46),
            Straight.Stretch(Skeleton.Root, 1.1f).Chest(bow: -10).Head(nod: -18).RightArm(forward: 176, outward: 10)
                .LeftArm(forward: -10, outward: 24).Legs(forward: -6, knee: 4, toes: 50)),
    };

    /// <summary>
    /// Keeps the body upright with the fists overhead and only shakes it a little sideways; the
    /// clip itself does not tip the figure head down. It must stay above Falling, which takes it
    /// over for Manner.Heavy and would otherwise store an unset clip.
    /// </summary>
    public static readonly Clip DivingFistsFirst = Loop("Diving fists first", 0.3f,
        time => Straight.Upright().Turn(Skeleton.Root, z: 1.5f * Wave(time))
        .Chest(bow: -14).Head(nod: 24).Arms(forward: 176, outward: 30 + 3 * Wave(time), bend: 46)
        .Legs(forward: 58, knee: 108, outward: 24));

    /// <summary>Falling without a plan.</summary>
    public static readonly Motion Helpless = Postures.Falling.Or(new Dictionary<Manner, Clip>
    {
        [Manner.Tumbling] = Loop("Head over heels", 0.8f, time => Over(360 * time)
            .Chest(bow: 10).Head(nod: -10, tilt: 12 * Wave(time * 2))
            .RightArm(forward: 40 + 30 * Wave(time * 2), outward: 100, bend: 10).LeftArm(forward: 40 - 30 * Wave(time * 2), outward: 100, bend: 10)
            .LeftLeg(forward: 40 + 30 * Wave(time * 2), knee: 50, outward: 20, toes: 20)
            .RightLeg(forward: 40 - 30 * Wave(time * 2), knee: 50, outward: 20, toes: 20)),
    });

    /// <summary>Falling from high up, and glad of it.</summary>
    public static readonly Motion Falling = Postures.Falling.Or(new Dictionary<Manner, Clip>
    {
        [Manner.Merry] = Loop("Tumbling", 0.7f, time => Straight.Upright().Stretch(Skeleton.Root, 1.05f)
            .Turn(Skeleton.Root, x: -14, z: 8 * Wave(time)).Head(nod: -16, tilt: 8 * Wave(time + 0.2f))
            .RightArm(forward: 8, outward: 142 + 12 * Wave(time * 2), bend: 8).LeftArm(forward: 8, outward: 142 - 12 * Wave(time * 2), bend: 8)
            .LeftLeg(forward: 46 + 30 * Wave(time), knee: 60 + 20 * Wave(time + 0.3f), outward: 14)
            .RightLeg(forward: 46 - 30 * Wave(time), knee: 60 - 20 * Wave(time + 0.3f), outward: 14)),
        [Manner.Whirling] = Loop("Whirling", 0.5f, time => Straight.Move(Skeleton.Root).Turn(Skeleton.Root, x: 4, y: 360 * time)
            .Head(nod: -6).Arms(outward: 92, bend: 2).LeftLeg(toes: 50).RightLeg(forward: 20, knee: 52, outward: 16, toes: 50))
            .Bone(Skeleton.Cloak).Turn(0, x: 80).Swing(x: 8, cycles: 2),
        [Manner.Sailing] = Loop("Sailing", 1.6f, time => Over(58 + 5 * Wave(time), 14 * Wave(time + 0.25f))
            .Chest(bow: -8).Head(nod: -40, tilt: 6 * Wave(time)).RightArm(outward: 98 + 8 * Wave(time), bend: 2)
            .LeftArm(outward: 98 - 8 * Wave(time), bend: 2)
            .LeftLeg(forward: -10 + 5 * Wave(time * 2), knee: 8, outward: 6, toes: 50)
            .RightLeg(forward: -10 - 5 * Wave(time * 2), knee: 8, outward: 6, toes: 50))
            .Bone(Skeleton.Cloak).Turn(0, x: 12).Swing(x: 6, cycles: 4),
        [Manner.Heavy] = DivingFistsFirst,
        [Manner.Lanky] = Loop("Parachuting", 1.8f, time => Straight.Upright().Stretch(Skeleton.Root, 1.12f)
            .Turn(Skeleton.Root, z: 9 * Wave(time)).Chest(tilt: -6 * Wave(time + 0.1f)).Head(nod: 6, tilt: -8 * Wave(time + 0.15f))
            .Arms(forward: 22, outward: 44 + 5 * Wave(time * 2), bend: 26)
            .LeftLeg(forward: 10 + 16 * Wave(time), knee: 18, toes: 46).RightLeg(forward: 10 - 16 * Wave(time), knee: 18, toes: 46)),
        [Manner.Fluttering] = Loop("Hovering", 1.1f,
            time => Straight.Move(Skeleton.Root, y: 0.03f * Wave(time)).Turn(Skeleton.Root, x: 8, z: 5 * Wave(time))
            .Head(nod: -10, tilt: 6 * Wave(time + 0.2f)).Arms(forward: 18, outward: 40, bend: 70 + 8 * Wave(time * 2))
            .LeftLeg(forward: -8, knee: 52 + 12 * Wave(time * 2), toes: 40).RightLeg(forward: -16, knee: 78 - 12 * Wave(time * 2), toes: 40)),
        [Manner.Squeezed] = Loop("Falling flat", 0.44f, time => Over(82, 6 * Wave(time))
            .Chest(bow: -14).Head(nod: -48)
            .RightArm(outward: 108 + 14 * Wave(time), bend: 6).LeftArm(outward: 108 - 14 * Wave(time), bend: 6)
            .LeftLeg(forward: -8, knee: 20 + 18 * Wave(time), outward: 30, toes: 30)
            .RightLeg(forward: -8, knee: 20 - 18 * Wave(time), outward: 30, toes: 30)),
        [Manner.Steaming] = Loop("Standing on steam", 0.36f,
            time => Straight.Upright().Move(Skeleton.Root, x: 0.012f * Wave(time)).Turn(Skeleton.Root, z: 2 * Wave(time))
            .Chest(bow: -4).Head(nod: 12).Arms(forward: -16, outward: 34 + 3 * Wave(time), bend: 4).Legs(forward: 4, knee: 8, outward: 4, toes: 30)),
    });

    /// <summary>Three times round in the air.</summary>
    public static readonly Move Whirl = new(
        Clip.Named("Whirl", 0.9f)
            .Pose(0, Straight.Arms(outward: 96, bend: 4).Legs(toes: 50))
            .Pose(0.3f, Straight.Stretch(Skeleton.Root, 1.12f).Arms(forward: 172, outward: -8, bend: 20).LeftLeg(toes: 50)
                .RightLeg(forward: 30, knee: 90, outward: 24, toes: 40))
            .Pose(0.8f, Straight.Stretch(Skeleton.Root, 1.12f).Arms(forward: 172, outward: -8, bend: 20).LeftLeg(toes: 50)
                .RightLeg(forward: 30, knee: 90, outward: 24, toes: 40))
            .Pose(1, Straight.Arms(outward: 96, bend: 4).Legs(toes: 50))
            .Bone(Skeleton.Root).Move(0).Turn(0).Turn(0.5f, y: 540, ease: Ease.Linear).Turn(1, y: 1080, ease: Ease.Linear),
        "Whirl", "StopStunt")
    { Face = Expressions.Laughing, Sound = SoundIds.Whee };

    /// <summary>Down flat, and after a moment up again as if nothing had been.</summary>
    public static readonly Move Splat = new(
        Clip.Named("Splat", 1.5f)
            .Pose(0, Flat(Middle, 1))
            .Pose(0.05f, Flat(0.1f, 0.55f), Ease.InQuad)
            .Pose(0.12f, Flat(0.14f, 0.8f), Ease.OutQuad)
            .Pose(0.36f, Flat(0.12f, 0.72f))
            .Pose(0.46f, Flat(0.12f, 0.72f).Head(nod: -66))
            .Pose(0.62f, Loose.Stretch(Skeleton.Root, 1.22f).Turn(Skeleton.Root).Move(Skeleton.Root, y: 0.26f).Chest(bow: -8).Head(nod: -6)
                .Arms(outward: 130, bend: 6).Legs(forward: -8, knee: 30, outward: 14), Ease.OutQuad)
            .Pose(0.76f, Squashed.Turn(Skeleton.Root).Move(Skeleton.Root), Ease.InQuad)
            .Pose(0.88f, Loose.Stretch(Skeleton.Root, 1.06f).Turn(Skeleton.Root).Move(Skeleton.Root).Chest(bow: -6).Arms(outward: 30, bend: 16))
            .Pose(1, Loose.Turn(Skeleton.Root).Move(Skeleton.Root))
            .Mark("oof", 0.25f),
        "Splat", "StopStunt")
    { Face = Expressions.Laughing, PassingFaces = [(Expressions.Landing, 0, 0.45f)], Sound = SoundIds.Oof };

    /// <summary>Under way by its own power: upright while it hovers, head first in a hurry, and leaning back to brake.</summary>
    public static readonly Motion Flying = Blend.Along("flightModeBlend",
        (-1, Upright("Slowing down", -26, 62)),
        (0, Blend.Along("flightBreakBlend", (0, Upright("Flying", 10, 24)), (1, Upright("Braking", -26, 62)))),
        (1, Blend.Along("flightBreakBlend", (0, Stretched), (1, Upright("Braking hard", -34, 70)))));

    /// <summary>
    /// Made anew at each reading. As a field in this place it would still be unset when Flying,
    /// further up, is filled.
    /// </summary>
    private static Clip Stretched => Loop("Head first", 0.9f, time => Straight.Move(Skeleton.Root).Turn(Skeleton.Root, y: 8 * Wave(time))
        .Chest(bow: -6).Head(nod: -46).RightArm(forward: 176, outward: 6, bend: 2).LeftArm(forward: -6, outward: 16, bend: 4)
        .LeftLeg(forward: -4 + 5 * Wave(time), knee: 6, toes: 50).RightLeg(forward: -4 - 5 * Wave(time), knee: 14, toes: 50));

    /// <summary>
    /// Shares one lean out over the body: 0.4 to the root, 0.3 to the chest, and -0.6 to the head
    /// so that it keeps looking ahead. The legs get -0.9 and trail behind. A lean of 10 gives 4, 3,
    /// -6 and -9; braking with -26 gives -10.4, -7.8, 15.6 and 23.4, which brings the legs forward.
    /// This is not the Upright() of a pose, which other loops here call.
    /// </summary>
    private static Clip Upright(string name, float lean, float arms) => Loop(name, 1.2f,
        time => Straight.Move(Skeleton.Root).Turn(Skeleton.Root, x: lean * 0.4f, z: 3 * Wave(time))
        .Chest(bow: lean * 0.3f).Head(nod: -lean * 0.6f).Arms(forward: 10, outward: arms + 5 * Wave(time * 2), bend: 24)
        .LeftLeg(forward: -lean * 0.9f + 6 * Wave(time * 2), knee: 30, toes: 40)
        .RightLeg(forward: -lean * 0.9f - 6 * Wave(time * 2), knee: 46, toes: 40));

    /// <summary>Bent over in the air, turned about its middle.</summary>
    private static Pose Over(float down, float sideways = 0)
    {
        (float sine, float cosine) = MathF.SinCos(down * MathF.PI / 180);
        // The root turns at the feet, so the middle would swing away on a circle; the move brings
        // it back to 0.75 above the ground. At 90 degrees the root goes up 0.75 and back 0.75, at
        // 180 it goes up 1.5 and not back at all. The sideways turn is not made up for.
        return Straight.Move(Skeleton.Root, y: Middle * (1 - cosine), z: -Middle * sine).Turn(Skeleton.Root, x: down, z: sideways);
    }

    /// <summary>Face down with its middle at a height, squashed against the ground.</summary>
    private static Pose Flat(float height, float thickness) => Straight.Scale(Skeleton.Root, 1.15f, 1.05f, thickness)
        .Move(Skeleton.Root, y: height, z: -Middle).Turn(Skeleton.Root, x: 88)
        .Chest(bow: -4).Head(nod: -44).Arms(outward: 112, bend: 4).Legs(outward: 30, toes: 30);

    /// <summary>
    /// Lifts the root highest, by 0.16, at 0.45, just when the middle pose is reached, and has it
    /// down again at 0.8 for Squashed. The poses given to it leave the root's place and turn alone,
    /// as those are keyed here.
    /// </summary>
    private static Clip Hop(string name, Pose rising, Pose middle) => Jump(name, rising, middle)
        .Bone(Skeleton.Root).Turn(0).Move(0).Move(0.12f).Move(0.26f, y: 0.06f).Move(0.45f, y: 0.16f).Move(0.68f, y: 0.04f).Move(0.8f).Move(1);

    /// <summary>
    /// Lays out what all jumps share: crouch at 0.1, in the air from about 0.24 to 0.66, landing at
    /// 0.8, then a small rebound. The way down reuses the rising pose at 0.6 of its strength, so a
    /// new jump needs just two poses. Hop and Turning rely on these times.
    /// </summary>
    private static Clip Jump(string name, Pose rising, Pose middle) => Clip.Named(name, Leaps.SecondsOfJump)
        .Pose(0, Loose)
        .Pose(0.1f, Crouched, Ease.OutQuad)
        .Pose(0.24f, rising)
        .Pose(0.45f, middle)
        .Pose(0.66f, rising.Times(0.6f))
        .Pose(0.8f, Squashed, Ease.OutQuad)
        .Pose(0.92f, Loose.Stretch(Skeleton.Root, 1.05f).Chest(bow: -5).Head(nod: -6).Arms(forward: -6, outward: 24, bend: 16))
        .Pose(1, Loose);

    /// <summary>Turns the whole figure while it is in the air: head over heels, or about itself.</summary>
    private static Clip Turning(Clip jump, float over = 0, float round = 0)
    {
        // Between the crouch at 0.1 and the rising pose at 0.24, when the feet let go.
        const float from = 0.2f;
        // Ahead of the landing at 0.8, so that the turn is over before the feet touch down.
        const float to = 0.7f;
        // Between two keys the root travels in a straight line, though it should follow a circle.
        // With 16 steps a somersault turns by at most about 35 degrees from key to key, and the
        // middle strays by less than 0.04.
        const int steps = 16;
        // Selects the root for the Turn and Move calls below, which name no bone; don't select
        // another in between. The results are dropped because the calls change the jump itself.
        jump.Bone(Skeleton.Root).Turn(0).Move(0);
        // Includes the last step, which makes 17 keys and reaches the full turn.
        for (int i = 0; i <= steps; i++)
        {
            // Without the cast, whole-number division would give 0 up to the last step.
            float share = (float)i / steps;
            // Half of the turn falls on 0.45, together with the middle pose.
            float at = from + (to - from) * share;
            // Starts and ends gently: after a quarter of the time a somersault has done about 53
            // degrees, not 90. The turn about itself runs evenly, 45 degrees a step for 720.
            float turn = over * Ease.InOutSine.At(share);
            (float sine, float cosine) = MathF.SinCos(turn * MathF.PI / 180);
            // Holds the middle in place as Over does, and adds an arc that is 0 at both ends and
            // 0.3 halfway. Upside down in a somersault, the root is at 1.5 + 0.3 = 1.8, and the
            // middle at 1.05. With over at 0, only the arc is left.
            jump.Turn(at, x: turn, y: round * share, ease: Ease.Linear)
                .Move(at, y: Middle * (1 - cosine) + 0.3f * MathF.Sin(share * MathF.PI), z: -Middle * sine, ease: Ease.Linear);
        }

        // Keeps the full angle to the end, since a key of 0 would spin the figure back while it
        // lands. That asks for whole turns, such as 360 or 720, which look the same as none.
        return jump.Turn(1, x: over, y: round, ease: Ease.Linear).Move(1, ease: Ease.Linear);
    }
}
