using System.Diagnostics;
using Bravonauts;
using Bravonauts.App;
using Bravonauts.Menus;
using Bravonauts.Places;
using Engine;
using Engine.Desktop;
using Quillory.Core;
using R3;

namespace Bench;

/// <summary>
/// How long a child waits for a place's first picture, in the app's own window: after the tap on a pack's cover, and after the tap on
/// what leads from one of its scenes to another. A new process for each place, as none is opened twice in a row.
/// </summary>
internal static class Openings
{
    public const string FromCovers = "from a cover to its place";
    public const string ThroughCurtains = "through a curtain";
    public const string CoverArgument = "--opening";
    public const string CurtainArgument = "--curtain";

    /// <summary>What the loading scene shows takes so long by itself.</summary>
    private const double Globe = 1400;

    /// <summary>A curtain closes, and hangs still for a moment. What else the way itself takes shows where nothing lies behind it.</summary>
    private const double Curtain = 1700;

    private const string Nowhere = "Nowhere";

    /// <summary>
    /// The new place's first seconds are covered. What takes long in them, after its first picture, puts off when the child sees it.
    /// </summary>
    private const double SecondsCovered = 0.4;

    /// <summary>So long a child looks at a cover or plays before a door, in pictures.</summary>
    private const int Before = 180;

    public static void MeasureCovers()
    {
        Console.WriteLine($"{FromCovers}: the transition alone takes {Globe:0} ms");
        foreach (Place place in AllPlaces.All.Where(static place => place.Tile != null))
        {
            WindowMemory.Start(CoverArgument, place.Name);
        }
    }

    public static void MeasureCurtains()
    {
        Console.WriteLine($"{ThroughCurtains}: closing it takes {Curtain:0} ms");
        foreach (Place place in AllPlaces.All)
        {
            WindowMemory.Start(CurtainArgument, place.Name);
        }
    }

    /// <summary>What the other process does for a cover.</summary>
    public static void OpenFromMenu(string place)
    {
        using var app = new AppWindow(FromCovers);
        Scene menu = app.Stage.Scenes.Open(UICONST.GetSceneName(SceneName.MainMenu));
        GameLoop.Run(app.Stage, app.Window, 1);
        CarouselUI row = menu.FindAll<CarouselUI>().Single();
        row.GoToPlaypack(row.carouselItemsListSo!.GetItem(AllPlaces.All.Single(it => it.Name == place).Tile!.Name)!);
        GameLoop.Run(app.Stage, app.Window, Before);
        Time($"{FromCovers}: {place}", Globe, app, place, () => Go(app.Stage, place, TransitionViewType.BlueLoading));
    }

    /// <summary>What the other process does for all ways out of a place.</summary>
    public static void OpenFrom(string place)
    {
        using var app = new AppWindow(ThroughCurtains);
        app.Stage.Scenes.Define(new SceneDefinition(Nowhere, 100, static scene => scene.Create("Camera").Add<Camera>()));
        Enter();
        string[] ways = [.. Foresight.WaysFrom(app.Stage.Scenes.Active).Distinct().Where(next => WayTo(app.Stage.Scenes.Active, next) != null)];
        foreach (string next in ways.Length == 0 ? ways : [Nowhere, .. ways])
        {
            Time($"{ThroughCurtains}: {place} to {next}", Curtain, app, next, () => CloseCurtain(app.Stage.Scenes.Active, next));
            Enter();
        }

        void Enter()
        {
            Go(app.Stage, place, TransitionViewType.BlueLoading);
            GameLoop.RunUntil(app.Stage, app.Window, () => app.Stage.Scenes.Active.Name == place);
            GameLoop.Run(app.Stage, app.Window, Before);
        }
    }

    private static void Go(Stage stage, string place, TransitionViewType view) =>
        stage.Container.Require<ISceneLoadingService>().LoadScene(new SceneLoadingRequest(place, false, view, stage.Scenes.Active.Name));

    /// <summary>As doors do it when they are tapped.</summary>
    private static void CloseCurtain(Scene scene, string next)
    {
        SceneLoader way = WayTo(scene, next) ?? scene.FindAll<SceneLoader>().First(static loader => loader.sceneToTransitionViewMappings.Count > 0);
        if (next == Nowhere)
        {
            // With the curtain that all others have there.
            way.sceneToTransitionViewMappings.Add(way.sceneToTransitionViewMappings[0] with
            {
                targetScene = new SceneAndName(SceneName.None,
                Nowhere)
            });
        }

        way.Expect(UICONST.GetSceneNameEnum(next));
        scene.FindAll<CurtainController>().First().Close(instantaneos: false).Subscribe(_ => way.LoadScene(next, skipLoadingScene: false));
    }

    /// <summary>None where something else leads there, such as a road that ends.</summary>
    private static SceneLoader? WayTo(Scene scene, string next) =>
        scene.FindAll<SceneLoader>().Find(loader => loader.allScenes.Exists(known => known.scene == next));

    private static void Time(string name, double transition, AppWindow app, string place, Action tap)
    {
        Clock clock = app.Stage.Clock;
        (double worked, double work, double taken, TimeSpan begun) = (0, 0, 0, default);
        using IDisposable leaving = app.Stage.Scenes.Unloaded.Take(1).Subscribe(_ => worked = OwnTime.Milliseconds());
        using IDisposable arriving = app.Stage.Scenes.Loaded.Where(scene => scene.Name == place).Subscribe(_ => begun = clock.RealNow);
        long start = Stopwatch.GetTimestamp();
        tap();
        GameLoop.RunUntil(app.Stage, app.Window, () =>
        {
            if (app.Stage.Scenes.Active.Name != place)
            {
                return false;
            }

            if (taken == 0)
            {
                (taken, work) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, OwnTime.Milliseconds() - worked);
            }

            return (clock.RealNow - begun).TotalSeconds >= SecondsCovered;
        });
        double opened = (Stopwatch.GetElapsedTime(start) - (clock.RealNow - begun)).TotalMilliseconds;
        Console.WriteLine($"{name,-56}{taken,6:0} ms{(taken > transition ? " !" : "")}, with {work:0} ms of work after the last scene; opens as if it had taken {opened:0} ms");
    }
}
