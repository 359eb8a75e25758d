using R3;

namespace Bravonauts.App;

/// <summary>Writes a term on the label beside it, and anew whenever another language is chosen.</summary>
public sealed class TranslatedLabel : Component
{
    /// <summary>Such as "Messages/ms_yes".</summary>
    public string term = "";

    protected override void OnWake()
    {
        Languages languages = Stage.Get<Languages>();
        languages.Current.Subscribe(_ => Get<Label>()!.text = languages.Translate(term)).AddTo(this);
    }
}
