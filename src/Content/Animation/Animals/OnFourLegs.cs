using Bravonauts.Content.Figures;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation.Animals;

/// <summary>
/// All that is asked of figures, the way a four-legged animal does it: it trots, sits, pounces, rolls over, washes, and waves with a paw.
/// What it has no answer of its own for, it answers with a nod.
/// </summary>
/// <param name="sits">Sits down when it has nothing to do, as cats and dogs do; or stands askew, so that one sees its whole length.</param>
public sealed class OnFourLegs(FourLegs legs, bool sits) : AnimalRepertoire
{
    /// <summary>On its haunches, the forelegs straight.</summary>
    private static readonly Stance Sitting = new(Up: -0.2f, Ahead: -0.01f, Pitch: -35)
    {
        ForeLeft = new Step(Forward: 0.0f, Out: -0.05f),
        ForeRight = new Step(Forward: 0.0f, Out: -0.05f),
        HindLeft = new Step(Forward: 0.17f, Out: 0.09f),
        HindRight = new Step(Forward: 0.17f, Out: 0.09f),
    };

    /// <summary>Upright on its haunches, the forelegs free.</summary>
    private static readonly Stance Begging = Sitting with { Up = -0.19f, Ahead = 0.05f, Pitch = -62, Spine = -6 };

    /// <summary>Turned a little to the side, the face to the viewer.</summary>
    private static readonly Stance Standing = new(Up: -0.015f);

    public override float SecondsToSettle => 0.3f;

    /// <summary>
    /// Adds to the base's list instead of replacing it. The forelegs are posed through the arm
    /// bones, so the whole chain from chest to hands belongs here as well.
    /// </summary>
    public override IReadOnlyList<string> Bearers =>
        [.. base.Bearers, Skeleton.Chest, Skeleton.Neck, "ArmLeft", "ArmRight", "ForearmLeft", "ForearmRight", "HandLeft", "HandRight"];

    /// <summary>Who sits keeps its seat and has its paws free; who trots or hangs needs all four.</summary>
    public override Motion? Bearing(Motion upright) => upright == Postures.Sitting ? Haunches : Of(upright);

    /// <summary>
    /// The pose that one-off clips come home to. It must stay close to what SitAbout or StandAbout
    /// shows for the same value of sits, or the change from a gesture back to idling will be seen
    /// as a jerk.
    /// </summary>
    private Pose Relaxed => sits ? At(Sitting).TailBeside() : Askew(At(Standing));

    /// <summary>
    /// Takes height and setback from Sitting, so that this seat moves along if that stance is
    /// changed. Nothing but the hips is moved from the upright rest pose, which leaves the paws
    /// free.
    /// </summary>
    private Clip Haunches => Clip.Still("Haunches", Pose.Rest.Upright().Move(Skeleton.Hips, y: Sitting.Up, z: Sitting.Ahead));

    /// <summary>
    /// The way from a stance on the ground to a pose. Clips that set limbs by angle call Arms or
    /// Legs on the result, after the feet have been placed.
    /// </summary>
    private Pose At(Stance stance) => legs.Stand(stance);

    /// <summary>
    /// The root turns 32 degrees and the head 26 back again, so the face ends about 6 degrees off
    /// the viewer while the body shows its length.
    /// </summary>
    private static Pose Askew(Pose pose) => pose.Turn(Skeleton.Root, y: 32).Turn(Skeleton.Head, y: -26);

    /// <summary>
    /// Builds new clips at each call. Lengths that other code counts on are read from the upright
    /// clip, as with ShakeOff, Eat and Drink; the rest are set here.
    /// </summary>
    protected override Dictionary<Motion, Motion> Author()
    {
        // Entries are set by indexer, so a motion named twice would not throw: the later line
        // would win. Riding and Descending get the same dangling as Hanging, each with a blend of
        // its own.
        Dictionary<Motion, Motion> made = new()
        {
            [Idle] = sits ? SitAbout() : StandAbout(),
            [Walk] = Trot(),
            [Hanging] = Hang(),
            [Falling] = Fall(),
            [Postures.Sitting] = SitAbout(),
            [Sleeping] = Sleep(),
            [Struggling] = Tug(),
            [BentForward] = Loop("Droop", 2.4f, time => Drooping(Wave(time))),
            [LineTricks.Riding] = Hang(),
            [LineTricks.Descending] = Hang(),
            [Leaps.Jump.Clip] = Leap(0.78f, isFromGround: true),
            [Leaps.JumpInstantly.Clip] = Leap(0.72f, isFromGround: false),
            [Leaps.Land.Clip] = Land(),
            [Fidgets.ShakeOff.Clip] = ShakeItself(Fidgets.ShakeOff.Clip.Length),
            [MusicMaking.Keyboard] = Play(0.5f),
            [MusicMaking.Drums] = Play(1),
            [MusicMaking.Guitar] = Play(0.5f),
            [MusicMaking.Singing] = Sing(),
            [Actions.Sipping] = Lap(2.6f).Looping(),
            [Actions.Eat.Clip] = Eat(Actions.Eat.Clip),
            [Actions.Drink.Clip] = Lap(Actions.Drink.Clip.Length),
            [Actions.Savour.Clip] = Wash(1.5f),
            [Actions.WakeUp.Clip] = StretchItself(1.8f),
            [Dances.Bounce.Clip] = Dance(bounce: 0.07f, sway: 0),
            [Dances.Sway.Clip] = Dance(bounce: 0.02f, sway: 12),
            [Dances.Twist.Clip] = Dance(bounce: 0.03f, sway: -18),
        };
        // Hands four habits out in turn by position: the first fidget washes, the second
        // scratches, the third stretches, the fourth wags, and a fifth would wash again.
        // Reordering Habits therefore changes which animal habit stands for which fidget.
        foreach ((Move fidget, int i) in Fidgets.Habits.Select((fidget, i) => (fidget, i)))
        {
            // Assigning overwrites, so a fidget whose clip is already in the table above would
            // lose that entry.
            made[fidget.Clip] = (i % 4) switch { 0 => Wash(2.6f), 1 => Scratch(), 2 => StretchItself(2.4f), _ => WagTail() };
        }

        return made;
    }

