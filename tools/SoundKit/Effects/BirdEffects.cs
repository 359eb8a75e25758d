/*
 * Makes the sounds of a bird choir: one sung note for each entry of Notes, and squawks, the
 * conductor's taps and a flourish besides. Sing layers a whistle, a double chirp, an ocarina and a
 * celesta on one pitch, and the place in the list picks one of four ornaments. Whatever the
 * ornament does at the start, the whistle settles on the written note, and that is what lets the
 * birds sing together.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>Birds that sing one note each. The notes fit each other in any order and all at once.</summary>
public static class BirdEffects
{
    private const double NoteSeconds = 0.62;

    /// <summary>
    /// The position chooses the ornament, in turns of four: C5 and G5 share one, D5 and A5 the
    /// next. A note put in the middle changes the ornaments of those after it, and each note is
    /// also part of its recipe's name.
    /// </summary>
    private static readonly string[] Notes = ["C5", "D5", "E5", "F5", "G5", "A5", "C6", "D6", "E6", "F6", "G6"];

    public static IEnumerable<Recipe> All => new Recipe[]
    {
        Effect("bird_squawk", 3, dice => Squawk(dice)),
        Effect("conductor_sign", 1,
            dice => Tap(dice).Then(Tap(dice), -0.08).Then(Tap(dice), -0.08).Then(TouchEffects.Slide(700, 1250, 0.32) * 0.5, -0.02)),
        Effect("choir_flourish",
            dice => Orchestra.Phrase(Instrument.Harp, "G4 C5 E5 G5 C6 E6 G6 C7", 260, 1.4)
                .With(Orchestra.Phrase(Instrument.Glockenspiel, "C6+E6 . G6 .", 130, 1.2) * 0.55, 0.42)
                .With(TouchEffects.Twinkle(dice, 10, 0.7) * 0.35, 0.5)),
    }.Concat(Notes.Select((note, i) => Effect($"bird_{note}", _ => Sing(note, i)))).Select(recipe => recipe.OfKit("Music"));

    /// <summary>A whistle with a little ornament, and an ocarina that holds the note, so that the tune is plain.</summary>
    private static Wave Sing(string note, int ornament)
    {
        // Equal temperament around key 69 at 440 hertz, so C5, key 72, gives about 523. Dividing
        // by 12.0 and not 12 keeps the fraction.
        double hertz = 440 * Math.Pow(2, (Pitch.Key(note) - 69) / 12.0);
        // By turns: a slide up from a fourth below; 0.1 seconds at a fifth above and then down; a
        // trill that switches to a whole tone above every other 0.035 seconds until 0.21; and a
        // swoop from below past the note and back.
        Func<double, double> melody = (ornament % 4) switch
        {
            0 => Glide(hertz * 0.75, hertz, 0.07),
            1 => t => t < 0.1 ? hertz * 1.5 : Glide(hertz * 1.5, hertz, 0.04)(t - 0.1),
            2 => t => t < 0.21 && (int)(t / 0.035) % 2 == 1 ? hertz * 1.125 : hertz,
            _ => Arc(hertz * 0.9, hertz * 1.12, hertz, 0.14),
        };
        // The vibrato, seven times a second, grows to 0.8 percent over the first 0.3 seconds, so
        // the start stays clear for the ornament.
        Wave whistle = Wave.Tone(NoteSeconds, t => melody(t) * (1 + 0.008 * Math.Min(1, t / 0.3) * Math.Sin(2 * Math.PI * 7 * t)),
            (1, 1), (2, 0.16), (3, 0.05));
        if (ornament % 4 == 3)
        {
            // A short dip to a tenth of the loudness at 0.17 seconds parts the swoop from the held
            // note.
            whistle = whistle.Shaped(static t => 1 - 0.9 * Math.Exp(-Math.Pow((t - 0.17) / 0.014, 2)));
        }

        // A twitter high above it says that this is no flute.
        double high = hertz;
        // Goes up in octaves, so the chirp still fits the note, and ends between 1500 and 3000
        // hertz: C5 goes 523, 1047, 2093 and stops.
        while (high * 2 < 3000)
        {
            high *= 2;
        }

        Wave chirp = Wave.Tone(0.055, Arc(high, high * 1.25, high * 0.95, 0.055), (1, 1)).Swelling(0.35) * 0.2;
        return (whistle.Swelling(0.22) * 0.8 + chirp.Then(chirp, 0.035) + Orchestra.Phrase(Instrument.Ocarina, $"{note} - - .", 110, 0.3)
            * 0.35 + Orchestra.Phrase(Instrument.Celesta, $"{note} . . .", 110, 0.5) * 0.2).Room(0.22, 0.5);
    }

    /// <summary>
    /// Two cries, the second shorter and half as loud; fast swaying roughens both.
    /// </summary>
    private static Wave Squawk(Random dice) =>
        Wave.Tone(0.34, Arc(dice.About(520), dice.About(880), dice.About(360), 0.32).Swaying(dice.About(44), 0.16), (1, 0.8), (2, 1),
            (3, 0.8), (4, 0.5), (5, 0.3)).Warm(1.6).Low(2500).Swelling(0.2)
            .Then(Wave.Tone(0.12, Glide(dice.About(600), 380, 0.12).Swaying(50, 0.15), (1, 1), (2, 0.9), (3, 0.5))
                .Low(2200).Swelling(0.3) * 0.5, 0.04);

    /// <summary>Of a baton on wood.</summary>
    private static Wave Tap(Random dice) => TouchEffects.Knock(dice, dice.About(820, 0.03));
}
