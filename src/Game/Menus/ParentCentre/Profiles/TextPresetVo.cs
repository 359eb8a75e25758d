/*
 * Carries a full set of text settings and copies them to a label in one go, replacing its style
 * object and then setting colour, ray and masking values on the label itself.
 */
namespace Bravonauts.Menus;

/// <summary>How a text looks in one group of languages.</summary>
[Authored]
public sealed record TextPresetVo
{
    public Font? font;
    public FontStyle fontStyle;
    public float fontSize = 72;
    public float lineSpacing = 1;
    public bool richText = true;
    public Alignment textAlignment = Alignment.MiddleLeft;
    public bool alignByGeometry = true;
    public bool horizontalWrapMode = true;

    /// <summary>Leaves out lines that don't fit.</summary>
    public bool verticalWrapMode = true;
    public bool bestFit;
    public float minSize = 32;
    public float maxSize = 72;
    public Color color = Color.White;
    public bool raycastTarget;
    public bool maskable = true;
    public PaddingVo raycastPadding = new();

    public void ApplyTo(Label text)
    {
        // The old style is read for its font before the new one takes its place, so a preset
        // without a font keeps the label's; the other fields here overwrite what the label had.
        text.style = new TextStyle
        {
            font = font ?? text.style.font,
            fontStyle = fontStyle,
            fontSize = fontSize,
            lineSpacing = lineSpacing,
            readsTags = richText,
            alignment = textAlignment,
            alignsByShape = alignByGeometry,
            wraps = horizontalWrapMode,
            cutsAtBottom = verticalWrapMode,
            fitsBox = bestFit,
            smallestSize = minSize,
            largestSize = maxSize,
        };
        text.color = color;
        text.takesRays = raycastTarget;
        text.isMaskable = maskable;
        // The order is left, right, top, bottom; swapping two of these floats would still compile.
        text.rayPadding = new Edges(raycastPadding.left, raycastPadding.right, raycastPadding.top, raycastPadding.bottom);
    }
}

[Authored]
public sealed record PaddingVo
{
    public float left;
    public float right;
    public float top;
    public float bottom;
}