    /// <summary>
    /// Breath runs three times a round in height, nod and chest pulse alike, so these counts must
    /// be changed together. The ear term is zero until its wave passes 5/6 and reaches 6 degrees at
    /// a wave of 1, which makes a short twitch instead of a steady sway.
    /// </summary>
    private Clip SitAbout() => Loop("Sit", 4.6f,
        time => At(Sitting with
        {
            Up = Sitting.Up + 0.004f * Wave(time * 3),
            Nod = 2 * Wave(time * 3 - 0.1f),
            Tilt = 7 * Wave(time
            + 0.1f),
            Look = 4 * Wave(time)
        })
        .Ears(6 * MathF.Max(0, Wave(time * 2) * 6 - 5), 4)
        .TailBeside(14 * Wave(time * 2)))
        .Bone(Skeleton.Chest).Pulse(x: 0.012f, y: 0.02f, cycles: 3);

    /// <summary>
    /// Goes through Askew just as Relaxed does, so that gestures can start from it. Up repeats the
    /// -0.015 of Standing because the with expression replaces the value and does not add to it.
    /// The tail's last angle trails the wag by 0.12 of a wave, like a whip.
    /// </summary>
    private Clip StandAbout() => Loop("Stand", 4.6f,
        time => Askew(At(Standing with
        {
            Up = -0.015f - 0.008f * Wave(time * 3),
            Side = 0.012f * Wave(time),
            Nod = 2 * Wave(time * 3
            - 0.1f),
            Tilt = 5 * Wave(time + 0.1f)
        }))
        .Ears(4 * Wave(time), 10 * MathF.Max(0, Wave(time * 2 + 0.3f) * 6 - 5))
        .Tail(8, 20 * Wave(time * 4), 10 * Wave(time * 4 - 0.12f)))
        .Bone(Skeleton.Chest).Pulse(x: 0.012f, y: 0.02f, cycles: 3);

    /// <summary>Paws that cross over come down together; at full speed the hind legs push off and the forelegs catch.</summary>
    private Blend Trot()
    {
        // The Speed in each gait equals its key on the blend, and has to, for the stride to match
        // the ground covered. With speed the round gets shorter (0.7 down to 0.34 seconds) and so
        // does the share of it a foot stays down (0.6 down to 0.27).
        return Blend.Along("walkSpeed",
            (0, Pace("Paw", new Gait("", Speed: 0, Round: 0.7f, Contact: 0.6f, Lift: 0.04f, Bounce: 0.01f))),
            (1, Pace("Stroll on paws", new Gait("", Speed: 1, Round: 0.56f, Contact: 0.56f, Lift: 0.05f, Bounce: 0.012f, Lean: 1))),
            (3, Pace("Trot", new Gait("", Speed: 3, Round: 0.36f, Contact: 0.42f, Lift: 0.1f, Bounce: 0.03f, Lean: 2))),
            (5.5f, Gallop("Gallop", new Gait("", Speed: 5.5f, Round: 0.34f, Contact: 0.27f, Lift: 0.13f, Bounce: 0.05f, Lean: 4))));

        // Half-way through a contact the bracket comes to 0.25 whatever Contact is, so the body's
        // dip keeps its place against the feet. Doubling the time gives one dip for each diagonal
        // pair: with a Contact of 0.42 they fall at 0.21 and 0.71.
        Clip Pace(string name, Gait gait) => Loop(name, gait.Round, time => At(new Stance(
                Up: -0.02f - gait.Bounce * Wave((time - gait.Contact / 2) * 2 + 0.25f),
                Roll: 3 * Wave(time), Turn: 3 * Wave(time + 0.25f), Bend: -6 * Wave(time + 0.25f), Pitch: gait.Lean,
                Nod: 3 * Wave(time * 2 + 0.1f), Tilt: 3 * Wave(time + 0.1f))
        {
            // Foreleg and opposite hind leg make a pair, and the two pairs are half a round apart.
            // The hind foot runs 0.06 ahead of its partner, so that the two do not land as one.
            ForeLeft = gait.Foot(time),
            HindRight = gait.Foot(time + 0.06f),
            ForeRight = gait.Foot(time + 0.5f),
            HindLeft = gait.Foot(time + 0.56f),
        })
            .Ears(gait.Speed * 3 + 8 * Wave(time * 2 - 0.1f))
            .Tail(28 + 6 * Wave(time * 2), 14 * Wave(time), 18 + 10 * Wave(time * 2 - 0.2f)), poses: 16);

        // Here the pairs are front and back: the hind feet run half a round apart from the
        // forefeet, and within a pair one foot trails the other by 0.08. The body rises once a
        // round, where Pace has it dip twice, and the spine bends and stretches with the stride.
        Clip Gallop(string name, Gait gait) => Loop(name, gait.Round, time => At(new Stance(
                Up: 0.01f + gait.Bounce * Wave(time * 1 - 0.1f), Pitch: 9 * Wave(time + 0.05f),
                Spine: 10 * Wave(time + 0.4f), Nod: 5 * Wave(time + 0.2f))
        {
            HindLeft = gait.Foot(time + 0.5f),
            HindRight = gait.Foot(time + 0.42f),
            ForeLeft = gait.Foot(time),
            ForeRight = gait.Foot(time - 0.08f),
        })
            .Ears(34 + 12 * Wave(time))
            .Tail(-14 + 14 * Wave(time - 0.15f), 0, 10 * Wave(time - 0.3f)), poses: 16);
    }

