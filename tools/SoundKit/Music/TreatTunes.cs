using static SoundKit.Curves;

namespace SoundKit;

/// <summary>Trick-or-treat: everything goes on tiptoe, and a house has hiccups.</summary>
public static class TreatTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("street", Street),
        Recipe.Music("foyer", Foyer),
        new("street_intro", 1, _ => Dark().Once(2)),
        new("heroes", 1, _ => Heroes().Once(2)),
        new("greedy_house", 1, _ => Greed().Once(1)),
        Recipe.Loop("vacuum_loop", dice => Hum(dice).Closed()),
        Recipe.Effect("house_gulp", 2,
            dice => Wave.Tone(0.55, Glide(dice.About(210), 70, 0.5), (1, 1), (2, 0.5), (3, 0.3)).Swelling(0.3)
                .With(TouchEffects.Bubble(dice.About(330), 0.2), 0.42).Warm(1.4)),
        Recipe.Effect("house_boom",
            dice => (MotionEffects.Thump(dice, 85, 1) + Wave.Noise(0.8, dice).Low(Glide(1400, 200, 0.6)).Fading(0.25) * 0.5).Room(0.25)),
        Recipe.Effect("house_ouch", 3,
            dice => Wave.Tone(0.42, Arc(dice.About(240), dice.About(420), 190, 0.4).Swaying(9, 0.05), (1, 0.9), (2, 0.7), (3, 0.5),
                (4, 0.2)).Low(1900).Swelling(0.25).Room(0.12)),
        Recipe.Effect("lantern", 7, dice => TouchEffects.Bubble(dice.About(300), 0.12).With(TouchEffects.Twinkle(dice, 4, 0.4) * 0.4, 0.06)),
        Recipe.Effect("carnival",
            dice => TouchEffects.Twinkle(dice, 12, 1.1).With(TouchEffects.Slide(500, 1300, 0.4) * 0.5, 0.1)
                .With(TouchEffects.Slide(1300, 600, 0.5) * 0.5, 0.55)),
        Recipe.Effect("doorbell", _ => Orchestra.Phrase(Instrument.Vibraphone, "G5 . Eb5 . C5 - - .", 150)),
        Recipe.Effect("lick", 2,
            dice => Wave.Noise(0.5, dice).Band(Glide(dice.About(500), 1900, 0.45), 0.5)
                .Swelling(0.6) * 0.6 + Wave.Tone(0.5, Glide(dice.About(190), 420, 0.45), (1, 0.8), (2, 0.5)).Swelling(0.6)),
        Recipe.Effect("sticker_on", 3,
            dice => TouchEffects.Bubble(dice.About(420), 0.09).With(Wave.Noise(0.05, dice).Low(1800).Fading(0.02) * 0.5, 0)),
        Recipe.Effect("sticker_off", 3, dice => Wave.Noise(0.2, dice).Band(Glide(dice.About(700), 1900, 0.18), 0.5).Swelling(0.5) * 0.7),
        Recipe.Effect("hiccup", 3,
            dice => Wave.Tone(0.16, Glide(dice.About(300), dice.About(640), 0.12), (1, 1), (2, 0.6), (3, 0.3)).Swelling(0.5)
                .Then(Wave.Tone(0.22, Glide(260, 150, 0.2), (1, 1), (2, 0.4)).Swelling(0.2), 0.03).Room(0.2)),
    ]).Select(static recipe => recipe.Of("TrickOrTreat"));

    private const string StepsChords = "Cm Cm Fm G Cm Ab Fm,G Cm";

    /// <summary>A vacuum cleaner with a good appetite.</summary>
    private static Wave Hum(Random dice) =>
        Wave.Tone(2.4, t => 118 + 6 * Math.Sin(t * Math.Tau / 1.2), (1, 0.7), (2, 0.6), (3, 0.45), (5, 0.25))
            .Low(900) * 0.6 + Wave.Noise(2.4, dice).Band(1300, 0.6) * 0.4;

    private static Tune Street()
    {
        const string Chords = $"""
            {StepsChords}
            Eb    Bb    Fm    Cm    Ab    Eb    D7    G
            """;
        const string Melody = """
            C4 .  D4 .   Eb4 .  Eb4 . | Eb4 .  D4  .   C4  .  .  . | F4  .  G4  .  Ab4 .  Ab4 . | G4 .  F4 .  D4  .  .  .
            C4 .  D4 .   Eb4 .  Eb4 . | C5  .  Bb4 .   Ab4 .  .  . | F4  .  F4  .  G4  .  B3  . | C4 .  .  .  C4  .  .  .
            G4 -  G4 F4  Eb4 -  .   . | F4  -  F4  Eb4 D4  -  .  . | Ab4 -  Ab4 G4 F4  -  .   . | G4 .  F4 .  Eb4 .  .  .
            C5 -  C5 Bb4 Ab4 -  .   . | Bb4 -  Bb4 Ab4 G4  -  .  . | F#4 .  G4  .  A4  .  A4  . | G4 .  .  G4 G4  .  .  .
            """;
        return Tune.Endless(104, 32)
            .Pick(Instrument.Pizzicato, 70, 0.3, Chords, "x.x.x.x.", "G3")
            .Bass(Instrument.UprightBass, 82, Chords, "x...5...")
            .Beat(Drum.Rim, 40, "....x.......x..o")
            .During(0, 16)
            .Play(Instrument.Bassoon, 90, -0.2, Melody)
            .During(16, 32)
            .Play(Instrument.Celesta, 92, 0.15, Melody, octave: 1)
            .Play(Instrument.Bassoon, 60, -0.25, Melody, octave: -1);
    }

    private static Tune Foyer()
    {
        const string Chords = $"""
            {StepsChords}
            Fm    Cm    G     Cm    Fm    Cm    D7    G
            """;
        const string Melody = """
            G4 .  F4 G4  Eb4 .  .  . | Eb4 .  D4  Eb4 C4  .  .  . | Ab4 .  G4  Ab4 F4 .  .  . | G4  .  F4 .  D4 .  B3 .
            G4 .  F4 G4  Eb4 .  .  . | C5  .  Bb4 C5  Ab4 .  .  . | Ab4 .  G4  F4  D4 .  B3 . | C4  .  .  .  C4 .  .  .
            C5 .  C5 Bb4 Ab4 .  .  . | G4  .  G4  F4  Eb4 .  .  . | D4  .  D4  Eb4 F4 .  G4 . | Eb4 .  .  D4 C4 .  .  .
            C5 .  C5 Bb4 Ab4 .  .  . | G4  .  G4  F4  Eb4 .  .  . | F#4 .  F#4 G4  A4 .  .  . | G4  .  .  .  G4 .  .  .
            """;
        return Tune.Endless(88, 16, swing: 0.3)
            .Play(Instrument.Vibraphone, 84, 0.25, Melody, octave: 1)
            .Play(Instrument.Bassoon, 78, -0.25, Melody)
            .Bass(Instrument.UprightBass, 88, Chords, "x..35.5.")
            .Beat(Drum.ClosedHat, 34, "..o...o...o...o.");
    }

    /// <summary>One lamp after the other goes on.</summary>
    private static Tune Dark() => new Tune(104, 4)
        .Play(Instrument.Pizzicato, 84, -0.1, "C4 .  D4 .  Eb4 . Eb4 . | C5 .  D5 .  Eb5 . Eb5 . | G5 .  F5 .  D5 .  B4 .  | C5 .  .  .  .  .  .  .")
        .Play(Instrument.Celesta, 78, 0.3, ".  .  .  C6 .  .  .  Eb6 | .  .  .  G6 .  .  .  C7 | .  .  .  .  .  .  .  .  | C6 Eb6 G6 C7 .  .  .  .")
        .Bass(Instrument.Timpani, 70, "Cm Cm G Cm", "x.......", "G2");

    private static Tune Heroes() => new Tune(116, 2)
        .Play(Instrument.Brass, 92, 0, "G4 .  G4 C5 -  Eb5 -  . | G5 -  -  -  .  .  .  .")
        .Play(Instrument.Celesta, 70, 0.3, ".  .  .  .  .  .  .  .  | C6 E6 G6 C7 .  .  .  .")
        .Beat(Drum.Snare, 56, "oooooooxx.......................");

    private static Tune Greed() => new Tune(126, 2)
        .Play(Instrument.Bassoon, 96, -0.1, "C3 .  Eb3 . F#3 . A3 .  | C4 -  -  -  .  .  .  .")
        .Play(Instrument.MutedTrumpet, 84, 0.2, ".  .  .  .  .  .  .  .  | F#5 . F5 -  -  .  .  .")
        .Beat(Drum.LowTom, 66, "x...x...x...x...X...............");
}
