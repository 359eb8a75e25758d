namespace Engine;

/// <summary>Takes the low tones away, gently: 12 decibels for each octave. For a limit that stays; <see cref="ToneFilter"/> glides.</summary>
internal sealed class HighPass
{
    private float keep;
    private float firstIn;
    private float firstOut;
    private float secondOut;

    public void SetFrequency(float hertz) => keep = 1 / (1 + 2 * MathF.PI * Math.Min(hertz, VoiceMixer.Rate / 4) / VoiceMixer.Rate);

    public float Pass(float sample)
    {
        float first = keep * (firstOut + sample - firstIn);
        secondOut = keep * (secondOut + first - firstOut);
        firstIn = sample;
        firstOut = first;
        return secondOut;
    }
}