    /// <summary>By the scruff: the body hangs down long, the paws paddle the more the crosser it is.</summary>
    private Blend Hang()
    {
        // Both ends of the mood are livelier than the middle: paddling is 34 when cross, 10 when
        // neutral, 16 when glad. The ears tell the ends apart, at 38 when cross and -6 when glad.
        return Blend.Along("hangingMood",
            (-1, Dangle("Dangle crossly", 0.7f, paddling: 34, sway: 9, ears: 38, tail: 40)),
            (0, Dangle("Dangle", 1.9f, paddling: 10, sway: 4, ears: 8, tail: 18)),
            (1, Dangle("Dangle gladly", 1, paddling: 16, sway: 8, ears: -6, tail: 34)));

        // Uses legs.Hang instead of At, since no foot has ground to stand on, and sets the limbs
        // by angle. Left and right take opposite signs and so paddle in turn, the hind legs 0.2 of
        // a wave away from the forelegs. The head tilts back by half the roll: a sway of 9 is
        // answered with 4.5.
        Clip Dangle(string name, float seconds, float paddling, float sway, float ears, float tail) => Loop(name, seconds,
            time => legs.Hang(new Stance(Pitch: -60, Roll: sway * Wave(time), Spine: -8, Tilt: -sway * 0.5f * Wave(time), Nod: -4))
            .LeftArm(forward: -34 + paddling * Wave(time * 2), outward: 22, bend: 26)
            .RightArm(forward: -34 - paddling * Wave(time * 2), outward: 22, bend: 26)
            .LeftLeg(forward: 4 - paddling * Wave(time * 2 + 0.2f), knee: 34, outward: 14, toes: 20)
            .RightLeg(forward: 4 + paddling * Wave(time * 2 + 0.2f), knee: 34, outward: 14, toes: 20)
            .Turn(Skeleton.HandLeft, 30).Turn(Skeleton.HandRight, 30)
            .Ears(ears, 6)
            .Tail(-40, tail * Wave(time), 24));
    }

    /// <summary>All fours spread, the fur flying.</summary>
    private Clip Fall() => Loop("Sprawl", 0.5f,
        time => At(new Stance(Up: 0.02f, Pitch: 10, Roll: 6 * Wave(time), Nod: -12, Tilt: 8 * Wave(time + 0.3f)))
        .LeftArm(forward: 40 + 24 * Wave(time), outward: 62).RightArm(forward: 40 - 24 * Wave(time), outward: 62)
        .LeftLeg(forward: -40 + 24 * Wave(time + 0.3f), knee: 10, outward: 50).RightLeg(forward: -40 - 24 * Wave(time + 0.3f), knee: 10, outward: 50)
        .Ears(-24, 30).Tail(60 + 20 * Wave(time * 2), 20 * Wave(time), 20));

    /// <summary>Curled up on the ground, its chin on its paws.</summary>
    private Clip Sleep() => Loop("Curl up", 3.2f,
        time => At(new Stance(Up: -legs.HipHeight + 0.24f, Turn: 26, Bend: -30, Pitch: 4, Spine: 4,
            Nod: 10 - 3 * Wave(time - 0.06f), Tilt: 10))
        .LeftArm(forward: 82, outward: 8, bend: 10).RightArm(forward: 82, outward: 8, bend: 10)
        .Turn(Skeleton.HandLeft).Turn(Skeleton.HandRight)
        .LeftLeg(forward: 60, knee: 120, outward: 16).RightLeg(forward: 60, knee: 120, outward: 16)
        .Ears(20 + 6 * Wave(time), 20).TailBeside())
        .Bone(Skeleton.Chest).Pulse(x: 0.05f, y: 0.07f)
        .Bone(Skeleton.Hips).Pulse(x: 0.03f, y: 0.04f, phase: -0.08f);

