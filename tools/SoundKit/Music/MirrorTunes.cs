/*
 * One tune filed under TrickOrTreat: Riddle plays a celesta melody over 16 bars of chords that
 * harp, pad and plucked bass share. It has no drums and no sections, so every voice sounds
 * throughout.
 */
namespace SoundKit;

/// <summary>The room of the mirrors: a riddle on the celesta.</summary>
public static class MirrorTunes
{
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Music("mirrors", Riddle),
    ]).Select(static recipe => recipe.Of("TrickOrTreat"));

    private static Tune Riddle()
    {
        const string Chords = """
            Cm    Ab    Fm    G     Cm    Eb    Ab,Fm G
            Ab    Eb    Fm    Cm    Ab    Eb    D7    G
            """;
        // Bar 15 stands on D7, hence A5 and F#5 where other bars have Ab5 and F5.
        const string Melody = """
            G5 .  .  Ab5 G5  .  Eb5 . | Eb5 .  .   F5  Eb5 .  C5 . | Ab5 .  .   Bb5 Ab5 .  F5 .   | D5  .  .  Eb5 D5 .  .  .
            G5 .  .  Ab5 G5  .  Eb5 . | G5  .  .   Ab5 Bb5 .  .  . | Ab5 .  .   G5  F5  .  .  Eb5 | D5  .  .  .   B4 .  .  .
            C6 .  C6 Bb5 Ab5 .  .   . | Bb5 .  Bb5 Ab5 G5  .  .  . | Ab5 .  Ab5 G5  F5  .  .  .   | Eb5 .  .  F5  G5 .  .  .
            C6 .  C6 Bb5 Ab5 .  .   . | Bb5 .  Bb5 Ab5 G5  .  .  . | A5  .  .   G5  F#5 .  .  .   | G5  .  .  .   G5 .  .  .
            """;
        // Orchestra counts 0.4 decibels for a point of loudness, so the pad at 46 aims 17.6 below
        // the celesta at 90.
        return Tune.Endless(80, 16)
            .Play(Instrument.Celesta, 90, 0.2, Melody)
            .Pick(Instrument.Harp, 60, -0.3, Chords, "x.xxx.x.", "C4")
            .Strum(Instrument.WarmPad, 46, 0, Chords, "x.......", "C3")
            .Bass(Instrument.Pizzicato, 66, Chords, "x...5...", "C2");
    }
}
