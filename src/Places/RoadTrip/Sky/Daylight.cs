/*
 * Watches the controller's time of day and blends the scene's light toward the one that belongs to
 * it. OnUpdate notices a new time, picks its light and starts a blend from "from" to "to"; "share"
 * counts from 0 to 1 how far it has come. Show writes the blend into look and sun, only while
 * something changes. RoadSky fills in the required fields.
 */
using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Lets sun, shade and haze go along with the sky's time of day.</summary>
internal sealed class Daylight : Component
{
    private const float SecondsOfChange = 10;

    [Required] public SceneLightingController? controller;
    [Required] public SceneLook? look;
    [Required] public Light? sun;
    [Required] public List<Mood> lights = [];

    /// <summary>
    /// Null until the first update, so that one always counts as a change and sets from and to
    /// before Show reads them.
    /// </summary>
    private DayNightCycle? time;
    private SetLight from = null!;
    private SetLight to = null!;
    private float share = 1;

    protected override void OnUpdate()
    {
        DayNightCycle now = controller!.CurrentTimeOfDay;
        if (now != time)
        {
            SetLight next = LightAt(now);
            // At the first update both ends are the same light, so nothing fades in. If a change
            // comes while another is still under way, the new one starts from a mix of the two old
            // lights.
            from = time == null ? next : Mix(from, to, share);
            (to, share) = (next, IsThere(next) ? 1 : 0);
            time = now;
            Show();
        }
        else if (share < 1)
        {
            // Share grows evenly and stops at exactly 1, after which nothing is written until the
            // next change.
            share = MathF.Min(1, share + Time.Delta / SecondsOfChange);
            Show();
        }
    }

    /// <summary>
    /// Every time of day the controller reports needs its entry in lights: without one, Find gives
    /// null and this throws.
    /// </summary>
    private SetLight LightAt(DayNightCycle time) => lights.Find(mood => mood.time == time)!.light!;

    /// <summary>The sky changes at once when a scene begins, and slowly on the way.</summary>
    private bool IsThere(SetLight next) => controller!.skybox!.Material.Values.GetColor(new ShaderProperty("_BottomColor")) == next.SkyBottom;

    private void Show()
    {
        // Eases in and out: a share of 0.25 shows about 0.16 of the new light, 0.5 shows half,
        // 0.75 about 0.84.
        SetLight light = Mix(from, to, share * share * (3 - 2 * share));
        (look!.skyTop, look.skyMiddle, look.skyBottom) = (light.SkyTop, null, light.SkyBottom);
        (look.fogColor, look.fogRange) = (light.Haze, light.HazeRange);
        (look.ambientTop, look.ambientBottom, look.frontLight) = (light.Above, light.Below, light.Front);
        (look.leftRim, look.rightRim, look.skyGlow) = (light.LeftRim, light.RightRim, Color.Black);
        (sun!.color, sun.intensity) = (light.Sun, light.SunStrength);
        sun.Transform.LocalEulerAngles = new Vector3(light.SunHeight, light.SunSide, 0);
    }

    /// <summary>
    /// What isn't listed here is kept from the first light. Angles are blended as plain numbers,
    /// not the shortest way round: from a SunSide of -28 to -58, halfway is -43.
    /// </summary>
    private static SetLight Mix(SetLight one, SetLight other, float t) => one with
    {
        SkyTop = Color.Lerp(one.SkyTop, other.SkyTop, t),
        SkyBottom = Color.Lerp(one.SkyBottom, other.SkyBottom, t),
        Haze = Color.Lerp(one.Haze, other.Haze, t),
        HazeRange = Vector2.Lerp(one.HazeRange, other.HazeRange, t),
        Above = Color.Lerp(one.Above, other.Above, t),
        Below = Color.Lerp(one.Below, other.Below, t),
        Front = Color.Lerp(one.Front, other.Front, t),
        LeftRim = Color.Lerp(one.LeftRim, other.LeftRim, t),
        RightRim = Color.Lerp(one.RightRim, other.RightRim, t),
        Sun = Color.Lerp(one.Sun, other.Sun, t),
        SunStrength = float.Lerp(one.SunStrength, other.SunStrength, t),
        SunHeight = float.Lerp(one.SunHeight, other.SunHeight, t),
        SunSide = float.Lerp(one.SunSide, other.SunSide, t),
    };

    [Authored]
    internal sealed class Mood
    {
        public DayNightCycle time;
        public SetLight? light;
    }
}