    /// <summary>
    /// The forefeet are braced 0.08 ahead while the body hauls backwards, between 0.05 and 0.11
    /// behind its place. Head and tail shake twice for each haul.
    /// </summary>
    private Clip Tug() => Loop("Tug", 0.9f,
        time => At(new Stance(Up: -0.07f, Ahead: -0.08f - 0.03f * Wave(time), Pitch: 12, Nod: 8 + 6 * Wave(time), Tilt: 10 * Wave(time * 2))
        {
            ForeLeft = new Step(Forward: 0.08f),
            ForeRight = new Step(Forward: 0.08f),
        }).Ears(40).Tail(30, 10 * Wave(time * 2), 10));

    /// <summary>
    /// Shared by the BentForward loop, which passes a running wave, and by Despond, which passes
    /// fixed values. The wave goes from -1 to 1; 0.4 gives a nod of 14.8 and a tilt of 2.4.
    /// </summary>
    private Pose Drooping(float wave) =>
        At(new Stance(Up: -0.05f, Pitch: 7, Nod: 14 + 2 * wave, Tilt: 6 * wave)).Ears(48, 26).Tail(-46, 4 * wave, -6);

    /// <summary>Game code carries it through the air: up with its forelegs first, stretched out, and down on them.</summary>
    private Clip Leap(float seconds, bool isFromGround)
    {
        // The body tips from nose up (-30) through nearly level (-2) to nose down (20), so the
        // forelegs arrive first. The lifts are small, at most 0.12, because the height of the jump
        // is not made here.
        Pose rising = At(new Stance(Up: 0.08f, Pitch: -30, Nod: -8)).Arms(forward: 46, bend: 30)
            .Legs(forward: -42, knee: 10, toes: 30).Ears(30).Tail(-20, 0, -10);
        Pose flying = At(new Stance(Up: 0.12f, Pitch: -2, Nod: 4)).Arms(forward: 72, bend: 8)
            .Legs(forward: -58, knee: 14, toes: 40).Ears(20).Tail(10, 0, 20);
        Pose reaching = At(new Stance(Up: 0.08f, Pitch: 20, Nod: 10)).Arms(forward: 40, bend: 4)
            .Legs(forward: 16, knee: 50, toes: 10).Ears(-10).Tail(60, 0, 20);
        Clip clip = Clip.Named("Leap", seconds);
        // A jump from the ground needs rest and crouch before the rise, which takes 0.26 of the
        // clip, about 0.2 seconds of 0.78. Without it the clip opens in the rise at once. From
        // 0.46 on both share the same keys.
        return (isFromGround ? clip.Pose(0, Relaxed).Pose(0.12f, Crouched(0), Ease.OutQuad).Pose(0.26f, rising) : clip.Pose(0, rising))
            .Pose(0.46f, flying).Pose(0.68f, reaching).Pose(0.8f, Squashed, Ease.OutQuad).Pose(1, Relaxed);
    }

    /// <summary>
    /// Begins in the air and is squashed by 0.14 of the clip, some 0.08 seconds in. The mark is on
    /// the same 0 to 1 scale as the poses, so "oof" falls at 0.15 seconds, just after the impact.
    /// </summary>
    private Clip Land() => Clip.Named("Land on paws", 0.6f)
        .Pose(0, At(new Stance(Up: 0.05f, Pitch: 8, Nod: 6)).Ears(-20).Tail(60))
        .Pose(0.14f, Squashed, Ease.OutCubic)
        .Pose(0.34f, Squashed.Times(0.85f))
        .Pose(0.64f, At(new Stance(Up: 0.01f, Nod: -6)).Tail(40))
        .Pose(1, Relaxed)
        .Mark("oof", 0.25f);

    /// <summary>
    /// Takes up weight: landing, and gathering for a hop or a start. The feet splay outwards as the
    /// root is pressed to 0.88 of its size, the opposite of the stretch above 1 in Threaten and
    /// TakeFright.
    /// </summary>
    private Pose Squashed => At(new Stance(Up: -0.13f, Pitch: 3, Nod: 6)
    {
        ForeLeft = new Step(Forward: 0.06f, Out: 0.08f),
        ForeRight = new Step(Forward: 0.06f, Out: 0.08f),
        HindLeft = new Step(Forward: -0.02f, Out: 0.07f),
        HindRight = new Step(Forward: -0.02f, Out: 0.07f),
    }).Stretch(Skeleton.Root, 0.88f).Ears(20, 30).Tail(30, 0, 30);

    /// <summary>Chest on the ground, the hind end up and wriggling.</summary>
    private Pose Crouched(float wriggle) =>
        At(new Stance(Up: -0.03f, Ahead: -0.06f, Side: 0.03f * wriggle, Pitch: 20, Roll: 7 * wriggle, Bend: -5 * wriggle, Nod: -4)
        {
            ForeLeft = new Step(Forward: 0.1f, Out: 0.03f),
            ForeRight = new Step(Forward: 0.1f, Out: 0.03f),
        }).Ears(26, 8).Tail(44, 26 * wriggle, 30);

