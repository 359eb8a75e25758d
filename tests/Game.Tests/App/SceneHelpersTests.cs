/*
 * Checks small components that scenes are built from: a button that loads a scene, a logger that
 * notes an arrival and a switch that hides markers. The constructor binds the loading service and
 * the event service into the scene's container, where the components find them, so it must run
 * before they are added.
 */
using Bravonauts.App;

namespace Bravonauts.Tests.App;

public sealed class SceneHelpersTests : StageTest
{
    private readonly Ways ways = new();

    public SceneHelpersTests()
    {
        Scene.Container.Bind<ISceneLoadingService>(ways);
        Scene.Container.Bind<IAppEventService>(Scene.Create("Events").Add<AnalyticsEventService>());
    }

    [Fact]
    public void A_button_leads_to_a_scene()
    {
        Button button = Scene.Create("Button").Add<Button>();
        button.SceneObject.Add<SceneNavigationButton>(way => way.sceneToLoad = "Maze");
        button.Click();
        // A button given just a scene name fills in the rest of the request: false, a black
        // transition and null as the origin.
        Assert.Equal(new SceneLoadingRequest("Maze", false, TransitionViewType.AllBlack, null), ways.LatestSceneLoadingRequest);
    }

    /// <summary>
    /// The origin matters only when the flag is set; then MainMenu passes, while another scene or
    /// an unknown origin does not.
    /// </summary>
    [Theory]
    [InlineData(false, null, true)]
    [InlineData(true, "MainMenu", true)]
    [InlineData(true, "Maze", false)]
    [InlineData(true, null, false)]
    public void Arrivals_are_noted_if_asked_only_from_the_main_menu(bool onlyFromMenu, string? origin, bool isNoted)
    {
        // Made before the logger exists, because the logger looks back at the latest request to
        // learn the origin.
        ways.LoadScene(new SceneLoadingRequest("Garden", false, TransitionViewType.AllBlue, origin));
        Scene.Create("Logger").Add<SceneScreenEventLogger>(logger =>
            (logger.sceneName, logger.logOnlyWhenComingFromMainMenu) = ("garden", onlyFromMenu));
        Stage.Step();
        Assert.Equal(isNoted, Messages.Exists(message => message.Text == "[AppEvent] - LogScreen garden caller type SceneScreenEventLogger"));
    }

    [Fact]
    public void Marks_for_builders_are_hidden_until_asked_for()
    {
        MeshRenderer mark = Scene.Create("Mark").Add<MeshRenderer>();
        ToggleChildRenderers marks = Scene.Create("Marks").Add<ToggleChildRenderers>();
        // The mark joins after the component was added, so SetEnabled must also reach children
        // that came later.
        mark.Transform.SetParent(marks.Transform);
        marks.SetEnabled(false);
        Assert.False(mark.Enabled);
        marks.ToggleNow();
        Assert.True(mark.Enabled);
    }
}
