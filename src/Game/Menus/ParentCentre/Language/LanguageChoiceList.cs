using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>A button for each language, with a check mark at the chosen one.</summary>
public sealed class LanguageChoiceList : Component
{
    /// <summary>Gets the buttons.</summary>
    [Required] public UIRect? contetArea;

    /// <summary>A button with a translated label; its first picture is the check mark.</summary>
    [Required] public Button? template;

    private readonly Dictionary<string, Image> checkmarks = [];

    protected override void OnStart()
    {
        Languages languages = Stage.Get<Languages>();
        foreach (string language in languages.Enabled)
        {
            Button entry = template!.Spawn(contetArea!.Transform);
            entry.SceneObject.Name = language;
            entry.SceneObject.SetActive(true);
            entry.GetInChildren<TranslatedLabel>()!.term = LanguageTerms.Of(language);
            Image checkmark = checkmarks[language] = entry.GetInChildren<Image>()!;
            checkmark.Enabled = language == languages.Current.Value;
            entry.Clicked.Subscribe(_ => Choose(language)).AddTo(entry);
        }
    }

    private void Choose(string language)
    {
        Languages languages = Stage.Get<Languages>();
        if (checkmarks.TryGetValue(languages.Current.Value, out Image? before))
        {
            before.Enabled = false;
        }

        languages.Choose(language);
        checkmarks[language].Enabled = true;
    }
}