    /// <summary>
    /// Crouches, wriggles, springs and comes back. In contrast to Leap, the clip itself lifts the
    /// body, by 0.42 at the top.
    /// </summary>
    protected override Clip Lunge(float seconds)
    {
        // The wriggle has keys only 0.06 of the clip apart, 0.084 seconds at this length. Asked
        // for 0.8 seconds it still takes 1.4, so the clip's own length counts, not the one asked
        // for.
        seconds = MathF.Max(1.4f, seconds);
        // The wriggle swaps sides from key to key and dies away at half strength before the
        // spring. The root lands 0.16 ahead and slips to 0.12, then Relaxed takes it back, so the
        // pounce leaves the animal where it began.
        return Clip.Named("Pounce", seconds)
            .Pose(0, Relaxed)
            .Pose(0.14f, Crouched(0), Ease.OutQuad).Pose(0.2f, Crouched(1)).Pose(0.26f, Crouched(-1))
            .Pose(0.32f, Crouched(1)).Pose(0.38f, Crouched(-0.5f))
            .Pose(0.5f, At(new Stance(Up: 0.42f, Ahead: 0.1f, Pitch: -22, Nod: 6)).Arms(forward: 78, outward: 12, bend: 10)
                .Legs(forward: -50, knee: 16, toes: 40).Ears(30).Tail(-10, 0, -12), Ease.OutQuad)
            .Pose(0.58f, At(new Stance(Up: 0.36f, Ahead: 0.2f, Pitch: 26, Nod: 16)).Arms(forward: 60, outward: 4)
                .Legs(forward: 10, knee: 60, toes: 20).Ears(-10).Tail(64, 0, 20))
            .Pose(0.66f, Squashed.Move(Skeleton.Root, z: 0.16f), Ease.InQuad)
            .Pose(0.82f, Crouched(0).Move(Skeleton.Root, z: 0.12f))
            .Pose(1, Relaxed);
    }

    protected override Clip Greet(float seconds)
    {
        // Starts from Begging even for an animal that stands when idle, because the right paw can
        // wave only when the haunches carry the weight.
        Pose up = At(Begging with { Tilt = 10, Nod = -4, Roll = 4 }).RightArm(forward: 92, outward: 34, bend: 20)
            .LeftArm(forward: 10, outward: 6, bend: 70).Ears(-6, 6).TailBeside();
        // The same pose at 0.28 and 0.8 holds the body still, and the swings are laid over it. The
        // hand begins 0.04 after the arm, so that the wave runs down the limb to the paw.
        return Clip.Named("Wave a paw", seconds)
            .Pose(0, Relaxed)
            .Pose(0.12f, At(Sitting with { Up = Sitting.Up - 0.03f, Nod = 5 }).TailBeside())
            .Pose(0.28f, up, Ease.OutBack)
            .Pose(0.8f, up)
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(z: 22, cycles: 3, from: 0.24f, to: 0.82f)
            .Bone(Skeleton.HandRight).Swing(z: 30, cycles: 3, from: 0.28f, to: 0.86f)
            .Bone(FourLegs.TailTip).Swing(z: 26, cycles: 2, from: 0.2f, to: 0.9f);
    }

    /// <summary>Hops on all fours, higher each time.</summary>
    protected override Clip Rejoice(float seconds)
    {
        // Pose adds its key to the clip it is called on, which is why the loop below can drop the
        // result.
        Clip clip = Clip.Named("Bounce on paws", seconds).Pose(0, Relaxed);
        for (int hop = 0; hop < 3; hop++)
        {
            // Landings fall at 0.1, 0.37 and 0.64, with the tops 0.13 later and 0.2, 0.26 and 0.32
            // high. The last top, at 0.77, must stay before the closing key at 0.88; a fourth hop
            // would start at 0.91 and break the order.
            float at = 0.1f + hop * 0.27f;
            float side = hop % 2 == 0 ? 1 : -1;
            clip.Pose(at, Squashed, Ease.InQuad)
                .Pose(at + 0.13f, At(new Stance(Up: 0.2f + hop * 0.06f, Pitch: -16, Roll: 8 * side, Turn: 14 * side, Nod: -10,
                    Tilt: -10 * side)).Arms(forward: 34, outward: 20, bend: 30).Legs(forward: -20, knee: 40, outward: 14, toes: 30)
                    .Ears(-16, 20).Tail(50, 30 * side, 20), Ease.OutQuad);
        }

        // A softer landing than the others, at 0.6 of the squash, to lead into rest.
        return clip.Pose(0.88f, Squashed.Times(0.6f), Ease.InQuad).Pose(1, Relaxed);
    }

