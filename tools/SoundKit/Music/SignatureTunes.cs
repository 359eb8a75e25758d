namespace SoundKit;

/// <summary>
/// The first five notes of the menu's tune, and home. They greet whoever arrives and celebrate whatever succeeds, on the instruments of
/// each place. In C: they are moved into the key of its music.
/// </summary>
public static class SignatureTunes
{
    private const string Notes = "G4 E4 G4 A4 G4 - E4+C5 - - -";

    private static readonly (Instrument Player, int Octave)[] Colors =
    [
        (Instrument.Marimba, 1), (Instrument.Flute, 1), (Instrument.AltoSax, 0), (Instrument.Kalimba, 1),
        (Instrument.Accordion, 1), (Instrument.Organ, 0),
        (Instrument.Brass, 0), (Instrument.ElectricPiano, 1), (Instrument.Harp, 1), (Instrument.Trumpet, 0),
        (Instrument.Tuba, -1), (Instrument.Ocarina, 1),
        (Instrument.Whistle, 1), (Instrument.Bassoon, -1), (Instrument.Celesta, 1), (Instrument.Xylophone, 1),
        (Instrument.SteelGuitar, 0), (Instrument.SteelDrums, 0),
        (Instrument.Banjo, 0), (Instrument.MutedTrumpet, 0), (Instrument.SquareLead, 0), (Instrument.MusicBox, 1), (Instrument.Vibraphone, 1),
    ];

    public static IEnumerable<Recipe> All =>
        Colors.Select(static color => Recipe.Effect($"signature_{color.Player}".ToLowerInvariant(), _ => Play(color.Player, color.Octave)));

    private static Wave Play(Instrument player, int octave) => Orchestra.Phrase(
        new Tune(140, 3) { IsEven = true }
            .Play(player, 100, -0.1, Bars(Notes), octave: octave)
            .Play(Instrument.Glockenspiel, 66, 0.2, Bars(Notes), octave: 2)
            .Play(Instrument.Pizzicato, 78, 0, Bars("C3 - . . G2 - C3 - . ."))
            .Beat(Drum.Triangle, 50, "............x..................................."),
        seconds: 2.2, tail: 0.9);

    private static string Bars(string notes) => notes + string.Concat(Enumerable.Repeat(" .", 24 - notes.Split(' ').Length));
}
