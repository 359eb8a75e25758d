/*
 * Holds ready-made moves as static data: each joins a clip, one or two names, and often a face, a
 * sound and the move that follows. Poses, marks, swings and passing faces are timed from 0 to 1,
 * as fractions of the clip's length, so a longer clip stretches them all. Static fields are filled
 * from top to bottom: MomentsOfBites and Savour must stay above Eat, and Savour above Drink, or
 * these would find null. Marks are plain strings, so the compiler doesn't notice when one is
 * renamed. Relaxed, the usual starting point, comes from Postures.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What figures do with things, with their marks: the moments at which something leaves a hand, is bitten or struck.</summary>
public static class Actions
{
    /// <summary>
    /// Fractions of the clip at which the food meets the mouth. Bites and the passing faces of Eat
    /// both read them, so hand, mark and face stay together when a moment is moved. Bites sets
    /// poses from 0.07 before to 0.05 after each moment: here from 0.17 to 0.29, 0.41 to 0.53 and
    /// 0.65 to 0.77. Two moments less than 0.12 apart would therefore mix their poses. The even
    /// distance of 0.24 also suits the chewing, which fits three beats of 0.08 into it.
    /// </summary>
    private static readonly float[] MomentsOfBites = [0.24f, 0.48f, 0.72f];

    /// <summary>That was good: strokes its belly.</summary>
    public static readonly Move Savour = new(
        Clip.Named("Savour", 1.5f)
            .Pose(0, Relaxed)
            .Pose(0.2f, Relaxed.Stand(forward: 0.03f, bow: -4).Chest(bow: -8).Head(nod: -6, tilt: 8).RightHand(0.23f, 0.04f, 0.36f)
                .LeftArm(forward: -8, outward: 26, bend: 20), Ease.OutBack)
            .Pose(0.8f, Relaxed.Stand(forward: 0.03f, bow: -4).Chest(bow: -8).Head(nod: -6, tilt: -8).RightHand(0.23f, 0.04f, 0.36f)
                .LeftArm(forward: -8, outward: 26, bend: 20))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(x: 9, cycles: 3, from: 0.18f, to: 0.84f).Swing(z: 11, cycles: 3, from: 0.18f, to: 0.84f, phase: 0.25f),
        "Savour")
    { Face = Expressions.Proud };

    /// <summary>
    /// Bites fills the clip, and the passing faces are worked out from the same moments: the biting
    /// face shows from 0.1 before each bite until the bite itself, which gives 0.14 to 0.24, 0.38
    /// to 0.48 and 0.62 to 0.72. It ends exactly at the mark "bite", and the eating face has the
    /// rest. A first moment below 0.1 would make a face begin before the clip does. The clip ends
    /// in Relaxed, the pose with which Savour begins, so the one passes into the other without a
    /// jump.
    /// </summary>
    public static readonly Move Eat = new(
        Bites(Clip.Named("Eat", 2.1f), MomentsOfBites),
        "Eat", "StopEat")
    { Face = Expressions.Eating, PassingFaces = [.. MomentsOfBites.Select(bite => (Expressions.Biting, bite - 0.1f, bite))], Next = Savour };

    /// <summary>
    /// Holding stands at both ends, so the hand is still held out when the move is over, while Eat
    /// ends in Relaxed. In between, the tip given to Serving grows to 34 and 56 as the head leans
    /// further back, and then returns. The chest swings three times from 0.34 to 0.76, which makes
    /// 0.14 for each swing. The sips are 0.14 apart, too, so each comes 0.02 after a swing has
    /// begun: whoever moves them or changes their number has to change the swing as well.
    /// </summary>
    public static readonly Move Drink = new(
        Clip.Named("Drink", 2.2f)
            .Pose(0, Holding)
            .Pose(0.16f, Relaxed.Chest(bow: 4).Head(nod: 6).RightHand(0.02f, 0.36f, 0.4f).LeftArm(forward: 4, outward: 20, bend: 30).Serving())
            .Pose(0.32f, Relaxed.Stand(bow: -4).Chest(bow: -8).Head(nod: -16).RightHand(-0.04f, 0.38f, 0.42f)
                .LeftArm(forward: 4, outward: 26, bend: 40).Serving(tip: 34))
            .Pose(0.74f, Relaxed.Stand(bow: -6).Chest(bow: -14).Head(nod: -20).RightHand(-0.04f, 0.44f, 0.42f)
                .LeftArm(forward: 4, outward: 28, bend: 44).Serving(tip: 56))
            .Pose(0.86f, Relaxed.Chest(bow: -2).Head(nod: 4, tilt: 5).RightHand(0.2f, 0.3f, 0.38f)
                .LeftArm(forward: 4, outward: 20, bend: 30).Serving())
            .Pose(1, Holding)
            .Bone(Skeleton.Chest).Swing(x: 2.5f, cycles: 3, from: 0.34f, to: 0.76f)
            .Mark("sip", 0.36f).Mark("sip", 0.5f).Mark("sip", 0.64f),
        "Drink", "StopDrink")
    { Face = Expressions.Drinking, Next = Savour };

    /// <summary>Both arms up to something above its head, on the way there.</summary>
    public static readonly Move ReachUp = new(
        Clip.Named("Reach up", 0.32f)
            .Pose(0, Relaxed)
            .Pose(0.35f, Relaxed.Stretch(Skeleton.Root, 1.1f).Chest(bow: -8).Head(nod: -16).Arms(forward: 165, outward: 16, bend: 4), Ease.OutQuad)
            .Pose(1, Relaxed.Stretch(Skeleton.Root, 1.04f).Chest(bow: -6).Head(nod: -12).Arms(forward: 150, outward: 20, bend: 12)),
        "ReachUp")
    { Face = Expressions.Happy };

    /// <summary>Overarm, with the whole body.</summary>
    public static readonly Move Throw = new(
        Clip.Named("Throw", 1.35f)
            .Pose(0, Relaxed)
            .Pose(0.17f, Relaxed.Stand(forward: -0.04f, bow: -4, turn: 14).Chest(bow: -8, turn: 14).Head(turn: -26)
                .RightArm(forward: 160, outward: 44, bend: 8).LeftArm(forward: 60, outward: 24, bend: 10), Ease.OutBack)
            .Pose(0.48f, Relaxed.Stand(down: 0.06f, forward: -0.08f, bow: -8, turn: 26, left: new Step(Forward: 0.1f, Up: 0.05f))
                .Chest(bow: -12, turn: 26).Head(turn: -46, nod: 6).RightArm(forward: 150, outward: 60, bend: 16)
                .LeftArm(forward: 70, outward: 24, bend: 10))
            .Pose(0.62f, Relaxed.Stand(down: 0.08f, forward: 0.08f, bow: 10, turn: -16, left: new Step(Forward: 0.2f),
                right: new Step(Forward: -0.08f, Pitch: 36)).Chest(bow: 10, turn: -26).Head(turn: 36, nod: -18)
                .RightArm(forward: 112, outward: 14, bend: 4).LeftArm(forward: -36, outward: 30, bend: 30), Ease.OutQuad)
            .Pose(0.73f, Relaxed.Stand(down: 0.1f, forward: 0.1f, bow: 12, turn: -20, left: new Step(Forward: 0.2f),
                right: new Step(Forward: -0.06f, Pitch: 30)).Chest(bow: 13, turn: -30).Head(turn: 38, nod: -24)
                .RightArm(forward: 40, outward: -14, bend: 10).LeftArm(forward: -40, outward: 30, bend: 30))
            .Pose(1, Relaxed)
            .Mark("release", 0.58f),
        "ThrowProp", "StopThrow")
    { Face = Expressions.Heroic, Sound = SoundIds.Effort };

    /// <summary>Underarm from a high grip, for something round and mean.</summary>
    public static readonly Move ThrowBomb = new(
        Clip.Named("Throw bomb", 1.6f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stretch(Skeleton.Root, 0.94f).Stand(down: 0.1f).Chest(bow: 8).Head(nod: -4).RightHand(0.52f, -0.06f, 0.1f)
                .LeftHand(-0.2f, 0.2f, 0.34f))
            .Pose(0.28f, Relaxed.Stretch(Skeleton.Root, 1.08f).Stand(forward: -0.07f, bow: -10).Chest(bow: -16, turn: 14).Head(nod: 10)
                .RightArm(forward: 6, outward: 130, bend: 10).LeftArm(forward: 84, outward: 20, bend: 8), Ease.OutQuad)
            .Pose(0.54f, Relaxed.Stretch(Skeleton.Root, 1.05f).Stand(forward: -0.07f, bow: -10).Chest(bow: -16, turn: 20).Head(nod: 10)
                .RightArm(forward: 6, outward: 130, bend: 10).LeftArm(forward: 84, outward: 20, bend: 8))
            .Pose(0.65f, Relaxed.Stretch(Skeleton.Root, 0.94f).Stand(down: 0.1f, forward: 0.09f, bow: 18, left: new Step(Forward: 0.16f))
                .Chest(bow: 22, turn: -20).Head(nod: -26).RightArm(forward: 78, outward: 4, bend: 4)
                .LeftArm(forward: -40, outward: 40, bend: 20), Ease.OutQuad)
            .Pose(0.8f, Relaxed.Stand(down: 0.06f, forward: 0.05f, bow: 8).Chest(bow: 10).Head(nod: -16)
                .RightArm(forward: 30, outward: 10, bend: 30).LeftArm(forward: -10, outward: 30, bend: 40))
            .Pose(1, Relaxed)
            .Mark("release", 0.61f),
        "ThrowBomb", "StopThrow")
    { Face = Expressions.Scheming, Sound = SoundIds.Giggle };

    /// <summary>
    /// Ends with the arms overhead, at 168 degrees from hanging, and not in Relaxed, so the load is
    /// still up when the clip is over. The hands reach down at 0.2, are drawn to the body at 0.42
    /// and are up at 0.68. The chest trembles in six short swings from 0.24 to 0.62, while the
    /// weight is on its way. The mark "lifted" follows at 0.64, which is 0.96 in a clip of length
    /// 1.5. It belongs between the end of the trembling and the pose with raised arms; much
    /// earlier, the hands would still be low.
    /// </summary>
    public static readonly Move Lift = new(
        Clip.Named("Lift", 1.5f)
            .Pose(0, Relaxed)
            .Pose(0.2f, Relaxed.Stand(down: 0.2f, bow: 24, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f)).Chest(bow: 30)
                .Head(nod: -16).RightArm(forward: 66, outward: 2, bend: 4).LeftArm(forward: 66, outward: 2, bend: 4))
            .Pose(0.42f, Relaxed.Stand(down: 0.17f, forward: -0.03f, bow: 16, left: new Step(Out: 0.05f), right: new Step(Out: 0.05f))
                .Chest(bow: 22).Head(nod: -24).RightHand(0.16f, -0.02f, 0.4f).LeftHand(-0.16f, -0.02f, 0.4f))
            .Pose(0.68f, Relaxed.Stretch(Skeleton.Root, 1.06f)
                .Stand(forward: -0.03f, bow: -4, left: new Step(Out: 0.04f), right: new Step(Out: 0.04f)).Chest(bow: -8).Head(nod: -14)
                .Arms(forward: 170, outward: 34, bend: 8), Ease.OutBack)
            .Pose(1, Relaxed.Stretch(Skeleton.Root, 1.02f).Stand(forward: -0.02f, left: new Step(Out: 0.04f), right: new Step(Out: 0.04f))
                .Chest(bow: -5).Head(nod: -10).Arms(forward: 168, outward: 34, bend: 12))
            .Bone(Skeleton.Chest).Swing(z: 2, cycles: 6, from: 0.24f, to: 0.62f)
            .Mark("lifted", 0.64f),
        "Lift", "StopLifting")
    { Face = Expressions.Landing, Sound = SoundIds.Effort };

    /// <summary>
    /// Begins with both hands in front of the body, as if they held something already, and not in
    /// Relaxed like most moves here. The body is lowest at 0.45, and "release" comes right after
    /// that, at 0.47. Only then do the arms open, from 2 degrees outward to 16 at 0.58. The mark
    /// has to stay between these two poses: earlier, the thing would be let go above the ground,
    /// and later, the hands would have parted while it still hung on them. There is no second name
    /// here, and no face or sound.
    /// </summary>
    public static readonly Move PutDown = new(
        Clip.Named("Put down", 0.85f)
            .Pose(0, Relaxed.RightHand(0.16f, 0.16f, 0.36f).LeftHand(-0.16f, 0.16f, 0.36f))
            .Pose(0.45f, Relaxed.Stand(down: 0.17f, forward: -0.03f, bow: 26).Chest(bow: 32).Head(nod: -10)
                .Arms(forward: 70, outward: 2, bend: 4), Ease.InOutQuad)
            .Pose(0.58f, Relaxed.Stand(down: 0.16f, forward: -0.03f, bow: 24).Chest(bow: 30).Head(nod: -12).Arms(forward: 66, outward: 16, bend: 8))
            .Pose(1, Relaxed)
            .Mark("release", 0.47f),
        "PutDownItem");

    /// <summary>
    /// Two marks divide this move, and "grab" has to come before "release", since a thing can't be
    /// let go before it is held. The first, at 0.2, falls just before the hands meet in front of
    /// the body at 0.22. The second, at 0.5, comes after they are stretched out at 0.46; before
    /// that pose, the thing would be left behind while the arms still travel. From there to 0.74
    /// the body keeps its posture and only the hands part a little, from 0.12 to 0.14 on either
    /// side, which shows that they have let go.
    /// </summary>
    public static readonly Move Serve = new(
        Clip.Named("Serve", 1.2f)
            .Pose(0, Relaxed)
            .Pose(0.22f, Relaxed.Chest(bow: -4).RightHand(0.12f, 0.12f, 0.26f).LeftHand(-0.12f, 0.12f, 0.26f))
            .Pose(0.46f, Relaxed.Stand(forward: 0.04f, bow: 12).Chest(bow: 12).Head(nod: -12, tilt: 6).RightHand(0.12f, 0.22f, 0.46f)
                .LeftHand(-0.12f, 0.22f, 0.46f), Ease.OutBack)
            .Pose(0.74f, Relaxed.Stand(forward: 0.04f, bow: 12).Chest(bow: 12).Head(nod: -12, tilt: 6).RightHand(0.14f, 0.22f, 0.44f)
                .LeftHand(-0.14f, 0.22f, 0.44f))
            .Pose(1, Relaxed)
            .Mark("grab", 0.2f)
            .Mark("release", 0.5f),
        "ServeProp")
    { Face = Expressions.Proud };

    /// <summary>Conjures a thing between its hands.</summary>
    public static readonly Move Conjure = new(
        Clip.Named("Conjure", 1.6f)
            .Pose(0, Relaxed)
            .Pose(0.2f, Relaxed.Stand(down: 0.08f, bow: 6).Chest(bow: 12).Head(nod: 6).RightHand(0.1f, 0.04f, 0.3f).LeftHand(-0.1f, 0.04f, 0.3f))
            .Pose(0.46f, Relaxed.Stand(down: 0.05f).Chest(bow: 2).RightHand(0.26f, 0.26f, 0.34f).LeftHand(-0.26f, 0.26f, 0.34f))
            .Pose(0.58f, Relaxed.Stretch(Skeleton.Root, 1.07f).Chest(bow: -8).Head(nod: -12).RightHand(0.3f, 0.56f, 0.3f)
                .LeftHand(-0.3f, 0.56f, 0.3f), Ease.OutBack)
            .Pose(0.86f, Relaxed.Stretch(Skeleton.Root, 1.03f).Chest(bow: -6).Head(nod: -10).RightHand(0.26f, 0.5f, 0.3f)
                .LeftHand(-0.26f, 0.5f, 0.3f))
            .Pose(1, Relaxed)
            .Bone(Skeleton.HandRight).Swing(x: 30, z: 30, cycles: 5, from: 0.18f, to: 0.56f)
            .Bone(Skeleton.HandLeft).Swing(x: -30, z: 30, cycles: 5, from: 0.18f, to: 0.56f)
            .Mark("shown", 0.56f),
        "MaterializeProp", "StopMaterializingProp")
    { Face = Expressions.Heroic };

    /// <summary>One hand calls a line of electricity, then the other, and all of him shakes with what comes through them.</summary>
    public static readonly Move DrawPower = new(
        Clip.Named("Draw power", 3.2f)
            .Pose(0, Relaxed)
            .Pose(0.08f, Relaxed.Stand(down: 0.05f).Chest(bow: 4, turn: -10).RightHand(0.1f, 0.1f, 0.34f).LeftArm(forward: 4, outward: 24, bend: 40))
            .Pose(0.17f, Relaxed.Stand(side: 0.04f).Chest(turn: 12, tilt: 8).Head(turn: 30, nod: -6).RightArm(outward: 98, bend: 4)
                .LeftArm(forward: -10, outward: 30, bend: 60), Ease.OutBack)
            .Pose(0.36f, Relaxed.Stand(side: 0.04f).Chest(turn: 10, tilt: 8).Head(turn: 24, nod: -6).RightArm(outward: 94, bend: 6)
                .LeftHand(-0.1f, 0.1f, 0.34f))
            .Pose(0.45f, Relaxed.Stand(side: -0.03f).Chest(turn: -10, tilt: -5).Head(turn: -30, nod: -6).RightArm(outward: 94, bend: 6)
                .LeftArm(outward: 98, bend: 4), Ease.OutBack)
            .Pose(0.62f, Relaxed.Stretch(Skeleton.Root, 0.95f).Stand(down: 0.08f).Chest(bow: 8).Head(nod: 8).Arms(outward: 88, bend: 10))
            .Pose(0.76f, Relaxed.Stretch(Skeleton.Root, 1.1f).Chest(bow: -14).Head(nod: -26).Arms(outward: 112, bend: 4), Ease.OutBack)
            .Pose(0.9f, Relaxed.Stretch(Skeleton.Root, 1.07f).Chest(bow: -12).Head(nod: -22).Arms(outward: 110, bend: 4))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Chest).Swing(z: 4, cycles: 16, from: 0.48f, to: 0.9f).Pulse(x: 0.04f, z: 0.04f, cycles: 8, from: 0.48f, to: 0.9f)
            .Bone(Skeleton.Head).Swing(z: 5, cycles: 14, from: 0.5f, to: 0.9f)
            .Bone(Skeleton.Tail).Swing(y: 30, cycles: 10, from: 0.18f, to: 0.92f)
            .Mark("lineright", 0.16f).Mark("lineleft", 0.44f).Mark("charged", 0.78f),
        "DrawPower", "StopDrawingPower")
    { Face = Expressions.Scheming, PassingFaces = [(Expressions.Shouting, 0.74f, 0.9f)], Sound = SoundIds.BattleCry };

    /// <summary>Leaps with a shout and brings both fists down.</summary>
    public static readonly Move Smash = new(
        Clip.Named("Smash", 1.35f)
            .Pose(0, Relaxed)
            .Pose(0.16f, Relaxed.Stretch(Skeleton.Root, 0.86f).Stand(down: 0.19f, bow: 16).Chest(bow: 18).Head(nod: -10)
                .Arms(forward: -50, outward: 20, bend: 20), Ease.OutQuad)
            .Pose(0.34f, Relaxed.Stretch(Skeleton.Root, 1.14f).Move(Skeleton.Root, y: 0.42f).Chest(bow: -18).Head(nod: -8)
                .Arms(forward: 184, outward: 34, bend: 30).Legs(forward: -16, knee: 74, outward: 12, toes: 30), Ease.OutQuad)
            .Pose(0.46f, Relaxed.Stretch(Skeleton.Root, 1.06f).Move(Skeleton.Root, y: 0.4f).Chest(bow: -20).Head(nod: -4)
                .Arms(forward: 196, outward: 34, bend: 36).Legs(forward: 26, knee: 80, outward: 12, toes: 20))
            .Pose(0.56f, Relaxed.Stretch(Skeleton.Root, 0.76f)
                .Stand(down: 0.2f, bow: 26, left: new Step(Out: 0.07f), right: new Step(Out: 0.07f)).Chest(bow: 38).Head(nod: -20)
                .Arms(forward: 62, outward: 4, bend: 4), Ease.InQuad)
            .Pose(0.72f, Relaxed.Stretch(Skeleton.Root, 0.88f)
                .Stand(down: 0.18f, bow: 24, left: new Step(Out: 0.07f), right: new Step(Out: 0.07f)).Chest(bow: 34).Head(nod: -30)
                .Arms(forward: 58, outward: 6, bend: 10))
            .Pose(0.88f, Relaxed.Stretch(Skeleton.Root, 1.04f).Chest(bow: -6).Head(nod: -8).Arms(outward: 30, bend: 44))
            .Pose(1, Relaxed)
            .Mark("leap", 0.2f).Mark("shout", 0.3f).Mark("impact", 0.55f),
        "Smash")
    { Face = Expressions.Shouting, Sound = SoundIds.Shout };

    /// <summary>
    /// Something much too heavy, in the right hand: heaves it up, totters after it, and is taken along when it comes down.
    /// </summary>
    public static readonly Move SwingMallet = new(
        Clip.Named("Swing mallet", 3)
            .Pose(0, Relaxed.Mallet(arms: 40))
            .Pose(0.1f, Relaxed.Stretch(Skeleton.Root, 0.92f).Stand(down: 0.14f, bow: 14).Chest(bow: 20).Head(nod: -14)
                .Mallet(arms: 14), Ease.OutQuad)
            .Pose(0.26f, Relaxed.Stretch(Skeleton.Root, 0.94f).Stand(down: 0.12f, forward: -0.04f, bow: 2).Chest(bow: 4)
                .Head(nod: -18).Mallet(arms: 66))
            .Pose(0.36f, Relaxed.Stand(forward: -0.05f, bow: -10, left: new Step(Forward: -0.14f)).Chest(bow: -12, tilt: 9)
                .Head(nod: -20, tilt: -10).Mallet(arms: 140), Ease.OutBack)
            .Pose(0.46f, Relaxed.Stand(forward: -0.1f, bow: -16, left: new Step(Forward: -0.14f), right: new Step(Forward: 0.12f, Up: 0.1f))
                .Chest(bow: -14, tilt: -10).Head(nod: -10, tilt: 12).Mallet(arms: 158))
            .Pose(0.55f, Relaxed.Stand(forward: -0.02f, bow: -6, left: new Step(Forward: 0.1f, Up: 0.08f), right: new Step(Forward: -0.1f))
                .Chest(bow: -12, tilt: 8).Head(nod: -16, tilt: -8).Mallet(arms: 146))
            .Pose(0.62f, Relaxed.Stretch(Skeleton.Root, 0.88f).Stand(down: 0.18f, forward: 0.1f, bow: 26, left: new Step(Forward: 0.16f))
                .Chest(bow: 34).Head(nod: -30).Mallet(arms: 30, wrist: 44), Ease.InQuad)
            .Pose(0.68f, Relaxed.Stretch(Skeleton.Root, 1.06f).Move(Skeleton.Root, y: 0.16f).Chest(bow: 26).Head(nod: -24)
                .Mallet(arms: 36, wrist: 40).Legs(forward: -30, knee: 60, outward: 10))
            .Pose(0.76f, Relaxed.Stretch(Skeleton.Root, 0.92f).Stand(down: 0.14f, forward: 0.05f, bow: 18).Chest(bow: 26)
                .Head(nod: 6).Mallet(arms: 30, wrist: 40))
            .Pose(0.9f, Relaxed.Stand(down: 0.06f, bow: 8).Chest(bow: 16).Head(nod: 10).Mallet(arms: 30, wrist: 20))
            .Pose(1, Relaxed.Mallet(arms: 40))
            .Bone(Skeleton.Chest).Swing(z: 2.5f, cycles: 7, from: 0.1f, to: 0.34f)
            .Mark("impact", 0.62f),
        "SwingMallet", "StopSwingingMallet")
    { Face = Expressions.Landing, PassingFaces = [(Expressions.Surprised, 0.36f, 0.58f)], Sound = SoundIds.Effort };

    /// <summary>Takes a blow: thrown back, it staggers and shakes it off.</summary>
    public static readonly Move Hit = new(
        Clip.Named("Hit", 1.1f)
            .Pose(0, Relaxed)
            .Pose(0.1f, Relaxed.Stretch(Skeleton.Root, 1.04f)
                .Stand(down: 0.04f, forward: -0.13f, bow: -20, left: new Step(Forward: -0.04f), right: new Step(Up: 0.08f, Forward: -0.1f))
                .Chest(bow: -24).Head(nod: -24).Arms(forward: 64, outward: 40, bend: 12), Ease.OutCubic)
            .Pose(0.34f, Relaxed.Stretch(Skeleton.Root, 0.92f).Stand(down: 0.12f, forward: -0.04f, bow: 14).Chest(bow: 22, tilt: 8)
                .Head(nod: 18, tilt: 12).Arms(forward: 10, outward: 40, bend: 12))
            .Pose(0.6f, Relaxed.Stand(down: 0.04f).Chest(bow: 6, tilt: -4).Head(nod: 4).Arms(outward: 22, bend: 20))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(y: 30, cycles: 3, from: 0.44f, to: 0.88f),
        "Hit")
    { Face = Expressions.Landing, Sound = SoundIds.Oof };

    /// <summary>Wakes with a start, looks about and gets up.</summary>
    public static readonly Move WakeUp = new(
        Clip.Named("Wake up", 1.6f)
            .Pose(0, Relaxed.Stand(down: 0.06f).Chest(bow: 18).Head(nod: 24, tilt: 14).Arms(forward: 14, outward: 6, bend: 10))
            .Pose(0.12f, Relaxed.Stretch(Skeleton.Root, 1.08f).Chest(bow: -8).Head(nod: -12).Arms(forward: 10, outward: 50, bend: 50), Ease.OutBack)
            .Pose(0.3f, Relaxed.Chest(turn: 14).Head(turn: 34).Arms(outward: 24, bend: 40))
            .Pose(0.46f, Relaxed.Chest(turn: -14).Head(turn: -34).Arms(outward: 24, bend: 40))
            .Pose(0.66f, Relaxed.Stretch(Skeleton.Root, 1.07f).Stand(bow: -4).Chest(bow: -14).Head(nod: -26).Arms(outward: 140, bend: 40))
            .Pose(0.8f, Relaxed.Stretch(Skeleton.Root, 1.06f).Stand(bow: -4).Chest(bow: -14, tilt: 6).Head(nod: -26).Arms(outward: 142, bend: 30))
            .Pose(1, Relaxed),
        "WakeUp")
    { Face = Expressions.Yawning, Sound = SoundIds.Yawn };

    /// <summary>Lets water run from whatever it holds, and leans after it.</summary>
    public static readonly Move Pour = new(
        Clip.Named("Pour", 2.4f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stand(down: 0.02f).Chest(bow: 6).Head(nod: 10).RightHand(0.16f, 0.6f, 0.42f)
                .LeftHand(-0.12f, 0.5f, 0.36f), Ease.OutBack)
            .Pose(0.5f, Relaxed.Stand(down: 0.05f).Chest(bow: 14, turn: 6).Head(nod: 14, tilt: 6).RightHand(0.2f, 0.62f, 0.44f)
                .LeftHand(-0.08f, 0.5f, 0.38f))
            .Pose(0.86f, Relaxed.Stand(down: 0.04f).Chest(bow: 12, turn: -6).Head(nod: 12, tilt: -6).RightHand(0.12f, 0.62f, 0.44f)
                .LeftHand(-0.16f, 0.5f, 0.36f))
            .Pose(1, Relaxed),
        "Pour")
    { Face = Expressions.Happy };

    /// <summary>Holds a camera to its eye and keeps still for the click.</summary>
    public static readonly Move TakePhoto = new(
        Clip.Named("Take photo", 1.3f)
            .Pose(0, Relaxed)
            .Pose(0.24f, Relaxed.Stand(down: 0.05f, bow: 6).Chest(bow: 6).Head(nod: -4, tilt: -8).RightHand(0.13f, 0.62f, 0.32f)
                .LeftHand(-0.13f, 0.62f, 0.32f), Ease.OutBack)
            .Pose(0.76f, Relaxed.Stand(down: 0.06f, bow: 6).Chest(bow: 6).Head(nod: -4, tilt: -8).RightHand(0.13f, 0.62f, 0.32f)
                .LeftHand(-0.13f, 0.62f, 0.32f))
            .Pose(1, Relaxed)
            .Mark("click", 0.55f),
        "TakePhoto")
    { Face = Expressions.Winking };

    /// <summary>Takes its time over a cup.</summary>
    public static readonly Clip Sipping = Clip.Named("Sipping", 2.6f).Looping()
        .Pose(0, Pose.Rest.Chest(bow: 2).Head(nod: 2).RightHand(0.14f, 0.36f, 0.36f))
        .Pose(0.3f, Pose.Rest.Chest(bow: -6).Head(nod: -12).RightHand(0.07f, 0.5f, 0.36f))
        .Pose(0.55f, Pose.Rest.Chest(bow: -8).Head(nod: -15).RightHand(0.07f, 0.53f, 0.36f))
        .Pose(0.8f, Pose.Rest.Chest(bow: 2).Head(nod: 4, tilt: 5).RightHand(0.14f, 0.36f, 0.36f))
        .Bone(Skeleton.HandRight).Turn(0).Turn(0.3f, x: -40).Turn(0.55f, x: -55).Turn(0.8f);

    /// <summary>What is eaten or drunk is in the right hand, held out.</summary>
    private static Pose Holding => Relaxed.RightArm(forward: 62, outward: 30, bend: 14).Serving();

    /// <summary>
    /// Both arms at the handle, in degrees from hanging. What the hand holds points forward while the arm hangs and backward when it is overhead.
    /// </summary>
    private static Pose Mallet(this Pose pose, float arms, float wrist = 0) =>
        pose.RightArm(forward: arms, outward: -8, bend: 6).LeftArm(forward: arms, outward: -26, bend: 10)
            .Turn(Skeleton.HandRight, x: wrist).Turn(Skeleton.HandLeft);

    /// <summary>Brings the hand to the mouth at each of these moments, chews between them.</summary>
    private static Clip Bites(Clip clip, params float[] moments)
    {
        // The result of this call is dropped, as it is in the loop below, so all of this relies on
        // Pose changing the clip itself and not returning a changed copy. The moments must be
        // given in ascending order, because the first one also starts the chewing and the poses
        // are added in the order of time. The first has to be later than 0.07, or its earliest
        // pose would fall on this one or before it; the last has to be earlier than 0.95, to leave
        // room for the pose at 1.
        clip.Pose(0, Holding);
        // Each moment adds three poses and one mark. For 0.24 the poses are at 0.17, 0.24 and
        // 0.29, and the next moment, 0.48, goes on at 0.41, so the hand has 0.12 of the clip to
        // rest low in between. With three moments and the poses at both ends, the clip has eleven
        // poses and three marks. An empty list would pass this loop without harm and fail below,
        // where the first moment is read.
        foreach (float moment in moments)
        {
            // The hand comes near, touches the mouth and sinks again. Its sideways place goes from
            // 0.1 over -0.08 to 0.16, so it crosses the middle only for the bite, while the chest
            // bows from -3 to 5 to meet it. It has 0.07 to arrive and 0.05 to leave, which makes
            // the way back the quicker one. Each pose is built from Relaxed and takes nothing over
            // from the one before: Serving and the left arm have to be repeated in all three, or
            // they would fall back to Relaxed for a moment.
            clip.Pose(moment - 0.07f,
                Relaxed.Chest(bow: -3).Head(nod: -12).RightHand(0.1f, 0.24f, 0.42f).LeftArm(forward: 6, outward: 18, bend: 30).Serving())
                .Pose(moment, Relaxed.Stand(forward: 0.01f, bow: 2).Chest(bow: 5).Head(nod: -2).RightHand(-0.08f, 0.32f, 0.42f)
                    .LeftArm(forward: 6, outward: 18, bend: 30).Serving(), Ease.OutQuad)
                .Pose(moment + 0.05f, Relaxed.Chest(bow: 1).Head(nod: -6).RightHand(0.16f, 0.2f, 0.4f)
                    .LeftArm(forward: 6, outward: 18, bend: 30).Serving())
                .Mark("bite", moment);
        }

        // The chewing begins with the first bite, as there is nothing in the mouth before, and
        // ends at 0.96, just before the last pose. From 0.24 that leaves 0.72 for nine cycles, or
        // 0.08 for each: three to every bite. The nine is fixed and doesn't follow the moments, so
        // other distances between bites need another number to keep the beat. Swing and Pulse both
        // belong to the bone named before them, here the head, and share the same cycles and
        // limits, so that the nodding and the squeezing stay together.
        return clip.Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(x: 4, cycles: 9, from: moments[0], to: 0.96f)
            .Pulse(y: -0.025f, x: 0.015f, cycles: 9, from: moments[0], to: 0.96f);
    }
}
