/*
 * Keeps a colour in an asset that a setter copies to the image beside it on waking; the hex text
 * is compared with that colour when the asset is checked.
 */
using Bravonauts.DeveloperTools;

namespace Bravonauts.Menus;

/// <summary>A colour that many pictures share.</summary>
public sealed class ColourProfileSo : DataAsset, IValidatable
{
    /// <summary>Six digits, for people; must say the same as the colour.</summary>
    public string hex = "";
    public Color colour;

    public Color Colour => colour;

    public static ColourProfileSo Of(string name, string hex) => new() { Name = name, hex = hex, colour = Color.FromHex(hex) };

    public bool IsValid(out string[] errorMessages)
    {
        List<string> messages = [];
        if (hex.Length != 6 || !hex.All(char.IsAsciiHexDigit))
        {
            messages.Add($"{hex} is not a hex string!");
        }

        string computed = HexOf(colour);
        // Capitals are required: ff8000 passes the digit test above but differs from the computed
        // FF8000.
        if (computed != hex)
        {
            messages.Add($"Hex value {Sample(hex)} and color value {Sample(computed)} differ!");
        }

        errorMessages = [.. messages];
        return messages.Count == 0;
    }

    /// <summary>
    /// The cast drops the fraction, so a channel of 0.5 becomes 127.5, then 127, and is written 7F.
    /// </summary>
    internal static string HexOf(Color colour) => $"{(int)(colour.R * 255):X2}{(int)(colour.G * 255):X2}{(int)(colour.B * 255):X2}";

    private static string Sample(string hex) => $"{hex}<color=#{hex}>■</color>";
}

/// <summary>Gives the image beside it a shared colour.</summary>
public sealed class ColourProfileSetter : Component
{
    [Required][AppendButton(nameof(SetNow))] public ColourProfileSo? colourProfile;

    public void SetNow() => Get<Image>()!.color = colourProfile!.Colour;

    protected override void OnWake() => SetNow();
}
