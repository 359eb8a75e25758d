namespace quillory;

public static partial class Utils
{
    public static bool IsHexString(string text) => text.All(char.IsAsciiHexDigit);

    /// <summary>Knows capital letters only; whatever else is no digit counts as 0.</summary>
    public static float HexToFloat(char digit) => digit switch
    {
        >= '1' and <= '9' => digit - '0',
        >= 'A' and <= 'F' => digit - 'A' + 10,
        _ => 0,
    };

    /// <summary>Reads six digits without a leading "#". A shorter text is an error.</summary>
    public static void SetHexColor(ref Color color, string hex)
    {
        string digits = hex.ToUpperInvariant();
        color = new Color(Channel(0), Channel(2), Channel(4));

        float Channel(int at) => (16 * HexToFloat(digits[at]) + HexToFloat(digits[at + 1])) / 255;
    }

    public static Color ColorFromHex(string hex)
    {
        Color color = default;
        SetHexColor(ref color, hex);
        return color;
    }

    /// <summary>Six digits, without alpha.</summary>
    public static string ToHex(Color color)
    {
        return $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}";

        static byte Byte(float channel) => unchecked((byte)(int)(channel * 255));
    }
}
