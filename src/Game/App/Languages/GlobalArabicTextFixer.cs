using R3;

namespace Bravonauts.App;

/// <summary>
/// Follows the panel that lies open and the language, for texts that need their lines in another order. There are none left:
/// <see cref="TranslatedLabel"/> brings its own in order.
/// </summary>
public sealed class GlobalArabicTextFixer : Component
{
    [Required] public UIController uiController = null!;

    private UIPanel? activePanel;

    public UIPanel? ActivePanel => activePanel.OrNull();

    public void FixAllTexts() { }

    public void FixArabicText(Label text) { }

    protected override void OnWake()
    {
        uiController.ActivatedPanel.Subscribe(panel => activePanel = panel).AddTo(this);
        Stage.Get<Languages>().Current.Skip(1).Subscribe(_ => FixAllTexts()).AddTo(this);
    }
}
