using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>Three dances, two beats a second. Each lasts eight beats and comes to its end; who wants more asks again.</summary>
public static class Dances
{
    private const int Beats = 8;

    /// <summary>Bounces from foot to foot and pumps its arms.</summary>
    public static readonly Move Bounce = new(InTime("Dance bounce", beat => Relaxed
        .Stretch(Skeleton.Root, 1 + 0.05f * Wave(beat + 0.25f))
        .Stand(down: 0.07f - 0.05f * Wave(beat + 0.25f), side: 0.06f * Wave(beat / 2), tilt: 6 * Wave(beat / 2),
            left: new Step(Up: 0.11f * Lifted(beat / 2), Out: 0.04f), right: new Step(Up: 0.11f * Lifted(beat / 2 + 0.5f), Out: 0.04f))
        .Chest(bow: 4, tilt: -11 * Wave(beat / 2))
        .Head(nod: 7 * Wave(beat + 0.2f), tilt: 9 * Wave(beat / 2 - 0.06f))
        .RightArm(forward: 62 + 40 * Wave(beat / 2), outward: 28, bend: 84)
        .LeftArm(forward: 62 - 40 * Wave(beat / 2), outward: 28, bend: 84)), "Dance_1")
    { Face = Expressions.Happy };

    /// <summary>Swings its hips, arms overhead.</summary>
    public static readonly Move Sway = new(InTime("Dance sway", beat => Relaxed
        .Stand(down: 0.05f + 0.025f * Wave(beat), side: 0.085f * Wave(beat / 2), turn: 12 * Wave(beat / 2 + 0.25f),
            tilt: 9 * Wave(beat / 2), left: new Step(Out: 0.05f), right: new Step(Out: 0.05f))
        .Chest(tilt: -16 * Wave(beat / 2), turn: -16 * Wave(beat / 2 + 0.25f))
        .Head(nod: -6, tilt: 12 * Wave(beat / 2 - 0.08f))
        .RightArm(outward: 132 + 16 * Wave(beat / 2 - 0.1f), bend: 10)
        .LeftArm(outward: 132 - 16 * Wave(beat / 2 - 0.1f), bend: 10)), "Dance_2")
    { Face = Expressions.Singing };

    /// <summary>The twist: knees one way, arms the other, down and up again.</summary>
    public static readonly Move Twist = new(InTime("Dance twist", beat => Relaxed
        .Stand(down: 0.09f + 0.055f * Wave(beat / 4 - 0.25f), turn: 30 * Wave(beat), left: new Step(Out: 0.05f, Pitch: 14),
            right: new Step(Out: 0.05f, Pitch: 14))
        .Chest(bow: 8, turn: -52 * Wave(beat))
        .Head(nod: -8, turn: 20 * Wave(beat), tilt: 6 * Wave(beat / 2))
        .Arms(forward: 48, outward: 34, bend: 66)), "Dance_3")
    { Face = Expressions.Laughing };

    /// <summary>Chooses among those that go on and on: 0, 1 or 2.</summary>
    public const string Choice = "dance";

    /// <summary>For who dances as long as the music plays.</summary>
    public static readonly Motion OnAndOn = WithoutEnd(Bounce.Clip, Sway.Clip, Twist.Clip);

    /// <summary>The same dances the other way round, and from one into the next as the choice changes.</summary>
    internal static Motion WithoutEnd(params ReadOnlySpan<Clip> dances)
    {
        var stops = new (float, Motion)[dances.Length];
        for (int i = 0; i < dances.Length; i++)
        {
            stops[i] = (i, dances[i].Mirrored($"{dances[i].Name} on and on").Looping());
        }

        return Blend.Along(Choice, stops);
    }

    /// <param name="poseAt">The pose by beats since the start.</param>
    public static Clip InTime(string name, Func<float, Pose> poseAt)
    {
        const int posesPerBeat = 8;
        Clip clip = Clip.Named(name, Beats / 2f);
        for (int i = 0; i <= Beats * posesPerBeat; i++)
        {
            clip.Pose((float)i / (Beats * posesPerBeat), poseAt((float)i / posesPerBeat));
        }

        return clip.Bone(Skeleton.Topping).Swing(x: 14, z: 10, cycles: Beats);
    }

    private static float Lifted(float rounds) => MathF.Max(0, Wave(rounds));
}
