/*
 * Adds to the twitching star an event at each twitch and, on request, a pulse of the disc.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Menus;

/// <summary>Marks new things elsewhere than in the row of places. Of many badges each twitches in its own time.</summary>
public sealed class NewContentBadge : TwitchingStar
{
    public bool enableScale;
    public Vector3 scale = new(1.2f);
    public float scaleOpenDuration = 0.3f;
    public float scaleCloseDuration = 0.2f;
    public Ease openEasing = Ease.Linear;
    public Ease closeEasing = Ease.Linear;
    public FloatRange durationRange = (10, 30);

    private readonly Subject<Unit> onShake = new();

    public Observable<Unit> OnShake => onShake;

    /// <summary>
    /// Read once each time the badge is activated, so the picked interval holds until the next
    /// SetActive.
    /// </summary>
    protected override float SecondsBetweenShakes => durationRange.Pick(Rng.Source);

    public void Scale()
    {
        if (enableScale && circle.Exists())
        {
            // The way back to size 1 starts when the growth is complete.
            circle.Transform.ScaleTo(scale, scaleOpenDuration).Ease(openEasing)
                .OnComplete(() => circle.Transform.ScaleTo(1, scaleCloseDuration).Ease(closeEasing));
        }
    }

    protected override void OnShaking() => onShake.OnNext(Unit.Default);
}
