/*
 * Swaps a button between its play and pause pictures, and slides a panel between its hidden height
 * and its resting place. The panel's view is switched on before it slides in, and off only once it
 * has slid out. One flag covers both directions, so a request that comes during a slide is
 * dropped, not queued.
 */
using System.Numerics;

namespace Bravonauts.Mixing;

/// <summary>Shows what a tap would do: play or pause.</summary>
public sealed class MixItUpPlayButton : Component
{
    [Required] public SceneObject? playImage;
    [Required] public SceneObject? pauseImage;

    private Vector3 startPos;

    /// <summary>
    /// Leaves one of the two pictures on: pause for true, play for false.
    /// </summary>
    public void ToggleGraphic(bool isSelected)
    {
        pauseImage!.SetActive(isSelected);
        playImage!.SetActive(!isSelected);
    }

    public void ResetPosition()
    {
        Transform.LocalPosition = startPos;
        Transform.LocalRotation = Quaternion.Identity;
    }

    protected override void OnWake() => startPos = Transform.LocalPosition;
}

/// <summary>Slides the toy into the picture and out again.</summary>
public sealed class MixItUpUIController : Component
{
    [Required] public SceneObject? mixerView;
    [Required] public UIRect? rectTransform;

    /// <summary>How high the hidden panel hangs.</summary>
    public float hiddenPosition = 1550;

    private bool isAnimating;

    public void Show()
    {
        if (isAnimating)
        {
            return;
        }

        mixerView!.SetActive(true);
        // Starts the slide from the hidden height even if the panel already stands open. X is kept
        // here and runs to 0 with the slide.
        rectTransform!.AnchoredPosition = GetHiddenPosition(rectTransform.AnchoredPosition);
        Slide(Vector2.Zero, 0.75f, Ease.OutQuad, null);
    }

    /// <summary>
    /// During a slide nothing happens, and onComplete is not called either.
    /// </summary>
    public void Hide(Action? onComplete = null)
    {
        if (!isAnimating)
        {
            Slide(new Vector2(0, hiddenPosition), 0.25f, Ease.InQuad, () =>
            {
                // Runs while the view is still active; it is switched off afterwards.
                onComplete?.Invoke();
                mixerView!.SetActive(false);
            });
        }
    }

    public Vector2 GetHiddenPosition(Vector2 current) => current with { Y = hiddenPosition };

    protected override void OnWake()
    {
        rectTransform!.AnchoredPosition = GetHiddenPosition(rectTransform.AnchoredPosition);
        mixerView!.SetActive(false);
    }

    private void Slide(Vector2 to, float seconds, Ease ease, Action? then)
    {
        isAnimating = true;
        rectTransform!.Tween(static panel => panel.AnchoredPosition, static (panel, place) => panel.AnchoredPosition = place, to, seconds)
            .Ease(ease)
            .OnComplete(() =>
            {
                // Cleared first, so the follow-up already finds the panel idle.
                isAnimating = false;
                then?.Invoke();
            });
    }
}
