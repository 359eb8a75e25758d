/*
 * Describes the sounds of a concert game as recipes: good hits on three instruments, misses, stage
 * machinery and a clumsy musician. Pitched hits are short phrases played by Orchestra, while the
 * rest is layered from thumps, tones and noise. The private honk, cymbal and curtain builders
 * serve more than one recipe each, and the closing Select marks the list with "RoadTrip/Concert".
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>The concert at the end of the road: hits, misses, and somebody who can't play.</summary>
public static class ConcertEffects
{
    /// <summary>
    /// The chords of guitar, keys and brass use only E, G# and B, so hits fit together in E major;
    /// a new chord should keep to these notes. In music_blast the Room call stands outside the
    /// brackets and so covers brass, whoosh and thump together.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        .. Effects("hit_guitar", ["E4+B4+E5", "E4+G#4+B4", "B4+E5+G#5"], (notes, _) => Orchestra.Phrase(Instrument.SteelGuitar, notes, 100, 0.9)),
        .. Effects("hit_keys", ["E5+G#5+B5", "G#5+B5+E6", "B4+E5+G#5"], (notes, _) => Orchestra.Phrase(Instrument.ElectricPiano, notes, 100, 0.9)),
        Effect("hit_drums", 3, dice =>
            MotionEffects.Thump(dice, dice.About(130, 0.08), 1) + Wave.Noise(0.25, dice)
                .Band(dice.About(1900, 0.1), 0.6).Fading(0.06, 0.001) * 0.7),
        Effect("too_early", 3, dice => Honk(dice.About(185, 0.12)).Then(Honk(dice.About(150, 0.1)) * 0.8, 0.02)),
        Effect("missed", 2, dice => Wave.Tone(0.4, Glide(dice.About(330), 196, 0.35).Swaying(7, 0.03), (1, 1), (2, 0.3)).Swelling(0.2) * 0.7),
        Effect("music_blast", 2,
            dice => (Orchestra.Phrase(Instrument.Brass, "E4+B4+E5+G#5 -", 120, 0.7) * 0.8 + MotionEffects.Whoosh(dice, 300, 1500, 0.9)
                + MotionEffects.Thump(dice, 70, 1.1)).Room(0.25)),
        Effect("zaps", 2, dice =>
            TouchEffects.Many(dice, 9, 0.9,
                () => Wave.Tone(0.09, Glide(dice.About(900, 0.3), 260, 0.08), (1, 1), (3, 0.3)).Low(2600).Fading(0.03) * 0.8)),
        Effect("krakoll_lands", 2,
            dice => MotionEffects.Thump(dice, 78, 1.4).With(Cymbal(dice) * 0.6, 0.02)
                .With(Cymbal(dice) * 0.4, 0.33).With(Honk(150) * 0.5, 0.5)),
        Effect("cymbal_hat", 2, dice => Cymbal(dice).With(Cymbal(dice) * 0.5, 0.18)),
        Effect("speaker_booms", 3,
            dice => MotionEffects.Thump(dice, dice.About(62, 0.06), 1.5)
                + Wave.Tone(0.6, Glide(150, 82, 0.35), (1, 1), (2, 0.5), (3, 0.3)).Fading(0.16) * 0.6),
        Effect("dial_turns", 2, dice => TouchEffects.Many(dice, 5, 0.28, () => TouchEffects.Clack(dice, 0.5) * 0.6)),
        Effect("curtain_to_stage", _ => ThroughCurtain("E4 G#4 B4 E5 - -")),
        Effect("curtain_to_road", _ => ThroughCurtain("E5 B4 G#4 E4 - -")),
    ]).Select(static recipe => recipe.Of("RoadTrip/Concert"));

    /// <summary>
    /// The pitch bends up and then sags below its start: a honk at 150 goes through 168 to 138.
    /// Strong second and third overtones make it nasal.
    /// </summary>
    private static Wave Honk(double hertz) =>
        Wave.Tone(0.17, Arc(hertz, hertz * 1.12, hertz * 0.92, 0.16), (1, 1), (2, 0.8), (3, 0.7), (4, 0.4), (5, 0.2)).Low(1700).Swelling(0.25);

    /// <summary>
    /// Pitch and noise are drawn anew at each call, so the repeated crashes in one recipe aren't
    /// exact copies.
    /// </summary>
    private static Wave Cymbal(Random dice) =>
        Wave.Tone(0.9, dice.About(520, 0.05), (1, 0.4), (1.52, 0.4), (2.41, 0.35), (3.17, 0.3), (4.4, 0.2))
            .Fading(0.22, 0.002) + Wave.Noise(0.7, dice).Band(2600, 0.9).Fading(0.16, 0.002) * 0.5;

    /// <summary>
    /// Harp and brass get the same notes and the same 300, which keeps them in step. The two
    /// callers pass the same four notes in opposite order, rising to the stage and falling to the
    /// road.
    /// </summary>
    private static Wave ThroughCurtain(string notes) =>
        Orchestra.Phrase(Instrument.Harp, notes, 300, 0.8) * 0.8 + Orchestra.Phrase(Instrument.Brass, notes, 300, 0.5) * 0.35;
}
