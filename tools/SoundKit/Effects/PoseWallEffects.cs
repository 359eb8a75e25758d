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
}
