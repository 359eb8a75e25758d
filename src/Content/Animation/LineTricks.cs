/*
 * Builds the moves and loops with which a figure handles a line, as static values that are made
 * once for the whole class. A Move joins a clip, timed from 0 to 1, to the triggers that start and
 * stop it, while PullingRight, Descending and Riding are bare looping clips. Aim, Shot, Swinging
 * and Flip build clips for the fields, and the left-handed moves mirror the clip of their
 * right-handed twin. Static fields are filled from top to bottom, so a mirrored field has to stand
 * below the one it reads, or it would find null there.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What heroes do with a line from the hand: aim, shoot, pull, swing and turn over.</summary>
public static class LineTricks
{
    /// <summary>
    /// The clip lasts 1.15 s, so its "release" mark at 0.55 comes about 0.63 s after the start. The
    /// heroic face goes a little before the end: Move takes 0.15 s off, which leaves it until 1 -
    /// 0.15 / 1.15, about 0.87.
    /// </summary>
    public static readonly Move AimRight = new(Aim("Aim right"), "AimRight", "StopAiming") { Face = Expressions.Heroic };

    /// <summary>
    /// Mirroring gives the clip a name of its own, and Move derives the tag "AimLeft" and the name
    /// of the state's id from it. What lies outside the clip, here the face, does not come along
    /// and has to be said again.
    /// </summary>
    public static readonly Move AimLeft = new(AimRight.Clip.Mirrored("Aim left"), "AimLeft", "StopAiming") { Face = Expressions.Heroic };

    /// <summary>
    /// The tag comes from the clip's name and is "ShootRight", while the trigger is
    /// "ShootWeb_RightHand": renaming one does not rename the other. Stopped early, the move
    /// lingers for 0.5 s instead of the usual 0.15 s, which is as long as the whole clip.
    /// </summary>
    public static readonly Move ShootRight =
        new(Shot("Shoot right"), "ShootWeb_RightHand",
            "StopShooting")
        { Face = Expressions.Heroic, Sound = SoundIds.LineShot, SecondsToStop = 0.5f };

    /// <summary>
    /// Only the clip is taken over from ShootRight. Face, sound and SecondsToStop are written out a
    /// second time, so a change to them there has to be made here too, or the two hands will behave
    /// differently.
    /// </summary>
    public static readonly Move ShootLeft =
        new(ShootRight.Clip.Mirrored("Shoot left"), "ShootWeb_LeftHand",
            "StopShooting")
        { Face = Expressions.Heroic, Sound = SoundIds.LineShot, SecondsToStop = 0.5f };

    /// <summary>Straight at the viewer, so fast that the line is off at once.</summary>
    public static readonly Move ShootAtScreen = new(
        Clip.Named("Shoot at screen", 0.65f)
            .Pose(0, Relaxed.Chest(turn: 10).RightArm(forward: 70, outward: 10, bend: 60))
            .Pose(0.1f, Relaxed.Stand(down: 0.06f, forward: 0.05f, bow: 4, left: new Step(Forward: 0.1f)).Chest(turn: -20)
                .Head(turn: 18, nod: -6).RightArm(forward: 98, outward: 6, bend: 2)
                .LeftArm(forward: -30, outward: 34, bend: 40), Ease.OutBack)
            .Pose(0.8f, Relaxed.Stand(down: 0.05f, forward: 0.04f, bow: 3, left: new Step(Forward: 0.1f)).Chest(turn: -18)
                .Head(turn: 16, nod: -6).RightArm(forward: 98, outward: 6, bend: 8).LeftArm(forward: -26, outward: 32, bend: 40))
            .Pose(1, Relaxed)
            .Mark("shot", 0.09f)
            .Mark("ready", 0.4f),
        "Fwish")
    { Face = Expressions.Cheeky, Sound = SoundIds.LineShot };

    /// <summary>Is drawn up on a line and hangs there for a moment.</summary>
    public static readonly Move RiseOnLine = new(
        Clip.Named("Rise on line", 1.3f)
            .Pose(0, Relaxed)
            .Pose(0.1f, Relaxed.Stretch(Skeleton.Root, 0.88f).Stand(down: 0.17f, bow: 8).Chest(bow: 4).Head(nod: -30)
                .RightArm(forward: 150, outward: 22, bend: 10).LeftArm(forward: -30, outward: 30, bend: 20), Ease.OutQuad)
            .Pose(0.24f, Hanging(0, legs: 4).Stretch(Skeleton.Root, 1.14f), Ease.OutQuad)
            .Pose(0.6f, Hanging(6, legs: 34))
            .Pose(1, Hanging(-4, legs: 24)),
        "WebJump", "StopWebFalling")
    { Face = Expressions.Happy };

    /// <summary>Catches a line that has stuck, and tugs.</summary>
    public static readonly Move Grab = new(
        Clip.Named("Grab line", 0.75f)
            .Pose(0, Relaxed)
            .Pose(0.3f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -8, turn: -10).Head(nod: -20)
                .RightArm(forward: 150, outward: 22, bend: 4).LeftArm(forward: 20, outward: 26, bend: 40), Ease.OutQuad)
            .Pose(0.62f, Relaxed.Stand(down: 0.1f, forward: -0.04f, bow: 6).Chest(bow: 4).Head(nod: -16).RightHand(0.18f, 0.34f, 0.3f)
                .LeftHand(0.06f, 0.2f, 0.32f), Ease.InOutQuad)
            .Pose(1, Relaxed.Stand(down: 0.07f, forward: -0.03f, bow: 4).Chest(bow: 2).Head(nod: -14).RightHand(0.18f, 0.36f, 0.3f)
                .LeftHand(0.06f, 0.22f, 0.32f))
            .Mark("grab", 0.3f),
        "GrabLine", "StopGrabbing")
    { Face = Expressions.Heroic, Sound = SoundIds.LineShot };

    /// <summary>Hangs on one hand and swings until it is stopped.</summary>
    public static readonly Move SwingRight = new(Swinging("Swing right"), "SwingRight", "StopSwinging")
    {
        Face = Expressions.Happy,
        Variants = new Dictionary<Manner, Clip>
        {
            // About the line like a yo-yo.
            [Manner.Whirling] = Loop("Spin on a line", 1.3f, time => Hanging(3 * Wave(time), legs: 60)
                .Turn(Skeleton.Root, y: 720 * time, z: 3 * Wave(time)).LeftArm(forward: 20, outward: 96, bend: 4)
                .LeftLeg(forward: 78, knee: 96, outward: 16).RightLeg(forward: 78, knee: 96, outward: 16)),

            // Flies behind it like a flag.
            [Manner.Sailing] = Loop("Fly on a line", 1.3f,
                time => Hanging(6 * Wave(time), legs: -20).Turn(Skeleton.Hips, x: 50 + 6 * Wave(time), z: -5)
                .Head(nod: -30, tilt: -10).LeftArm(forward: -10, outward: 100, bend: 2)
                .LeftLeg(forward: -14 + 6 * Wave(time * 2), knee: 6, outward: 6, toes: 50)
                .RightLeg(forward: -14 - 6 * Wave(time * 2), knee: 6, outward: 6, toes: 50))
                .Bone(Skeleton.Cloak).Turn(0, x: 40).Swing(x: 12, cycles: 3),
        },
    };

    /// <summary>
    /// The variants are mirrored one by one as well, under the same manners. With the plain clip
    /// alone mirrored, a whirling or sailing figure would still hang by its right arm here. A
    /// variant added to SwingRight comes along by itself, and its clip gets " (left)" after its
    /// name, as in "Spin on a line (left)".
    /// </summary>
    public static readonly Move SwingLeft = new(SwingRight.Clip.Mirrored("Swing left"), "SwingLeft", "StopSwinging")
    {
        Face = Expressions.Happy,
        Variants = SwingRight.Variants.ToDictionary(own => own.Key, own => own.Value.Mirrored($"{own.Value.Name} (left)")),
    };

    /// <summary>Once over backwards, and down on both feet.</summary>
    public static readonly Move Backflip = new(
        Flip("Backflip", 0.95f, -360, end: 0.52f, hop: 0.45f)
            .Pose(0.6f, OnFeet.Stretch(Skeleton.Root, 0.82f)
                .Stand(down: 0.18f, forward: -0.03f, bow: 10, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f)).Chest(bow: 12)
                .Head(nod: -12).Arms(forward: 16, outward: 60, bend: 12), Ease.OutQuad)
            .Pose(0.74f, OnFeet.Stretch(Skeleton.Root, 1.05f).Stand().Chest(bow: -8).Head(nod: -8).Arms(outward: 138, bend: 4), Ease.OutBack)
            .Pose(0.88f, OnFeet.Stretch(Skeleton.Root, 1.02f).Stand().Chest(bow: -6).Head(nod: -8).Arms(outward: 134, bend: 6))
            .Pose(1, OnFeet.Scale(Skeleton.Root).Stand().Chest().Head().Arms(outward: 14, bend: 14)),
        "Backflip", "StopFlip")
    { Face = Expressions.Happy, Sound = SoundIds.Whee };

    /// <summary>Pushes off into a flip: leaves the ground at its mark.</summary>
    public static readonly Move TakeOff = new(
        Clip.Named("Take off", 0.5f)
            .Pose(0, Relaxed)
            .Pose(0.4f, Relaxed.Stretch(Skeleton.Root, 0.84f).Stand(down: 0.19f, bow: 16).Chest(bow: 20).Head(nod: -18)
                .Arms(forward: -64, outward: 22, bend: 10), Ease.OutQuad)
            .Pose(0.72f, Relaxed.Stretch(Skeleton.Root, 1.17f)
                .Stand(down: -0.06f, bow: 4, left: new Step(Pitch: 44), right: new Step(Pitch: 44)).Chest(bow: -8).Head(nod: -16)
                .Arms(forward: 168, outward: 26, bend: 4), Ease.OutQuad)
            .Pose(1, Relaxed.Stretch(Skeleton.Root, 1.1f).Move(Skeleton.Hips).Chest(bow: -6).Head(nod: -12)
                .Arms(forward: 160, outward: 30, bend: 8).Legs(forward: -8, knee: 16, toes: 44))
            .Mark("take-off", 0.6f),
        "TakeOff", "StopFlip");

    /// <summary>
    /// Takes Flip's defaults: the turn fills the whole 0.6 s, and with a hop of 0 the clip adds no
    /// height of its own, so the body's middle stays where it was. Above 0 the degrees turn the
    /// figure forward, where Backflip's -360 turns it backward. It begins and ends in the open
    /// pose, close to the raised arms with which TakeOff ends.
    /// </summary>
    public static readonly Move JumpFlip =
        new(Flip("Jump flip", 0.6f, 360), "JumpFlip", "StopFlip") { Face = Expressions.Happy, Sound = SoundIds.Whee };

    /// <summary>Comes out of a flip: begins in the air, 0.37 s before the feet touch.</summary>
    public static readonly Move FlipLanding = new(
        Clip.Named("Flip landing", 0.95f)
            .Pose(0, Relaxed.Move(Skeleton.Root, y: 0).Chest(bow: 20).Head(nod: 10).Arms(forward: 60, outward: 30, bend: 80)
                .Legs(forward: 70, knee: 100, outward: 6))
            .Pose(0.3f, Relaxed.Stretch(Skeleton.Root, 1.08f).Move(Skeleton.Root).Chest(bow: 2).Head(nod: 14)
                .Arms(forward: 20, outward: 110, bend: 8).Legs(forward: 12, knee: 12, outward: 8, toes: -6))
            .Pose(0.39f, Relaxed.Stretch(Skeleton.Root, 1.04f).Stand(down: 0.02f, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f))
                .Arms(forward: 20, outward: 100, bend: 8))
            .Pose(0.48f, Relaxed.Stretch(Skeleton.Root, 0.8f)
                .Stand(down: 0.2f, bow: 14, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f)).Chest(bow: 18).Head(nod: -8)
                .Arms(forward: 10, outward: 60, bend: 10), Ease.OutQuad)
            .Pose(0.7f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -8).Head(nod: -8).Arms(outward: 142, bend: 4), Ease.OutBack)
            .Pose(0.86f, Relaxed.Stretch(Skeleton.Root, 1.02f).Chest(bow: -6).Head(nod: -8).Arms(outward: 138, bend: 6))
            .Pose(1, Relaxed)
            .Mark("touch-down", 0.39f),
        "FlipLanding", "StopFlip")
    { Face = Expressions.Heroic };

    /// <summary>Holds out the hand that a line comes from.</summary>
    public static readonly Clip PullingRight = Loop("Pulling right", 0.6f, time => Pose.Rest
        .Chest(bow: -4 + 2 * Wave(time), turn: -16).Head(turn: 14, nod: -4)
        .RightArm(forward: 98 + 3 * Wave(time), outward: 8, bend: 4)
        .LeftArm(forward: -18, outward: 28, bend: 40));

    /// <summary>
    /// A bare clip without triggers, unlike the left-handed moves above: whoever plays it has to
    /// start and stop it.
    /// </summary>
    public static readonly Clip PullingLeft = PullingRight.Mirrored("Pulling left");

    /// <summary>Hangs on a line from the right hand, going down.</summary>
    public static readonly Clip Descending = Loop("Descending", 1.4f, time => Hanging(Wave(time) * 6, legs: 20 + 14 * Wave(time * 2)));

    /// <summary>Flies through an arc on both hands.</summary>
    public static readonly Clip Riding = Loop("Riding a line", 1.2f, time => Pose.Rest
        .Upright().Turn(Skeleton.Root, x: -12 + 8 * Wave(time))
        .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: -14)
        .Chest(bow: -6).Head(nod: 4, tilt: 4 * Wave(time))
        .Arms(forward: 172, outward: 14, bend: 6)
        .LeftLeg(forward: 52 + 8 * Wave(time), knee: 30, outward: 4, toes: 24)
        .RightLeg(forward: 34 - 8 * Wave(time), knee: 44, outward: 4, toes: 24));

    /// <summary>First it holds up high what it will throw, long enough to be seen.</summary>
    private static Clip Aim(string name) => Clip.Named(name, 1.15f)
        .Pose(0, Relaxed)
        .Pose(0.14f, Relaxed.Stand(forward: -0.04f, bow: -4, turn: 8).Chest(bow: -6, turn: 10).Head(turn: -16)
            .RightArm(forward: 8, outward: 132, bend: 8).LeftArm(forward: 50, outward: 24, bend: 30), Ease.OutBack)
        .Pose(0.49f, Relaxed.Stand(down: 0.04f, forward: -0.06f, bow: -6, turn: 14).Chest(bow: -8, turn: 18).Head(turn: -28)
            .RightArm(forward: -4, outward: 134, bend: 12).LeftArm(forward: 64, outward: 24, bend: 20))
        .Pose(0.61f, Relaxed.Stand(down: 0.07f, forward: 0.06f, bow: 8, turn: -10, left: new Step(Forward: 0.1f),
            right: new Step(Forward: -0.06f)).Chest(bow: 8, turn: -18).Head(turn: 24, nod: -10).RightArm(forward: 96, outward: 8, bend: 2)
            .LeftArm(forward: -20, outward: 28, bend: 50), Ease.OutBack)
        .Pose(0.8f, Relaxed.Stand(down: 0.06f, forward: 0.04f, bow: 6, turn: -8, left: new Step(Forward: 0.1f),
            right: new Step(Forward: -0.06f)).Chest(bow: 6, turn: -14).Head(turn: 20, nod: -8).RightArm(forward: 100, outward: 8, bend: 10)
            .LeftArm(forward: -16, outward: 28, bend: 50))
        .Pose(1, Relaxed)
        .Mark("release", 0.55f);

    /// <summary>
    /// The arm flies up by 0.24, with an OutBack ease that shoots a little past the pose, stays
    /// nearly still until 0.6 and then sinks. The "shot" mark at 0.2 is 0.1 s into the clip, just
    /// before that pose is reached. The hand is keyed apart from the poses but at the same times,
    /// 0, 0.24, 0.6 and 1, so that the wrist bends along with the arm. If a pose moves in time, its
    /// key for the hand has to move too.
    /// </summary>
    private static Clip Shot(string name) => Clip.Named(name, 0.5f)
        .Pose(0, Relaxed.Chest(turn: 8).RightArm(forward: 20, outward: 20, bend: 70))
        .Pose(0.24f, Relaxed.Stand(down: 0.04f, forward: 0.03f).Chest(bow: 2, turn: -16).Head(turn: 14, nod: -12)
            .RightArm(forward: 138, outward: 34, bend: 2).LeftArm(forward: -14, outward: 26, bend: 30), Ease.OutBack)
        .Pose(0.6f, Relaxed.Stand(down: 0.03f).Chest(bow: 2, turn: -12).Head(turn: 10, nod: -12)
            .RightArm(forward: 142, outward: 34, bend: 8).LeftArm(forward: -10, outward: 24, bend: 30))
        .Pose(1, Relaxed)
        .Bone(Skeleton.HandRight).Turn(0).Turn(0.24f, x: -50).Turn(0.6f, x: -40).Turn(1)
        .Mark("shot", 0.2f);

    /// <summary>
    /// One wave drives both sway and legs, so they swing together. At a wave of 0 the left leg is
    /// 42 degrees forward and the right one, at 0.4 of that, 16.8; at a wave of 1 they are at 54
    /// and 21.6. The 1.3 s are also the length of both variants in SwingRight, which have to be
    /// just as long as this clip.
    /// </summary>
    private static Clip Swinging(string name) => Loop(name, 1.3f, time => Hanging(Wave(time) * 4, legs: 42 + 12 * Wave(time)));

    /// <summary>The right arm holds the line; all else hangs from it.</summary>
    internal static Pose Hanging(float sway, float legs) => Pose.Rest.Upright()
        .Turn(Skeleton.Root, z: sway).Stretch(Skeleton.Root, 1.05f)
        .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: -6, z: -5)
        .Chest(tilt: 10, turn: -10).Head(nod: -4, tilt: -14)
        .RightArm(forward: 176, outward: 24, bend: 2)
        .LeftArm(forward: 12, outward: 44 + sway, bend: 34)
        .LeftLeg(forward: legs, knee: 46, outward: 8, toes: 26)
        .RightLeg(forward: legs * 0.4f, knee: 26, outward: 4, toes: 26);

    /// <summary>Leaves the flip itself alone.</summary>
    private static Pose OnFeet => Pose.Rest;

    /// <summary>A whole turn about the body's middle, tucked up small.</summary>
    /// <param name="end">The share of the clip that it takes.</param>
    /// <param name="hop">How far off the ground it goes.</param>
    private static Clip Flip(string name, float seconds, float degrees, float end = 1, float hop = 0)
    {
        // Height above the root of the point that the body turns about. The root's own turn goes
        // about the feet, so the loop below shifts the root to keep this point in place.
        const float middle = 0.75f;
        // Gives 17 keys. Between them the root moves in straight lines instead of along a circle,
        // so fewer keys would make the middle wobble. In a whole turn the widest step, halfway
        // through, is about 35 degrees, and there the middle strays by roughly 0.035.
        const int steps = 16;
        // Says outright that the hips are at rest, since a bone that a pose does not mention is
        // left to whatever else moves it. The root's place and turn are left out on purpose: they
        // belong to the loop's keys.
        Pose straight = Pose.Rest.Move(Skeleton.Hips).Turn(Skeleton.Hips);
        // The empty Chest and Head undo the bend of the tuck. Arms raised this far also grow by
        // their full share: at 150 forward and 30 outward they point up by 0.75, and 0.75 * 1.6 is
        // clamped to 1.
        Pose open = straight.Stretch(Skeleton.Root, 1.05f).Chest().Head().Arms(forward: 150, outward: 30, bend: 6)
            .Legs(forward: 6, knee: 14, toes: 36);
        // Scale without numbers takes back the stretch of the open pose. The arms come down below
        // the shoulder, so they lose their extra length as well.
        Pose tucked = straight.Scale(Skeleton.Root).Chest(bow: 26).Head(nod: 22).Arms(forward: 58, outward: 16, bend: 62)
            .Legs(forward: 104, knee: 116, outward: 5, toes: 10);
        // The times are shares of the flip, squeezed into the part of the clip that it takes. With
        // Backflip's end of 0.52 the tuck is held from about 0.146 to 0.374, and the body is open
        // again at 0.52. Selecting the root comes last, because the loop's Turn and Move write to
        // the bone that was named last.
        Clip clip = Clip.Named(name, seconds).Pose(0, open).Pose(0.28f * end, tucked).Pose(0.72f * end, tucked).Pose(end, open).Bone(Skeleton.Root);
        // Runs up to and including the last step. Without it the keys would stop at 15/16 of the
        // flip, with a whole turn about 3.5 degrees short.
        for (int i = 0; i <= steps; i++)
        {
            // The cast has to come before the division: between whole numbers every step but the
            // last would give 0.
            float share = (float)i / steps;
            // Turn and hop are reckoned from the share of the flip, and only the key's time is
            // squeezed by the end. At step 8 Backflip is half over, at 0.26 of its clip.
            float at = share * end;
            // Starts and ends gently and is fastest in the middle, while the body is small. Of 360
            // degrees about 53 are done after a quarter of the time, and some 230 fall within the
            // tuck.
            float turn = degrees * Ease.InOutSine.At(share);
            (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 180);
            // Turning by an angle carries the middle to 0.75 * cos up and 0.75 * sin forward, and
            // the shift brings it back: at 90 degrees the root goes up 0.75 and back 0.75, at 180
            // it is 1.5 up. The hop adds an arc that is 0 at both ends, so Backflip's root peaks
            // at 1.5 + 0.45 = 1.95. The keys are linear because the easing is already in their
            // values; easing each piece again would make the turn stutter.
            clip.Turn(at, x: turn, ease: Ease.Linear)
                .Move(at, y: middle * (1 - cos) + hop * MathF.Sin(share * MathF.PI), z: -middle * sin, ease: Ease.Linear);
        }

        // The loop drops what Turn and Move return, so it counts on them to change this clip in
        // place. A caller may add poses after the end, as Backflip does from 0.6. Those should not
        // turn the root: going from -360 to 0 would unwind the whole flip.
        return clip;
    }
}
