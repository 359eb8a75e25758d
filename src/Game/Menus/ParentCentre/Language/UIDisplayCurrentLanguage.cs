using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>Writes the chosen language's own name on the label beside it.</summary>
public sealed class UIDisplayCurrentLanguage : Component
{
    public void SetNow()
    {
        Languages languages = Stage.Get<Languages>();
        Get<Label>()!.text = languages.Translate(LanguageTerms.Of(languages.Current.Value));
    }

    protected override void OnStart() => Stage.Get<Languages>().Current.Subscribe(_ => SetNow()).AddTo(this);
}
