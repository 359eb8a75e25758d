namespace Bravonauts.Places.WinterSports;

/// <summary>
/// The shape of the slope. It lies high above the valley, where no other camera sees it, and runs down to the right and towards the child.
/// A place on it is so far down, and so far aside: behind the middle line as the child sees it, or before it if below 0.
/// </summary>
internal static class Piste
{
    public const float Length = 176;

    /// <summary>How far it reaches aside, before the middle line and behind it.</summary>
    public const float Front = -16;
    public const float Back = 34;

    /// <summary>How much lower each unit of the way is.</summary>
    private const float Steepness = 0.27f;

    public static readonly Vector3 Top = new(-80, 108, 190);
    public static readonly Vector3 Down = Vector3.Normalize(new Vector3(0.88f, 0, -0.475f));
    public static readonly Vector3 Aside = new(-Down.Z, 0, Down.X);

    /// <summary>Where small ramps throw up whoever comes over them.</summary>
    public static readonly float[] Ramps = [44, 90, 134];

    public static Vector3 At(float way, float aside) => Top + Down * way + Aside * aside + new Vector3(0, Height(way, aside), 0);

    /// <summary>From the top's height.</summary>
    private static float Height(float way, float aside)
    {
        float swell = 0.3f * MathF.Sin(way * 0.19f) + 0.16f * MathF.Sin(way * 0.43f + aside * 0.35f);
        float ridge = 5.5f * Smooth((aside - 7) / 20);
        float hollow = -3 * Smooth((-aside - 7) / 9);
        return -Steepness * way + swell + ridge + hollow;
    }

    private static float Smooth(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }
}
