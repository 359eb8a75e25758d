namespace Bravonauts.App;

/// <summary>Belongs on the top object of each panel's template, beside a canvas group.</summary>
public sealed class UIPanel : Component
{
    private CanvasGroup canvasGroup = null!;

    /// <summary>The one that opened it.</summary>
    public IUIController? UIController { get; private set; }

    public void Setup(IUIController controller) => UIController = controller;

    public void ClosePanel() => UIController?.CloseActivePanel();

    /// <summary>By real time; a running fade gives way to this one.</summary>
    public void FadeIn(float seconds) => Fade(1, seconds);

    /// <inheritdoc cref="FadeIn"/>
    public void FadeOut(float seconds) => Fade(0, seconds);

    /// <summary>Whether it takes touches.</summary>
    public void SetActive(bool active) => canvasGroup.interactable = canvasGroup.blocksRays = active;

    protected override void OnWake()
    {
        canvasGroup = Get<CanvasGroup>() ?? SceneObject.Add<CanvasGroup>();
        canvasGroup.alpha = 0;
    }

    private void Fade(float alpha, float seconds)
    {
        Tweens.Kill(this);
        canvasGroup.FadeTo(alpha, seconds).Ease(Ease.Linear).Clock(TweenClock.Real).Target(this);
    }
}