    /// <summary>On its back, all paws in the air.</summary>
    protected override Clip Laugh(float seconds)
    {
        // Rolling over and back takes four changes of pose, the quickest 0.12 of the clip, so
        // shorter requests are stretched to two seconds.
        seconds = MathF.Max(2, seconds);
        // Up counts from standing height, so taking off the hip height leaves the hips 0.2 above
        // the ground for long and short legs alike. With a hip height of 0.5 this is -0.3.
        float lie = 0.2f - legs.HipHeight;
        // The half-way pose on the side, passed both going down and coming up.
        Pose down = At(new Stance(Up: lie, Roll: 60, Tilt: 24)).Arms(forward: 20, outward: 10, bend: 60).Legs(forward: 20, knee: 60).Tail(-20);
        Pose back = At(new Stance(Up: lie + 0.02f, Roll: 158, Tilt: 40, Nod: -8)).Arms(forward: 14, outward: 26, bend: 62)
            .Legs(forward: 12, knee: 60, outward: 26, toes: 20).Ears(10, 24).Tail(-10, 20, 20);
        // The roll goes 0, 60, 158, 60, 0: back the way it came, not all the way round, so the
        // last key needs no turn through a full circle. Opposite signs make left and right paws
        // kick in turn.
        return Clip.Named("Roll over", seconds)
            .Pose(0, Relaxed).Pose(0.14f, down).Pose(0.28f, back, Ease.OutBack).Pose(0.74f, back).Pose(0.86f, down).Pose(1, Relaxed)
            .Bone(Skeleton.Hips).Swing(z: 14, cycles: 3, from: 0.28f, to: 0.78f)
            .Bone(Skeleton.ArmLeft).Swing(x: 30, cycles: 4, from: 0.26f, to: 0.78f)
            .Bone(Skeleton.ArmRight).Swing(x: -30, cycles: 4, from: 0.26f, to: 0.78f)
            .Bone(Skeleton.LegLeft).Swing(x: -26, cycles: 4, from: 0.26f, to: 0.78f)
            .Bone(Skeleton.LegRight).Swing(x: 26, cycles: 4, from: 0.26f, to: 0.78f);
    }

    /// <summary>
    /// Lifts the head a little at 0.12 before it sinks, so that the droop reads as a fall. The slow
    /// shaking of the head begins once Drooping is reached at 0.36.
    /// </summary>
    protected override Clip Despond(float seconds) => Clip.Named("Hang its head", seconds)
        .Pose(0, Relaxed).Pose(0.12f, At(new Stance(Nod: -8)).Ears(-8)).Pose(0.36f, Drooping(0), Ease.InOutQuad)
        .Pose(0.8f, Drooping(0.4f)).Pose(1, Relaxed)
        .Bone(Skeleton.Head).Swing(y: 16, cycles: 2, from: 0.36f, to: 0.82f);

    /// <summary>Stands on tiptoe with a round back, and hisses.</summary>
    protected override Clip Threaten(float seconds)
    {
        // Forefeet go back and hind feet forward by 0.05 each, which brings them 0.1 closer
        // together and lets the spine rise into the arch.
        Pose arched = At(new Stance(Up: 0.05f, Pitch: -24, Spine: 42, Turn: 20, Nod: 10, Look: 0)
        {
            ForeLeft = new Step(Forward: -0.05f),
            ForeRight = new Step(Forward: -0.05f),
            HindLeft = new Step(Forward: 0.05f),
            HindRight = new Step(Forward: 0.05f),
        }).Ears(56, 20).Tail(58, 0, 6).Stretch(Skeleton.Root, 1.06f);
        // Nine small swings of 3 degrees make it tremble while the arch is held. The tail swells
        // to 1.5 in x and z but keeps its y, and the last Scale brings it back, or it would stay
        // thick after the clip.
        return Clip.Named("Arch its back", seconds)
            .Pose(0, Relaxed).Pose(0.12f, Squashed).Pose(0.26f, arched, Ease.OutBack).Pose(0.82f, arched).Pose(1, Relaxed)
            .Bone(Skeleton.Root).Swing(y: 3, cycles: 9, from: 0.26f, to: 0.8f)
            .Bone(Skeleton.Tail).Scale(0).Scale(0.26f, 1.5f, 1, 1.5f, Ease.OutBack).Scale(0.82f, 1.5f, 1, 1.5f).Scale(1);
    }

    /// <summary>Straight up with all four legs stiff, then flat on the ground with its ears down.</summary>
    protected override Clip TakeFright(float seconds)
    {
        // Lower than Squashed, -0.16 against -0.13, and without its pressing of the root: the
        // animal flattens itself and is not flattened by a fall.
        Pose flat = At(new Stance(Up: -0.16f, Nod: 6)
        {
            ForeLeft = new Step(Forward: 0.1f, Out: 0.1f),
            ForeRight = new Step(Forward: 0.1f, Out: 0.1f),
            HindLeft = new Step(Out: 0.08f),
            HindRight = new Step(Out: 0.08f),
        }).Ears(60, 30).Tail(-20, 0, -20);
        // From the leap's top at 0.2 to the ground at 0.34. The trembling starts at 0.36, when it
        // already lies there, and stops as it begins to get up.
        return Clip.Named("Take fright", seconds)
            .Pose(0, Relaxed).Pose(0.06f, Squashed)
            .Pose(0.2f, At(new Stance(Up: 0.42f, Pitch: -6, Spine: 16, Nod: -8)).Arms(forward: 22, outward: 34)
                .Legs(forward: -22, outward: 30, toes: 20).Ears(-26, 16).Tail(76, 0, 8).Stretch(Skeleton.Root, 1.1f), Ease.OutQuad)
            .Pose(0.34f, flat, Ease.InQuad).Pose(0.84f, flat).Pose(1, Relaxed)
            .Bone(Skeleton.Root).Bob(x: 0.012f, cycles: 10, from: 0.36f, to: 0.84f);
    }

