/*
 * Moves a lighting controller through the day and checks the moon and the colours of the sky. The
 * constructor builds the moon, the sky and the controller and sets it to night, so each test
 * begins with the moon's time. ProgressDay starts changes that go on while Stage.Run lets time
 * pass, and the tests interrupt them halfway.
 */
using Bravonauts.SceneServices;
using Bravonauts.TimeOfDay;

namespace Bravonauts.Tests.TimeOfDay;

public sealed class SceneLightingControllerTests : StageTest
{
    private readonly SceneObject moon;
    private readonly SceneLightingController controller;
    private readonly Material sky;

    public SceneLightingControllerTests()
    {
        moon = Scene.Create("Moon");
        MeshRenderer dome = Scene.Create("Sky").Add<MeshRenderer>(it => it.SharedMaterial = new Material("Sky", Shaders.Sky));
        // Kept in a field so the colours can still be read when the scene has been left.
        sky = dome.Material;
        controller = Scene.Create("Light").Add<SceneLightingController>(it =>
        {
            (it.moon, it.skybox, it.tintSpriteMaterial) = (moon, dome, new Material("Clouds", Shaders.Sprite));
            // With two moods in the list, ProgressDay goes from night to dawn and from dawn back
            // to night.
            it.LightingSettingsList = [Mood(DayNightCycle.Dawn, Color.White), Mood(DayNightCycle.Night, Color.Black)];
        });
        controller.Set(DayNightCycle.Night);
    }

    [Fact]
    public void A_moon_that_still_sets_rises_again_when_it_is_night_once_more()
    {
        controller.ProgressDay();
        Assert.Equal(DayNightCycle.Dawn, controller.CurrentTimeOfDay);
        // After 5 s the moon is still setting. The next call reverses that, and the end of the old
        // setting must not switch off the moon that has risen again.
        Stage.Run(5);
        Assert.True(moon.ActiveSelf);
        controller.ProgressDay();
        Stage.Run(11);
        Assert.True(moon.ActiveSelf);
        Assert.Equal(controller.topPosition, moon.Transform.LocalPosition.Y);

        controller.ProgressDay();
        Stage.Run(11);
        // Left undisturbed, the moon has set and is switched off within 11 s.
        Assert.False(moon.ActiveSelf);
    }

    [Fact]
    public void The_sky_of_a_place_that_was_left_no_longer_changes()
    {
        controller.ProgressDay();
        Stage.Run(2);
        Stage.Scenes.Open(new SceneDefinition("Elsewhere", 1, static _ => { }));
        // Read just after the scene has changed, 2 s into the blend from black to white. A blend
        // still running would give another colour 2 s later.
        Color last = sky.Values.GetColor(new ShaderProperty("_TopColor"));
        Stage.Run(2);
        Assert.Equal(last, sky.Values.GetColor(new ShaderProperty("_TopColor")));
    }

    private static SceneLightingSettings Mood(DayNightCycle time, Color color) =>
        new()
        {
            Name = $"{time}",
            dayNightCycle = time,
            topColor = color,
            bottomColor = color,
            spriteTintColor = color,
            hasMoon = time == DayNightCycle.Night
        };
}
