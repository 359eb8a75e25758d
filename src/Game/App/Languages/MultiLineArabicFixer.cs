using System.Collections;
using Bravonauts.App;

namespace Bulka;

/// <summary>As <see cref="ArabicTextFixer"/>, for a label whose text changes while it is hidden: it acts each time the label is shown.</summary>
public sealed class MultiLineArabicFixer : Component
{
    private string original = "";
    private string arranged = "";

    protected override void OnEnable() => StartRoutine(FixAfterLayout());

    private IEnumerator FixAfterLayout()
    {
        yield return null;
        if (Get<Label>() is not { } label)
        {
            yield break;
        }

        // What was arranged before would be turned back.
        original = label.text == arranged ? original : label.text;
        label.text = original;
        ArabicTextFixer.FixArabicText(label);
        arranged = label.text;
    }
}
