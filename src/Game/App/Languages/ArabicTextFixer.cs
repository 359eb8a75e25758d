using System.Collections;
using System.Text;

namespace Bravonauts.App;

/// <summary>
/// Belongs beside every label that may wrap. Arabic comes turned around as a whole, so its last line would stand on top:
/// this puts the lines in order, once, after the first layout.
/// </summary>
public sealed class ArabicTextFixer : Component
{
    public static void FixArabicText(Label label)
    {
        if (label.Stage.Get<Languages>().Current.Value == "Arabic")
        {
            label.text = ReverseLines(label);
        }
    }

    /// <summary>The label's text with its lines, as they are laid out now, from the last one to the first.</summary>
    public static string ReverseLines(Label label)
    {
        TextLayout layout = label.Layout;
        var reversed = new StringBuilder(label.text.Length + layout.LineCount);
        int end = label.text.Length;
        for (int line = layout.LineCount - 1; line >= 0; line--)
        {
            int start = layout.LineStart(line);
            reversed.Append(label.text, start, end - start).Append(line > 0 ? "\n" : "");
            end = start;
        }

        return reversed.ToString();
    }

    protected override void OnStart() => StartRoutine(FixAfterLayout());

    private IEnumerator FixAfterLayout()
    {
        yield return null;
        if (Get<Label>() is { } label)
        {
            FixArabicText(label);
        }
    }
}
