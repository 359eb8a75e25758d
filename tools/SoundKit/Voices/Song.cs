namespace SoundKit;

/// <summary>Singing without words, in the tempo of the band room.</summary>
public static class Song
{
    private const double EighthSeconds = 30 / HomeTunes.BandTempo;

    /// <summary>Goes on for ever over the band's chords.</summary>
    private const string Chorus = """
        D5 -  C5 D5 -  -  .  .  | C5 -  A4 G4 -  -  .  .  | A4 -  G4 A4 -  C5 -  -  | D5 -  -  -  .  .  .  .
        D5 -  C5 D5 -  -  .  .  | C5 -  D5 C5 -  G4 -  -  | A4 -  C5 A4 -  G4 -  F4 | F4 -  -  -  -  .  .  .
        Bb4 - -  D5 -  -  .  .  | C5 -  -  Bb4 - -  .  .  | A4 -  -  C5 -  -  .  .  | D5 -  -  -  .  .  .  .
        Bb4 - D5 -  Bb4 - G4 -  | C5 -  -  Bb4 - G4 -  -  | A4 C5 A4 -  F4 -  -  -  | F4 -  A4 -  D5 -  .  .
        """;

    /// <summary>What Starbrave hums when he stands about.</summary>
    private const string Idling = "F3 - A3 C4 - A3 . . | G3 - Bb3 D4 - Bb3 . .";

    /// <summary>What he sings on long ways.</summary>
    private const string Busy = "C4 . C4 D4 C4 . A3 . | F3 . G3 A3 G3 - . . | C4 . C4 D4 F4 . D4 . | C4 A3 G3 . F3 - . .";

    private static Figure Starbrave => Figure.Heroes.Single(hero => hero.Name == "starbrave");

    /// <summary>Each hero of the band room has a syllable of its own.</summary>
    public static IEnumerable<Recipe> All =>
    [
        .. Figure.Heroes.Zip(["l a", "m u", "n a"], (hero, syllable) => Make(hero, "song", syllable, Chorus)),
        Make(Starbrave, "hum", "n u", Idling),
        Make(Starbrave, "marching_song", "p a", Busy),
    ];

    /// <param name="melody">Eighths, written as for a <see cref="Tune"/>. The song is exactly as long as they are.</param>
    public static Wave Sing(Figure singer, string consonant, string vowel, string melody, Random dice)
    {
        string[] steps = melody.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries);
        var mouth = new Mouth(singer, dice);
        Wave song = Wave.Silence(steps.Length * EighthSeconds);
        for (int i = 0; i < steps.Length; i++)
        {
            if (steps[i] is not ("." or "-"))
            {
                int held = steps.Skip(i + 1).TakeWhile(step => step == "-").Count();
                song = song.With(Levels.Even(mouth.Sing(consonant, vowel, Pitch.Key(steps[i]), (held + 0.85) * EighthSeconds)), i * EighthSeconds);
            }
        }

        return song.Cut(0, steps.Length * EighthSeconds);
    }

    private static Recipe Make(Figure singer, string name, string syllable, string melody) =>
        new($"voices/{singer.Name}_{name}", 1, dice => Rendered.Effect(Sing(singer, syllable[..1], syllable[2..], melody, dice)));
}
