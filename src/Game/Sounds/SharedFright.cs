namespace Bravonauts.Sounds;

/// <summary>
/// When something startles many, one answers at once and the others a moment later. All in one breath they would be a noise.
/// </summary>
internal sealed class SharedFright : StageSystem
{
    /// <summary>Who cries out within these seconds of the first was startled by the same thing.</summary>
    private const float Together = 0.1f;
    private const float ShortestPause = 0.2f;
    private const float LongestPause = 0.5f;

    /// <summary>Their own, so that a cry doesn't shift the game's.</summary>
    private readonly Random dice = new(1);

    private double first = double.NegativeInfinity;

    /// <summary>Seconds until the next one's turn.</summary>
    public float NextPause()
    {
        if (Time.Now - first <= Together)
        {
            return ShortestPause + (LongestPause - ShortestPause) * dice.NextSingle();
        }

        first = Time.Now;
        return 0;
    }
}
