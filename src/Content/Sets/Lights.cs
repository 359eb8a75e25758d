/*
 * Describes eight moods of sun, sky, haze and air as shared values, which a Landscape takes as its
 * Light. Landscape.AddTo first lets the light add itself to the scene, then reads CloudCount and
 * Clouds to place and tint the clouds, and Haze to tint the feet of the hills. Air is a function,
 * since what floats about needs a scene and a stage width that a shared value cannot know
 * beforehand. The eight are created together, so using any one of them also asks for
 * LightPattern.Ripples, which Underwater holds.
 */
using System.Numerics;

namespace Bravonauts.Content.Sets;

/// <summary>The eight lights. A place takes the one that its page names, and changes what it wants to have otherwise.</summary>
public static class Lights
{
    /// <summary>A sunny morning.</summary>
    public static readonly SetLight Day = new()
    {
        LeftRim = Color.FromHex("8FA6B8"),
        RightRim = Color.FromHex("D8CCB0"),
        CloudCount = 6,
    };

    /// <summary>The sun stands low behind the hills and gilds every edge.</summary>
    public static readonly SetLight Evening = new()
    {
        SunHeight = 30,
        SunSide = 62,
        Sun = Color.FromHex("FFC888"),
        SunStrength = 1.4f,
        SkyTop = Color.FromHex("6B4A9E"),
        SkyMiddle = Color.FromHex("EE7E8E"),
        SkyBottom = Color.FromHex("FFB866"),
        Glow = Color.FromHex("C88A3C"),
        GlowWay = new Vector3(-0.13f, 0.06f, 1),
        Haze = Color.FromHex("F0A084"),
        HazeRange = new Vector2(18, 90),
        Above = Color.FromHex("C4A2D4"),
        Below = Color.FromHex("B07C84"),
        Front = Color.FromHex("84685E"),
        LeftRim = Color.FromHex("FFC061"),
        RightRim = Color.FromHex("FF8FA0"),
        CloudCount = 3,
        Clouds = Color.FromHex("FFC2AC"),
        Air = (scene, width) =>
        {
            // At z 57 the sun stands behind the hills, whose centres lie at z 49 at the most in a
            // landscape with three rows. GlowWay leans to the same side: -9 / 57 is about -0.16,
            // against its -0.13, so move both together. The place is fixed and does not follow the
            // width of the stage.
            Skies.EveningSun.AddTo(scene, new Vector3(-9, 7.2f, 57), 0, 4.4f);
            // Close to the colour of Sun, so that the dust seems lit by it. A copy that sets its
            // own Air loses both of these calls and has to repeat what it wants to keep.
            Airs.AddDust(scene, width, Color.FromHex("FFD79A"));
        },
    };

    /// <summary>The sun has just gone: blue all around, a rest of pink behind the hills, and every lamp counts.</summary>
    public static readonly SetLight BlueHour = new()
    {
        SunHeight = 34,
        SunSide = -52,
        Sun = Color.FromHex("A9B4FF"),
        SunStrength = 0.62f,
        SkyTop = Color.FromHex("2A3A94"),
        SkyMiddle = Color.FromHex("6E6FC6"),
        SkyBottom = Color.FromHex("F7AFA6"),
        Glow = Color.FromHex("8A5A78"),
        GlowWay = new Vector3(-0.2f, 0.04f, 1),
        Haze = Color.FromHex("8486CC"),
        HazeRange = new Vector2(15, 78),
        Above = Color.FromHex("7F86CE"),
        Below = Color.FromHex("6E628E"),
        Front = Color.FromHex("9A8274"),
        LeftRim = Color.FromHex("FFB48A"),
        RightRim = Color.FromHex("9FB6FF"),
        CloudCount = 3,
        Clouds = Color.FromHex("A79ADA"),
        Air = (scene, width) =>
        {
            // Keeps the stars out of the pale foot of the sky, where SkyBottom is still pink.
            // Night and Space are darker down there and leave the limit at its default.
            Airs.AddStars(scene, width, lowest: 10);
            Airs.AddFireflies(scene, width);
        },
    };

    /// <summary>Moonlight. Windows and lamps do the rest: let them <see cref="Shining.Shine"/>.</summary>
    public static readonly SetLight Night = new()
    {
        SunHeight = 42,
        SunSide = -48,
        Sun = Color.FromHex("8FB0FF"),
        SunStrength = 0.5f,
        SkyTop = Color.FromHex("0F1440"),
        SkyMiddle = Color.FromHex("1B2868"),
        SkyBottom = Color.FromHex("3C5298"),
        Glow = Color.FromHex("4664B8"),
        GlowWay = new Vector3(0.1f, 0.144f, 1),
        Haze = Color.FromHex("263A7E"),
        HazeRange = new Vector2(13, 62),
        Above = Color.FromHex("4C60B4"),
        Below = Color.FromHex("4A4480"),
        Front = Color.FromHex("B0927A"),
        LeftRim = Color.FromHex("7FA0F0"),
        RightRim = Color.FromHex("C4D8FF"),
        Air = (scene, width) =>
        {
            // Only the moon that one sees: the light's direction is set apart from it by SunHeight
            // and SunSide, so moving it turns no shadow. The glow should follow it, though, as 7 /
            // 57 is about 0.12 and GlowWay has 0.1 for x.
            Skies.Moon.AddTo(scene, new Vector3(7, 13, 57), 0, 1.5f);
            // No lower limit here, unlike BlueHour, as this sky stays dark blue down to the
            // horizon.
            Airs.AddStars(scene, width);
            Airs.AddFireflies(scene, width);
        },
    };

