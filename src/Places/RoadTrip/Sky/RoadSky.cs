/*
 * Holds the light of each time of day in one table and builds the trip's sky from it. AddTo first
 * puts the dawn light into the scene, then the dome with its controller, and last a Daylight on
 * the controller's object. Both get their settings from the same table: the controller through
 * Mood, for sky, clouds, sun and moon, and Daylight as the plain lights it blends.
 */
using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The sky over the trip, with its sun, moon and stars, and the light of each time of day.</summary>
internal static class RoadSky
{
    private static readonly Material Clouds = new("Road clouds", Shaders.Sprite);

    /// <summary>
    /// Has to stand above Dome: static fields are filled in the order they are written, and Dome
    /// would otherwise be given null.
    /// </summary>
    private static readonly Model Sun = new("Road sun", make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Heavenly);
        make.Cutout(Outlines.Circle(4, 40), 0.1f, default, Color.FromHex("FFF8D8"), low: Color.FromHex("FFE08A"));
    });

    private static readonly SkyDome Dome =
        new(64, Sun, new Vector3(-19, 9, -3), new Vector3(15, 10, -3), new StarField(50, 71, new Vector2(-48, 2), new Vector2(48, 26)))
        {
            Height = 72,
            Middle = 16,
        };

    /// <summary>
    /// Each row is a copy of a ready-made light with some values replaced; the rest stays as in
    /// that light. Morning, for instance, keeps the sun's height, side and strength of Day. A time
    /// of day that is missing here would make Daylight fail as soon as the controller reports it.
    /// </summary>
    private static readonly (DayNightCycle Time, SetLight Light)[] Lights =
    [
        (DayNightCycle.Dawn, Content.Sets.Lights.Evening with
        {
            SunHeight = 30, SunSide = 52, SunStrength = 1.3f, Sun = Color.FromHex("FFCE96"),
            SkyTop = Color.FromHex("CF80E4"), SkyBottom = Color.FromHex("FFCDBA"), Haze = Color.FromHex("FFC6B0"), HazeRange = new Vector2(30, 104),
            Above = Color.FromHex("A9B4F4"), Below = Color.FromHex("C08E9C"), Front = Color.FromHex("7E6A74"),
        }),
        (DayNightCycle.Morning, Content.Sets.Lights.Day with
        {
            SkyTop = Color.FromHex("4FBCCF"), SkyBottom = Color.FromHex("D4F4EE"), Haze = Color.FromHex("D0F0EA"), HazeRange = new Vector2(28, 110),
        }),
        (DayNightCycle.Afternoon, Content.Sets.Lights.Day with
        {
            SunHeight = 52, SunSide = -28, SkyTop = Color.FromHex("35A6D4"), SkyBottom = Color.FromHex("BDEBF0"),
            Haze = Color.FromHex("C4ECEE"), HazeRange = new Vector2(28, 110),
        }),
        (DayNightCycle.Dusk, Content.Sets.Lights.Evening with
        {
            SunSide = -58, SkyTop = Color.FromHex("7A4FA0"), SkyBottom = Color.FromHex("FF9E6A"), Haze = Color.FromHex("F0946E"),
            HazeRange = new Vector2(24, 96),
        }),
        (DayNightCycle.Night, Content.Sets.Lights.Night with
        {
            SkyTop = Color.FromHex("141A52"), SkyBottom = Color.FromHex("4A62A8"), Haze = Color.FromHex("34498C"), HazeRange = new Vector2(20, 88),
            SunStrength = 0.62f, Above = Color.FromHex("6478C8"), Below = Color.FromHex("58508C"),
        }),
    ];

    /// <param name="eye">What the camera hangs on.</param>
    public static SceneLightingController AddTo(Scene scene, Transform eye)
    {
        (Lights[0].Light with { Air = null }).AddTo(scene, width: 30);
        SceneLightingController controller = Dome.AddTo(scene, eye, static it =>
        {
            it.tintSpriteMaterial = Clouds;
            (it.topPosition, it.bottomPosition) = (10, -24);
            // The controller's list comes from the table too, so a changed colour reaches sky and
            // light together.
            it.LightingSettingsList = [.. Lights.Select(static time => Mood(time.Time, time.Light))];
        });

        // Round as it is, nobody would see it turn.
        controller.sun!.Get<AnswersTouch>()!.squash = new Vector3(0.14f, -0.22f, 0);
        // Daylight takes the first look and the first light found in the scene, inactive ones
        // included. Both must exist by now, or the index fails; that is why the dawn light is
        // added before.
        controller.SceneObject.Add<Daylight>(it =>
        {
            (it.controller, it.look, it.sun) =
                (controller, scene.FindAll<SceneLook>(includeInactive: true)[0], scene.FindAll<Light>(includeInactive: true)[0]);
            // The same lights as in the controller's list. Daylight relies on it: it compares the
            // skybox's bottom colour with SkyBottom to see whether the sky has already changed,
            // and then skips the slow blend.
            it.lights = [.. Lights.Select(static time => new Daylight.Mood { time = time.Time, light = time.Light })];
        });
        return controller;
    }

    /// <summary>
    /// Turns a row of the table into what the controller understands. Dusk gets neither sun nor
    /// moon; its light still has a direction, which Daylight sets.
    /// </summary>
    private static SceneLightingSettings Mood(DayNightCycle time, SetLight light) => new()
    {
        Name = $"Road at {time}",
        dayNightCycle = time,
        bottomColor = light.SkyBottom,
        topColor = light.SkyTop,
        spriteTintColor = light.Clouds,
        litAmbientColor = light.Above,
        hasSun = time is DayNightCycle.Dawn or DayNightCycle.Morning or DayNightCycle.Afternoon,
        hasMoon = time == DayNightCycle.Night,
    };
}
