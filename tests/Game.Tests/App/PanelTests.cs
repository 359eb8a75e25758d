/*
 * Checks how UIController opens, stacks and closes panels on two layers. The constructor registers
 * templates, builds a canvas with one container per layer and lets FirstPanelSetter open Home. A
 * panel replaces another on its own layer but stands over those on lower ones. Changes take time
 * to fade, so tests run the stage before they look at Shown, or skip that on purpose to ask during
 * a fade. The activated list notes each panel the controller announces, starting with Home.
 */
using System.Numerics;
using Bravonauts.App;
using R3;

namespace Bravonauts.Tests.App;

public sealed class PanelTests : StageTest
{
    private static readonly PanelRequest Home = Panel("Home", 0);
    private static readonly PanelRequest Settings = Panel("Settings", 0);
    private static readonly PanelRequest Help = Panel("Help", 0);
    private static readonly PanelRequest Question = Panel("Question", 1);

    private readonly UIController controller;
    private readonly List<string> activated = [];

    public PanelTests()
    {
        foreach (string name in (string[])["Home", "Settings", "Help", "Question"])
        {
            // The factory runs at each request, so copies don't share a template.
            Stage.Get<Resources>().Add($"Panels/{name}", () => MakeTemplate(name));
        }

        Canvas canvas = Scene.Create("Menu").Add<Canvas>();
        // A request's layer is the index into this array.
        UIRect[] layers = [canvas.AddElement<UIRect>("Layer0", new Vector2(1920, 1080)),
            canvas.AddElement<UIRect>("Layer1", new Vector2(1920, 1080))];
        controller = canvas.SceneObject.Add<UIController>(made => made.panelContainers = layers);
        canvas.SceneObject.Add<FirstPanelSetter>(setter => setter.firstPanel = Home);
        controller.ActivatedPanel.Subscribe(panel => activated.Add(panel.SceneObject.Name)).AddTo(controller);
        // Home must have finished its fade, or the first request of a test would have to wait
        // behind it.
        Stage.Run(0.5f);
    }

    /// <summary>The panels that stand, lowest first; those that take touches with a mark.</summary>
    private string Shown => string.Join(" ", Scene.FindAll<UIPanel>().Select(panel =>
        panel.SceneObject.Name.Replace("(Clone)", "")
            + (panel.Get<CanvasGroup>() is { alpha: > 0.99f, interactable: true, blocksRays: true } ? "!" : "")));

    [Fact]
    public void What_is_asked_for_during_a_fade_comes_in_order_after_it()
    {
        controller.OpenPanel(Settings);
        controller.OpenPanel(Help);
        controller.CloseActivePanel();
        controller.OpenPanel(Question);
        Stage.Step();
        // After one step both panels exist and neither has the mark, since the fade is still going
        // on. The other three requests wait.
        Assert.Equal("Home Settings", Shown);
        Stage.Run(2);
        Assert.Equal("Settings! Question!", Shown);
        // The waiting requests run in the order they were made: Help replaces Settings, closing it
        // makes Settings again, and Question then rises above. Settings therefore appears twice.
        Assert.Equal(["Home(Clone)", "Settings(Clone)", "Help(Clone)", "Settings(Clone)", "Question(Clone)"], activated);
    }

    [Fact]
    public void A_panel_above_uncovers_the_one_below_it_as_it_was()
    {
        UIPanel home = Scene.FindAll<UIPanel>().Single();
        controller.OpenPanel(Question);
        Stage.Run(0.5f);
        TapClose();
        Assert.Equal("Home!", Shown);
        Assert.Same(home, Scene.FindAll<UIPanel>().Single());
        // Home and Question are the two. Home was merely covered, so its return is not announced.
        Assert.Equal(2, activated.Count);

        controller.OpenPanel(Settings);
        Stage.Run(0.5f);
        TapClose();
        Assert.Equal("Home!", Shown);
        // Settings shares Home's layer and removed it, so the way back builds a new Home.
        Assert.NotSame(home, Scene.FindAll<UIPanel>().Single());
    }

