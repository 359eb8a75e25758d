/*
 * Moves the drawn height of a sprite toward a target, frame by frame, from the call of
 * AnimateHeigh until more than duration seconds have passed.
 */
namespace BulkaValorix.VFX;

/// <summary>Lets the picture beside it grow or shrink to a height; its width stays.</summary>
public sealed class AnimateSpriteSize : Component
{
    public float duration;

    private SpriteRenderer renderer = null!;
    private float target;
    private float current;
    private bool animate;

    /// <summary>
    /// Setting the time back to 0 lets a call during a running animation start over with the new
    /// target.
    /// </summary>
    public void AnimateHeigh(float height) => (target, current, animate) = (height, 0, true);

    protected override void OnWake() => renderer = Get<SpriteRenderer>()!;

    protected override void OnUpdate()
    {
        if (!animate)
        {
            return;
        }

        current += Time.Delta;
        if (current > duration)
        {
            animate = false;
            return;
        }

        renderer.size = renderer.DrawnSize with { Y = Scalars.Lerp(renderer.DrawnSize.Y, target, Scalars.InverseLerp(0, duration, current)) };
    }
}
