/*
 * Moves the whole arrow panel sideways between OffscreenX and 0, and makes single arrows pulse on
 * request. Waking fetches the UIRect that Hide and Show work on, so it has to come first. Both
 * share one slide tween, which is killed before the panel is placed anew.
 */
using System.Numerics;
using quillory.prototyping.mazes;

namespace quillory.prototyping.starbrave.maze;

/// <summary>Four arrows that slide in once the vehicle has arrived. One of them pulses as a hint.</summary>
public sealed class MotorbikeMazeButtonPanel : Component
{
    public float OffscreenX = 575;
    [Required] public Transform? buttonRight;
    [Required] public Transform? buttonLeft;
    [Required] public Transform? buttonUp;
    [Required] public Transform? buttonDown;

    private UIRect rectTransform = null!;
    private Vector2 startPosition;
    private Tween? slide;

    /// <summary>The arrows have slid in.</summary>
    public event Action? OnShown;

    public void Hide()
    {
        // A slide still under way would pull the panel back into view after it was placed outside.
        slide?.Kill();
        startPosition = rectTransform.AnchoredPosition with { X = OffscreenX };
        rectTransform.AnchoredPosition = startPosition;
    }

    public void Show()
    {
        // Each slide begins from outside, even if the panel is already visible. OutBack carries it
        // a little past 0 before it settles.
        Hide();
        slide = Tweens.Value(() => rectTransform.AnchoredPosition.X, x => rectTransform.AnchoredPosition = startPosition with { X = x }, 0,
            0.3f).Ease(Ease.OutBack).Target(this).OnComplete(() => OnShown?.Invoke());
    }

    public void SignalButton(MazeDirection direction)
    {
        Transform? button = direction switch
        {
            MazeDirection.Left => buttonLeft,
            MazeDirection.Right => buttonRight,
            MazeDirection.Up => buttonUp,
            MazeDirection.Down => buttonDown,
            _ => null,
        };
        if (button != null)
        {
            Pulse(button);
        }
    }

    private static void Pulse(Transform button)
    {
        const float large = 1.25f;
        const float seconds = 0.125f;
        // A hint may come while the last pulse still runs. Ending that and returning to size 1
        // keeps the arrow from staying enlarged; the pulse goes to 1.25 and back in a quarter of a
        // second.
        button.KillTweens();
        button.LocalScale = Vector3.One;
        button.ScaleTo(large, seconds).Ease(Ease.OutQuad).OnComplete(() => button.ScaleTo(1, seconds).Ease(Ease.InQuad));
    }

    protected override void OnWake()
    {
        rectTransform = Get<UIRect>()!;
        Hide();
    }
}
