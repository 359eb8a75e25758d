namespace Engine;

public enum FontStyle
{
    Normal,
    Bold,
    Italic,
    BoldAndItalic,
}

/// <summary>How a text is written.</summary>
public record struct TextStyle
{
    public Font font = Font.Rounded;
    public FontStyle fontStyle;
    public float fontSize = 72;

    /// <summary>Distance of the lines, as a share of the font's own.</summary>
    public float lineSpacing = 1;

    /// <summary>Whether tags such as <c>&lt;b&gt;</c> and <c>&lt;color=#FC0&gt;</c> are obeyed or shown.</summary>
    public bool readsTags = true;
    public Alignment alignment = Alignment.MiddleLeft;

    /// <summary>Aligns what is seen of the letters, not the room that the font gives them.</summary>
    public bool alignsByShape = true;

    /// <summary>Goes on in a new line at the box's side.</summary>
    public bool wraps = true;

    /// <summary>Leaves out lines that don't fit into the box.</summary>
    public bool cutsAtBottom = true;

    /// <summary>Takes the largest size, between the two below, at which all fits into the box.</summary>
    public bool fitsBox;
    public float smallestSize = 32;
    public float largestSize = 72;

    public TextStyle()
    {
    }
}
