using Bravonauts.Menus;
using Bravonauts.Places;
using R3;

namespace Bravonauts;

/// <summary>
/// Opens the next place where nobody sees it, while the child still looks at its picture or plays before its door. So its shapes and moves
/// are made, and its code is there, when the door opens.
/// </summary>
internal sealed class Foresight
{
    /// <summary>More, between two changes of scenes, would fill the memory for nothing.</summary>
    private const int MostPlaces = 2;

    /// <summary>With fewer, the picture that is seen would stop now and then.</summary>
    private const int LeastProcessors = 4;

    private readonly HashSet<string> known = [];
    private Task work = Task.CompletedTask;

    public static IDisposable Begin(Stage stage)
    {
        if (Environment.ProcessorCount < LeastProcessors)
        {
            return Disposable.Empty;
        }

        var foresight = new Foresight();
        return stage.Scenes.Loaded.Do(_ => foresight.known.Clear()).Select(static scene => Every.Seconds(1).Select(_ => scene)).Switch().Subscribe(foresight.Look);
    }

    public static IEnumerable<string> WaysFrom(Scene scene)
    {
        foreach (PlayPackBrowserUIController menu in scene.FindAll<PlayPackBrowserUIController>())
        {
            return menu.SceneInMiddle is { } middle ? [middle] : [];
        }

        return scene.FindAll<WayOut>().SelectMany(static way => way.Targets).Select(UICONST.GetSceneName);
    }

    private void Look(Scene scene)
    {
        if (work.IsCompleted && known.Count < MostPlaces && WaysFrom(scene).FirstOrDefault(way => !known.Contains(way)) is { } next)
        {
            known.Add(next);
            work = DryRun.Visit(next);
        }
    }
}
