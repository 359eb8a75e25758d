namespace Bravonauts.Places.SpaceRescue;

/// <summary>Violet space with apricot clouds of stars; what plays is apricot, turquoise and lemon.</summary>
internal static class SpaceLook
{
    public static readonly Color Apricot = Color.FromHex("FFB27A");
    public static readonly Color Violet = Color.FromHex("5B46B8");
    public static readonly Color Turquoise = Color.FromHex("5CE0E6");
    public static readonly Color Lemon = Color.FromHex("FFE14D");
    public static readonly Color Cream = Color.FromHex("FFF3E2");

    /// <summary>Five colours make ten pairs.</summary>
    public static readonly Color[] Gems =
        [Color.FromHex("FF4D6A"), Color.FromHex("FFC21F"), Color.FromHex("2FD06B"), Color.FromHex("2FA8FF"), Color.FromHex("B35CFF")];

    /// <summary>Of the picture, and of all that the camera takes.</summary>
    public const float FieldOfView = 26;

    public static readonly SetLight Light = Lights.Space with
    {
        SunHeight = 34,
        SunSide = 38,
        SunStrength = 1.15f,
        ShadowStrength = 0.6f,
        SkyTop = Color.FromHex("140C50"),
        SkyMiddle = Color.FromHex("2A1C84"),
        SkyBottom = Color.FromHex("6238AC"),
        Glow = Color.FromHex("C4685A"),
        GlowWay = new Vector3(-0.26f, -0.16f, 1),
        Haze = Color.FromHex("7A55C4"),
        HazeRange = new Vector2(120, 620),
        Above = Color.FromHex("A89AE8"),
        Below = Color.FromHex("B07AA8"),
        Front = Color.FromHex("70625E"),
        LeftRim = Color.FromHex("FFC08A"),
        RightRim = Color.FromHex("7CF0F4"),
        Air = null,
    };

    /// <summary>So far a figure is from what it holds on to in space: nothing is below it.</summary>
    public const float Bottomless = -1e6f;
}
