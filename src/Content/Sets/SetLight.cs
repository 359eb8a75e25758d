using System.Numerics;

namespace Bravonauts.Content.Sets;

/// <summary>
/// The light of a place: sun, sky, the line around figures, and what floats in the air. <see cref="Lights"/> has them by name.
/// A room takes one with <c>Lights.Stage.AddTo(scene, width)</c>, a landscape with <c>Landscape.Town with { Light = Lights.Night }</c>.
/// </summary>
public sealed record SetLight
{
    /// <summary>How many degrees the sun stands above the ground.</summary>
    public float SunHeight { get; init; } = 46;

    /// <summary>Degrees from which it comes: 0 from behind the child, 90 from the left, 180 from behind the stage.</summary>
    public float SunSide { get; init; } = 32;

    public Color Sun { get; init; } = new(1, 0.96f, 0.88f);

    public float SunStrength { get; init; } = 1;

    public float ShadowStrength { get; init; } = 1;

    /// <summary>What the sun shines through.</summary>
    public LightPattern? Pattern { get; init; }

    public Color SkyTop { get; init; } = Color.FromHex("4FB2F2");

    public Color? SkyMiddle { get; init; }

    public Color SkyBottom { get; init; } = Color.FromHex("DDF4FF");

    /// <summary>A wide shine in the sky, around a sun or moon that stands there; black for none.</summary>
    public Color Glow { get; init; } = Color.Black;

    /// <summary>Where the glow is, as seen from the middle of the stage.</summary>
    public Vector3 GlowWay { get; init; } = new(0.25f, 0.1f, 1);

    public Color Haze { get; init; } = Color.FromHex("CFECFA");

    /// <summary>Where haze begins and where it hides everything, from the camera on.</summary>
    public Vector2 HazeRange { get; init; } = new(22, 95);

    /// <summary>The light where the sun does not reach, from above and from below.</summary>
    public Color Above { get; init; } = Color.FromHex("C6DCF2");

    public Color Below { get; init; } = Color.FromHex("A89A8C");

    /// <summary>From beside the camera: it lights faces and hardly the floor.</summary>
    public Color Front { get; init; } = Color.FromHex("5C5855");

    /// <summary>The bright line around figures, at the left and at the right.</summary>
    public Color LeftRim { get; init; } = Color.Black;

    public Color RightRim { get; init; } = Color.Black;

    public int CloudCount { get; init; }

    public Color Clouds { get; init; } = Color.White;

    /// <summary>Puts up what belongs to the light in a place this wide: moon and stars, falling snow, beams.</summary>
    public Action<Scene, float>? Air { get; init; }

    /// <param name="width">Of the stage.</param>
    public SceneLook AddTo(Scene scene, float width)
    {
        scene.Create("Sun").Add<Light>(light =>
        {
            (light.color, light.intensity, light.shadowStrength) = (Sun, SunStrength, ShadowStrength);
            Pattern?.PutBefore(light);
        }).Transform.LocalEulerAngles = new Vector3(SunHeight, SunSide, 0);
        Air?.Invoke(scene, width);
        return scene.Create("Sky").Add<SceneLook>(look =>
        {
            (look.skyTop, look.skyMiddle, look.skyBottom) = (SkyTop, SkyMiddle, SkyBottom);
            (look.skyGlow, look.skyGlowWay) = (Glow, GlowWay);
            (look.fogColor, look.fogRange) = (Haze, HazeRange);
            (look.ambientTop, look.ambientBottom, look.frontLight) = (Above, Below, Front);
            (look.leftRim, look.rightRim) = (LeftRim, RightRim);
        });
    }
}
