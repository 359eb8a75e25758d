/*
 * Provides the building site's recipes, one looping piece and a few short ones that are rendered
 * once. Each recipe is given a delegate rather than a finished tune, and the delegate builds a
 * Tune as one chain: tempo and length in bars first, then a call for each part. Two grids run side
 * by side. A melody has eight steps to the bar and a Beat pattern sixteen characters, so the drum
 * at characters 0 and 8 in the first bar of ThuddComes meets the tuba at steps 0 and 4.
 */
namespace SoundKit;

/// <summary>The building site: boots that stomp, and a trombone that can't stop sliding.</summary>
public static class SiteTunes
{
    /// <summary>
    /// The cast gives the collection expression a type, without which Select could not be called on
    /// it. Each read of All makes new recipes, and Of runs only as the result is enumerated.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Music("stomping", Stomping),
        new("thudd_comes", 1, _ => ThuddComes().Once(1)),
        new("all_fallen", 1, _ => Fallen().Once(1)),
        new("off_to_work", 1, _ => Work().Once(1)),
    ]).Select(static recipe => recipe.Of("BuildingSite"));

    /// <summary>Left, right, and one step too many. In the second half all sing along, and the tuba has the last word.</summary>
    private static Tune Stomping()
    {
        // One symbol stands for one bar: four rows of eight fill the loop's 32 bars. The last Bb7
        // leads back to the Eb at the start.
        const string Chords = """
            Eb    Eb    Ab    Eb    Eb    Cm    F7    Bb7
            Eb    Eb    Ab    Eb    Ab    Eb    Bb7   Eb
            Ab    Ab    Eb    Eb    Bb7   Bb7   Eb    Eb
            Ab    Ab    Eb    Cm    F7    Bb7   Eb    Bb7
            """;
        // Sixteen bars, with a line break parting bars just as a stroke does. They fill the window
        // from 0 to 16.
        const string March = """
            Bb4 -  .   Ab4 G4  -  .  . | G4  Ab4 G4  F4 Eb4 -  .  . | Ab4 -  .  Bb4 C5  -  .  . | Bb4 -  Ab4 -   G4  -  .  .
            Bb4 -  .   Ab4 G4  -  .  . | G4  Ab4 G4  F4 Eb4 -  .  . | F4  -  .  G4  A4  -  .  . | Bb4 -  .   Bb4 Bb4 -  .  .
            Bb4 -  .   Ab4 G4  -  .  . | G4  Ab4 G4  F4 Eb4 -  .  . | C5  -  .  Bb4 Ab4 -  .  . | G4  -  Ab4 -   Bb4 -  .  .
            C5  -  Bb4 -   Ab4 -  .  . | Bb4 -   Ab4 -  G4  -  .  . | F4  -  F4 -   Ab4 -  F4 - | Eb4 -  .   Eb4 Eb4 -  .  .
            """;
        // Sixteen bars for the second half, written over the last two rows of Chords. The A4 that
        // opens the thirteenth bar is the third of F7, the thirteenth chord there.
        const string Singing = """
            C5 -  -  Bb4 Ab4 -  .  . | C5 -  -  D5  Eb5 -  .  . | Bb4 -  -  C5 Bb4 -  .  . | G4  -  -   Ab4 Bb4 -  .  .
            D5 -  -  C5  Bb4 -  .  . | D5 -  -  Eb5 F5  -  .  . | Eb5 -  -  D5 Eb5 -  .  . | Eb5 -  Eb5 -   Eb5 -  .  .
            C5 -  -  Bb4 Ab4 -  .  . | C5 -  -  D5  Eb5 -  .  . | G5  -  -  F5 Eb5 -  .  . | Eb5 -  -   D5  C5  -  .  .
            A4 -  -  Bb4 C5  -  .  . | D5 -  -  Eb5 F5  -  .  . | Eb5 -  -  -  -   -  .  . | D5  -  C5  -   Bb4 -  .  .
            """;

        // Parts added before the first During span the loop; later ones keep to the latest window,
        // whose end is not included, so 0 to 16 and 16 to 32 meet without overlap.
        return Tune.Endless(92, 32)
            .Bass(Instrument.Tuba, 90, Chords, "x...5...", "Eb2")
            .Strum(Instrument.MutedGuitar, 60, 0.3, Chords, "..x...x.", "Eb3")
            .Beat(Drum.Kick, 74, "x.......x.......")
            .Beat(Drum.Cowbell, 40, "....x.......x.x.")
            .During(0, 16)
            .Play(Instrument.Trombone, 94, -0.15, March)
            .Beat(Drum.Snare, 46, "....o.......o..o")
            .During(8, 16)
            .Play(Instrument.Marimba, 62, 0.3, March, octave: 1)
            .During(16, 32)
            .Play(Instrument.Trombone, 82, -0.25, Singing, octave: -1)
            .Play(Instrument.Trumpet, 72, 0.2, Singing)
            .Beat(Drum.Snare, 50, "..o.x..o..o.x.oo");
    }

    /// <summary>The ground shakes a little more with each step.</summary>
    private static Tune ThuddComes() => new Tune(132, 5)
        .Play(Instrument.Tuba, 96, 0, "Eb2 .  .  .  G2 .  .  .  | Ab2 . . .  Bb2 . .  .  | Eb2 . G2 .  Ab2 . Bb2 . | Eb2 G2 Ab2 Bb2 Eb3 - - - | .  .  .  .  .  .  .  .")
        .Play(Instrument.Trombone, 90, -0.2,
            ".  .  .  .  .  .  .  .  | .  .  .  .  .  .  .  .  | Bb3 . . .  C4 .  .  .  | Bb3 . D4 . Eb4 - -  -  | .  .  .  .  .  .  .  .")
        .Beat(Drum.LowTom, 90, "X.......X.......X.......X.......X...X...X...X...X.X.X.X.X...............");

    /// <summary>It takes a moment until somebody says something.</summary>
    private static Tune Fallen() => new Tune(120, 3)
        .Play(Instrument.Trombone, 92, 0, "Bb4 - A4 -  Ab4 - G4 -  | Gb4 - -  -  F4 .  .  .  | .  .  .  .  Bb3 . Eb4 .")
        .Bass(Instrument.Tuba, 84, "Bb7 Bb7 Eb", "....x...", "Bb1");

    /// <summary>
    /// Melody, chords and drum pattern each cover four bars. The 64 drum characters are three equal
    /// bars of sixteen, then two strokes and silence under the final Eb6.
    /// </summary>
    private static Tune Work() => new Tune(138, 4)
        .Play(Instrument.Whistle, 84, 0.15, "Bb5 . Eb6 . Bb5 . G5 .  | Ab5 . C6 . Bb5 - .  .  | Bb5 . Eb6 . F6 .  G6 . | Eb6 - .  .  .  .  .  .")
        .Bass(Instrument.Tuba, 84, "Eb Ab Bb7 Eb", "x...5...", "Eb2")
        .Beat(Drum.Snare, 54, "x..xx..xx..xx.xxx..xx..xx..xx.xxx..xx..xx..xx.xxx...x...........");
}
