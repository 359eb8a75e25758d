/*
 * Sets the chorus and verse of TowerTunes, chorus first, as one endless tune over a ticking of
 * wood blocks. Marimba and then electric piano play the song, so a change to the tower's texts is
 * heard here too.
 */
namespace SoundKit;

/// <summary>The room of wires: the tower's song as a clock would hum it.</summary>
public static class CircuitTunes
{
    /// <summary>
    /// Must name chorus and verse in the same order as Song, or the melody runs over the wrong
    /// chords.
    /// </summary>
    private const string Chords = $"{TowerTunes.ChordsOfChorus} {TowerTunes.ChordsOfVerse}";

    private const string Song = $"{TowerTunes.Chorus} | {TowerTunes.Verse}";

    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("circuit", Ticking),
    ]).Select(static recipe => recipe.Of("PartyTower/Circuit"));

    private static Tune Ticking() => Tune.Endless(100, 32)
        .Beat(Drum.HighBlock, 58, "x...o...x...o...")
        .Beat(Drum.LowBlock, 46, "..........x...........x...x.....")
        .Strum(Instrument.ElectricPiano, 64, 0.3, Chords, "..x...x.", "E3")
        .Bass(Instrument.UprightBass, 78, Chords, "x...5...")
        .During(0, 16)
        .Play(Instrument.Marimba, 92, -0.15, Song)
        .During(16, 32)
        .Play(Instrument.ElectricPiano, 90, -0.15, Song)
        .Pick(Instrument.Pizzicato, 58, 0.35, Chords, "x.x.x.x.", "A3")
        .During(24, 32)
        .Beat(Drum.Triangle, 36, "x...............");
}
