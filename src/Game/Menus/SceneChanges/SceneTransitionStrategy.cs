using System.Numerics;
using R3;

namespace Bravonauts.Menus;

/// <summary>Something that covers the screen and uncovers it.</summary>
public abstract class SceneTransitionStrategy : Component
{
    public abstract void ShowTransitionOverlay(bool forceInstant);

    public abstract void HideTransitionOverlay(bool forceInstant);

    /// <summary>Reveals a scene that has just begun: covers it at once, and uncovers it when its first frames are over.</summary>
    public virtual void DoSceneTransition()
    {
        ShowTransitionOverlay(true);
        After.Seconds(0.1f).Subscribe(_ => HideTransitionOverlay(false)).AddTo(this);
    }
}

/// <summary>A circle that grows over the screen and shrinks away.</summary>
public sealed class BlackCircleSceneTransitionStrategy : SceneTransitionStrategy
{
    private const float Covering = 3;

    [Required] public Transform? maskTransform;
    public float showDuration = 1;
    public float hideDuration = 1;
    public Ease showEasing = Ease.InElastic;
    public Ease hideEasing = Ease.OutBounce;

    private Tween? blackCircleTween;

    public override void ShowTransitionOverlay(bool forceInstant) => ScaleTo(Covering, forceInstant, showDuration, showEasing);

    public override void HideTransitionOverlay(bool forceInstant) => ScaleTo(0, forceInstant, hideDuration, hideEasing);

    private void ScaleTo(float size, bool forceInstant, float duration, Ease ease)
    {
        blackCircleTween?.Kill();
        if (forceInstant)
        {
            maskTransform!.LocalScale = new Vector3(size);
            return;
        }

        blackCircleTween = maskTransform!.ScaleTo(size, duration).Ease(ease);
    }
}

/// <summary>A blue sheet that fades.</summary>
public sealed class BlueBlockerSceneTransitionStrategy : SceneTransitionStrategy
{
    public CanvasGroup? blueBlocker;

    private Tween? blueBlockerTween;

    public override void ShowTransitionOverlay(bool forceInstant) => ShowHideCanvasGroup.Show(forceInstant, blueBlocker, ref blueBlockerTween);

    public override void HideTransitionOverlay(bool forceInstant) => ShowHideCanvasGroup.Hide(forceInstant, blueBlocker, ref blueBlockerTween);
}

/// <summary>Lets go of the splash picture that lies over the first frames of the menu. Once: then it is gone.</summary>
public sealed class HideSplashSceneTransitionStrategy : SceneTransitionStrategy
{
    public CanvasGroup? splashScreen;

    private Tween? splashTween;

    public override void ShowTransitionOverlay(bool forceInstant) => ShowHideCanvasGroup.Show(forceInstant, splashScreen, ref splashTween);

    public override void HideTransitionOverlay(bool forceInstant) => ShowHideCanvasGroup.Hide(forceInstant, splashScreen, ref splashTween);

    public override void DoSceneTransition()
    {
        if (splashScreen is null or { IsDestroyed: true })
        {
            return;
        }

        ShowTransitionOverlay(true);
        After.Seconds(0.1f).Subscribe(_ =>
        {
            HideTransitionOverlay(false);
            splashTween?.OnComplete(splashScreen.SceneObject.Destroy);
        }).AddTo(this);
    }
}
