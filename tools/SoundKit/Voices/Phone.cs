using System.Globalization;
using System.Text.RegularExpressions;

namespace SoundKit;

/// <summary>One sound of a voice: the resonances of the mouth in hertz for a grown man, and how it is driven.</summary>
/// <param name="Voice">Loudness of the vocal cords.</param>
/// <param name="Breath">Loudness of air through the open mouth.</param>
/// <param name="Hiss">Loudness of air through teeth or lips, around <paramref name="HissTone"/>.</param>
public sealed record Phone(double F1, double F2, double F3, double Voice, double Breath = 0, double Hiss = 0, double HissTone = 0, double Muffled = 0)
{
    private static readonly Dictionary<string, Phone> All = new()
    {
        ["a"] = new(800, 1200, 2600, 1),
        ["e"] = new(560, 1850, 2550, 1),
        ["i"] = new(290, 2300, 3050, 0.9),
        ["o"] = new(500, 880, 2450, 1),
        ["u"] = new(330, 800, 2300, 0.9),
        ["y"] = new(270, 2250, 3000, 0.7),
        ["w"] = new(300, 640, 2300, 0.7),
        ["r"] = new(380, 1100, 1600, 0.7),
        ["l"] = new(360, 1250, 2700, 0.6),
        ["m"] = new(280, 1050, 2200, 0.55, Muffled: 1),
        ["n"] = new(280, 1600, 2500, 0.55, Muffled: 0.8),
        ["h"] = new(0, 0, 0, 0, Breath: 0.5),
        ["f"] = new(0, 0, 0, 0, Hiss: 0.16, HissTone: 6500),
        ["s"] = new(0, 0, 0, 0, Hiss: 0.22, HissTone: 7500),
        ["sh"] = new(0, 0, 0, 0, Hiss: 0.3, HissTone: 3200),
        ["p"] = new(0, 0, 0, 0),
        ["_"] = new(0, 0, 0, 0),
    };

    /// <summary>Reads "y70 e160 i160": sounds with their lengths in thousandths of a second.</summary>
    public static List<(Phone Phone, double Seconds)> Read(string text)
    {
        List<(Phone Phone, double Seconds)> read = [];
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Match match = Regex.Match(word, @"^(\D+)(\d+)$");
            read.Add((All[match.Groups[1].Value], double.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture) / 1000));
        }

        // What has no shape of its own is spoken with the mouth of the sound after it, or before it at the end.
        for (int i = read.Count - 1; i >= 0; i--)
        {
            if (read[i].Phone.F1 == 0)
            {
                Phone mouth = i + 1 < read.Count ? read[i + 1].Phone : read.Take(i).Last(earlier => earlier.Phone.F1 > 0).Phone;
                read[i] = (read[i].Phone with { F1 = mouth.F1, F2 = mouth.F2, F3 = mouth.F3 }, read[i].Seconds);
            }
        }

        return read;
    }
}
