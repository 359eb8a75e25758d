namespace Engine;

/// <summary>Turns the whole output down while too much sounds at once, so that it never distorts.</summary>
internal sealed class Limiter
{
    private const float Ceiling = 0.97f;

    /// <summary>About a quarter of a second back to full loudness.</summary>
    private const float Recovery = 1f / (VoiceMixer.Rate / 8);

    private float gain = 1;

    /// <summary>Begins in silence, so that sounds which go on after a pause don't click.</summary>
    public void Open() => gain = 0;

    public void Limit(Span<float> output)
    {
        for (int i = 0; i < output.Length; i += 2)
        {
            float peak = Math.Max(MathF.Abs(output[i]), MathF.Abs(output[i + 1]));
            gain += (1 - gain) * Recovery;
            if (peak * gain > Ceiling)
            {
                gain = Ceiling / peak;
            }

            output[i] *= gain;
            output[i + 1] *= gain;
        }
    }
}
