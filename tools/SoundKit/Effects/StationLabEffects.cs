/*
 * Describes the sounds of the toy lab as recipes tagged "SpaceStation". Six voices each come
 * twice: as a murmur that loops, built through Murmur, and as a tap with the same ending to its
 * name, such as murmur_frogs and tap_frogs. The frogs share Croak. The sounds of the machine that
 * swallows, turns and hands out toys close the list.
 */
namespace SoundKit;

/// <summary>The space station's lab: six voices for toys, each with a murmur that may go on for long, and the machine.</summary>
public static class StationLabEffects
{
    /// <summary>
    /// The length given to a murmur sets the rhythm across the seam. The clock clacks at 0, 0.5, 1
    /// and 1.5 s of 2 s, so the first clack of the next round comes 0.5 s after the last. The ghost
    /// takes 3.8 s of its 4 s, which leaves a short rest, and its slow sway needs the full 4 s for
    /// one turn.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        // Murmurs are soft and leave room between their notes: three toys may hum at once.
        Murmur("bubbles", 3, dice => TouchEffects.Many(dice, 9, 2.6, () => TouchEffects.Bubble(dice.About(330, 0.4), 0.07))),
        Murmur("chimes", 4, _ => Orchestra.Phrase(Instrument.MusicBox, "F5 - A5 . C6 - A5 . ", 130, 0.5)),
        Murmur("clock", 2, dice =>
            (TouchEffects.Clack(dice, 1.2) * 0.5).With(TouchEffects.Clack(dice, 0.9) * 0.5, 0.5)
                .With(TouchEffects.Clack(dice, 1.2) * 0.5, 1).With(TouchEffects.Clack(dice, 0.9) * 0.5, 1.5)),
        Murmur("frogs", 3, dice => Croak(190, 0.3).With(Croak(230, 0.22), 1.1).With(Croak(170, 0.3) * 0.7, 2)),
        Murmur("ghost", 4, _ => Wave.Tone(3.8, static t => 420 + 90 * Math.Sin(t * Math.Tau / 4) + 9 * Math.Sin(t * Math.Tau * 5), (1, 0.6),
            (2, 0.12)).Swelling(0.5) * 0.5),
        Murmur("march", 4, _ => Orchestra.Phrase(Instrument.Pizzicato, "F3 C4 A3 C4 C3 C4 E3 C4", 120, 0.5)),

        // Taps
        Recipe.Effect("tap_bubbles", 3,
            dice => (TouchEffects.Bubble(dice.About(210), 0.22) * 1.2)
                .With(TouchEffects.Many(dice, 7, 0.5, () => TouchEffects.Bubble(dice.About(420, 0.3), 0.06)), 0.1)),
        .. Recipe.Effects("tap_chimes", ["F4+A4+C5 F5", "A4+C5+F5 C5", "C5+F5 A5"],
            static (melody, dice) => Orchestra.Phrase(Instrument.Vibraphone, melody, 260, 1) + TouchEffects.Twinkle(dice, 6, 0.5) * 0.2),
        Recipe.Effect("tap_clock", 3, dice => MotionEffects.Spring(dice, dice.About(210), 0.8)),
        Recipe.Effect("tap_frogs", 3, dice => Croak(dice.About(230), 0.2).With(Croak(dice.About(290), 0.35), 0.24)),
        Recipe.Effect("tap_ghost", 3,
            dice => Wave.Tone(0.9, Curves.Glide(dice.About(330), 990, 0.8).Swaying(7, 0.03), (1, 0.8), (2, 0.2)).Swelling(0.3)),
        .. Recipe.Effects("tap_march", ["F4 F4 C5 -", "C5 A4 F5 -", "A4 C5 F5 -"],
            static (melody, _) => Orchestra.Phrase(Instrument.Brass, melody, 300, 0.5)),

        // The machine
        Recipe.Effect("machine_swallows", 3, dice => TouchEffects.Bubble(dice.About(240), 0.15) + MotionEffects.Thump(dice, dice.About(120), 0.6)),
        Recipe.Effect("machine_rattles", 2,
            dice => TouchEffects.Many(dice, 26, 2, () => TouchEffects.Knock(dice, dice.About(300, 0.5)) * 0.5)
                + MotionEffects.Whoosh(dice, 200, 900, 2.3) * 0.7),
        Recipe.Effect("machine_turns", 3, dice => TouchEffects.Slide(dice.About(360), 620, 0.14) + TouchEffects.Clack(dice, 0.8) * 0.6),
        .. Recipe.Effects("toy_is_out", ["C5 F5 A5 C6", "F5 C5 F5 A5"],
            static (melody, dice) => MotionEffects.Thump(dice, 105, 0.7) * 0.6 + Orchestra.Phrase(Instrument.Vibraphone, melody, 320, 0.9)),
    ]).Select(static recipe => recipe.Of("SpaceStation"));

    /// <summary>
    /// Lays the sound on a silence of the wanted length, so that a short one is followed by quiet
    /// before the loop starts again. The name gets its prefix here: pass "frogs", not
    /// "murmur_frogs".
    /// </summary>
    private static Recipe Murmur(string name, double seconds, Func<Random, Wave> make) =>
        Recipe.Loop($"murmur_{name}", dice => Wave.Silence(seconds).With(make(dice), 0));

    /// <summary>
    /// A sine of 13 turns a second without its sign gives 26 pulses a second, the rattle of the
    /// croak. The power of 0.6 broadens them: half loudness becomes about 0.66, so the gaps between
    /// pulses are short.
    /// </summary>
    private static Wave Croak(double hertz, double seconds) =>
        Wave.Tone(seconds, hertz, (1, 0.5), (2, 0.7), (3, 0.6), (4, 0.3), (5, 0.2))
            .Shaped(t => Math.Pow(Math.Abs(Math.Sin(t * Math.Tau * 13)), 0.6)).Swelling(0.4) * 0.7;
}
