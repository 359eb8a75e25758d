namespace Engine;

/// <summary>
/// An ear that gets used to what goes on and on: a steady sound steps back after some seconds, and comes forward again when it
/// grows louder.
/// </summary>
internal struct Habit
{
    /// <summary>In each frame, of the way from what the ear is used to to what it hears.</summary>
    private const float Learning = 1 / 240f;

    /// <summary>Gusts of wind are soon no news.</summary>
    private const float Forgetting = Learning / 8;

    private const float Close = 0.01f;

    private float usual;

    /// <param name="remains">Of a sound to which the ear is wholly used.</param>
    /// <returns>What is heard of it.</returns>
    public float Hear(float loudness, float remains)
    {
        if (remains == 1 || loudness <= 0)
        {
            usual *= 1 - Forgetting;
            return loudness;
        }

        usual += (loudness - usual) * (loudness > usual ? Learning : Forgetting);
        if (MathF.Abs(usual - loudness) < loudness * Close)
        {
            usual = loudness;
        }

        return loudness * float.Lerp(1, remains, MathF.Min(1, usual / loudness));
    }
}
