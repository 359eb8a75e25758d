/*
 * Gathers a camera, its stage's lighting and the scene's look into one ViewData. Describe fills
 * the fields that need no further choice first, then passes the same struct by reference to
 * DescribePattern, if the sun has a pattern, and to LampPicker, so both write into data that is
 * already built. Nothing is kept between calls; only the pattern's drift depends on the stage's
 * clock.
 */
using System.Numerics;

namespace Engine.Desktop;

/// <summary>Brings a camera and the scene's light into the form that the shaders read.</summary>
internal static class ViewDescriber
{
    private const float SunStrength = 0.95f;
    private const float AmbientStrength = 0.52f;

    private static readonly Vector3 UsualSunWay = Vector3.Normalize(new Vector3(0.45f, -0.85f, 0.7f));
    private static readonly Color UsualSunColor = new(1, 0.96f, 0.88f);

    public static ViewData Describe(Camera camera)
    {
        Lighting lighting = camera.Stage.Get<Lighting>();
        SceneLook look = lighting.Look;
        Light? sun = lighting.Sun;
        // A scene without any lights gets the usual sun at full strength 1. One that has lights
        // but no sun gets 0, so its other lights stand alone.
        float strength = sun?.intensity ?? (lighting.HasLights ? 0 : 1);
        Vector3 toSun = -(sun?.Transform.Forward ?? UsualSunWay);
        // Sent as its inverse: fog from 20 to 70 gives 1 / 50 = 0.02. An empty or reversed range
        // gives 0 instead of a division by zero.
        float fogDepth = look.fogRange.Y - look.fogRange.X;
        var data = new ViewData
        {
            ToClip = camera.ViewMatrix * DepthRange.ToGl(camera.ProjectionMatrix),
            Eye = new Vector4(camera.Transform.Position, camera.orthographic ? 0 : 1),
            Forward = new Vector4(camera.Transform.Forward, 0),
            ToSun = new Vector4(toSun, 0),
            SunColor = ToLight(sun?.color ?? UsualSunColor) * (strength * SunStrength),
            AmbientTop = ToLight(look.ambientTop) * AmbientStrength,
            AmbientBottom = ToLight(look.ambientBottom) * AmbientStrength,
            FogColor = ToLight(look.fogColor),
            FogRange = new Vector4(look.fogRange.X, fogDepth > 0 ? 1 / fogDepth : 0, 0, 0),
            SkyTop = look.skyTop,
            SkyBottom = look.skyBottom,
            Shadow = new Vector4(sun?.shadowStrength ?? 1, 0, 0, 0),
            Glint = new Vector4((toSun - camera.Transform.Forward).Normalized(), 0),
            SkyMiddle = look.skyMiddle ?? Color.Lerp(look.skyBottom, look.skyTop, 0.5f),
            SkyGlow = look.skyGlow,
            SkyGlowWay = new Vector4(look.skyGlowWay.Normalized(), 0),
            FrontLight = ToLight(look.frontLight),
            LeftRim = ToLight(look.leftRim),
            RightRim = ToLight(look.rightRim),
            Right = new Vector4(camera.Transform.Right, 0),
        };
        if (sun?.pattern != null)
        {
            DescribePattern(ref data, sun);
        }

        LampPicker.Describe(ref data, camera, lighting.Lamps);
        return data;
    }

    private static void DescribePattern(ref ViewData data, Light sun)
    {
        Quaternion turn = Rotations.Look(sun.Transform.Forward, Vector3.UnitZ);
        data.PatternX = new Vector4(Vector3.Transform(Vector3.UnitX, turn) / sun.patternSize, 0);
        data.PatternY = new Vector4(Vector3.Transform(Vector3.UnitY, turn) / sun.patternSize, 0);
        double seconds = sun.Stage.Clock.Now.TotalSeconds;
        // The whole turns are dropped while still in double, so a long session costs the float no
        // precision: 0.05 a second gives 1.5 after 30 seconds, thus 0.5. A negative drift leaves a
        // negative rest.
        float x = (float)(sun.patternDrift.X * seconds % 1);
        float y = (float)(sun.patternDrift.Y * seconds % 1);
        // The second pair starts elsewhere and runs against the first in x, but along with it in
        // y.
        data.PatternShift = new Vector4(x, y, 0.37f - x, 0.61f + y);
        // Holds the least light and the span above it: 0.4 to 1 becomes 0.4 and 0.6.
        data.PatternLight = new Vector4(sun.patternLight.Least, sun.patternLight.Most - sun.patternLight.Least, 0, 0);
    }

    /// <summary>Colours are authored as the eye sees them; light adds up in their squares, near enough.</summary>
    private static Vector4 ToLight(Vector4 color) => color * color;
}
