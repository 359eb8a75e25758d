/*
 * Turns a fixed list of plastics into a lookup between colours and names, beside a small object
 * that holds one chosen colour and a text. The list is parsed once, when the type is initialised,
 * and the static methods search it from the top. Its order is therefore a rule: of entries that
 * share a colour or a name, the upper one answers. So a name need not survive the way there and
 * back: "SandBlue" gives #6C869D, which is then named "DarkAzure", as that entry stands higher.
 */
namespace Bravonauts.BrickBuilding;

/// <summary>A colour of the palette.</summary>
[Authored]
public sealed class ByoColor
{
    /// <summary>Where the colour lies in a name of the palette, "#" and all.</summary>
    private const int HexStart = 5;
    /// <summary>
    /// The "#" and six digits: "024: #D70108, Bright Red" yields "#D70108". The cut goes by
    /// position, so each entry needs a code of three characters, a colon and one space in front; a
    /// shifted entry would break the parsing of the whole list.
    /// </summary>
    private const int HexLength = 7;

    /// <summary>
    /// The name lookups go by the list alone, so changing this text doesn't alter what they answer.
    /// </summary>
    public string ColorNameOverride = "Primary Color";
    /// <summary>
    /// Equals the entry "001: #EDEEEC, White", so an untouched object is found in the list.
    /// </summary>
    public Color Colour = Color.FromHex("EDEEEC");

    /// <summary>The plastics of which bricks are made. Some are known by two names; the first one counts.</summary>
    public static IReadOnlyList<(string Name, Color Colour)> BulkaColors { get; } =
    [
        .. new[]
        {
            "323: #CDE6DF, Aqua",
            "026: #0D0B00, Black",
            "TOY: #000000, Black",
            "TOY: #111417, Bluish Black",
            "107: #009996, Bluish Green",
            "005: #E2C990, Brick Yellow",
            "023: #0062AF, Bright Blue",
            "037: #10A237, Bright Green",
            "106: #F9800D, Bright Orange",
            "221: #D04B96, Bright Purple",
            "124: #B11E71, Bright Reddish Violet",
            "024: #D70108, Bright Red",
            "024: #FCD308, Bright Yellow",
            "001: #8C5742, Copper Ink",
            "226: #FFF372, Cool Yellow",
            "344: #75B5C3, Cyan Metallic Ink",
            "321: #6C869D, Dark Azure",
            "038: #381511, Dark Brown",
            "308: #3F1B0B, Dark Brown",
            "028: #10A237, Dark Green",
            "038: #A44927, Dark Orange",
            "038: #C55914, Dark Orange",
            "154: #831010, Dark Red",
            "140: #00355B, Earth Blue",
            "141: #004627, Earth Green",
            "TOY: #7EBEB8, Electric Blue",
            "191: #F8AC00, Flame Orange Yellow",
            "335: #CA9C26, Gold Ink",
            "283: #FAC8A5, Light Nougat",
            "TOY: #078BC9, Light Blue",
            "TOY: #EAA0C7, Light Purple",
            "212: #88C3EB, Light Royal Blue",
            "325: #B9A4C7, Lavender",
            "324: #9F74B2, Medium Lavender",
            "321: #B67540, Medium Nougat",
            "018: #B87143, Medium Nougat",
            "102: #499FD1, Medium Blue",
            "322: #1BB8D2, Medium Azure",
            "268: #4A2282, Medium Lilac",
            "194: #A8A5A2, Medium Stone Grey",
            "345: #C587AE, Magenta",
            "330: #89864D, Olive Green",
            "038: #A44927, Dark Orange",
            "038: #C55914, Dark Orange",
            "018: #E08B58, Nougat",
            "326: #D6E295, Spring Yellowish Green",
            "119: #A1C510, Yellowish Green",
            "151: #78997A, Sand Green",
            "135: #6C869D, Sand Blue",
            "138: #9E845E, Sand Yellow",
            "326: #939595, Silver Ink",
            "199: #656562, Stone Grey",
            "337: #443F3A, Titanium Ink",
            "TOY: #D92068, Dark Pink",
            "353: #ED6A70, Vibrant Coral",
            "001: #EDEEEC, White",
            "TOY: #FFFFFF, White",
            "192: #6F2F0C, Reddish Brown",
        }.Select(static name => (name, Color.FromHex(name.Substring(HexStart, HexLength)))),
    ];

    /// <summary>With code and hexadecimal digits; empty for a colour that no brick has.</summary>
    public static string GetColourName(Color colour) => BulkaColors.FirstOrDefault(entry => entry.Colour == colour).Name ?? "";

    /// <summary>"BrightRed".</summary>
    public static string GetColourNameOnly(Color colour) => OnlyName(GetColourName(colour));

    /// <summary>The plastic of this name, such as "BrightRed".</summary>
    public static Color Named(string name) => BulkaColors.First(entry => OnlyName(entry.Name) == name).Colour;

    /// <summary>
    /// Takes what follows the first comma and drops the spaces: "024: #D70108, Bright Red" becomes
    /// "BrightRed". Without a comma IndexOf gives -1, so the cut starts at 0 and the empty name of
    /// an unknown colour stays empty instead of throwing. Named compares with this result, case
    /// included, and throws when nothing matches.
    /// </summary>
    private static string OnlyName(string name) => name[(name.IndexOf(',') + 1)..].Replace(" ", "");
}
