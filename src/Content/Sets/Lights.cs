using System.Numerics;

namespace Bravonauts.Content.Sets;

/// <summary>The seven lights. A place takes the one that its page names, and changes what it wants to have otherwise.</summary>
public static class Lights
{
    /// <summary>A sunny morning.</summary>
    public static readonly SetLight Day = new()
    {
        RightRim = Color.FromHex("C8BFA8"),
        LeftRim = Color.FromHex("8FA6B8"),
    };

    /// <summary>The sun stands low behind the hills and gilds every edge.</summary>
    public static readonly SetLight Evening = new()
    {
        SunHeight = 24,
        SunSide = 68,
        Sun = Color.FromHex("FFCF94"),
        SkyTop = Color.FromHex("6B4A9E"),
        SkyMiddle = Color.FromHex("F08A8E"),
        SkyBottom = Color.FromHex("FFD08A"),
        Glow = Color.FromHex("FFE9A0"),
        GlowWay = new Vector3(-0.22f, 0.07f, 1),
        Haze = Color.FromHex("F0A88E"),
        HazeRange = new Vector2(20, 100),
        Above = Color.FromHex("C0A4DC"),
        Below = Color.FromHex("B07C84"),
        Front = Color.FromHex("7E6660"),
        LeftRim = Color.FromHex("FFC061"),
        RightRim = Color.FromHex("FF8FA0"),
        Clouds = Color.FromHex("FFC9B4"),
        Air = (scene, width) => Airs.AddDust(scene, width, Color.FromHex("FFD79A")),
    };

    /// <summary>Moonlight. Windows and lamps do the rest: let them <see cref="Shining.Shine"/>.</summary>
    public static readonly SetLight Night = new()
    {
        SunHeight = 42,
        SunSide = -48,
        Sun = Color.FromHex("9DB8FF"),
        SunStrength = 0.6f,
        SkyTop = Color.FromHex("0F1440"),
        SkyMiddle = Color.FromHex("1D2C6E"),
        SkyBottom = Color.FromHex("44599F"),
        Glow = Color.FromHex("6E8AD8"),
        GlowWay = new Vector3(0.24f, 0.14f, 1),
        Haze = Color.FromHex("2F4488"),
        HazeRange = new Vector2(15, 70),
        Above = Color.FromHex("7284CE"),
        Below = Color.FromHex("54508C"),
        Front = Color.FromHex("8A7E92"),
        LeftRim = Color.FromHex("7FA0F0"),
        RightRim = Color.FromHex("B9D0FF"),
        Clouds = Color.FromHex("4A5E9E"),
        Air = (scene, width) =>
        {
            Airs.AddStars(scene, width);
            Airs.AddFireflies(scene, width);
            Skies.Moon.AddTo(scene, new Vector3(14, 11.4f, 56), 0, 1.5f);
        },
    };

    /// <summary>A warm light from the front, coloured ones from behind, and the rest of the room in the half-dark.</summary>
    public static readonly SetLight Stage = new()
    {
        SunHeight = 50,
        SunSide = 14,
        Sun = Color.FromHex("FFEBD2"),
        SunStrength = 0.62f,
        SkyTop = Color.FromHex("2E2458"),
        SkyBottom = Color.FromHex("5A4590"),
        Haze = Color.FromHex("4A3A80"),
        HazeRange = default,
        Above = Color.FromHex("9C8CCB"),
        Below = Color.FromHex("8A6482"),
        Front = Color.FromHex("786A66"),
        LeftRim = Color.FromHex("FF7AB8"),
        RightRim = Color.FromHex("6AD8FF"),
        Clouds = Color.FromHex("6A589C"),
        Air = (scene, width) => Airs.AddDust(scene, width, Color.FromHex("FFE2B0")),
    };

    /// <summary>A hard white sun in a dark sky full of stars.</summary>
    public static readonly SetLight Space = new()
    {
        SunHeight = 34,
        SunSide = 58,
        Sun = Color.FromHex("FFF6E6"),
        SunStrength = 1.05f,
        SkyTop = Color.FromHex("0C0A2E"),
        SkyMiddle = Color.FromHex("231A5C"),
        SkyBottom = Color.FromHex("5B3C9C"),
        Glow = Color.FromHex("C05AA8"),
        GlowWay = new Vector3(-0.3f, 0.1f, 1),
        Haze = Color.FromHex("46348C"),
        HazeRange = new Vector2(24, 130),
        Above = Color.FromHex("7A6CC8"),
        Below = Color.FromHex("5E4E9C"),
        Front = Color.FromHex("605A6C"),
        LeftRim = Color.FromHex("FFB98A"),
        RightRim = Color.FromHex("6AE8F0"),
        Clouds = Color.FromHex("6A52B0"),
        Air = (scene, width) => Airs.AddStars(scene, width),
    };

    /// <summary>Sunlight through waves: it ripples over everybody.</summary>
    public static readonly SetLight Underwater = new()
    {
        SunHeight = 70,
        SunSide = 20,
        Sun = Color.FromHex("E6FFF2"),
        SunStrength = 0.85f,
        Pattern = LightPattern.Ripples,
        SkyTop = Color.FromHex("A8F4EC"),
        SkyMiddle = Color.FromHex("5CCFDA"),
        SkyBottom = Color.FromHex("2A8CC4"),
        Haze = Color.FromHex("3A9CC8"),
        HazeRange = new Vector2(11, 58),
        Above = Color.FromHex("A4DCE8"),
        Below = Color.FromHex("5C90B0"),
        Front = Color.FromHex("6A6E70"),
        LeftRim = Color.FromHex("A8F8F0"),
        RightRim = Color.FromHex("88D8FF"),
        Clouds = Color.FromHex("7FD6E4"),
        Air = (scene, width) =>
        {
            Airs.AddRays(scene, width, Color.FromHex("BFF8F0").WithAlpha(0.22f));
            Airs.AddBubbles(scene, width);
        },
    };

    /// <summary>A low winter sun. The snow throws its light back from below.</summary>
    public static readonly SetLight Snow = new()
    {
        SunHeight = 32,
        SunSide = 52,
        Sun = Color.FromHex("FFF0D6"),
        SkyTop = Color.FromHex("6FB2E8"),
        SkyBottom = Color.FromHex("EEF4FF"),
        Haze = Color.FromHex("DCE8FA"),
        HazeRange = new Vector2(18, 80),
        Above = Color.FromHex("B4CEF6"),
        Below = Color.FromHex("B8C6E8"),
        Front = Color.FromHex("585450"),
        LeftRim = Color.FromHex("FFF0D0"),
        RightRim = Color.FromHex("C0DCFF"),
        Air = (scene, width) => Airs.AddSnowfall(scene, width),
    };
}
