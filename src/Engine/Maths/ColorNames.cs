/*
 * Looks a text up in the table of names first and reads it as hex digits only if that fails and it
 * starts with "#".
 */
namespace Engine;

/// <summary>Colours as people write them: by a plain English name, or as "#" with digits.</summary>
public static class ColorNames
{
    /// <summary>
    /// Case doesn't matter, so "Red" finds "red"; spaces aren't trimmed.
    /// </summary>
    private static readonly Dictionary<string, Color> Named = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = Color.Black,
        ["white"] = Color.White,
        ["red"] = Color.Red,
        ["green"] = Color.Green,
        ["blue"] = Color.Blue,
        ["yellow"] = Color.Yellow,
        ["cyan"] = Color.Cyan,
        ["magenta"] = Color.Magenta,
        ["gray"] = Color.Gray,
        ["grey"] = Color.Gray,
        ["orange"] = Color.FromHex("FFA500"),
        ["purple"] = Color.FromHex("800080"),
        ["brown"] = Color.FromHex("A52A2A"),
        ["lime"] = Color.FromHex("00FF00"),
    };

    /// <summary>
    /// Digits without "#" fail, leaving the default colour; null throws.
    /// </summary>
    public static bool TryRead(string text, out Color color) =>
        Named.TryGetValue(text, out color) || (text.StartsWith('#') && Color.TryFromHex(text, out color));
}