    /// <summary>
    /// The shaking starts at 0.08 in the head, 0.18 in the hips and 0.28 in the tail, and ends in
    /// the same order, so it seems to run through the body from front to back.
    /// </summary>
    private Clip ShakeItself(float seconds) => Clip.Named("Shake itself", seconds)
        .Pose(0, At(Standing)).Pose(0.2f, At(new Stance(Up: -0.05f, Nod: 8)).Ears(20, 30))
        .Pose(0.8f, At(new Stance(Up: -0.05f, Nod: 8)).Ears(20, 30)).Pose(1, Relaxed)
        .Bone(Skeleton.Head).Swing(z: 24, cycles: 5, from: 0.08f, to: 0.7f)
        .Bone(Skeleton.Hips).Swing(z: 12, cycles: 5, from: 0.18f, to: 0.86f)
        .Bone(Skeleton.Tail).Swing(z: 34, cycles: 5, from: 0.28f, to: 0.95f);

    /// <summary>What it carries in its mouth it eats there: head down for a bite, up to chew.</summary>
    private Clip Eat(Clip upright)
    {
        // Length and bites come from the upright clip, so whatever goes by its "bite" marks meets
        // them at the same moments here.
        Clip clip = Clip.Named("Eat", upright.Length).Pose(0, Relaxed);
        foreach (float bite in upright.MarksNamed("bite"))
        {
            // The head is up 0.07 before a bite and down on it: a mark at 0.3 gives keys at 0.23
            // and 0.3. This needs the first mark later than 0.07 and the marks more than 0.07
            // apart. With no marks at all only the chewing remains.
            clip.Pose(bite - 0.07f, At(Sitting with { Nod = -12 }).TailBeside())
                .Pose(bite, At(Sitting with { Nod = 14, Spine = 6 }).Ears(12).TailBeside(), Ease.OutQuad).Mark("bite", bite);
        }

        return clip.Pose(1, Relaxed).Bone(Skeleton.Head).Pulse(y: -0.03f, x: 0.02f, cycles: 9, from: 0.24f, to: 0.95f);
    }

    /// <summary>
    /// Begins and ends in Relaxed, so the same clip serves for one drink and, through Looping, for
    /// sipping on and on.
    /// </summary>
    private Clip Lap(float seconds)
    {
        // The forefeet stand wider and a little ahead, to make room for the lowered head between
        // them.
        Pose low = At(new Stance(Up: -0.03f, Pitch: 15,
            Nod: 24)
        { ForeLeft = new Step(Forward: 0.04f, Out: 0.05f), ForeRight = new Step(Forward: 0.04f, Out: 0.05f) }).Ears(14)
            .Tail(30, 0, 20);
        return Clip.Named("Lap", seconds)
            .Pose(0, Relaxed).Pose(0.2f, low).Pose(0.8f, low).Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(x: 7, cycles: 6, from: 0.2f, to: 0.8f)
            .Bone(Skeleton.Tail).Swing(z: 20, cycles: 2, from: 0.1f, to: 0.9f);
    }

    /// <summary>Licks a paw and strokes it over its ear.</summary>
    private Clip Wash(float seconds)
    {
        // Leans further back than Sitting, -42 against -35, so that the right foreleg can leave
        // the ground.
        Stance seat = Sitting with { Pitch = -42, Tilt = -14, Nod = 12 };
        Pose lick = At(seat).RightArm(forward: 78, outward: -12, bend: 66).TailBeside();
        Pose stroke = At(seat with { Nod = 20, Tilt = -20 }).RightArm(forward: 118, outward: 4, bend: 52).Ears(10, 10).TailBeside();
        // One long lick, then licks and strokes in turn at every tenth of the clip from 0.44 to
        // 0.84. That is 0.26 seconds each at the 2.6 of a fidget and 0.15 at the 1.5 of Savour.
        return Clip.Named("Wash", seconds)
            .Pose(0, Relaxed).Pose(0.16f, lick).Pose(0.34f, lick).Pose(0.44f, stroke).Pose(0.54f, lick).Pose(0.64f, stroke)
            .Pose(0.74f, lick).Pose(0.84f, stroke).Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(x: 8, cycles: 3, from: 0.14f, to: 0.36f);
    }

    /// <summary>
    /// The thigh is held up and the shin does the scratching, nine strokes in 0.58 of 1.9 seconds,
    /// about 0.12 seconds each. The head shakes at the same rate, as if struck by the paw.
    /// </summary>
    private Clip Scratch()
    {
        Pose up = At(Sitting with { Roll = -10, Tilt = 24, Nod = 8, Look = 10 })
            .RightLeg(forward: 96, knee: 44, outward: 26, toes: -10).Ears(16, 10).TailBeside();
        return Clip.Named("Scratch", 1.9f)
            .Pose(0, Relaxed).Pose(0.2f, up, Ease.OutBack).Pose(0.8f, up).Pose(1, Relaxed)
            .Bone(Skeleton.ShinRight).Swing(x: 30, cycles: 9, from: 0.22f, to: 0.8f)
            .Bone(Skeleton.Head).Swing(z: 4, cycles: 9, from: 0.24f, to: 0.8f);
    }

