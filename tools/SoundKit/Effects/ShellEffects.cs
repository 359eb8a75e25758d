using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>What is heard around the play-sets.</summary>
public static class ShellEffects
{
    private const int Letters = 10;

    public static IEnumerable<Recipe> All => [Effect("title", Title)];

    /// <summary>Letters of bricks fall into their places, one by one, and hop once for joy.</summary>
    private static Wave Title(Random dice)
    {
        Wave all = Wave.Silence(0.1);
        for (int i = 0; i < Letters; i++)
        {
            double landing = 0.5 + i * 0.14;
            all = all.With(TouchEffects.Snap(dice) + TouchEffects.Knock(dice, 200 + i * 16) * 0.7, landing);
        }

        return all.With(Orchestra.Phrase(Instrument.Kalimba, "C5 E5 G5 C6", 260, 0.6) * 0.5, 2.1);
    }
}
