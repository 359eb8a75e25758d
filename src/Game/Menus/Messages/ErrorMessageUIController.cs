using R3;

namespace Bravonauts.Menus;

/// <summary>The panel in which grown-ups read what went wrong, and may choose how to go on.</summary>
public sealed class ErrorMessageUIController : UIControllerBase, IErrorMessageUIController
{
    [Required] public UIView? uiView;

    /// <summary>Copies of messages lie in it.</summary>
    [Required] public UIRect? errorMessageUIParent;

    /// <summary>Each closes the panel. Those that answer a question must be among them too.</summary>
    public List<Button> hiderButtons = [];
    public List<Button> continueYesButtons = [];
    public List<Button> continueNoButtons = [];
    public CanvasGroup? yesButtonParent;
    public CanvasGroup? noButtonParent;

    private SceneObject? latestError;
    private Tween? yesFadeTween;
    private Tween? noFadeTween;

    public Observable<Unit> ErrorMessageObservable(SceneObject template) => Cold.Defer(() =>
    {
        ShowNonReactiveErrorMessage(template);
        return hiderButtons.AnyClicked().Take(1);
    });

    public Observable<bool> ContinuableErrorMessageObservable(SceneObject template) => Cold.Defer(() =>
    {
        ShowHideCanvasGroup.Show(true, yesButtonParent, ref yesFadeTween);
        ShowHideCanvasGroup.Show(true, noButtonParent, ref noFadeTween);
        ShowNonReactiveErrorMessage(template);
        return continueYesButtons.AnyClicked().Select(_ => true).Merge(continueNoButtons.AnyClicked().Select(_ => false)).Take(1);
    });

    public void ShowNonReactiveErrorMessage(SceneObject template)
    {
        // The newest message is the one that counts.
        latestError?.Destroy();
        latestError = template.Spawn(errorMessageUIParent!.Transform);
        latestError.SetActive(true);
        uiView!.Show();
    }

    protected override void OnStart() => hiderButtons.AnyClicked().Subscribe(_ => Close()).AddTo(this);

    private void Close()
    {
        uiView!.Hide();
        ShowHideCanvasGroup.Hide(false, yesButtonParent, ref yesFadeTween);
        ShowHideCanvasGroup.Hide(false, noButtonParent, ref noFadeTween);
        latestError?.Destroy();
        latestError = null;
    }
}
