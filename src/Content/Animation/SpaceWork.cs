/*
 * Describes in poses and numbers how a figure moves where it weighs nothing, all of it built once
 * by static initialisers that run from top to bottom. What goes on and on is a loop, which works
 * out a pose from the time handed to it. What happens once is a clip of keyed poses, each key
 * placed at a share of the clip's length from 0 to 1 and built afresh from Relaxed. Swings of
 * single bones are laid over those keys between a from and a to, so that a held pose still shakes.
 * A move then joins its clip to one or two names and a face.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What one does where there is no ground: drifting, pushing, shooting from the hip, and repairs with a spanner.</summary>
public static class SpaceWork
{
    /// <summary>Drifts with nothing to hold on to: arms and legs wander by themselves.</summary>
    public static readonly Clip Floating = Loop("Floating", 4.4f, time => Pose.Rest.Upright()
        .Turn(Skeleton.Root, x: 7 * Wave(time), z: 8 * Wave(time + 0.2f))
        .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: -6)
        .Chest(bow: 6 * Wave(time + 0.1f), tilt: 5 * Wave(time)).Head(nod: -6, tilt: 8 * Wave(time - 0.1f))
        .RightArm(forward: 30 + 14 * Wave(time + 0.1f), outward: 62 + 12 * Wave(time * 2), bend: 34)
        .LeftArm(forward: 30 - 14 * Wave(time + 0.1f), outward: 62 + 12 * Wave(time * 2 + 0.4f), bend: 34)
        .LeftLeg(forward: 22 + 16 * Wave(time), knee: 40 + 14 * Wave(time + 0.2f), outward: 14, toes: 26)
        .RightLeg(forward: 10 - 16 * Wave(time), knee: 52 - 14 * Wave(time + 0.2f), outward: 14, toes: 26))
        .Bone(Skeleton.Topping).Swing(x: 8, z: 8);

    /// <summary>In somebody's arms, with dangling legs.</summary>
    public static readonly Clip Carried = Loop("Carried", 2.2f, time => Pose.Rest.Upright()
        .Move(Skeleton.Hips).Turn(Skeleton.Hips, x: -18)
        .Chest(bow: 8).Head(nod: -4, tilt: 7 * Wave(time))
        .Arms(forward: 44, outward: 30, bend: 40)
        .LeftLeg(forward: 64 + 9 * Wave(time * 2), knee: 58, outward: 6, toes: 16)
        .RightLeg(forward: 64 - 9 * Wave(time * 2), knee: 58, outward: 6, toes: 16));

    /// <summary>Flat on the air behind something heavy, with both hands against it.</summary>
    public static readonly Clip Pushing = Loop("Pushing", 0.7f, time => Pose.Rest.Upright()
        .Turn(Skeleton.Root, x: 52 + 2 * Wave(time)).Move(Skeleton.Hips).Turn(Skeleton.Hips)
        .Chest(bow: -4 + 3 * Wave(time)).Head(nod: -34, tilt: 5 * Wave(time))
        .Arms(forward: 112 + 3 * Wave(time), outward: 8, bend: 6)
        .LeftLeg(forward: -6 + 12 * Wave(time * 2), knee: 16, toes: 46)
        .RightLeg(forward: -6 - 12 * Wave(time * 2), knee: 16, toes: 46));

    /// <summary>
    /// Begins with the right arm half raised and bent (70 forward, bend 50), thrusts it out to 96
    /// with no bend given, and lets the recoil throw it up to 122 while the chest goes back from -4
    /// to -10. In seconds the thrust is reached at 0.12 * 0.55, about 0.07, and the top of the
    /// recoil at 0.3 * 0.55, about 0.17, so a shot that is to match the picture belongs near the
    /// first. Ease.OutBack carries the thrust a little past its mark before it settles. The left
    /// arm goes back meanwhile, as a counterweight, and the last key returns to Relaxed.
    /// </summary>
    public static readonly Move ShootRight = new(
        Clip.Named("Blast right", 0.55f)
            .Pose(0, Relaxed.Chest(turn: 8).RightArm(forward: 70, outward: 14, bend: 50))
            .Pose(0.12f, Relaxed.Chest(turn: -18, bow: -4).Head(turn: 14, nod: -4).RightArm(forward: 96, outward: 8)
                .LeftArm(forward: -26, outward: 40, bend: 34), Ease.OutBack)
            .Pose(0.3f, Relaxed.Chest(turn: -6, bow: -10).Head(turn: 6, nod: -6).RightArm(forward: 122, outward: 12, bend: 24)
                .LeftArm(forward: -10, outward: 46, bend: 30), Ease.OutQuad)
            .Pose(1, Relaxed),
        "ShootProjectile_RightHand", "StopShooting")
    { Face = Expressions.Heroic };

    /// <summary>
    /// Takes its clip from ShootRight by mirroring, so a change to the poses there shows on this
    /// side too, and the two hands can't drift apart. Only the clip is shared: the names and the
    /// face are given again here, and another face for ShootRight would leave this one as it is. It
    /// has to stay below ShootRight, because static fields are filled in the order they are
    /// written; placed above, it would read ShootRight while that is still unset. Both sides pass
    /// the same "StopShooting", whichever hand has begun.
    /// </summary>
    public static readonly Move ShootLeft =
        new(ShootRight.Clip.Mirrored("Blast left"), "ShootProjectile_LeftHand", "StopShooting") { Face = Expressions.Heroic };

    /// <summary>Twice round about itself, with everything close to the body.</summary>
    public static readonly Move Twist = new(
        Clip.Named("Twist", 1.1f)
            .Pose(0, Relaxed.Turn(Skeleton.Root))
            .Pose(0.14f, Relaxed.Turn(Skeleton.Root, y: -30).Chest(turn: -24).Arms(outward: 76, bend: 10), Ease.OutQuad)
            .Pose(0.66f, Relaxed.Turn(Skeleton.Root, y: 720).Stretch(Skeleton.Root, 1.08f).Head(nod: -10)
                .Arms(forward: 168, outward: -4, bend: 16), Ease.OutQuad)
            .Pose(0.8f, Relaxed.Turn(Skeleton.Root, y: 720).Chest(bow: -6).Arms(outward: 120, bend: 4), Ease.OutBack)
            .Pose(1, Relaxed.Turn(Skeleton.Root, y: 720)),
        "Twist")
    { Face = Expressions.Laughing, Sound = SoundIds.Whee };

    /// <summary>Peeps between both hands, and holds up what is there.</summary>
    public static readonly Move CollectGem = new(
        Clip.Named("Collect gem", 2.6f)
            .Pose(0, Relaxed.Chest(bow: 4).RightHand(0.1f, 0.26f, 0.4f).LeftHand(-0.1f, 0.26f, 0.4f))
            .Pose(0.16f, Relaxed.Chest(bow: 10).Head(nod: 12).RightHand(0.1f, 0.32f, 0.38f).LeftHand(-0.1f, 0.32f, 0.38f))
            .Pose(0.3f, Relaxed.Stretch(Skeleton.Root, 1.08f).Chest(bow: -10, tilt: 6).Head(nod: -18, tilt: 6)
                .RightArm(forward: 172, outward: 14, bend: 2).LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8), Ease.OutBack)
            .Pose(0.86f, Relaxed.Stretch(Skeleton.Root, 1.04f).Chest(bow: -8, tilt: 5).Head(nod: -14, tilt: 8)
                .RightArm(forward: 168, outward: 14, bend: 4).LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(z: 10, cycles: 4, from: 0.34f, to: 0.84f),
        "CollectWishgem")
    { Face = Expressions.Proud };

    /// <summary>
    /// Reaches behind the back first, with the arm at -44 and the chest turned by 20 to help it,
    /// then swings the arm up to 150 and shows the spanner from 0.5 to 0.84, which is from 0.6 to
    /// about 1 second. The left hand is given the same place in both of these keys, since each key
    /// starts again from Relaxed and would lose it otherwise. The end is not plain Relaxed: the arm
    /// stays bent in front at 50, close to the 60 at which HitWithSpanner and HideSpanner begin, so
    /// that either can follow without a jump.
    /// </summary>
    public static readonly Move DrawSpanner = new(
        Clip.Named("Draw spanner", 1.2f)
            .Pose(0, Relaxed)
            .Pose(0.3f, Relaxed.Chest(turn: 20, bow: 4).Head(turn: -8).RightArm(forward: -44, outward: 26, bend: 30), Ease.OutQuad)
            .Pose(0.5f, Relaxed.Stretch(Skeleton.Root, 1.06f).Chest(bow: -8, turn: -8).Head(nod: -10)
                .RightArm(forward: 150, outward: 30, bend: 10).LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8), Ease.OutBack)
            .Pose(0.84f, Relaxed.Chest(bow: -6, turn: -6).Head(nod: -6).RightArm(forward: 144, outward: 30, bend: 14)
                .LeftHand(-0.37f, 0.12f, 0.07f, elbowOut: 8))
            .Pose(1, Relaxed.RightArm(forward: 50, outward: 16, bend: 50)),
        "DrawSpanner")
    { Face = Expressions.Heroic };

    /// <summary>Turns a nut that gives way only bit by bit.</summary>
    public static readonly Move Wrench = new(
        Clip.Named("Wrench", 4)
            .Pose(0, Relaxed.Chest(bow: 10).RightHand(0.12f, 0.36f, 0.42f).LeftHand(-0.1f, 0.3f, 0.42f))
            .Pose(0.94f, Relaxed.Chest(bow: 10).Head(nod: -4).RightHand(0.12f, 0.36f, 0.42f).LeftHand(-0.1f, 0.3f, 0.42f))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(x: 26, z: 16, cycles: 7, from: 0.04f, to: 0.9f)
            .Bone(Skeleton.Chest).Swing(y: 12, z: 5, cycles: 7, from: 0.04f, to: 0.9f)
            .Bone(Skeleton.Head).Swing(z: 8, cycles: 3.5f, from: 0.04f, to: 0.9f),
        "WrenchWithSpanner")
    { Face = Expressions.Whistling };

    /// <summary>Winds up far, and gives it a good one.</summary>
    public static readonly Move HitWithSpanner = new(
        Clip.Named("Hit with spanner", 1.1f)
            .Pose(0, Relaxed.RightArm(forward: 60, outward: 10, bend: 50))
            .Pose(0.3f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -14, turn: 24).Head(turn: -16)
                .RightArm(forward: 176, outward: 30, bend: 60).LeftArm(forward: 60, outward: 10, bend: 10), Ease.OutQuad)
            .Pose(0.41f, Relaxed.Chest(bow: 20, turn: -22).Head(turn: 14, nod: -16).RightArm(forward: 70, outward: 2, bend: 4)
                .LeftArm(forward: -20, outward: 40, bend: 20), Ease.InQuad)
            .Pose(0.6f, Relaxed.Chest(bow: 8, turn: -10).Head(nod: -4).RightArm(forward: 96, outward: 14, bend: 30), Ease.OutBack)
            .Pose(1, Relaxed),
        "HitWithSpanner")
    { Face = Expressions.Landing };

    /// <summary>
    /// Runs the way of DrawSpanner backwards: from the arm held in front, up to 130 at 0.27
    /// seconds, then behind the back at 0.54 seconds. That last reach uses the same arm as
    /// DrawSpanner's first one (-44 forward, 26 outward, bend 30), so the spanner goes where it
    /// came from; change one and the other should follow. The chest turns by 18 to let the arm get
    /// there. Here the final key is plain Relaxed, because the hand has nothing left to hold.
    /// </summary>
    public static readonly Move HideSpanner = new(
        Clip.Named("Hide spanner", 0.9f)
            .Pose(0, Relaxed.RightArm(forward: 60, outward: 20, bend: 40))
            .Pose(0.3f, Relaxed.Chest(bow: -4).RightArm(forward: 130, outward: 40, bend: 30), Ease.OutQuad)
            .Pose(0.6f, Relaxed.Chest(turn: 18).RightArm(forward: -44, outward: 26, bend: 30), Ease.InOutQuad)
            .Pose(1, Relaxed),
        "HideSpanner")
    { Face = Expressions.Proud };

    /// <summary>Something is coming!</summary>
    public static readonly Move Panic = new(
        Clip.Named("Panic", 0.8f)
            .Pose(0, Relaxed)
            .Pose(0.2f, Relaxed.Stretch(Skeleton.Root, 1.06f).Chest(bow: -8).Head(nod: -8).Arms(outward: 132, bend: 30), Ease.OutBack)
            .Pose(0.8f, Relaxed.Stretch(Skeleton.Root, 1.04f).Chest(bow: -6).Head(nod: -6).Arms(outward: 128, bend: 36))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(z: 34, cycles: 4, from: 0.15f, to: 0.85f)
            .Bone(Skeleton.ArmLeft).Swing(z: -34, cycles: 4, from: 0.15f, to: 0.85f)
            .Bone(Skeleton.Head).Swing(y: 16, cycles: 3, from: 0.15f, to: 0.85f),
        "Panic")
    { Face = Expressions.Scared };

    /// <summary>Swims with all its might, and gets nowhere.</summary>
    public static readonly Move Struggle = new(
        Clip.Named("Struggle in space", 2.8f)
            .Pose(0, Relaxed)
            .Pose(0.12f, Relaxed.Chest(bow: 10).Head(nod: -16).Arms(forward: 80, outward: 40, bend: 10))
            .Pose(0.88f, Relaxed.Chest(bow: 6).Head(nod: -12).Arms(forward: 70, outward: 46, bend: 16))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ArmRight).Swing(x: 70, cycles: 4, from: 0.1f, to: 0.9f)
            .Bone(Skeleton.ArmLeft).Swing(x: -70, cycles: 4, from: 0.1f, to: 0.9f)
            .Bone(Skeleton.Chest).Swing(y: 18, z: 7, cycles: 4, from: 0.1f, to: 0.9f)
            .Bone(Skeleton.Head).Swing(z: 9, cycles: 2, from: 0.1f, to: 0.9f),
        "StruggleInSpace")
    { Face = Expressions.Landing };

    /// <summary>Wriggles for joy, where one can't jump.</summary>
    public static readonly Move HappyAfloat = new(
        Clip.Named("Happy in space", 1.3f)
            .Pose(0, Relaxed)
            .Pose(0.2f, Relaxed.Stretch(Skeleton.Root, 1.08f).Chest(bow: -8).Head(nod: -8).Arms(outward: 128, bend: 6), Ease.OutBack)
            .Pose(0.8f, Relaxed.Stretch(Skeleton.Root, 1.03f).Chest(bow: -5).Head(nod: -6).Arms(outward: 116, bend: 10))
            .Pose(1, Relaxed)
            .Bone(Skeleton.Chest).Swing(y: 16, z: 9, cycles: 3, from: 0.12f, to: 0.88f)
            .Bone(Skeleton.Head).Swing(z: 12, cycles: 3, from: 0.16f, to: 0.9f),
        "HappyInSpace")
    { Face = Expressions.Laughing };
}
