using System.Diagnostics;
using Bravonauts.App;
using Bravonauts.Places;
using Engine;
using Engine.Desktop;
using Quillory.Core;

namespace Bench;

/// <summary>
/// How much memory the app's window takes in each place, and whether it gives all of it back whenever the child returns to the menu.
/// A process of its own plays and tells: with a window that nobody sees, with sound, and with whatever this machine draws.
/// </summary>
internal static class WindowMemory
{
    public const string Name = "window's memory";
    public const string Argument = "--window";

    private const string Menu = "MainMenu";
    private const int Rounds = 2;
    private const int PicturesInPlace = 300;
    private const double MostInPlace = 300;

    /// <summary>
    /// What the menu may take more after a place than before all play. Code that was compiled there stays, some three megabytes for each of
    /// the first places, and beside the menu the next place may just be made ready, which takes up to twenty.
    /// </summary>
    private const double MostLeft = 60;

    public static void Measure() => Start(Argument);

    /// <summary>Starts this program once more, as the app would run, and waits for its end.</summary>
    public static void Start(params string[] arguments)
    {
        // The app's own settings hold, not those of this tool.
        string InFolder(string file) => Path.Combine(AppContext.BaseDirectory, file);
        var start = new ProcessStartInfo(
            "dotnet",
            ["exec", "--runtimeconfig", InFolder("Bravonauts.runtimeconfig.json"), "--depsfile", InFolder("Bench.deps.json"),
                InFolder("Bench.dll"), .. arguments]);
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        using var window = Process.Start(start)!;
        window.WaitForExit();
    }

    /// <summary>What the other process does.</summary>
    /// <param name="only">Names of places; all of them if there are none.</param>
    public static void Play(params string[] only)
    {
        Console.WriteLine($"{Name}: at most {MostInPlace:0} MB in each place, and back in the menu at most {MostLeft:0} MB more than before all play");

        using var app = new AppWindow(Name);
        (Stage stage, GameWindow window) = (app.Stage, app.Window);

        // It would follow how busy the machine is, and so would the figures.
        QualityControl quality = stage.Scenes.Persistent.FindAll<QualityControl>().Single();
        quality.Enabled = false;
        quality.SetLowQuality();
        stage.Scenes.Open(Menu);
        GameLoop.Run(stage, window, PicturesInPlace);
        double most = Tell("menu before all play") + MostLeft;
        for (int round = 0; round < Rounds; round++)
        {
            foreach (Place place in AllPlaces.All.Where(place => only.Length == 0 || only.Contains(place.Name)))
            {
                Go(place.Name);
                if (stage.Get<Device>().IsQuitting)
                {
                    return;
                }

                Tell(place.Name, MostInPlace);
                quality.SetMediumQuality();
                GameLoop.Run(stage, window, PicturesInPlace);
                Tell($"{place.Name}, medium quality", MostInPlace);
                quality.SetLowQuality();
                Go(Menu);
                Tell("menu again", most);
            }
        }

        void Go(string name)
        {
            var request = new SceneLoadingRequest(name, false, TransitionViewType.BlueLoading, stage.Scenes.Active.Name);
            stage.Container.Require<ISceneLoadingService>().LoadScene(request);
            GameLoop.RunUntil(stage, window, () => stage.Scenes.Active.Name == name);
            GameLoop.Run(stage, window, PicturesInPlace);
        }
    }

    /// <returns>The megabytes that are told.</returns>
    private static double Tell(string where, double? most = null)
    {
        double megabytes = Environment.WorkingSet / 1e6;
        string limit = most == null ? "" : $"{most:0} MB{(megabytes > most ? " !" : "")}";
        Console.WriteLine($"{$"{Name}: {where}",-44}{megabytes,9:0} MB{limit,48}");
        return megabytes;
    }
}
