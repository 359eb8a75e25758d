namespace SoundKit;

/// <summary>All that the wall does for which Zuvia poses.</summary>
public static class PoseWallEffects
{
    /// <summary>Each platform sounds a little higher than the one before.</summary>
    private static readonly string[] Steps = ["F4 A4", "A4 C5", "C5 D5", "D5 F5", "F5 G5", "G5 A5", "A5 C6", "C6 D6", "D6 F6", "F6 A6"];

    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        .. Steps.Select((notes, i) => Recipe.Effect($"platform_{i}", _ => Orchestra.Phrase(Instrument.Marimba, notes, 300, 0.9))),
        Recipe.Loop("wall_rolls_loop", dice => Roll(dice, 6)),
        Recipe.Loop("wall_rushes_loop", dice => Roll(dice, 12)),
        Recipe.Effect("sticker_peels", 2, Peel),
        Recipe.Effect("sticker_plops", 2, Plop),
    ]).Select(static recipe => recipe.Of("ValorixAcademy"));

    /// <summary>Wheels on a rail, so many joints a round.</summary>
    private static Wave Roll(Random dice, int joints)
    {
        const double round = 1.2;
        const double overlap = 0.4;
        return Wave.Noise(round + overlap, dice)
            .Band(260, 0.8)
            .Shaped(t => 0.35 + 0.65 * Math.Pow(Math.Abs(Math.Sin(Math.PI * joints * t / round + 0.8)), 6))
            .Closed(overlap);
    }

    /// <summary>Tape that comes off a wall.</summary>
    private static Wave Peel(Random dice)
    {
        double ticks = dice.About(46, 0.1);
        return Wave.Noise(0.4, dice).Band(1500, 0.9)
            .Shaped(t => Math.Pow(0.5 + 0.5 * Math.Sin(2 * Math.PI * ticks * (t + t * t * 2)), 3)).Swelling(0.1) * 0.7;
    }

    /// <summary>Flat, and all at once round.</summary>
    private static Wave Plop(Random dice)
    {
        double low = dice.About(180, 0.08);
        return Wave.Tone(0.3, t => low * (1 + 2.4 * Math.Min(1, t / 0.09)), (1, 1), (2, 0.4), (3, 0.15)).Fading(0.09, 0.004).Room(0.12);
    }
}
