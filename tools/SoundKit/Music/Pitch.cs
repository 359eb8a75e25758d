namespace SoundKit;

/// <summary>Reads the names of notes and chords.</summary>
public static class Pitch
{
    private static readonly Dictionary<string, int[]> Chords = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["9"] = [0, 4, 10, 14],
        ["add9"] = [0, 4, 7, 14],
        ["sus4"] = [0, 5, 7],
        ["dim"] = [0, 3, 6, 9],
        ["aug"] = [0, 4, 8],
    };

    /// <summary>"F#4" as a key number; C4 is the middle of the piano.</summary>
    public static int Key(string name)
    {
        (int tone, int length) = Tone(name);
        return tone + 12 * (int.Parse(name[length..]) + 1);
    }

    /// <summary>The keys of a chord such as "Am7", folded into the octave from the lowest key up, so that hands stay where they are.</summary>
    public static int[] Chord(string name, int lowest)
    {
        string above = name.Split('/')[0];
        (int root, int length) = Tone(above);
        return [.. Chords[above[length..]].Select(step => lowest + Fold(root + step - lowest)).Order()];
    }

    /// <summary>The lowest note of a chord: its root, or what stands behind the slash.</summary>
    public static int Bass(string name, int lowest) => lowest + Fold(Tone(name.Split('/')[^1]).Tone - lowest);

    /// <summary>How far the chord's fifth lies above its lowest note: 7 steps, unless that is another one than its root.</summary>
    public static int FifthAboveBass(string name) => Fold(Tone(name).Tone + 7 - Tone(name.Split('/')[^1]).Tone);

    private static int Fold(int steps) => (steps % 12 + 12) % 12;

    private static (int Tone, int Length) Tone(string name)
    {
        int tone = name[0] switch
        {
            'C' => 0,
            'D' => 2,
            'E' => 4,
            'F' => 5,
            'G' => 7,
            'A' => 9,
            'B' => 11,
            _ => throw new FormatException($"'{name}' is no note.")
        };
        return name.Length > 1 && name[1] is '#' or 'b' ? (tone + (name[1] == '#' ? 1 : -1), 2) : (tone, 1);
    }
}
