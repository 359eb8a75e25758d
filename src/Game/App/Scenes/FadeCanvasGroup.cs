namespace Bravonauts.App;

/// <summary>Fades a canvas in or out, by real time. By itself it uncovers a scene that has just begun.</summary>
public sealed class FadeCanvasGroup : Component
{
    /// <summary>The one beside it, if none is named.</summary>
    public CanvasGroup? canvasGroup;
    public bool fadeOnStart = true;
    public float startFadeTarget;
    public float startFadeDuration = 0.5f;

    private Tween? fade;

    /// <summary>A running fade gives way to this one.</summary>
    public void Fade(float targetValue, float duration)
    {
        fade?.Kill();
        fade = canvasGroup?.FadeTo(targetValue, duration).Ease(Ease.Linear).Clock(TweenClock.Real);
    }

    protected override void OnWake() => canvasGroup ??= Get<CanvasGroup>();

    protected override void OnStart()
    {
        if (fadeOnStart)
        {
            Fade(startFadeTarget, startFadeDuration);
        }
    }
}
