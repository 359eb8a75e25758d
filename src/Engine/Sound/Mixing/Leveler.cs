namespace Engine;

/// <summary>
/// Holds the loudness back while much sounds at once, like a hand at a mixing desk: ten fingers are hardly louder than
/// two. A sound of usual loudness passes unchanged.
/// </summary>
internal sealed class Leveler
{
    /// <summary>Mean square of both sides, about 20 decibels below full scale. Of what lies above, half the decibels stay.</summary>
    private const float Comfortable = 0.0117f;

    /// <summary>Evens out the swings of a tone.</summary>
    private const float Smoothness = 1f / (0.005f * VoiceMixer.Rate);
    private const float Rise = 1f / (0.03f * VoiceMixer.Rate);
    private const float Fall = 1f / (0.3f * VoiceMixer.Rate);

    /// <summary>A low drum fills the samples but not the ear, so it must not press down the rest.</summary>
    private const float Lowest = 150;

    private readonly HighPass left = new();
    private readonly HighPass right = new();
    private float present;
    private float power;

    public Leveler()
    {
        left.SetFrequency(Lowest);
        right.SetFrequency(Lowest);
    }

    public void Level(Span<float> output)
    {
        for (int i = 0; i < output.Length; i += 2)
        {
            float heardLeft = left.Pass(output[i]);
            float heardRight = right.Pass(output[i + 1]);
            present += (heardLeft * heardLeft + heardRight * heardRight - present) * Smoothness;
            power += (present - power) * (present > power ? Rise : Fall);
            if (power > Comfortable)
            {
                float gain = MathF.Sqrt(MathF.Sqrt(Comfortable / power));
                output[i] *= gain;
                output[i + 1] *= gain;
            }
        }
    }
}
