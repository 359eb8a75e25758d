using System.Reflection;

namespace Engine;

/// <summary>Letters in a normal and a bold cut. What a font lacks is taken from its fallback.</summary>
public sealed class Font : DataAsset
{
    private readonly Lazy<FontFace> normal;
    private readonly Lazy<FontFace> bold;

    private Font(string name, string normalFile, string boldFile, Font? fallback = null)
    {
        Name = name;
        Fallback = fallback;
        normal = new Lazy<FontFace>(() => Load(normalFile));
        bold = new Lazy<FontFace>(() => Load(boldFile));
    }

    /// <summary>For Arabic, in the forms that letters take beside each other.</summary>
    public static Font Arabic { get; } = new("Vazirmatn", "Vazirmatn-Bold.ttf", "Vazirmatn-Bold.ttf");

    /// <summary>Round and friendly, for all languages in Latin letters. Falls back to <see cref="Arabic"/>.</summary>
    public static Font Rounded { get; } = new("Nunito", "Nunito-Bold.ttf", "Nunito-Black.ttf", Arabic);

    public Font? Fallback { get; }

    /// <summary>Whether the font itself has this character, whatever its fallback can do.</summary>
    public bool Has(char character) => normal.Value.TryFind(character, out _);

    internal FontFace Face(bool isBold) => (isBold ? bold : normal).Value;

    /// <summary>The first face to have the character, or the font's own, which then shows that something is missing.</summary>
    internal FontFace FaceFor(char character, bool isBold)
    {
        for (Font? font = this; font != null; font = font.Fallback)
        {
            if (font.Face(isBold).TryFind(character, out _))
            {
                return font.Face(isBold);
            }
        }

        return Face(isBold);
    }

    private static FontFace Load(string file)
    {
        using Stream stream = Assembly.GetExecutingAssembly().GetManifestResourceStream($"Fonts/{file}")
            ?? throw new FileNotFoundException($"The font {file} is not in the program.");
        byte[] data = new byte[stream.Length];
        stream.ReadExactly(data);
        return new FontFace(data);
    }
}