    /// <summary>Spotlights on whoever plays, coloured light from behind, and the rest of the room in the half-dark.</summary>
    public static readonly SetLight Stage = new()
    {
        SunHeight = 52,
        SunSide = 14,
        Sun = Color.FromHex("FFE8CC"),
        SunStrength = 0.34f,
        SkyTop = Color.FromHex("2E2458"),
        SkyBottom = Color.FromHex("5A4590"),
        Haze = Color.FromHex("3A2560"),
        HazeRange = new Vector2(14, 42),
        Above = Color.FromHex("8A78B8"),
        Below = Color.FromHex("80607C"),
        Front = Color.FromHex("826C5E"),
        LeftRim = Color.FromHex("FF7AB8"),
        RightRim = Color.FromHex("6AD8FF"),
        Air = (scene, width) =>
        {
            // SunStrength is 0.34, the lowest value set among these lights, so the players depend
            // on these lamps to stand out from the half-dark. Without them the coloured rims would
            // outshine the faces.
            Shining.AddFrontLights(scene, width, Color.FromHex("FFE6C4"));
            // Nearly the colour of the front lights, so that the dust seems to hang in their
            // beams.
            Airs.AddDust(scene, width, Color.FromHex("FFE2B0"));
        },
    };

    /// <summary>A hard white sun in a dark sky full of stars.</summary>
    public static readonly SetLight Space = new()
    {
        SunHeight = 36,
        SunSide = 52,
        Sun = Color.FromHex("FFF4E0"),
        SunStrength = 1.35f,
        SkyTop = Color.FromHex("0C0A2E"),
        SkyMiddle = Color.FromHex("1E1654"),
        SkyBottom = Color.FromHex("4A3490"),
        Glow = Color.FromHex("5A3AA0"),
        GlowWay = new Vector3(-0.3f, 0.1f, 1),
        Haze = Color.FromHex("46348C"),
        HazeRange = new Vector2(20, 110),
        Above = Color.FromHex("8474D0"),
        Below = Color.FromHex("6A569E"),
        Front = Color.FromHex("6E6260"),
        LeftRim = Color.FromHex("FFB98A"),
        RightRim = Color.FromHex("6AE8F0"),
        Air = (scene, width) => Airs.AddStars(scene, width),
    };

    /// <summary>Sunlight through waves: it ripples over everybody.</summary>
    public static readonly SetLight Underwater = new()
    {
        SunHeight = 68,
        SunSide = 20,
        Sun = Color.FromHex("F4FFEC"),
        SunStrength = 0.8f,
        Pattern = LightPattern.Ripples,
        SkyTop = Color.FromHex("A8F4EC"),
        SkyMiddle = Color.FromHex("5CCFDA"),
        SkyBottom = Color.FromHex("2A8CC4"),
        Haze = Color.FromHex("3496C6"),
        HazeRange = new Vector2(10, 48),
        Above = Color.FromHex("9CD2E4"),
        Below = Color.FromHex("6C90AC"),
        Front = Color.FromHex("86766C"),
        LeftRim = Color.FromHex("A8F8F0"),
        RightRim = Color.FromHex("88D8FF"),
        Air = (scene, width) =>
        {
            // A colour of six hex digits says nothing of transparency, so the alpha is set apart;
            // at 0.22 the scene shows through the rays. They are things in the scene, while the
            // ripples on the figures come from Pattern, so either can change without the other.
            Airs.AddRays(scene, width, Color.FromHex("BFF8F0").WithAlpha(0.22f));
            Airs.AddBubbles(scene, width);
        },
    };

    /// <summary>A low winter sun. The snow throws its light back from below.</summary>
    public static readonly SetLight Snow = new()
    {
        SunHeight = 36,
        SunSide = 50,
        Sun = Color.FromHex("FFEED2"),
        SunStrength = 1.25f,
        SkyTop = Color.FromHex("5AA6E6"),
        SkyMiddle = Color.FromHex("A4D0F4"),
        SkyBottom = Color.FromHex("FFF0E4"),
        Haze = Color.FromHex("DCE8FA"),
        HazeRange = new Vector2(18, 80),
        Above = Color.FromHex("BCD4FA"),
        Below = Color.FromHex("C4CCE8"),
        Front = Color.FromHex("5C544E"),
        LeftRim = Color.FromHex("FFF0D0"),
        RightRim = Color.FromHex("C0DCFF"),
        CloudCount = 4,
        Air = (scene, width) => Airs.AddSnowfall(scene, width),
    };
}
