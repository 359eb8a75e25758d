/*
 * Describes the sounds of the high striker as recipes tagged "Funfair", from the drum roll through
 * the blow and the climb to the bell or the yawn. The three climbs share one tempo and differ in
 * their number of notes, two, five or eight, so a stronger blow climbs higher and longer. Roll,
 * Ring and Yawn build the sounds that need more than one expression.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>The high striker: a drum roll, a climb as far as the strength goes, a bell, and a puck that would rather sleep.</summary>
public static class StrikerEffects
{
    /// <summary>As fast as the lamps light up.</summary>
    private const double NotesPerMinute = 167;

    /// <summary>
    /// Striker_start brings in its piccolo at 0.62 s, before the roll of 0.75 s is over, so that
    /// the two overlap.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Effect("striker_start", 2, dice => Roll(dice, 0.75).With(Orchestra.Phrase(Instrument.Piccolo, "G5 . C6 -", 190, 0.4) * 0.55, 0.62)),
        Effect("striker_up_child", _ => Orchestra.Phrase(Instrument.Marimba, "C5 D5", NotesPerMinute, 0.4)),
        Effect("striker_up_adult", _ => Orchestra.Phrase(Instrument.Marimba, "C5 D5 E5 F5 G5", NotesPerMinute, 0.5)),
        Effect("striker_up_hero",
            _ => Orchestra.Phrase(Instrument.Marimba, "C5 D5 E5 F5 G5 A5 B5 C6", NotesPerMinute, 0.5)
                + TouchEffects.Slide(320, 1150, 0.72) * 0.4),
        Effect("striker_down", _ => TouchEffects.Slide(820, 240, 0.9) * 0.8),
        Effect("striker_mallet", 3,
            dice => MotionEffects.Thump(dice, dice.About(95), 1.1) + TouchEffects.Clack(dice, 0.7) * 0.8
                + MotionEffects.Spring(dice, 210, 0.35) * 0.3),
        Effect("striker_tap", 3, dice => TouchEffects.Knock(dice, dice.About(300)) * 0.8 + MotionEffects.Spring(dice, 320, 0.2) * 0.35),
        Effect("striker_bell", 2, Ring),
        Effect("striker_yawn", 3, Yawn),
        Effect("striker_flags", 3,
            dice => TouchEffects.Many(dice, 12, 0.6, () => Wave.Noise(0.07, dice).Band(dice.About(1300, 0.25), 0.6).Swelling(0.3) * 0.6)),
        Effect("striker_mega", _ => Orchestra.Phrase(Instrument.Brass, "C5+E5+G5 . C5+E5+G5 C5+E5+G5 E5+G5+C6 - - -", 130, 0.6)),
    ]).Select(static recipe => recipe.Of("Funfair"));

    /// <summary>Two sticks on a snare drum, louder and louder.</summary>
    private static Wave Roll(Random dice, double seconds)
    {
        // Closer together than a stroke is long, 0.042 s against 0.08 s, so the strokes blur into
        // a roll. In 0.75 s there is room for 18 of them, the last at about 0.71 s.
        const double between = 0.042;
        // Only a seed to mix onto; the strokes make the wave longer. If seconds is 0 or less, this
        // short silence is what comes back.
        Wave all = Wave.Silence(0.01);
        for (double at = 0; at < seconds; at += between)
        {
            Wave stroke = Wave.Noise(0.08, dice).Band(dice.About(1700), 0.8).Fading(0.022, 0.001) + TouchEffects.Knock(dice, 210) * 0.3;
            // The loudness climbs in a straight line with time, from 0.25 to about 0.82 at the
            // last stroke of a roll of 0.75 s.
            all = all.With(stroke, at, 0.25 + 0.6 * at / seconds);
        }

        return all;
    }

    /// <summary>
    /// Rings a bell three times: one stroke is made once and laid over itself at 0.19 s and 0.4 s,
    /// softer each time, so the pitch is the same in all three.
    /// </summary>
    private static Wave Ring(Random dice)
    {
        // The factors 2.76 and 4.07 are no whole multiples of the pitch, which makes the tone
        // sound like metal rather than like a string.
        Wave stroke = Wave.Tone(2.1, dice.About(660, 0.01), (1, 1), (2, 0.55), (2.76, 0.3), (4.07, 0.12))
            .Fading(0.55, 0.002) + TouchEffects.Clack(dice, 1.1) * 0.4;
        return stroke.With(stroke * 0.7, 0.19).With(stroke * 0.5, 0.4).Room(0.25);
    }

    /// <summary>
    /// The low-pass filter opens and closes along with the pitch, as a mouth does, and a little
    /// noise on a similar curve adds the breath.
    /// </summary>
    private static Wave Yawn(Random dice)
    {
        // Drawn once, since the whole curve is built from it: 250 Hz would rise to 475 Hz and sink
        // to about 188 Hz.
        double hertz = dice.About(250, 0.06);
        return (Wave.Tone(1.25, Arc(hertz, hertz * 1.9, hertz * 0.75, 1.25).Swaying(6, 0.02), (1, 1), (2, 0.6), (3, 0.4), (4, 0.2),
            (5, 0.1)).Low(Arc(500, 1700, 450, 1.25))
            + Wave.Noise(1.25, dice).Band(Arc(500, 1300, 600, 1.25), 0.5) * 0.15).Swelling(0.45);
    }
}
