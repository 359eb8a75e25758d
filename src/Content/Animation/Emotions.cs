/*
 * Builds a fixed set of body-language moves, each one time when the class is initialised, out of a
 * timed clip, a string key, a face and, save for the sighing Impatient3, a sound. Clip lengths are
 * in seconds, but times inside a clip are fractions from 0 to 1, so a new length rescales the
 * whole movement. Each clip starts and ends in Relaxed, which lets moves follow one another
 * without a jump. Between those ends, key poses give the broad shape and bone tracks add shaking
 * or wagging on top. Private poses and HighFive supply the shapes that are used more than once.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What figures show with their bodies. Each comes to its own end.</summary>
public static class Emotions
{
    /// <summary>
    /// Throws up its right arm and waves from the elbow. The poses at 0.26 and 0.8 both keep the
    /// arm near 145 degrees outward; without the second, the arm would start sinking at once and
    /// the wave would play on a falling arm. The forearm makes 3 swings between 0.22 and 0.82,
    /// which is 0.84 seconds of the 1.4, or 0.28 seconds a swing. The hand has the same count and
    /// the same span but starts 0.04 later, so it trails the forearm by a steady 0.056 seconds.
    /// </summary>
    public static readonly Move Wave = new(
        Clip.Named("Wave", 1.4f)
            .Pose(0, Relaxed)
            .Pose(0.1f, Relaxed.Chest(bow: 3, tilt: -4).RightArm(forward: -14, outward: 10, bend: 30))
            .Pose(0.26f, Relaxed.Stretch(Skeleton.Root, 1.03f).Chest(bow: -4, tilt: 8).Head(nod: -4, tilt: 9)
                .RightArm(outward: 146, bend: 6, fold: 20).LeftArm(outward: 26, bend: 20), Ease.OutBack)
            .Pose(0.8f, Relaxed.Chest(bow: -3, tilt: 7).Head(nod: -3, tilt: 7).RightArm(outward: 143, bend: 6, fold: 20)
                .LeftArm(outward: 22, bend: 20))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ForearmRight).Swing(z: 34, cycles: 3, from: 0.22f, to: 0.82f)
            .Bone(Skeleton.HandRight).Swing(z: 16, cycles: 3, from: 0.26f, to: 0.86f)
            .Bone(Skeleton.Head).Swing(z: 4, cycles: 1.5f, from: 0.25f, to: 0.8f),
        "Wave")
    { Face = Expressions.Happy, Sound = SoundIds.Hey };

    /// <summary>
    /// Crouches and hops twice, the second time lower: the root rises 0.34 at 0.28 and 0.2 at 0.57.
    /// Poses on the ground squash the body below 1 and bend it with Stand, while those in the air
    /// stretch it above 1 and use Move and Legs instead. The topping flops against the movement,
    /// positive in a crouch or landing and negative in a hop, and each of its turns comes 0.04 to
    /// 0.08 after the body pose it answers. Whoever shifts a hop must shift its turn as well, or
    /// the flop comes at the wrong moment.
    /// </summary>
    public static readonly Move Happy = new(
        Clip.Named("Happy", 1.3f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Stretch(Skeleton.Root, 0.9f).Stand(down: 0.13f, bow: 10).Chest(bow: 10).Head(nod: -8)
                .Arms(forward: -25, outward: 30, bend: 60), Ease.OutQuad)
            .Pose(0.28f, Relaxed.Stretch(Skeleton.Root, 1.12f).Move(Skeleton.Root, y: 0.34f).Chest(bow: -10).Head(nod: -12)
                .Arms(outward: 140, bend: 6).Legs(forward: -14, knee: 52, outward: 16, toes: 30), Ease.OutQuad)
            .Pose(0.42f, Relaxed.Stretch(Skeleton.Root, 0.86f).Stand(down: 0.15f, bow: 6).Chest(bow: 8).Head(nod: 6)
                .Arms(outward: 105, bend: 60), Ease.InQuad)
            .Pose(0.57f, Relaxed.Stretch(Skeleton.Root, 1.07f).Move(Skeleton.Root, y: 0.2f).Chest(bow: -8, tilt: 5).Head(nod: -10, tilt: -8)
                .Arms(outward: 142, bend: 6).Legs(forward: -8, knee: 36, outward: 14, toes: 30), Ease.OutQuad)
            .Pose(0.7f, Relaxed.Stretch(Skeleton.Root, 0.92f).Stand(down: 0.09f).Chest(bow: 4).Arms(outward: 96, bend: 52), Ease.InQuad)
            .Pose(0.84f, Relaxed.Stretch(Skeleton.Root, 1.02f).Arms(outward: 36, bend: 34))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Topping).Turn(0).Turn(0.2f, x: 24).Turn(0.32f, x: -30).Turn(0.46f, x: 36).Turn(0.62f, x: -24).Turn(0.75f, x: 24).Turn(1),
        "Happy")
    { Face = Expressions.Laughing, Sound = SoundIds.Happy };

    /// <summary>
    /// Ducks, then flings both arms up and shakes them. The z swings have opposite signs, 20 and
    /// -20, so the arms move as mirror images; equal signs would make both lean to the same side.
    /// Arms and root share 4 cycles and one span, from 0.26 to 0.86, so the body bobs once for each
    /// shake: 0.9 seconds over 4 is 0.225 seconds. The head makes 2 cycles in that time, one tilt
    /// to every two shakes. The arms are held up until 0.84, so the last bit of shaking runs on as
    /// they come down.
    /// </summary>
    public static readonly Move Cheer = new(
        Clip.Named("Cheer", 1.5f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Stand(down: 0.06f).Chest(bow: 8).Arms(forward: 10, outward: 34, bend: 95))
            .Pose(0.26f, Relaxed.Stretch(Skeleton.Root, 1.06f).Chest(bow: -8).Head(nod: -14).Arms(outward: 148, bend: 6), Ease.OutBack)
            .Pose(0.84f, Relaxed.Stretch(Skeleton.Root, 1.03f).Chest(bow: -6).Head(nod: -10).Arms(outward: 148, bend: 6))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(z: 20, cycles: 4, from: 0.26f, to: 0.86f)
            .Bone(Skeleton.ArmLeft).Swing(z: -20, cycles: 4, from: 0.26f, to: 0.86f)
            .Bone(Skeleton.Root).Bob(y: 0.05f, cycles: 4, from: 0.26f, to: 0.86f)
            .Bone(Skeleton.Head).Swing(z: 7, cycles: 2, from: 0.26f, to: 0.86f),
        "Cheer")
    { Face = Expressions.Laughing, Sound = SoundIds.Yay };

    /// <summary>
    /// Leans back holding its belly, then doubles over. The hands are placed by position here and
    /// not by arm angles, so they keep their spot while the trunk goes from leaning back to bowing;
    /// the left keeps one target through all four middle poses, and the right drops lower for the
    /// last two. Chest, head and topping each shake 8 times within a span of 0.7, starting at 0.2,
    /// 0.23 and 0.25, so every shudder climbs the body with a fixed delay. Changing the count or
    /// the span of one alone would let them drift out of step.
    /// </summary>
    public static readonly Move Laugh = new(
        Clip.Named("Laugh", 1.7f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Chest(bow: 10).Head(nod: 12).Arms(forward: 30, outward: 16, bend: 70, fold: 30))
            .Pose(0.26f, Relaxed.Stand(down: 0.03f, forward: 0.03f, bow: -8).Chest(bow: -16).Head(nod: -24, tilt: 6)
                .RightHand(0.23f, 0.06f, 0.35f).LeftHand(-0.23f, 0.06f, 0.35f), Ease.OutBack)
            .Pose(0.52f, Relaxed.Stand(down: 0.03f, forward: 0.03f, bow: -6).Chest(bow: -12).Head(nod: -20, tilt: -6)
                .RightHand(0.23f, 0.06f, 0.35f).LeftHand(-0.23f, 0.06f, 0.35f))
            .Pose(0.68f, Relaxed.Stand(down: 0.09f, forward: -0.05f, bow: 12).Chest(bow: 14).Head(nod: -22, tilt: 5)
                .RightHand(0.16f, -0.16f, 0.3f).LeftHand(-0.23f, 0.06f, 0.35f))
            .Pose(0.84f, Relaxed.Stand(down: 0.07f, forward: -0.04f, bow: 9).Chest(bow: 11).Head(nod: -18, tilt: -5)
                .RightHand(0.16f, -0.12f, 0.3f).LeftHand(-0.23f, 0.06f, 0.35f))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Chest).Swing(x: 4, cycles: 8, from: 0.2f, to: 0.9f).Pulse(y: 0.03f, z: 0.04f, cycles: 8, from: 0.2f, to: 0.9f)
            .Bone(Skeleton.Head).Swing(x: 4, cycles: 8, from: 0.23f, to: 0.93f)
            .Bone(Skeleton.Topping).Swing(x: 12, cycles: 8, from: 0.25f, to: 0.95f),
        "Laugh")
    { Face = Expressions.Laughing, Sound = SoundIds.Laugh };

    /// <summary>No, not like that: stamps and shakes its head.</summary>
    public static readonly Move Sad = new(
        Clip.Named("Sad", 1.5f)
            .Pose(0, Relaxed)
            .Pose(0.1f, Relaxed.Stretch(Skeleton.Root, 1.04f).Chest(bow: -6).Head(nod: -10).Arms(outward: 24, bend: 20))
            .Pose(0.34f, Relaxed.Stretch(Skeleton.Root, 0.95f).Stand(down: 0.05f).Chest(bow: 14).Head(nod: -5, tilt: 8)
                .Arms(forward: 18, outward: 2, bend: 6), Ease.InOutQuad)
            .Pose(0.8f, Relaxed.Stretch(Skeleton.Root, 0.95f).Stand(down: 0.06f).Chest(bow: 16).Head(nod: -5, tilt: 8)
                .Arms(forward: 18, outward: 2, bend: 6))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(y: 16, cycles: 2, from: 0.38f, to: 0.82f)
            .Bone(Skeleton.Topping).Turn(0).Turn(0.4f, x: 40).Turn(0.8f, x: 38).Turn(1),
        "Sad")
    { Face = Expressions.Sad, Sound = SoundIds.Sad };

    /// <summary>
    /// Stamps its right foot, then puts its hands on its hips and shakes its head. The stamp comes
    /// from two neighbouring poses: the foot is 0.17 up at 0.14 and has no step at 0.24, so it
    /// drops within 0.12 seconds. While it is up, the body shifts and tilts to the other side,
    /// which puts the weight on the standing leg. The head begins its 2.5 shakes at 0.3, before the
    /// hands arrive at 0.4, so the two actions overlap and do not read as separate steps.
    /// </summary>
    public static readonly Move NegativeReaction = new(
        Clip.Named("Negative reaction", 1.2f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stand(down: 0.02f, side: -0.04f, tilt: -4, right: new Step(Up: 0.17f, Forward: 0.05f)).Chest(bow: -4)
                .Head(nod: -6).Arms(forward: 10, outward: 40, bend: 70))
            .Pose(0.24f, Relaxed.Stretch(Skeleton.Root, 0.94f).Stand(down: 0.05f, bow: 4).Chest(bow: 12).Head(nod: 6)
                .Arms(forward: -10, outward: 24, bend: 8), Ease.InQuad)
            .Pose(0.4f, HandsOnHips.Chest(bow: 6).Head(nod: 4), Ease.OutBack)
            .Pose(0.82f, HandsOnHips.Chest(bow: 5).Head(nod: 2))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(y: 26, cycles: 2.5f, from: 0.3f, to: 0.86f),
        "NegativeReaction")
    { Face = Expressions.Cross, Sound = SoundIds.Hmm };

    /// <summary>Rows with its arms on one leg, and just manages not to fall.</summary>
    public static readonly Move LoseBalance = new(
        Clip.Named("Lose balance", 1.3f)
            .Pose(0, Relaxed)
            .Pose(0.16f, Relaxed.Stand(down: 0.04f, forward: -0.05f, bow: -16, left: new Step(Up: 0.08f, Forward: 0.16f, Pitch: -25))
                .Chest(bow: -14).Head(nod: 16).Arms(forward: 60, outward: 70, bend: 8))
            .Pose(0.4f, Relaxed.Stand(down: 0.05f, forward: 0.06f, bow: 20, tilt: 6, right: new Step(Up: 0.12f, Forward: -0.16f, Pitch: 40))
                .Chest(bow: 18).Head(nod: -22).Arms(forward: 30, outward: 92, bend: 8))
            .Pose(0.64f, Relaxed.Stand(down: 0.05f, forward: -0.04f, bow: -10, tilt: -5,
                left: new Step(Up: 0.1f, Forward: 0.12f, Pitch: -20)).Chest(bow: -8, tilt: -8).Head(nod: 6)
                .Arms(forward: 30, outward: 82, bend: 10))
            .Pose(0.84f, Relaxed.Stretch(Skeleton.Root, 0.95f).Stand(down: 0.06f).Chest(bow: 6).Arms(outward: 34, bend: 20))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(x: 62, cycles: 3, from: 0.08f, to: 0.8f)
            .Bone(Skeleton.ArmLeft).Swing(x: -62, cycles: 3, from: 0.08f, to: 0.8f),
        "LooseBallance")
    { Face = Expressions.Worried, Sound = SoundIds.Woah };

    /// <summary>The world goes on turning, and the head with it.</summary>
    public static readonly Move Dizzy = new(
        Clip.Named("Dizzy", 2.6f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Stand(down: 0.03f).Chest(bow: 8, tilt: 7).Head(nod: 6, tilt: 10).Arms(forward: 16, outward: 34, bend: 22))
            .Pose(0.86f, Relaxed.Stand(down: 0.03f).Chest(bow: 6, tilt: -6).Head(nod: 4, tilt: -8).Arms(forward: 14, outward: 28, bend: 20))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Chest).Swing(x: 7, z: 12, cycles: 3, from: 0.05f, to: 0.92f)
            .Bone(Skeleton.Head).Swing(y: 24, z: 14, cycles: 4, from: 0.05f, to: 0.95f)
            .Bone(Skeleton.ArmRight).Swing(x: 24, cycles: 3, from: 0.1f, to: 0.9f)
            .Bone(Skeleton.ArmLeft).Swing(x: -24, cycles: 3, from: 0.1f, to: 0.9f),
        "Dizzy")
    { Face = Expressions.Dizzy, Sound = SoundIds.Woah };

    /// <summary>Tips over as stiff as a domino, lies on its nose, and pushes itself up again.</summary>
    public static readonly Move FallOver = new(
        Clip.Named("Fall over", 2.2f)
            .Pose(0, Relaxed)
            .Pose(0.06f, Relaxed.Turn(Skeleton.Root, -9).Head(nod: -8).Arms(outward: 62, bend: 8))
            .Pose(0.2f, Relaxed.Turn(Skeleton.Root, 84).Move(Skeleton.Root, y: 0.3f).Head(nod: -30).Arms(outward: 96, bend: 4), Ease.InQuad)
            .Pose(0.26f, Relaxed.Turn(Skeleton.Root, 74).Move(Skeleton.Root, y: 0.38f).Head(nod: -20).Arms(outward: 100, bend: 4), Ease.OutQuad)
            .Pose(0.32f, Relaxed.Turn(Skeleton.Root, 88).Move(Skeleton.Root, y: 0.3f).Head(nod: -34).Arms(outward: 94, bend: 4)
                .Legs(knee: 44), Ease.InQuad)
            .Pose(0.6f, Relaxed.Turn(Skeleton.Root, 88).Move(Skeleton.Root, y: 0.3f).Head(nod: -42).Arms(outward: 94, bend: 4).Legs(knee: 44))
            .Pose(0.74f, Relaxed.Turn(Skeleton.Root, 50).Move(Skeleton.Root, y: 0.16f).Head(nod: -20)
                .Arms(forward: 70, outward: 12, bend: 10).Legs(forward: 40, knee: 60))
            .Pose(0.88f, Relaxed.Stretch(Skeleton.Root, 1.06f).Head(nod: -8).Arms(outward: 40, bend: 20), Ease.OutBack)
            .Pose(1, Relaxed)
            .Bone(Skeleton.ShinLeft).Swing(x: 40, cycles: 3, from: 0.34f, to: 0.62f)
            .Bone(Skeleton.ShinRight).Swing(x: -40, cycles: 3, from: 0.34f, to: 0.62f),
        "FallOver")
    { Face = Expressions.Landing, Sound = SoundIds.Oof };

    /// <summary>Sits down hard and goes over onto its back, kicks its legs in the air, and swings itself up again. Away from what it faces.</summary>
    public static readonly Move FallOnBack = new(
        Clip.Named("Fall on back", 2.2f)
            .Pose(0, Relaxed)
            .Pose(0.08f, Relaxed.Turn(Skeleton.Root, -14).Head(nod: -10).Arms(forward: 70, outward: 40, bend: 8))
            .Pose(0.22f, Relaxed.Turn(Skeleton.Root, -86).Move(Skeleton.Root, y: 0.3f).Head(nod: -14).Arms(outward: 96, bend: 4)
                .Legs(forward: 50, knee: 30), Ease.InQuad)
            .Pose(0.28f, Relaxed.Turn(Skeleton.Root, -78).Move(Skeleton.Root, y: 0.36f).Head(nod: -26).Arms(outward: 100, bend: 4)
                .Legs(forward: 64, knee: 40), Ease.OutQuad)
            .Pose(0.34f, Relaxed.Turn(Skeleton.Root, -88).Move(Skeleton.Root, y: 0.3f).Head(nod: -16).Arms(outward: 94, bend: 4)
                .Legs(forward: 60, knee: 40), Ease.InQuad)
            .Pose(0.62f, Relaxed.Turn(Skeleton.Root, -88).Move(Skeleton.Root, y: 0.3f).Head(nod: -24)
                .Arms(outward: 94, bend: 4).Legs(forward: 60, knee: 40))
            .Pose(0.76f, Relaxed.Turn(Skeleton.Root, -40).Move(Skeleton.Root, y: 0.14f).Head(nod: -14)
                .Arms(forward: 60, outward: 20, bend: 10).Legs(forward: 40, knee: 60))
            .Pose(0.88f, Relaxed.Stretch(Skeleton.Root, 1.06f).Head(nod: -8).Arms(outward: 40, bend: 20), Ease.OutBack)
            .Pose(1, Relaxed)
            .Bone(Skeleton.ShinLeft).Swing(x: 40, cycles: 3, from: 0.34f, to: 0.62f)
            .Bone(Skeleton.ShinRight).Swing(x: -40, cycles: 3, from: 0.34f, to: 0.62f),
        "FallOnBack")
    { Face = Expressions.Landing, Sound = SoundIds.Oof };

    /// <summary>Starts, clutches its head and runs on the spot.</summary>
    public static readonly Move FreakOut = new(
        Clip.Named("Freak out", 1.8f)
            .Pose(0, Relaxed)
            .Pose(0.05f, Relaxed.Stretch(Skeleton.Root, 0.92f).Stand(down: 0.08f).Chest(bow: 10).Arms(forward: 30, outward: 20, bend: 60))
            .Pose(0.14f, Relaxed.Stretch(Skeleton.Root, 1.12f).Move(Skeleton.Root, y: 0.16f).Chest(bow: -10).Head(nod: -10)
                .Arms(outward: 140, bend: 40).Legs(forward: 10, knee: 30, outward: 14, toes: 25), Ease.OutQuad)
            .Pose(0.24f, Relaxed.Stand(down: 0.06f).Chest(bow: 4).Head(nod: 6).RightHand(0.32f, 0.62f, 0.1f)
                .LeftHand(-0.32f, 0.62f, 0.1f), Ease.InQuad)
            .Pose(0.9f, Relaxed.Stand(down: 0.06f).Chest(bow: 4).Head(nod: 6).RightHand(0.32f, 0.62f, 0.1f).LeftHand(-0.32f, 0.62f, 0.1f))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(y: 34, cycles: 2.5f, from: 0.24f, to: 0.9f)
            .Bone(Skeleton.Chest).Swing(z: 9, cycles: 5, from: 0.24f, to: 0.9f)
            .Bone(Skeleton.Root).Bob(y: 0.03f, cycles: 10, from: 0.24f, to: 0.9f)
            .Bone(Skeleton.LegLeft).Swing(x: -42, cycles: 5, from: 0.24f, to: 0.9f)
            .Bone(Skeleton.LegRight).Swing(x: 42, cycles: 5, from: 0.24f, to: 0.9f)
            .Bone(Skeleton.ShinLeft).Swing(x: 40, cycles: 5, from: 0.24f, to: 0.9f)
            .Bone(Skeleton.ShinRight).Swing(x: -40, cycles: 5, from: 0.24f, to: 0.9f)
            .Bone(Skeleton.Topping).Swing(z: 30, cycles: 5, from: 0.24f, to: 0.95f),
        "FreakOut")
    { Face = Expressions.Scared, Sound = SoundIds.Yelp };

    /// <summary>Shakes a fist.</summary>
    public static readonly Move Threaten = new(
        Clip.Named("Threaten", 1.5f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stand(down: 0.03f, forward: -0.05f, bow: -6).Chest(bow: -10, turn: 12).Head(nod: 8)
                .RightArm(forward: -30, outward: 30, bend: 80).LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8))
            .Pose(0.3f, Relaxed.Stand(down: 0.08f, forward: 0.06f, bow: 10, left: new Step(Forward: 0.14f)).Chest(bow: 12, turn: -14)
                .Head(nod: -14, tilt: -5).RightArm(forward: 60, outward: 96, bend: 62)
                .LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8), Ease.OutBack)
            .Pose(0.82f, Relaxed.Stand(down: 0.08f, forward: 0.07f, bow: 10, left: new Step(Forward: 0.14f)).Chest(bow: 14, turn: -14)
                .Head(nod: -14, tilt: 5).RightArm(forward: 64, outward: 98, bend: 60).LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(x: 20, cycles: 4, from: 0.3f, to: 0.84f)
            .Bone(Skeleton.Head).Swing(x: 5, cycles: 4, from: 0.32f, to: 0.86f),
        "Threaten")
    { Face = Expressions.Shouting, Sound = SoundIds.Threaten };

    /// <summary>Thumbs at its ears and a wagging behind.</summary>
    public static readonly Move Taunt = new(
        Clip.Named("Taunt", 1.7f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Stretch(Skeleton.Root, 0.94f).Stand(down: 0.07f).Chest(bow: 10).Arms(forward: 20, outward: 24, bend: 80))
            .Pose(0.28f, Relaxed.Stand(down: 0.07f, forward: -0.07f, bow: 20, left: new Step(Out: 0.04f), right: new Step(Out: 0.04f))
                .Chest(bow: 6).Head(nod: -24).RightHand(0.36f, 0.64f, 0.04f).LeftHand(-0.36f, 0.64f, 0.04f), Ease.OutBack)
            .Pose(0.84f, Relaxed.Stand(down: 0.07f, forward: -0.07f, bow: 20, left: new Step(Out: 0.04f), right: new Step(Out: 0.04f))
                .Chest(bow: 6).Head(nod: -24).RightHand(0.36f, 0.64f, 0.04f).LeftHand(-0.36f, 0.64f, 0.04f))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Hips).Swing(y: 13, z: 5, cycles: 4, from: 0.26f, to: 0.86f).Bob(x: 0.035f, cycles: 4, from: 0.26f, to: 0.86f)
            .Bone(Skeleton.Chest).Swing(y: -12, cycles: 4, from: 0.26f, to: 0.86f)
            .Bone(Skeleton.Head).Swing(z: 11, cycles: 4, from: 0.29f, to: 0.89f)
            .Bone(Skeleton.HandRight).Swing(x: 40, cycles: 8, from: 0.26f, to: 0.86f)
            .Bone(Skeleton.HandLeft).Swing(x: 40, cycles: 8, from: 0.26f, to: 0.86f)
            .Bone(Skeleton.Tail).Swing(y: 40, cycles: 4, from: 0.3f, to: 0.9f),
        "Provoke")
    { Face = Expressions.Cheeky, Sound = SoundIds.Taunt };

    /// <summary>
    /// Pumps its right fist overhead twice. There is no bone track, so the rhythm lies wholly in
    /// the poses: down at 0.14, up at 0.26, down at 0.44, up at 0.56. With a length of 1.5 seconds
    /// the punches land at 0.39 and 0.84 seconds. The arm goes from a bend of 105 or 115 to one of
    /// 4, and that contrast makes it a punch. The left arm repeats the same angles through both
    /// pumps; leave them out of one pose and that arm would swing along. The pose at 0.8 keeps the
    /// fist up before it lets go.
    /// </summary>
    public static readonly Move Encourage = new(
        Clip.Named("Encourage", 1.5f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stand(down: 0.08f, bow: 6).Chest(bow: 8).RightArm(forward: -20, outward: 20, bend: 105)
                .LeftArm(forward: 10, outward: 24, bend: 70))
            .Pose(0.26f, Relaxed.Stretch(Skeleton.Root, 1.06f).Chest(bow: -6, turn: -10).Head(nod: -10).RightArm(outward: 140, bend: 4)
                .LeftArm(forward: 10, outward: 24, bend: 70), Ease.OutBack)
            .Pose(0.44f, Relaxed.Stand(down: 0.08f, bow: 6).Chest(bow: 8).RightArm(forward: 30, outward: 60, bend: 115)
                .LeftArm(forward: 10, outward: 24, bend: 70))
            .Pose(0.56f, Relaxed.Stretch(Skeleton.Root, 1.07f).Chest(bow: -6, turn: -10).Head(nod: -10).RightArm(outward: 142, bend: 4)
                .LeftArm(forward: 10, outward: 24, bend: 70), Ease.OutBack)
            .Pose(0.8f, Relaxed.Stretch(Skeleton.Root, 1.03f).Chest(bow: -4, turn: -8).Head(nod: -8).RightArm(outward: 138, bend: 6)
                .LeftArm(forward: 8, outward: 22, bend: 60))
            .Pose(1, Relaxed),
        "Encourage")
    { Face = Expressions.Happy, Sound = SoundIds.Yay };

    /// <summary>Here! On tiptoe, with both arms crossing overhead.</summary>
    public static readonly Move AttractAttention = new(
        Clip.Named("Attract attention", 1.7f)
            .Pose(0, Relaxed)
            .Pose(0.1f, Relaxed.Stand(down: 0.09f).Chest(bow: 8).Arms(forward: 10, outward: 26, bend: 40))
            .Pose(0.22f, Tiptoe.Arms(outward: 128, bend: 4), Ease.OutBack)
            .Pose(0.84f, Tiptoe.Arms(outward: 128, bend: 4))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(z: 30, cycles: 4, from: 0.22f, to: 0.86f)
            .Bone(Skeleton.ArmLeft).Swing(z: -30, cycles: 4, from: 0.22f, to: 0.86f)
            .Bone(Skeleton.Chest).Swing(z: 5, cycles: 2, from: 0.22f, to: 0.86f)
            .Bone(Skeleton.Root).Bob(y: 0.05f, cycles: 4, from: 0.22f, to: 0.86f),
        "AttractAttention_1")
    { Face = Expressions.Talking, Sound = SoundIds.Hey };

    /// <summary>Hands on hips, and a tapping foot.</summary>
    public static readonly Move Impatient1 = new(
        Clip.Named("Impatient 1", 1.9f)
            .Pose(0, Relaxed)
            .Pose(0.16f, HandsOnHips.Stand(side: -0.04f, down: 0.01f, tilt: -4).Chest(tilt: 6).Head(tilt: -6, nod: -3), Ease.OutBack)
            .Pose(0.86f, HandsOnHips.Stand(side: -0.04f, down: 0.01f, tilt: -4).Chest(tilt: 6).Head(tilt: 8, nod: -3))
            .Pose(1, Relaxed)
            .Bone(Skeleton.FootRight).Turn(0.2f).Swing(x: -18, cycles: 5, from: 0.2f, to: 0.84f)
            .Bone(Skeleton.Head).Swing(y: 14, cycles: 1, from: 0.2f, to: 0.84f),
        "Impatient_1")
    { Face = Expressions.Cross, Sound = SoundIds.Hmm };

    /// <summary>Looks left, looks right, shrugs.</summary>
    public static readonly Move Impatient2 = new(
        Clip.Named("Impatient 2", 1.9f)
            .Pose(0, Relaxed)
            .Pose(0.18f, Relaxed.Stand(turn: 8).Chest(turn: 12).Head(turn: 38, nod: -4).Arms(outward: 18, bend: 24))
            .Pose(0.34f, Relaxed.Stand(turn: 8).Chest(turn: 12).Head(turn: 42, nod: -4).Arms(outward: 18, bend: 24))
            .Pose(0.48f, Relaxed.Stand(turn: -8).Chest(turn: -12).Head(turn: -40, nod: -4).Arms(outward: 18, bend: 24))
            .Pose(0.62f, Relaxed.Chest(bow: 4).Head(turn: -12).Arms(outward: 14, bend: 30))
            .Pose(0.72f, Relaxed.Stretch(Skeleton.Root, 1.03f).Chest(bow: -5).Head(tilt: 12, nod: -4)
                .Arms(forward: 16, outward: 46, bend: 62), Ease.OutBack)
            .Pose(0.86f, Relaxed.Stretch(Skeleton.Root, 1.02f).Chest(bow: -4).Head(tilt: 12, nod: -4).Arms(forward: 16, outward: 44, bend: 62))
            .Pose(1, Relaxed),
        "Impatient_2")
    { Face = Expressions.Curious, Sound = SoundIds.Hmm };

    /// <summary>Sighs from its soles up, and sags.</summary>
    public static readonly Move Impatient3 = new(
        Clip.Named("Impatient 3", 1.8f)
            .Pose(0, Relaxed)
            .Pose(0.28f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -9).Head(nod: -14).Arms(forward: -6, outward: 24, bend: 20))
            .Pose(0.5f, Relaxed.Stretch(Skeleton.Root, 0.93f).Stand(down: 0.07f, bow: 4).Chest(bow: 16).Head(nod: -6, tilt: 8)
                .Arms(forward: 24, outward: 3, bend: 6), Ease.InOutQuad)
            .Pose(0.82f, Relaxed.Stretch(Skeleton.Root, 0.93f).Stand(down: 0.07f, bow: 4).Chest(bow: 16).Head(nod: -6, tilt: 12)
                .Arms(forward: 24, outward: 3, bend: 6))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(x: 8, cycles: 2, from: 0.5f, to: 0.84f)
            .Bone(Skeleton.ArmLeft).Swing(x: 8, cycles: 2, from: 0.52f, to: 0.86f),
        "Impatient_3")
    { Face = Expressions.Yawning };

    /// <summary>
    /// Shrinks for a moment and then starts back, with its arms flying apart. The small crouch at
    /// 0.1 makes the jump in height larger: the stretch goes from 0.93 to 1.1 within 0.2 seconds.
    /// From 0.24 to 0.82 it holds the shock, but the two poses differ a little, arms from 74 to 64
    /// outward and head tilt from 0 to 6, so the figure goes on moving slightly. With no bone track
    /// here, two equal poses would freeze it for 0.8 seconds.
    /// </summary>
    public static readonly Move Amazed = new(
        Clip.Named("Amazed", 1.4f)
            .Pose(0, Relaxed)
            .Pose(0.1f, Relaxed.Stretch(Skeleton.Root, 0.93f).Stand(down: 0.07f).Chest(bow: 10).Head(nod: 8))
            .Pose(0.24f, Relaxed.Stretch(Skeleton.Root, 1.1f).Stand(forward: -0.05f, bow: -6).Chest(bow: -10).Head(nod: -12)
                .Arms(forward: 30, outward: 74, bend: 40), Ease.OutBack)
            .Pose(0.82f, Relaxed.Stretch(Skeleton.Root, 1.05f).Stand(forward: -0.04f, bow: -5).Chest(bow: -8).Head(nod: -10, tilt: 6)
                .Arms(forward: 34, outward: 64, bend: 46))
            .Pose(1, Relaxed),
        "ValorixFace")
    { Face = Expressions.Amazed, Sound = SoundIds.Surprised };

    /// <summary>A hand before the eyes, a slow shake of the head.</summary>
    public static readonly Move Disbelieve = new(
        Clip.Named("Disbelieve", 1.8f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Chest(bow: -6).Head(nod: -10).RightArm(forward: 10, outward: 40, bend: 40))
            .Pose(0.28f, Relaxed.Stand(down: 0.02f).Chest(bow: 8).Head(nod: 2, tilt: -6).RightHand(0.17f, 0.7f, 0.36f)
                .LeftArm(forward: -6, outward: 24, bend: 20), Ease.OutQuad)
            .Pose(0.84f, Relaxed.Stand(down: 0.02f).Chest(bow: 9).Head(nod: 3, tilt: -6).RightHand(0.17f, 0.7f, 0.36f)
                .LeftArm(forward: -6, outward: 24, bend: 20))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Chest).Swing(y: 11, cycles: 2, from: 0.32f, to: 0.84f),
        "Disbelieve")
    { Face = Expressions.Worried, Sound = SoundIds.UhOh };

    /// <summary>
    /// Snaps to attention, holds a hand to its brow and flicks it away. The poses at 0.27 and 0.68
    /// are the same on purpose: together they hold it quite still for 0.57 seconds, and no bone
    /// track disturbs that. Upright sets both arms first, and the call after it places only the
    /// right one, so the left stays at its side. At 0.8 the right arm changes from a hand position
    /// to angles, nearly straight and level in front, which gives the flick before it relaxes.
    /// </summary>
    public static readonly Move Salute = new(
        Clip.Named("Salute", 1.4f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Stand(down: 0.03f).Chest(bow: 5).RightArm(forward: 10, outward: 20, bend: 60))
            .Pose(0.27f, Upright.RightHand(0.33f, 0.76f, 0.12f))
            .Pose(0.68f, Upright.RightHand(0.33f, 0.76f, 0.12f))
            .Pose(0.8f, Upright.RightArm(forward: 90, outward: 50, bend: 6), Ease.OutQuad)
            .Pose(1, Relaxed),
        "Salute")
    { Face = Expressions.Heroic, Sound = SoundIds.Hey };

    /// <summary>Fists on the hips and a chest like a barrel.</summary>
    public static readonly Move StrikePose = new(
        Clip.Named("Strike pose", 1.6f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Stretch(Skeleton.Root, 0.93f).Stand(down: 0.09f).Chest(bow: 12).Head(nod: 4)
                .Arms(forward: 30, outward: 14, bend: 50))
            .Pose(0.26f, Heroic.Stretch(Skeleton.Root, 1.1f).Head(nod: -8, turn: 16), Ease.OutBack)
            .Pose(0.84f, Heroic.Stretch(Skeleton.Root, 1.05f).Head(nod: -6, turn: -16))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Cloak).Turn(0.2f).Turn(0.3f, x: 50).Turn(0.8f, x: 30).Turn(1),
        "HeroicFace")
    { Face = Expressions.Heroic, Sound = SoundIds.Yay };

    /// <summary>Draws a breath from down at its soles, and roars so that it trembles all over.</summary>
    public static readonly Move Roar = new(
        Clip.Named("Roar", 2)
            .Pose(0, Relaxed)
            .Pose(0.24f, Relaxed.Stretch(Skeleton.Root, 1.06f).Stand(forward: -0.05f, bow: -8).Chest(bow: -16).Head(nod: -6)
                .Arms(forward: -20, outward: 40, bend: 60), Ease.OutQuad)
            .Pose(0.36f, Roaring, Ease.OutBack)
            .Pose(0.82f, Roaring.Chest(bow: 16).Head(nod: -30))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(y: 9, z: 5, cycles: 9, from: 0.34f, to: 0.84f)
            .Bone(Skeleton.Chest).Swing(z: 2.5f, cycles: 14, from: 0.34f, to: 0.84f).Pulse(x: 0.03f, z: 0.03f, cycles: 7, from: 0.34f, to: 0.84f)
            .Bone(Skeleton.ArmRight).Swing(z: 4, cycles: 12, from: 0.36f, to: 0.84f)
            .Bone(Skeleton.ArmLeft).Swing(z: -4, cycles: 12, from: 0.36f, to: 0.84f)
            .Bone(Skeleton.Topping).Turn(0.3f).Turn(0.38f, x: -40).Turn(0.8f, x: -34).Turn(1)
            .Mark("shout", 0.34f),
        "Roar")
    { Face = Expressions.Angry, PassingFaces = [(Expressions.Shouting, 0.33f, 0.84f)], Sound = SoundIds.Shout };

    /// <summary>Runs away from something that is not there, with arms like two windmills.</summary>
    public static readonly Move FlailArms = new(
        Clip.Named("Flail arms", 2.4f)
            .Pose(0, Relaxed)
            .Pose(0.08f, Relaxed.Chest(bow: -8).Head(nod: -12).Arms(outward: 130, bend: 10), Ease.OutQuad)
            .Pose(0.5f, Relaxed.Chest(bow: -4, tilt: 6).Head(nod: -14, tilt: -8).Arms(outward: 136, bend: 14))
            .Pose(0.9f, Relaxed.Chest(bow: -6, tilt: -6).Head(nod: -12, tilt: 8).Arms(outward: 130, bend: 10))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(x: 50, z: 34, cycles: 8, from: 0.06f, to: 0.92f)
            .Bone(Skeleton.ArmLeft).Swing(x: -50, z: -34, cycles: 8, from: 0.06f, to: 0.92f)
            .Bone(Skeleton.Head).Swing(y: 20, cycles: 4, from: 0.06f, to: 0.94f)
            .Bone(Skeleton.Topping).Swing(x: 24, z: 24, cycles: 8, from: 0.06f, to: 0.96f),
        "FlailArms")
    { Face = Expressions.Crying, PassingFaces = [(Expressions.Scared, 0, 0.3f), (Expressions.Scared, 0.56f, 0.72f)], Sound = SoundIds.Yelp };

    /// <summary>
    /// Passes 0.98, the very height from which HighFive measures its bend, so the bend comes out as
    /// 0 and the figure claps standing straight. Its counterpart below passes 0.5 and bends by 24
    /// degrees. Both run through the same method and so share length and timing: started together,
    /// their claps coincide.
    /// </summary>
    public static readonly Move HighFiveAdult = new(HighFive("High five", 0.98f), "HiFive_Adult") { Face = Expressions.Happy, Sound = SoundIds.Yay };

    /// <summary>Bent down to someone small.</summary>
    public static readonly Move HighFiveChild = new(HighFive("Low five", 0.5f), "HiFive_Child") { Face = Expressions.Happy, Sound = SoundIds.Yay };

    /// <summary>
    /// The crouch that Roar takes at 0.36 and deepens at 0.82. Hips and chest each bow 14, together
    /// 28, and the head is raised by 26 against that, so the face still points ahead while the body
    /// leans into the shout; the later pose keeps the balance with 14 and 16 against 30. Change one
    /// of these angles and the head needs the opposite change. It is a property, as are the poses
    /// below: static fields are filled from top to bottom, so a field down here would still be
    /// unset while the moves above are being built.
    /// </summary>
    private static Pose Roaring => Relaxed.Stretch(Skeleton.Root, 0.97f)
        .Stand(down: 0.1f, forward: 0.05f, bow: 14, left: new Step(Out: 0.07f), right: new Step(Out: 0.07f)).Chest(bow: 14).Head(nod: -26)
        .Arms(forward: -34, outward: 58, bend: 40);

    /// <summary>
    /// Hands on hips with each foot set 0.07 outward and the chest thrown back by 12. StrikePose
    /// comes to it from a crouch with the chest bowed 12 forward, so the chest travels 24 degrees
    /// and seems to swell. Stretch and head are left to the caller, which turns the head from 16 to
    /// -16 while this stance is held; what is set here therefore holds for both of its poses.
    /// </summary>
    private static Pose Heroic => HandsOnHips.Stand(left: new Step(Out: 0.07f), right: new Step(Out: 0.07f)).Chest(bow: -12);

    /// <summary>
    /// Up on its toes, for AttractAttention. A positive down lowers the body, so -0.05 lifts it,
    /// and the pitch of 32 tips both feet forward to match. The two values belong together: with
    /// the lift alone the soles would stay flat, and with the pitch alone the body would not rise.
    /// The arms are left to the caller, which gives the same angles at both ends of the hold and
    /// lets bone tracks do the waving.
    /// </summary>
    private static Pose Tiptoe => Relaxed.Stretch(Skeleton.Root, 1.03f)
        .Stand(down: -0.05f, left: new Step(Pitch: 32), right: new Step(Pitch: 32)).Chest(bow: -4).Head(nod: -10);

    /// <summary>
    /// Standing at attention, for the three middle poses of Salute: slightly stretched, chest out
    /// by a bow of -6, arms almost straight and close to the body. The arm angles matter most for
    /// the left arm, since Salute goes on to place the right one itself.
    /// </summary>
    private static Pose Upright => Relaxed.Stretch(Skeleton.Root, 1.03f).Stand().Chest(bow: -6).Head(nod: -3).Arms(forward: -4, outward: 6, bend: 4);

    /// <summary>
    /// Makes the clip for both high fives from the height at which the hands should meet. Height
    /// decides how far the figure bends and where its hand goes, while the times stay the same for
    /// every height. Nothing limits the value: above 0.98 the bend turns negative and the figure
    /// leans back. The name is only passed on to the clip.
    /// </summary>
    private static Clip HighFive(string name, float height)
    {
        // Half a degree of bend for each 0.01 below 0.98. A height of 0.5 gives 0.48 * 50 = 24
        // degrees, and 0.98 gives 0.
        float bow = (0.98f - height) * 50;
        // The bent stance from which the three middle poses start. The same angle goes to hips and
        // chest, so both share in the bending, and the body sinks in proportion: at 24 degrees by
        // 24 * 0.004 = 0.096. With a bend of 0 it neither sinks nor bows.
        Pose low = Relaxed.Stand(down: bow * 0.004f, bow: bow).Chest(bow: bow);
        // Winds up with the chest turned 22 one way, then swings it to -18 as the hand goes out to
        // the clap. The hand's target follows the height: 0.98 puts it at 0.73 and 0.5 at 0.25,
        // and by 0.56 it has drawn back a little and 0.05 higher. From the clap on the head nods
        // by minus the bend, so a figure bent by 24 degrees still looks up at its partner. The
        // mark "clap" sits at 0.44, the time of the pose with the hand furthest out, about 0.42
        // seconds in; move one and the other must follow.
        return Clip.Named(name, 0.95f)
            .Pose(0, Relaxed)
            .Pose(0.26f, low.Chest(bow: bow - 8, turn: 22).Head(nod: -4).RightArm(forward: 30, outward: 80, bend: 70))
            .Pose(0.44f, low.Stand(down: bow * 0.004f, forward: 0.05f, bow: bow + 4).Chest(bow: bow + 6, turn: -18).Head(nod: -bow)
                .RightHand(0.3f, height - 0.25f, 0.46f), Ease.OutQuad)
            .Pose(0.56f, low.Chest(bow: bow, turn: -8).Head(nod: -bow).RightHand(0.2f, height - 0.2f, 0.34f))
            .Pose(1, Relaxed)
            .Mark("clap", 0.44f);
    }
}