    [Fact]
    public void The_way_back_to_the_root_closes_all_and_hides_close_buttons()
    {
        controller.OpenPanel(Settings);
        controller.OpenPanel(Question);
        Stage.Run(1);
        Assert.False(controller.IsOnRootPanel.Value);
        controller.ReturnToRootPanel();
        Stage.Run(0.5f);
        Assert.Equal("Home!", Shown);
        Assert.True(controller.IsOnRootPanel.Value);
        // With no way back from the root, its close button is gone, and closing it below changes
        // nothing.
        Assert.Empty(Scene.FindAll<CloseButton>());

        controller.CloseActivePanel();
        Stage.Run(0.5f);
        Assert.Equal("Home!", Shown);
    }

    [Fact]
    public void A_quick_tap_that_opens_a_panel_beneath_another_leaves_the_way_back_open()
    {
        controller.OpenPanel(Question);
        // Help lies on the lower layer, so it opens beneath Question. Two closes must then lead
        // back to Home.
        controller.OpenPanel(Help);
        for (int i = 0; i < 2; i++)
        {
            // Waiting first lets the fade end, so that each close meets a settled panel.
            Stage.Run(1);
            controller.CloseActivePanel();
        }

        Stage.Run(1);
        Assert.Equal("Home!", Shown);
    }

    [Fact]
    public void A_root_that_was_only_named_appears_on_the_way_back()
    {
        controller.OpenPanel(Question);
        Stage.Run(0.5f);
        // The first panel found is the lowest, Home. With it gone, layer 0 is empty when Question
        // closes.
        Scene.FindAll<UIPanel>().First().SceneObject.Destroy();
        // This names the root without showing it; the close that follows brings it up.
        controller.SetRootPanel(Settings);
        controller.CloseActivePanel();
        Stage.Run(1);
        Assert.Equal("Settings!", Shown);
    }

    [Fact]
    public void The_active_panel_opens_only_once()
    {
        // A new request object with the same asset and layer counts as the same panel.
        controller.OpenPanel(Panel("Home", 0));
        Stage.Run(0.5f);
        Assert.Single(activated);
        Assert.Contains(Messages, message => message.Text.StartsWith("UIController::OpenPanel: Trying to open currently active panel."));
    }

    [Fact]
    public void A_panel_that_does_not_exist_locks_nothing()
    {
        // The failed request must neither hold up the queue nor enter the way back: closing Help
        // leads to Home.
        controller.OpenPanel(Panel("Nothing", 0));
        controller.OpenPanel(Help);
        Stage.Run(1);
        Assert.Equal("Help!", Shown);
        controller.CloseActivePanel();
        Stage.Run(0.5f);
        Assert.Equal("Home!", Shown);
    }

    /// <summary>
    /// Pixels divided by dpi give inches: 200 / 80 = 2.5 gets 1000 units, 5 gets 1536 and 8 gets
    /// 2048. Fewer units make a button of fixed size larger on the screen. An unknown dpi of 0 and
    /// an unlikely 0.75 inches both get 1536.
    /// </summary>
    [Theory]
    [InlineData(200, 80, 1000)]
    [InlineData(400, 80, 1536)]
    [InlineData(640, 80, 2048)]
    [InlineData(640, 0, 1536)]
    [InlineData(60, 80, 1536)]
    public void Small_screens_get_large_buttons(float pixels, float dpi, int height) =>
        Assert.Equal(height, new CanvasSizeAdjuster().CanvasHeightFor(pixels, dpi));

    private static PanelRequest Panel(string name, int layer) => new() { panelAsset = $"Panels/{name}", layer = layer };

    /// <summary>
    /// Builds the least that the controller and the tests need: a full-size panel, a CanvasGroup to
    /// fade and lock, and a button that closes it.
    /// </summary>
    private static SceneObject MakeTemplate(string name)
    {
        var template = new SceneObject(name);
        template.Add<UIRect>().Size = new Vector2(1920, 1080);
        template.Add<CanvasGroup>();
        UIPanel panel = template.Add<UIPanel>();
        Image close = panel.AddElement<Image>("Close", new Vector2(200));
        close.SceneObject.Add<Button>();
        close.SceneObject.Add<CloseButton>();
        return template;
    }

    private void TapClose()
    {
        // The last close button belongs to the topmost panel, the one a finger would reach.
        new Finger(Stage).Tap(Scene.FindAll<CloseButton>().Last().SceneObject);
        Stage.Run(0.5f);
    }
}
