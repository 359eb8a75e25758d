using System.Diagnostics;
using Bravonauts.App;
using Bravonauts.Menus;
using Bravonauts.Places;
using Engine;
using Engine.Desktop;
using Quillory.Core;

namespace Bench;

/// <summary>
/// How long a child waits from the tap on a pack's cover to its first picture, in the app's own window: a new process for each place,
/// as none is opened twice in a row. What the loading scene shows in between takes <see cref="Transition"/> by itself.
/// </summary>
internal static class Openings
{
    public const string Name = "from a cover to its place";
    public const string Argument = "--opening";

    private const double Transition = 1400;
    private const int PicturesOfMenu = 180;

    public static void Measure()
    {
        Console.WriteLine($"{Name}: the transition alone takes {Transition:0} ms");
        foreach (Place place in AllPlaces.All.Where(static place => place.Tile != null))
        {
            WindowMemory.Start(Argument, place.Name);
        }
    }

    /// <summary>What the other process does.</summary>
    public static void Play(string place)
    {
        using var app = new AppWindow(Name);
        (Stage stage, GameWindow window) = (app.Stage, app.Window);
        Scene menu = stage.Scenes.Open(UICONST.GetSceneName(SceneName.MainMenu));
        GameLoop.Run(stage, window, 1);
        CarouselUI row = menu.FindAll<CarouselUI>().Single();
        row.GoToPlaypack(row.carouselItemsListSo!.GetItem(AllPlaces.All.Single(it => it.Name == place).Tile!.Name)!);
        GameLoop.Run(stage, window, PicturesOfMenu);

        double worked = OwnTime.Milliseconds();
        long tap = Stopwatch.GetTimestamp();
        stage.Container.Require<ISceneLoadingService>().LoadScene(new SceneLoadingRequest(place, false, TransitionViewType.BlueLoading, menu.Name));
        GameLoop.RunUntil(stage, window, () => stage.Scenes.Active.Name == place);
        double taken = Stopwatch.GetElapsedTime(tap).TotalMilliseconds;
        Console.WriteLine($"{$"{Name}: {place}",-56}{taken,6:0} ms{(taken > Transition ? " !" : "")}, of which {OwnTime.Milliseconds() - worked:0} ms were work");
    }
}
