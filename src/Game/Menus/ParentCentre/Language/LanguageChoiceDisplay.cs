using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>Names the chosen language, and opens the list of all.</summary>
public sealed class LanguageChoiceDisplay : UIControllerBase
{
    private const float FadeSeconds = 0.33f;

    [Required] public TranslatedLabel? languageField;
    [Required] public Button? closeButton;
    [Required] public Button? open;
    [Required] public CanvasGroup? languageChoicePopup;

    protected override void OnStart()
    {
        languageChoicePopup!.SceneObject.SetActive(false);
        ShowCurrent();
        closeButton!.Clicked.Subscribe(_ => Close()).AddTo(this);
        open!.Clicked.Subscribe(_ => Open()).AddTo(this);
    }

    protected override void OnDisable() => languageChoicePopup.OrNull()?.SceneObject.SetActive(false);

    private void Open()
    {
        languageChoicePopup!.SceneObject.SetActive(true);
        languageChoicePopup.alpha = 0;
        Fade(1);
    }

    private void Close()
    {
        ShowCurrent();
        languageChoicePopup!.alpha = 1;
        Fade(0).OnComplete(() => languageChoicePopup.SceneObject.SetActive(false));
    }

    /// <summary>One that is quickly opened and closed must not be hidden by the fade before.</summary>
    private Tween Fade(float alpha)
    {
        Tweens.Kill(this);
        return languageChoicePopup!.FadeTo(alpha, FadeSeconds).Target(this);
    }

    private void ShowCurrent() => languageField!.term = LanguageTerms.Of(Stage.Get<Languages>().Current.Value);
}

internal static class LanguageTerms
{
    /// <summary>A language's name in its own words.</summary>
    public static string Of(string language) => $"Languages/{language}";
}
