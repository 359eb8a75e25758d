/*
 * Gives splash pictures one way to be shown and hidden, so that a plain view and an animated logo
 * can stand in for each other. The view passes both calls on; the logo also handles its sound and
 * footnote, and can be hidden before it was ever played.
 */
using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>One of the pictures with which the app begins.</summary>
public abstract class SplahPart : Component
{
    public abstract void Show();

    public abstract void Hide(bool instantAction);
}

public sealed class UIViewSplahPart : SplahPart
{
    [Required] public UIView? view;

    public override void Show() => view!.Show();

    public override void Hide(bool instantAction) => view!.Hide(instantAction);
}

/// <summary>A moving logo with its sound, and what stands below it.</summary>
public sealed class AnimatedSplashScreenPlayer : SplahPart
{
    private const float SecondsToFade = 0.3f;

    [Required] public AnimatedSplash? animatedSplash;
    [Required] public Image? footnote;

    private bool isPlaying;

    public override void Show()
    {
        isPlaying = true;
        animatedSplash!.Play();
        footnote!.SceneObject.SetActive(true);
    }

    public override void Hide(bool instantAction)
    {
        // Hidden before its first Show, the logo has nothing to stop, and switching off the
        // footnote is all that happens.
        if (instantAction)
        {
            footnote!.SceneObject.SetActive(false);
        }

        if (isPlaying)
        {
            Log.Info("HIDEEE");
            float seconds = instantAction ? 0 : SecondsToFade;
            // The footnote must be on for the fade, and an instant hide has just switched it off.
            footnote!.SceneObject.SetActive(true);
            animatedSplash!.StopAndFadeOut(seconds);
            footnote.FadeTo(0, seconds);
        }
    }
}
