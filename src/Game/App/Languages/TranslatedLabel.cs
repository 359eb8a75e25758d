using R3;

namespace Bravonauts.App;

/// <summary>Writes a term on the label beside it, and anew whenever another language is chosen. Arabic lines come in order too.</summary>
public sealed class TranslatedLabel : Component
{
    /// <summary>Such as "Messages/ms_yes".</summary>
    public string term = "";

    protected override void OnWake()
    {
        Label label = Get<Label>()!;
        Languages languages = Stage.Get<Languages>();
        languages.Current
            .Do(_ => label.text = languages.Translate(term))
            .Select(_ => After.Frames())
            .Switch()
            .Subscribe(_ => ArabicTextFixer.FixArabicText(label))
            .AddTo(this);
    }
}
