namespace Bravonauts.App;

/// <summary>Writes a term on the label beside it, and anew whenever another language is chosen. Arabic lines come in order too.</summary>
public sealed class TranslatedLabel : Arrangement
{
    /// <summary>Such as "Messages/ms_yes".</summary>
    public string term = "";

    /// <summary>Makes the label as high as its text.</summary>
    public bool fitsHeight;

    private Label label = null!;
    private Languages languages = null!;

    protected override void OnWake()
    {
        label = Get<Label>()!;
        languages = Stage.Get<Languages>();
        Update();
    }

    protected override int Describe() =>
        HashCode.Combine(term, languages.Current.Value, label.style, Box.Size.X, fitsHeight || !label.style.fitsBox ? 0 : Box.Size.Y);

    protected override void Arrange()
    {
        label.text = languages.Translate(term);
        if (languages.IsRightToLeft && label.style.wraps)
        {
            label.text = languages.TranslateInLines(term, MakeRuler());
        }

        if (fitsHeight)
        {
            label.style.cutsAtBottom = false;
            Box.Size = Box.Size with { Y = label.Layout.Size.Y };
        }
    }

    /// <summary>Tells which lines fit into the box.</summary>
    private Func<string, bool> MakeRuler()
    {
        var ruler = new TextLayout();
        TextStyle style = label.style with { fontSize = label.Layout.FontSize, fitsBox = false, wraps = false };
        float width = Box.Size.X;
        return line =>
        {
            ruler.Update(line, style, default);
            return ruler.Size.X <= width;
        };
    }
}
