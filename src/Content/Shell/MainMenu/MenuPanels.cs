using System.Numerics;
using Bravonauts.Menus;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Shell;

/// <summary>The canvas on which all of the menu lies, and what its parts need of each other.</summary>
/// <param name="Controllers">Carries what runs the menu. Components that belong to no picture can join.</param>
/// <param name="States">Where in the menu one is. Who follows it from its waking on misses nothing.</param>
/// <param name="Loader">The way to each place that has a tile.</param>
/// <param name="Row">Lowest, and as large as the window: the row of places.</param>
/// <param name="Corner">Over the row: the parents' corner.</param>
public sealed record MenuPanels(Scene Scene, Canvas Canvas, SceneObject Controllers, UiStateMachine States,
    SceneLoader Loader, UIRect Row, UIRect Corner)
{
    public static MenuPanels AddTo(Scene scene, IReadOnlyList<PlayPackTile> tiles)
    {
        Canvas canvas = scene.Create("Menu").AddCanvas();
        SceneObject controllers = scene.Create("Menu controllers");
        controllers.Add<AudioService>();
        controllers.Add<BackService>();
        controllers.Add<UiStateMachine>();
        StatePanels panels = controllers.Add<StatePanels>();
        controllers.Add<UIControllerInstaller>(it => it.toInstall = panels);
        Button wayOut = AddWayOut(canvas);
        UIRect row = Layer("Places");
        UIRect corner = Layer("Parents");
        MenuMessages messages = MenuMessages.AddTo(Layer("Messages"), controllers);
        QuitPanel.AddTo(Layer("Quit"), controllers, wayOut);
        MenuCovers.AddTo(Layer("Covers"), controllers);
        SceneLoader loader = controllers.Add<SceneLoader>(it =>
        {
            it.thisScene = scene.Name;
            it.allScenes = [.. tiles.Select(tile => new SceneAndName(tile.Scene, UICONST.GetSceneName(tile.Scene)))];
            it.downloadingGenericErrorMessage = messages.CannotOpen;
            it.downloadingConnectionTimeoutErrorMessage = messages.TookTooLong;
            it.downloadingInsufficientDiskSpaceErrorMessage = messages.DiskIsFull;
        });
        AddFocus(scene, controllers);
        return new MenuPanels(scene, canvas, controllers, controllers.Get<UiStateMachine>()!, loader, row, corner);

        UIRect Layer(string name) => canvas.AddElement<UIRect>($"{name} layer", default, author: box => box.Stretch());
    }

    /// <summary>What Escape presses when nothing else is open. Nobody sees it.</summary>
    private static Button AddWayOut(Canvas canvas)
    {
        Image nothing = canvas.AddElement<Image>("Way out", new Vector2(1), author: image => (image.color, image.takesRays) = (Color.Clear, false));
        nothing.SceneObject.Add<AndroidBackButton>(back => back.graphic = nothing);
        return nothing.SceneObject.Add<Button>();
    }

    /// <summary>Over everything, also over the parental gate.</summary>
    private static void AddFocus(Scene scene, SceneObject controllers)
    {
        Canvas canvas = scene.Create("Focus").AddCanvas(200);
        Image ring = canvas.AddElement<Image>("Ring", new Vector2(100),
            author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Ring, MenuCard.Sun, false));
        controllers.Add<KeyboardFocus>(it => it.ring = ring);
    }
}
