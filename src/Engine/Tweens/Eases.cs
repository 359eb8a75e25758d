namespace Engine;

/// <summary>The published easing equations.</summary>
public static class Eases
{
    private const float Overshoot = 1.70158f;
    private const float Period = 0.3f;

    private enum Family
    {
        Sine,
        Quad,
        Cubic,
        Quart,
        Quint,
        Expo,
        Circ,
        Elastic,
        Back,
        Bounce,
        Flash,
    }

    /// <summary>How much of the way is done after this share of the time. Exactly 0 at the start and 1 at the end.</summary>
    public static float At(this Ease ease, float share)
    {
        if (share <= 0 || share >= 1)
        {
            return share <= 0 ? 0 : 1;
        }

        if (ease is Ease.Linear or Ease.Flash)
        {
            return share;
        }

        int place = (ease == Ease.Unset ? Ease.OutQuad : ease) - Ease.InSine;
        var family = (Family)(place / 3);
        return (place % 3) switch
        {
            0 => In(family, share),
            1 => 1 - In(family, 1 - share),
            _ when share < 0.5f => In(family, share * 2, 1.525f, 1.5f) / 2,
            _ => 1 - In(family, 2 - share * 2, 1.525f, 1.5f) / 2,
        };
    }

    /// <param name="swell">Makes up for the halved overshoot when two ways are put together.</param>
    /// <param name="stretch">The same for the period of elastic.</param>
    private static float In(Family family, float t, float swell = 1, float stretch = 1) => family switch
    {
        Family.Sine => 1 - MathF.Cos(t * MathF.PI / 2),
        Family.Quad or Family.Flash => t * t,
        Family.Cubic => t * t * t,
        Family.Quart => t * t * t * t,
        Family.Quint => t * t * t * t * t,
        Family.Expo => MathF.Pow(2, 10 * (t - 1)),
        Family.Circ => 1 - MathF.Sqrt(1 - t * t),
        Family.Elastic => MathF.Pow(2, 10 * (t - 1)) * MathF.Cos((t - 1) * MathF.Tau / (Period * stretch)),
        Family.Back => t * t * ((Overshoot * swell + 1) * t - Overshoot * swell),
        _ => 1 - Bounced(1 - t),
    };

    private static float Bounced(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
        _ => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
    };
}
