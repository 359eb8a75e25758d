namespace Engine;

/// <summary>The way from C to another key.</summary>
internal static class MusicalKey
{
    private const string Tones = "C D EF G A B";
    private const int Octave = 12;

    /// <summary>The nearest way up or down. A minor key has the notes of a major one, three half tones higher.</summary>
    public static float PitchOf(string key)
    {
        int tone = key.Length > 0 ? Tones.IndexOf(key[0]) : -1;
        if (tone < 0)
        {
            return 1;
        }

        tone += key.Contains('b') ? -1 : key.Contains('#') ? 1 : 0;
        tone += key.EndsWith('m') ? 3 : 0;
        int steps = (tone + Octave) % Octave;
        return MathF.Pow(2, (steps > Octave / 2 ? steps - Octave : steps) / (float)Octave);
    }
}
