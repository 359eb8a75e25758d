/*
 * Builds nine idle moves, eight habits and one shake after a fall, each from a clip of whole-body
 * poses set at shares of its length, 0 to 1. Every clip begins and ends in Relaxed, so that one
 * can follow another without a jump in the body. Poses carry the large movements, and swings or
 * turns of single bones add the quick ones on top. Each move has its own start name, but all share
 * "StopFidget", so that one name ends whichever is playing. The static fields are filled from top
 * to bottom, so moves must stand above Habits, and Habits above All.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>Small things that somebody does for no reason while it stands about. Whatever else is asked of it goes before them.</summary>
public static class Fidgets
{
    /// <summary>Up on its toes and back on its heels, hands behind its back.</summary>
    private static readonly Move Rock = new(
        Clip.Named("Rock", 2.8f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Behind.Stand(forward: -0.02f, left: new Step(Pitch: -14), right: new Step(Pitch: -14)).Chest(bow: 5).Head(nod: -4))
            .Pose(0.3f, Behind.Stand(down: -0.05f, forward: 0.03f, left: new Step(Pitch: 30), right: new Step(Pitch: 30))
                .Chest(bow: -5).Head(nod: -6, tilt: 6))
            .Pose(0.48f, Behind.Stand(forward: -0.02f, left: new Step(Pitch: -14), right: new Step(Pitch: -14)).Chest(bow: 5).Head(nod: -2))
            .Pose(0.64f, Behind.Stand(down: -0.05f, forward: 0.03f, left: new Step(Pitch: 30), right: new Step(Pitch: 30))
                .Chest(bow: -5).Head(nod: -6, tilt: -6))
            .Pose(0.82f, Behind.Stand(forward: -0.01f, left: new Step(Pitch: -8), right: new Step(Pitch: -8)).Chest(bow: 2).Head())
            .Pose(1, Relaxed),
        "Fidget_1", "StopFidget")
    { Face = Expressions.Whistling };

    /// <summary>
    /// The hand goes to the same place at 0.24 and 0.74, so it stays up by the head while nod and
    /// tilt drift a little and keep the hold from looking frozen. The scratching itself comes from
    /// the hand and forearm swings, which run from 0.26 to 0.72, inside that hold: in a clip of 2.2
    /// seconds from about 0.57 to 1.58. Widen them past the hold and the hand would scratch on its
    /// way up or down. The topping starts 0.02 later and ends 0.04 later, about 0.04 and 0.09
    /// seconds, so that it trails behind the hand that shakes it.
    /// </summary>
    private static readonly Move ScratchHead = new(
        Clip.Named("Scratch head", 2.2f)
            .Pose(0, Relaxed)
            .Pose(0.1f, Relaxed.Chest(tilt: 3).RightArm(forward: 10, outward: 30, bend: 50))
            .Pose(0.24f, Relaxed.Stand(side: -0.02f, tilt: -2).Chest(tilt: -4).Head(nod: 2, tilt: 9).RightHand(0.38f, 0.7f, 0), Ease.OutQuad)
            .Pose(0.74f, Relaxed.Stand(side: -0.02f, tilt: -2).Chest(tilt: -4).Head(nod: -2, tilt: 12).RightHand(0.38f, 0.7f, 0))
            .Pose(0.88f, Relaxed.Chest(tilt: 2).Head(tilt: 3).RightArm(outward: 34, bend: 30))
            .Pose(1, Relaxed)
            .Bone(Skeleton.HandRight).Swing(x: 34, cycles: 6, from: 0.26f, to: 0.72f)
            .Bone(Skeleton.ForearmRight).Swing(x: 7, cycles: 6, from: 0.26f, to: 0.72f)
            .Bone(Skeleton.Topping).Swing(z: 9, cycles: 6, from: 0.28f, to: 0.76f),
        "Fidget_2", "StopFidget")
    { Face = Expressions.Curious };

    /// <summary>Looks at one of its shoes from all sides.</summary>
    private static readonly Move AdmireShoe = new(
        Clip.Named("Admire shoe", 2.7f)
            .Pose(0, Relaxed)
            .Pose(0.16f, Relaxed.Stand(side: -0.05f, tilt: -4, right: new Step(Forward: 0.12f, Out: 0.03f, Pitch: -30))
                .Chest(bow: 9, tilt: 4).Head(nod: 5, turn: 12).Arms(forward: -14, outward: 26, bend: 16), Ease.OutBack)
            .Pose(0.46f, Relaxed.Stand(side: -0.05f, tilt: -4, right: new Step(Forward: 0.14f, Out: 0.08f, Pitch: -30))
                .Chest(bow: 9, tilt: 4).Head(nod: 4, turn: 16, tilt: 8).Arms(forward: -14, outward: 26, bend: 16))
            .Pose(0.72f, Relaxed.Stand(side: -0.05f, tilt: -4, right: new Step(Forward: 0.14f, Pitch: -30)).Chest(bow: 9, tilt: 4)
                .Head(nod: 4, turn: 8, tilt: -8).Arms(forward: -14, outward: 26, bend: 16))
            .Pose(0.86f, Relaxed.Chest(bow: -4).Head(nod: -6))
            .Pose(1, Relaxed)
            .Bone(Skeleton.FootRight).Swing(y: 24, cycles: 2, from: 0.2f, to: 0.74f),
        "Fidget_3", "StopFidget")
    { Face = Expressions.Proud };

    /// <summary>Swings its arms to and fro.</summary>
    private static readonly Move SwingArms = new(
        Clip.Named("Swing arms", 2.6f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stand(down: 0.03f).Chest(bow: 7).Head(nod: -5).Arms(forward: -44, outward: 12, bend: 6))
            .Pose(0.3f, Relaxed.Stand(down: -0.01f).Chest(bow: -5).Head(nod: 2).Arms(forward: 74, outward: 4, bend: 8))
            .Pose(0.47f, Relaxed.Stand(down: 0.03f).Chest(bow: 7).Head(nod: -5).Arms(forward: -48, outward: 12, bend: 6))
            .Pose(0.63f, Relaxed.Stand(down: -0.01f).Chest(bow: -5).Head(nod: 2, tilt: 5).Arms(forward: 78, outward: 4, bend: 8))
            .Pose(0.8f, Relaxed.Stand(down: 0.02f).Chest(bow: 3).Arms(forward: -22, outward: 12, bend: 8))
            .Pose(1, Relaxed),
        "Fidget_4", "StopFidget")
    { Face = Expressions.Happy };

    /// <summary>Stretches as tall as it can, and sags with a sigh.</summary>
    private static readonly Move StretchUp = new(
        Clip.Named("Stretch up", 2.7f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stand(down: 0.04f).Chest(bow: 8).Head(nod: 6).Arms(forward: 20, outward: 20, bend: 70))
            .Pose(0.36f, Relaxed.Stretch(Skeleton.Root, 1.07f).Stand(down: -0.04f, left: new Step(Pitch: 24), right: new Step(Pitch: 24))
                .Chest(bow: -10).Head(nod: -20).Arms(outward: 150, bend: 6))
            .Pose(0.62f, Relaxed.Stretch(Skeleton.Root, 1.08f).Stand(down: -0.04f, left: new Step(Pitch: 26), right: new Step(Pitch: 26))
                .Chest(bow: -10, tilt: 7).Head(nod: -20, tilt: 5).Arms(outward: 154, bend: 4))
            .Pose(0.78f, Relaxed.Stretch(Skeleton.Root, 0.95f).Stand(down: 0.05f).Chest(bow: 9).Head(nod: 2)
                .Arms(forward: 8, outward: 22, bend: 12), Ease.InOutQuad)
            .Pose(1, Relaxed)
            .Bone(Skeleton.Chest).Swing(z: 1.5f, cycles: 9, from: 0.36f, to: 0.62f),
        "Fidget_5", "StopFidget")
    { Face = Expressions.Yawning, FaceTime = (0.2f, 0.74f) };

    /// <summary>Hums a tune and sways to it.</summary>
    private static readonly Move Hum = new(
        Clip.Named("Hum", 3.2f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Stand(side: 0.05f, tilt: 5, right: new Step(Up: 0.03f, Pitch: 20)).Chest(tilt: -9).Head(tilt: 10)
                .Arms(forward: 8, outward: 30, bend: 40))
            .Pose(0.34f, Relaxed.Stand(side: -0.05f, tilt: -5, left: new Step(Up: 0.03f, Pitch: 20)).Chest(tilt: 9).Head(tilt: -10)
                .Arms(forward: 8, outward: 30, bend: 40))
            .Pose(0.56f, Relaxed.Stand(side: 0.05f, tilt: 5, right: new Step(Up: 0.03f, Pitch: 20)).Chest(tilt: -9).Head(tilt: 10)
                .Arms(forward: 8, outward: 30, bend: 40))
            .Pose(0.78f, Relaxed.Stand(side: -0.05f, tilt: -5, left: new Step(Up: 0.03f, Pitch: 20)).Chest(tilt: 9).Head(tilt: -10)
                .Arms(forward: 8, outward: 30, bend: 40))
            .Pose(1, Relaxed),
        "Fidget_6", "StopFidget")
    { Face = Expressions.Singing };

    /// <summary>Cranes its neck to see what is going on over there.</summary>
    private static readonly Move LookOut = new(
        Clip.Named("Look out", 2.9f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stand(down: -0.03f, forward: 0.03f, left: new Step(Pitch: 20), right: new Step(Pitch: 20))
                .Chest(bow: 6, turn: 16).Head(nod: -6, turn: 10).Arms(forward: -30, outward: 30, bend: 10), Ease.OutBack)
            .Pose(0.38f, Relaxed.Stand(down: -0.03f, forward: 0.03f, left: new Step(Pitch: 20), right: new Step(Pitch: 20))
                .Chest(bow: 6, turn: 18).Head(nod: -6, turn: 14).Arms(forward: -30, outward: 30, bend: 10))
            .Pose(0.54f, Relaxed.Stand(down: -0.03f, forward: 0.03f, left: new Step(Pitch: 20), right: new Step(Pitch: 20))
                .Chest(bow: 6, turn: -16).Head(nod: -6, turn: -10).Arms(forward: -30, outward: 30, bend: 10))
            .Pose(0.8f, Relaxed.Stand(down: -0.03f, forward: 0.03f, left: new Step(Pitch: 20), right: new Step(Pitch: 20))
                .Chest(bow: 6, turn: -18).Head(nod: -6, turn: -14).Arms(forward: -30, outward: 30, bend: 10))
            .Pose(1, Relaxed),
        "Fidget_7", "StopFidget")
    { Face = Expressions.Curious };

    /// <summary>Can't keep still: two little hops.</summary>
    private static readonly Move Jiggle = new(
        Clip.Named("Jiggle", 1.5f)
            .Pose(0, Relaxed)
            .Pose(0.16f, Relaxed.Stretch(Skeleton.Root, 0.94f).Stand(down: 0.07f).Chest(bow: 6).Head(nod: -5)
                .Arms(forward: 10, outward: 24, bend: 80))
            .Pose(0.3f, Relaxed.Stretch(Skeleton.Root, 1.05f).Move(Skeleton.Root, y: 0.1f).Chest(bow: -3).Head(tilt: 7)
                .Arms(forward: 16, outward: 34, bend: 90).Legs(knee: 14, toes: 30), Ease.OutQuad)
            .Pose(0.44f, Relaxed.Stretch(Skeleton.Root, 0.94f).Stand(down: 0.07f).Chest(bow: 6).Head(nod: -5)
                .Arms(forward: 10, outward: 24, bend: 80), Ease.InQuad)
            .Pose(0.58f, Relaxed.Stretch(Skeleton.Root, 1.05f).Move(Skeleton.Root, y: 0.1f).Chest(bow: -3).Head(tilt: -7)
                .Arms(forward: 16, outward: 34, bend: 90).Legs(knee: 14, toes: 30), Ease.OutQuad)
            .Pose(0.72f, Relaxed.Stretch(Skeleton.Root, 0.95f).Stand(down: 0.06f).Chest(bow: 5).Arms(forward: 8, outward: 22, bend: 50), Ease.InQuad)
            .Pose(1, Relaxed)
            .Bone(Skeleton.Topping).Turn(0).Turn(0.2f, x: 16).Turn(0.34f, x: -20).Turn(0.48f, x: 20).Turn(0.62f, x: -20).Turn(0.76f, x: 16).Turn(1),
        "Fidget_8", "StopFidget")
    { Face = Expressions.Giggling };

    /// <summary>After a fall: shakes itself like a wet dog.</summary>
    public static readonly Move ShakeOff = new(
        Clip.Named("Shake off", 1.15f)
            .Pose(0, Relaxed)
            .Pose(0.16f, Relaxed.Stand(down: 0.04f).Chest(bow: 5).Head(nod: -4).Arms(forward: 10, outward: 30, bend: 10))
            .Pose(0.62f, Relaxed.Stand(down: 0.03f).Chest(bow: 2).Head(nod: -6).Arms(forward: 6, outward: 34, bend: 8))
            .Pose(0.8f, Relaxed.Stretch(Skeleton.Root, 1.04f).Chest(bow: -5).Head(nod: -8).Arms(outward: 24, bend: 18))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Head).Swing(y: 24, cycles: 4, from: 0.1f, to: 0.72f)
            .Bone(Skeleton.Chest).Swing(y: -17, cycles: 4, from: 0.14f, to: 0.76f)
            .Bone(Skeleton.ArmRight).Swing(z: 16, cycles: 4, from: 0.16f, to: 0.8f)
            .Bone(Skeleton.ArmLeft).Swing(z: 16, cycles: 4, from: 0.16f, to: 0.8f)
            .Bone(Skeleton.Topping).Swing(z: 34, cycles: 4, from: 0.14f, to: 0.84f),
        "ShakeOff", "StopFidget");

    /// <summary>Of these everybody has some.</summary>
    public static readonly IReadOnlyList<Move> Habits = [Rock, ScratchHead, AdmireShoe, SwingArms, StretchUp, Hum, LookOut, Jiggle];

    /// <summary>
    /// The eight habits and ShakeOff, nine moves in all. ShakeOff is left out of Habits because it
    /// belongs after a hard landing, where Leaps.Land names it as its next move, and not among the
    /// things done while idle. The spread copies the elements of Habits at the moment this field is
    /// filled, so a move added to that list turns up here by itself, while one added to neither
    /// list is missing from both. This has to stay below Habits and ShakeOff: above Habits it would
    /// spread a list that is still null, and the whole class would fail to load.
    /// </summary>
    public static readonly IReadOnlyList<Move> All = [.. Habits, ShakeOff];

    /// <summary>
    /// The arms for Rock: 38 degrees back, a little outward, bent and folded in. Five of its poses,
    /// from 0.14 to 0.82, start from this and add only stand, chest and head, so the arms keep
    /// still against the body, from about 0.39 to 2.3 seconds of the 2.8, while the feet pitch
    /// between -14 and 30. It is a property and not a field because Rock stands above it: a field
    /// down here would still be unset when Rock is built. A property is worked out anew at each
    /// read, and needs only Relaxed, which comes from Postures.
    /// </summary>
    private static Pose Behind => Relaxed.Arms(forward: -38, outward: 10, bend: 24, fold: 24);
}
