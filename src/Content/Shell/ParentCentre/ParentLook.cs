/*
 * Holds the colours and letters that the parents' corner shares. A text profile is made by Profile
 * and carries two presets, one for Arabic and one for the four languages in Latin letters, which
 * also serves as the fallback. Labels and grounds take these objects as they are, so a change here
 * shows wherever the profile is used.
 */
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>Letters, colours and arrows of the parents' corner.</summary>
internal static class ParentLook
{
    public static readonly ColourProfileSo Page = ColourProfileSo.Of("Page", "CDEBFA");
    public static readonly ColourProfileSo Paper = ColourProfileSo.Of("Paper", "FFF8E8");
    public static readonly ColourProfileSo Row = ColourProfileSo.Of("Row", "FFFFFF");

    /// <summary>Of a switch.</summary>
    public static readonly ColourProfileSo On = ColourProfileSo.Of("On", "3DB54D");

    /// <summary>
    /// This colour and the two lists have to stay above the text profiles: static fields are filled
    /// from top to bottom, and the profiles read all three while they are made.
    /// </summary>
    private static readonly Color Soft = Color.FromHex("56617A");
    private static readonly LanguageListSo Latin = new() { Name = "Latin_languageList", languages = ["English", "French", "German", "Spanish"] };
    private static readonly LanguageListSo Arabic = new() { Name = "Arabic_languageList", languages = ["Arabic"] };

    public static readonly TextProfileSo Title = Profile("Title", 62, FontStyle.Bold, MenuCard.Ink, isCentred: true);
    public static readonly TextProfileSo Lead = Profile("Lead", 38, FontStyle.Normal, Soft, isCentred: true);
    public static readonly TextProfileSo Heading = Profile("Heading", 44, FontStyle.Bold, MenuCard.Ink);
    public static readonly TextProfileSo Text = Profile("Text", 36, FontStyle.Normal, Soft);
    /// <summary>
    /// The only profile whose letters may shrink: from 38 down to 18, in Arabic from 41.04.
    /// </summary>
    public static readonly TextProfileSo Tab = Profile("Tab", 38, FontStyle.Bold, MenuCard.Ink, shrinks: true);
    public static readonly TextProfileSo RailTitle = Profile("Rail title", 46, FontStyle.Bold, MenuCard.Plain);
    public static readonly TextProfileSo CreditTitle = Profile("Credit title", 38, FontStyle.Bold, MenuCard.Ink, isCentred: true);

    /// <summary>Arabic letters look smaller at the same size.</summary>
    private static TextProfileSo Profile(string name, float size, FontStyle style, Color color, bool isCentred = false, bool shrinks = false)
    {
        // Arabic is set 1.08 times as large, so a title of 62 becomes 66.96, and stands to the
        // right unless centred.
        return new TextProfileSo
        {
            Name = name,
            presets =
            [
                new() { languages = Arabic, textPresetVo = Preset(size * 1.08f, isCentred ? Alignment.MiddleCenter : Alignment.MiddleRight) },
                new() { languages = Latin, textPresetVo = Preset(size,
                    isCentred ? Alignment.MiddleCenter : Alignment.MiddleLeft), isFallback = true },
            ],
        };

        // The presets of a profile differ only in size and alignment; style, colour and shrinking
        // come from the call around it. The size is also the upper limit, so fitting can only make
        // letters smaller.
        TextPresetVo Preset(float fontSize, Alignment alignment) =>
            new()
            {
                fontSize = fontSize,
                fontStyle = style,
                color = color,
                textAlignment = alignment,
                bestFit = shrinks,
                minSize = 18,
                maxSize = fontSize
            };
    }
}
