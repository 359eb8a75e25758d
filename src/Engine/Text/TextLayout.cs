using System.Numerics;

namespace Engine;

/// <summary>A letter on its place: its pen stands there, in units from the text's own origin.</summary>
internal readonly record struct PlacedLetter(FontFace Face, Glyph Glyph, Vector2 Pen, bool IsItalic, Color? Color)
{
    private const float Slant = 0.2f;

    /// <summary>A tag's colour replaces the text's but fades with it.</summary>
    public Color Tint(Color text) => Color is { } own ? own.WithAlpha(own.A * text.A) : text;

    /// <summary>The corners of its picture, once around from the bottom left.</summary>
    public void GetCorners(in GlyphPicture picture, float fontSize, Span<Vector2> corners)
    {
        Vector2 min = picture.Box.Min;
        Vector2 max = picture.Box.Max;
        float slant = IsItalic ? Slant : 0;
        corners[0] = Pen + new Vector2(min.X + slant * min.Y, min.Y) * fontSize;
        corners[1] = Pen + new Vector2(min.X + slant * max.Y, max.Y) * fontSize;
        corners[2] = Pen + new Vector2(max.X + slant * max.Y, max.Y) * fontSize;
        corners[3] = Pen + new Vector2(max.X + slant * min.Y, min.Y) * fontSize;
    }
}

/// <summary>
/// Breaks a text into lines and gives each letter its place. Letters run strictly from left to right, whatever the script:
/// texts in Arabic come shaped and turned around already. Nothing happens while text, style and box stay the same.
/// </summary>
public sealed class TextLayout
{
    private readonly List<StyledCharacter> characters = [];
    private readonly List<Letter> letters = [];
    private readonly List<Line> lines = [];
    private readonly List<PlacedLetter> placed = [];
    private string text = "";
    private TextStyle style;
    private Rect box;

    /// <summary>The size at which it is written, which may be smaller than the style's to fit the box.</summary>
    public float FontSize { get; private set; }

    public int LineCount => lines.Count;

    /// <summary>The width of the widest line and the height of all.</summary>
    public Vector2 Size { get; private set; }

    internal List<PlacedLetter> Letters => placed;

    /// <summary>Where a line begins in the text, counting tags too.</summary>
    public int LineStart(int line) => lines[line].Start;

    public void Update(string newText, in TextStyle newStyle, Rect newBox)
    {
        if (newText == text && newStyle == style && newBox == box)
        {
            return;
        }

        bool isSameText = newText == text && newStyle == style;
        (text, style, box) = (newText, newStyle, newBox);
        if (!isSameText)
        {
            ReadLetters();
        }

        FontSize = style.fitsBox ? FindSize() : Math.Max(style.fontSize, 0.01f);
        BreakLines(FontSize);
        DropLines();
        Size = new Vector2(WidestLine, HeightOf(lines.Count)) * FontSize;
        PlaceLetters();
    }

    /// <summary>Where the pen stands before the shown character with this number, or after the last one: the place for a caret.</summary>
    public Vector2 PenBefore(int shownCharacter)
    {
        if (placed.Count == 0)
        {
            return new Vector2(style.alignment.Across() switch { 0 => box.X, 1 => box.Center.X, _ => box.Max.X },
                box.Center.Y - CapHeight * FontSize / 2);
        }

        int last = placed.Count - 1;
        return shownCharacter <= last
            ? placed[Math.Max(0, shownCharacter)].Pen
            : placed[last].Pen + new Vector2(placed[last].Glyph.Advance * FontSize, 0);
    }

    private FontFace Face => style.font.Face(isBold: false);

    private float CapHeight => Face.TryFind('H', out Glyph glyph) ? glyph.Box.Height : Face.Ascent * 0.7f;

    private float WidestLine
    {
        get
        {
            float widest = 0;
            foreach (Line line in lines)
            {
                widest = MathF.Max(widest, line.Width);
            }

            return widest;
        }
    }

    private void ReadLetters()
    {
        characters.Clear();
        letters.Clear();
        RichText.Read(text, style, characters);
        foreach (StyledCharacter character in characters)
        {
            bool isShown = !char.IsControl(character.Character);
            FontFace face = isShown ? style.font.FaceFor(character.Character, character.IsBold) : Face;
            Glyph glyph = !isShown ? Glyph.None
                : face.TryFind(character.Character, out Glyph found) ? found
                : face.Missing;
            float kerning = letters.Count > 0 && letters[^1].Face == face ? face.Kerning(letters[^1].Glyph.Number, glyph.Number) : 0;
            letters.Add(new Letter(character, face, glyph, kerning));
        }
    }

