/*
 * Holds the movements of singers, players and a conductor. SingNote and GiveSign are moves made of
 * key poses at fixed times, and the rest are looping clips, for which InTime is given a function
 * from the beat to a whole pose. Dividing the beat slows a wave down: beat / 2 takes twice as long
 * as beat, and beat / 8 in Singing is the slowest, so a loop closes smoothly only over whole
 * rounds of its slowest wave. An added 0.2 lets the head follow a little apart from the body.
 * Serving has to come after the hands are placed, because it reads the arms' turns to set the
 * hands upright.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Dances;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>How figures make music: two beats a second as long as a switch is on, or a single note.</summary>
public static class MusicMaking
{
    /// <summary>One note from a full breast.</summary>
    public static readonly Move SingNote = new(
        Clip.Named("Sing note", 0.8f)
            .Pose(0, Relaxed)
            .Pose(0.14f, Relaxed.Stand(down: 0.05f).Chest(bow: 8).Head(nod: 8).Arms(outward: 16, bend: 30))
            .Pose(0.34f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -10).Head(nod: -16).Arms(forward: 30, outward: 62, bend: 20), Ease.OutBack)
            .Pose(0.76f, Relaxed.Stretch(Skeleton.Root, 1.03f).Chest(bow: -8).Head(nod: -14, tilt: 6).Arms(forward: 30, outward: 66, bend: 20))
            .Pose(1, Relaxed),
        "Sing_Note")
    { Face = Expressions.Singing };

    /// <summary>Knocks three times with the baton, and lifts both arms: now!</summary>
    public static readonly Move GiveSign = new(
        Clip.Named("Give sign", 1.3f)
            .Pose(0, Relaxed)
            .Pose(0.1f, Relaxed.Chest(bow: 6).Head(nod: 6).RightHand(0.2f, 0.5f, 0.42f).LeftHand(-0.3f, 0.4f, 0.25f))
            .Pose(0.4f, Relaxed.Chest(bow: 6).Head(nod: 2).RightHand(0.2f, 0.5f, 0.42f).LeftHand(-0.3f, 0.4f, 0.25f))
            .Pose(0.58f, Relaxed.Stretch(Skeleton.Root, 1.05f).Chest(bow: -6).Head(nod: -8).Arms(forward: 20, outward: 128, bend: 24), Ease.OutBack)
            .Pose(0.86f, Relaxed.Stretch(Skeleton.Root, 1.04f).Chest(bow: -6).Head(nod: -8).Arms(forward: 20, outward: 132, bend: 20))
            .Pose(1, Relaxed)
            .Bone(Skeleton.ForearmRight).Swing(x: 22, cycles: 3, from: 0.08f, to: 0.42f),
        "Give_Sign")
    { Face = Expressions.Heroic };

    /// <summary>Both hands run over the keys, the head goes along.</summary>
    public static readonly Clip Keyboard = InTime("Play keyboard", beat => Relaxed
        .Stand(down: 0.03f - 0.02f * Wave(beat), side: 0.05f * Wave(beat / 4), tilt: 4 * Wave(beat / 4))
        .Chest(bow: 8 + 3 * Wave(beat), turn: 10 * Wave(beat / 4))
        .Head(nod: 5 * Wave(beat + 0.2f) - 8, tilt: 8 * Wave(beat / 2))
        .RightHand(0.2f + 0.1f * Wave(beat / 4), 0.4f + 0.05f * Wave(beat * 2), 0.38f)
        .LeftHand(-0.2f + 0.08f * Wave(beat / 4 + 0.1f), 0.4f - 0.05f * Wave(beat), 0.38f)).Looping();

    /// <summary>Arms fly up and come down in turn.</summary>
    public static readonly Clip Drums = InTime("Play drums", beat => Relaxed
        .Stand(down: 0.02f - 0.02f * Wave(beat))
        .Chest(bow: 4 + 4 * Wave(beat), turn: 12 * Wave(beat / 2))
        .Head(nod: 12 * Wave(beat + 0.2f) - 4, turn: 10 * Wave(beat / 4), tilt: 6 * Wave(beat / 2))
        .RightArm(forward: 96 + 52 * Wave(beat), outward: 22, bend: 40 + 26 * Wave(beat + 0.1f))
        .LeftArm(forward: 96 - 52 * Wave(beat), outward: 22, bend: 40 - 26 * Wave(beat + 0.1f))).Looping();

    /// <summary>The right hand strums before the belly, the left one holds the neck.</summary>
    public static readonly Clip Guitar = InTime("Play guitar", beat => Relaxed
        .Stand(down: 0.05f - 0.03f * Wave(beat), side: 0.05f * Wave(beat / 2), bow: -4, tilt: 5 * Wave(beat / 2),
            left: new Step(Out: 0.06f), right: new Step(Out: 0.06f, Pitch: 8 + 8 * Wave(beat)))
        .Chest(bow: -4, turn: 8 * Wave(beat / 4), tilt: 5 * Wave(beat / 2))
        .Head(nod: 9 * Wave(beat + 0.2f), tilt: 8 * Wave(beat / 2))
        .RightHand(0.13f, 0.14f + 0.07f * Wave(beat * 2), 0.3f)
        .LeftHand(-0.42f + 0.04f * Wave(beat / 4), 0.26f, 0.26f)).Looping();

    /// <summary>One hand holds the microphone below the mouth, the other one tells the story.</summary>
    public static readonly Clip Singing = InTime("Sing", beat => Relaxed
        .Stand(down: 0.03f - 0.02f * Wave(beat), side: 0.06f * Wave(beat / 4), tilt: 6 * Wave(beat / 4))
        .Chest(bow: -3, tilt: 6 * Wave(beat / 4))
        .Head(nod: -5 + 4 * Wave(beat / 2), tilt: 10 * Wave(beat / 4 - 0.05f))
        .RightHand(0.17f, 0.32f, 0.36f)
        .LeftArm(forward: 40 + 30 * Wave(beat / 8), outward: 62 + 26 * Wave(beat / 4), bend: 30)).Looping();

    /// <summary>The horn at the mouth, the cheeks full, and the whole body goes along.</summary>
    public static readonly Clip Trumpet = InTime("Play trumpet", beat => Relaxed
        .Stretch(Skeleton.Root, 1 + 0.02f * Wave(beat))
        .Stand(down: 0.03f - 0.02f * Wave(beat), side: 0.05f * Wave(beat / 2), tilt: 5 * Wave(beat / 2),
            left: new Step(Out: 0.05f), right: new Step(Out: 0.05f))
        .Chest(bow: -6 + 4 * Wave(beat / 4), turn: 12 * Wave(beat / 4))
        .Head(nod: -8, tilt: 6 * Wave(beat / 2))
        .RightHand(0.05f, 0.5f + 0.02f * Wave(beat), 0.56f).LeftHand(-0.05f, 0.42f, 0.52f).Serving()).Looping();

    /// <summary>Both hands shake, one after the other.</summary>
    public static readonly Clip Maracas = InTime("Play maracas", beat => Relaxed
        .Stand(down: 0.06f - 0.03f * Wave(beat), side: 0.07f * Wave(beat / 2), tilt: 7 * Wave(beat / 2),
            left: new Step(Out: 0.05f, Up: 0.06f * MathF.Max(0, Wave(beat / 2))),
            right: new Step(Out: 0.05f, Up: 0.06f * MathF.Max(0, -Wave(beat / 2))))
        .Chest(tilt: -9 * Wave(beat / 2))
        .Head(nod: 6 * Wave(beat + 0.2f), tilt: 9 * Wave(beat / 2))
        .RightHand(0.44f, 0.3f + 0.1f * Wave(beat * 2), 0.3f).LeftHand(-0.44f, 0.3f - 0.1f * Wave(beat * 2), 0.3f).Serving()).Looping();

    /// <summary>Wide open, and together on every beat.</summary>
    public static readonly Clip Cymbals = InTime("Play cymbals", beat =>
    {
        // How far each hand is from the middle: 0.13 when the wave is 0, and 0.13 + 0.36 = 0.49
        // when it is 1 or -1. Abs makes the wave over two beats open the hands once in each beat,
        // and it is needed for Pow too, which gives NaN for a negative number to the power of 0.7.
        // A power below 1 opens them quickly: a wave of 0.5 becomes about 0.62, so the hands are
        // already 0.35 out and stay close together only briefly. The feet use the same wave with
        // its sign, so they lift in turn.
        float open = 0.13f + 0.36f * MathF.Pow(MathF.Abs(Wave(beat / 2)), 0.7f);
        return Relaxed
            .Stand(down: 0.05f - 0.03f * Wave(beat), left: new Step(Up: 0.1f * MathF.Max(0, Wave(beat / 2))),
                right: new Step(Up: 0.1f * MathF.Max(0, -Wave(beat / 2))))
            .Chest(bow: -3)
            .Head(nod: -4 + 8 * Wave(beat + 0.2f), tilt: 5 * Wave(beat / 2))
            .RightHand(open, 0.2f, 0.44f).LeftHand(-open, 0.2f, 0.44f).Serving();
    }).Looping();

    /// <summary>The baton draws an eight in the air, the left hand asks for more.</summary>
    public static readonly Clip Conducting = InTime("Conduct", beat => Relaxed
        .Stand(down: 0.03f - 0.02f * Wave(beat), side: 0.05f * Wave(beat / 2), tilt: 5 * Wave(beat / 2))
        .Chest(bow: 4 * Wave(beat), turn: 10 * Wave(beat / 4))
        .Head(nod: 6 * Wave(beat + 0.2f) - 4, tilt: 8 * Wave(beat / 2))
        .RightArm(forward: 74 + 26 * Wave(beat), outward: 44 + 26 * Wave(beat / 2), bend: 46)
        .LeftArm(forward: 60 + 20 * Wave(beat / 4), outward: 40 + 16 * Wave(beat / 2), bend: 62)).Looping();
}
