namespace Bravonauts.Menus;

/// <summary>Fades parts of a menu in and out. Hand in one slot for each group: a new fade ends the one before it.</summary>
public static class ShowHideCanvasGroup
{
    public static void Show(bool forceInstant, CanvasGroup? group, ref Tween? fade)
    {
        fade?.Kill();
        if (group is null or { IsDestroyed: true })
        {
            return;
        }

        group.alpha = forceInstant ? 1 : 0;
        group.SceneObject.SetActive(true);
        fade = forceInstant ? null : group.FadeTo(1, UICONST.Duration_Fade).Ease(UICONST.Ease_FadeIn);
    }

    public static void Hide(bool forceInstant, CanvasGroup? group, ref Tween? fade)
    {
        fade?.Kill();
        if (group is null or { IsDestroyed: true })
        {
            return;
        }

        if (forceInstant)
        {
            group.alpha = 0;
            group.SceneObject.SetActive(false);
            fade = null;
            return;
        }

        fade = group.FadeTo(0, UICONST.Duration_Fade).Ease(UICONST.Ease_FadeOut).OnComplete(() => group.SceneObject.SetActive(false));
    }
}