    private float FindSize()
    {
        float smallest = Math.Max(style.smallestSize, 1);
        int low = 0;
        int high = Math.Max(0, (int)(style.largestSize - smallest));
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            BreakLines(smallest + middle);
            bool fits = WidestLine * (smallest + middle) <= box.Width && HeightOf(lines.Count) * (smallest + middle) <= box.Height;
            (low, high) = fits ? (middle, high) : (low, middle - 1);
        }

        return smallest + low;
    }

    /// <summary>Blanks at the end of a line take no room: a line that was cut out of a wrapped text fits into the same width again.</summary>
    private void BreakLines(float size)
    {
        lines.Clear();
        float room = style.wraps && box.Width > 0 ? box.Width / size + 1e-4f : float.PositiveInfinity;
        int first = 0;
        int afterBlank = 0;
        float pen = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            Letter letter = letters[i];
            if (letter.Character == '\n')
            {
                EndLine(first, i + 1);
                first = afterBlank = i + 1;
                pen = 0;
                continue;
            }

            pen += letter.Advance(isFirst: i == first);
            if (char.IsWhiteSpace(letter.Character))
            {
                afterBlank = ClosesSentence(i + 1) ? afterBlank : i + 1;
            }
            else if (pen > room && i > first)
            {
                // The word moves down as a whole, or breaks if it fills the line alone.
                int next = afterBlank > first ? afterBlank : i;
                EndLine(first, next);
                first = afterBlank = next;
                i = next - 1;
                pen = 0;
            }
        }

        EndLine(first, letters.Count);
    }

    /// <summary>Marks that some languages write after a blank never begin a line.</summary>
    private bool ClosesSentence(int at) => at < letters.Count && letters[at].Character is '?' or '!' or ':' or ';' or '»';

    private void EndLine(int first, int end)
    {
        int shownEnd = end;
        while (shownEnd > first && char.IsWhiteSpace(letters[shownEnd - 1].Character))
        {
            shownEnd--;
        }

        float width = 0;
        for (int i = first; i < shownEnd; i++)
        {
            width += letters[i].Advance(isFirst: i == first);
        }

        lines.Add(new Line(first < letters.Count ? letters[first].Source.Index : text.Length, first, end, shownEnd, width));
    }

    private void DropLines()
    {
        if (!style.cutsAtBottom || box.Height <= 0)
        {
            return;
        }

        while (lines.Count > 1 && HeightOf(lines.Count) * FontSize > box.Height + 0.01f)
        {
            lines.RemoveAt(lines.Count - 1);
        }
    }

    private float HeightOf(int lineCount) => Face.Ascent + Face.Descent + (lineCount - 1) * LineHeight;

    private float LineHeight => Face.LineHeight * style.lineSpacing;

    private void PlaceLetters()
    {
        placed.Clear();

        // By shape, a line reaches from where letters stand to the top of a capital: so lines beside each other stay level.
        float above = style.alignsByShape ? CapHeight : Face.Ascent;
        float below = style.alignsByShape ? 0 : Face.Descent;
        float height = (above + below + (lines.Count - 1) * LineHeight) * FontSize;
        float top = box.Max.Y - (box.Height - height) * style.alignment.Down() / 2;
        for (int i = 0; i < lines.Count; i++)
        {
            PlaceLine(lines[i], top - (above + i * LineHeight) * FontSize);
        }
    }

    private void PlaceLine(Line line, float y)
    {
        float left = 0;
        float right = line.Width;
        if (style.alignsByShape && line.ShownEnd > line.First)
        {
            Glyph last = letters[line.ShownEnd - 1].Glyph;
            left = letters[line.First].Glyph.Box.X;
            right += last.Box.Max.X - last.Advance;
        }

        float x = box.X + (box.Width - (right - left) * FontSize) * style.alignment.Across() / 2 - left * FontSize;
        for (int i = line.First; i < line.End; i++)
        {
            Letter letter = letters[i];
            x += i == line.First ? 0 : letter.Kerning * FontSize;
            placed.Add(new PlacedLetter(letter.Face, letter.Glyph, new Vector2(x, y), letter.Source.IsItalic, letter.Source.Color));
            x += letter.Glyph.Advance * FontSize;
        }
    }

    private readonly record struct Letter(StyledCharacter Source, FontFace Face, Glyph Glyph, float Kerning)
    {
        public char Character => Source.Character;

        public float Advance(bool isFirst) => Glyph.Advance + (isFirst ? 0 : Kerning);
    }

    /// <param name="Start">In the source text.</param>
    /// <param name="First">Among the letters; so are the ends.</param>
    private readonly record struct Line(int Start, int First, int End, int ShownEnd, float Width);
}