    /// <summary>First the front, chest down and paws far out, then the back.</summary>
    private Clip StretchItself(float seconds)
    {
        // The body draws back 0.14 while the forefeet go 0.16 ahead, which pulls the forelegs
        // long.
        Pose front = At(new Stance(Up: -0.02f, Ahead: -0.14f, Pitch: 24, Nod: -18)
        {
            ForeLeft = new Step(Forward: 0.16f, Out: 0.02f),
            ForeRight = new Step(Forward: 0.16f, Out: 0.02f),
        }).Ears(16).Tail(50, 0, 30);
        Pose back = At(new Stance(Up: -0.02f, Ahead: 0.13f, Pitch: -6,
            Nod: -12)
        { HindLeft = new Step(Forward: -0.06f, Pitch: 30), HindRight = new Step(Forward: -0.06f, Pitch: 30) }).Ears(6)
            .Tail(-10, 0, -20);
        // Going on to 1.05 of the front pose keeps the stretch growing between 0.26 and 0.48,
        // where two equal keys would freeze it.
        return Clip.Named("Stretch itself", seconds).Pose(0, Relaxed).Pose(0.26f, front).Pose(0.48f, front.Times(1.05f)).Pose(0.66f, back)
            .Pose(0.8f, back).Pose(1, Relaxed);
    }

    /// <summary>
    /// The -26 repeats the head turn of Askew, so that a standing animal keeps its face to the
    /// viewer while it wags. The tip swings a little after the tail.
    /// </summary>
    private Clip WagTail() => Clip.Named("Wag its tail", 1.8f)
        .Pose(0, Relaxed).Pose(0.2f, Relaxed.Turn(Skeleton.Head, -4, sits ? 0 : -26, 14).Ears(-8))
        .Pose(0.8f, Relaxed.Turn(Skeleton.Head, -4, sits ? 0 : -26, 14).Ears(-8)).Pose(1, Relaxed)
        .Bone(Skeleton.Tail).Swing(z: 30, cycles: 5, from: 0.05f, to: 0.95f)
        .Bone(FourLegs.TailTip).Swing(z: 24, cycles: 5, from: 0.1f, to: 1);

    /// <summary>
    /// Poses follow the count of beats: body and head sway once in four, and Abs turns each half of
    /// a two-beat wave into a bounce. Roll uses the size of sway but turn and bend its sign, so
    /// Sway at 12 turns along with its roll and Twist at -18 against it.
    /// </summary>
    private Clip Dance(float bounce, float sway) => Dances.InTime("Dance on paws", beat => At(new Stance(
            Up: -0.03f + bounce * MathF.Abs(Wave(beat / 2)), Side: sway * 0.003f * Wave(beat / 4),
            Roll: MathF.Abs(sway) * 0.6f * Wave(beat / 4), Turn: sway * Wave(beat / 4), Bend: -sway * 1.4f * Wave(beat / 4),
            Nod: 8 * Wave(beat), Tilt: 12 * Wave(beat / 4))
    {
        // Max cuts the wave in two halves: in one the left forepaw and right hind paw lift, in the
        // other the remaining two. One diagonal pair thus stays down to stand on.
        ForeLeft = new Step(Up: MathF.Max(0, Wave(beat / 2)) * 0.12f, Forward: MathF.Max(0, Wave(beat / 2)) * 0.05f),
        ForeRight = new Step(Up: MathF.Max(0, -Wave(beat / 2)) * 0.12f, Forward: MathF.Max(0, -Wave(beat / 2)) * 0.05f),
        HindLeft = new Step(Up: MathF.Max(0, -Wave(beat / 2)) * 0.07f),
        HindRight = new Step(Up: MathF.Max(0, Wave(beat / 2)) * 0.07f),
    }).Ears(8 * Wave(beat)).Tail(40, 40 * Wave(beat / 2), 20));

    /// <summary>Upright on its haunches, one paw after the other comes down.</summary>
    private Clip Play(float reach) => Loop("Play with paws", 2, time => At(Begging with { Nod = 8 + 6 * Wave(time * 4), Tilt = 10 * Wave(time) })
        .RightArm(forward: 30 + 34 * reach * Wave(time * 4), outward: 14, bend: 20)
        .LeftArm(forward: 30 - 34 * reach * Wave(time * 4), outward: 14, bend: 20)
        .Ears(8 * Wave(time * 4)).TailBeside(20 * Wave(time * 2)));

    /// <summary>
    /// Two swings of head and tail to one tilt, over a seat leaning back as far as in Wash, so that
    /// the throat points up.
    /// </summary>
    private Clip Sing() => Loop("Sing", 2,
        time => At(Sitting with { Pitch = -42, Nod = -20 + 5 * Wave(time * 2), Tilt = 12 * Wave(time) }).Ears(20)
            .TailBeside(24 * Wave(time * 2)));

    /// <summary>
    /// At least 0.6 seconds, so that a short request still reads as a nod. The head goes down 12
    /// degrees first, then up 10, and the ears follow suit.
    /// </summary>
    protected override Clip Nod(float seconds) => Clip.Named("Nod", MathF.Max(0.6f, seconds))
        .Pose(0, Relaxed).Pose(0.3f, Relaxed.Turn(Skeleton.Head, 12, 0, 8).Ears(10))
        .Pose(0.55f, Relaxed.Turn(Skeleton.Head, -10, 0, -6).Ears(-6)).Pose(1, Relaxed);
}
