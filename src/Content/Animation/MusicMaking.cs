using static Bravonauts.Content.Animation.Dances;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>How figures play on instruments, two beats a second, as long as a switch is on.</summary>
public static class MusicMaking
{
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
        .Stand(down: 0.05f - 0.03f * Wave(beat), side: 0.05f * Wave(beat / 2), bow: -4, tilt: 5 * Wave(beat / 2), left: new Step(Out: 0.06f), right: new Step(Out: 0.06f, Pitch: 8 + 8 * Wave(beat)))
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
}
