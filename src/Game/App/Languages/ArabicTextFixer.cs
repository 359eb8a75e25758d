using System.Collections;
using Bulka;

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
            // A line break at the end of a line would leave an empty one.
            label.text = string.Join('\n', label.SplitLines().Reverse().Select(static line => line.TrimEnd('\n')));
        }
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
