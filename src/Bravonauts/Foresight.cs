using Bravonauts.App;
using Bravonauts.Menus;
using Bravonauts.Places;
using R3;

namespace Bravonauts;

/// <summary>
/// Opens the next place where nobody sees it, while the child still looks at its picture or plays before its door. So its shapes and moves
/// are made, and its code is there, when the door opens.
/// </summary>
internal sealed class Foresight : IDisposable
{
    /// <summary>
    /// More, between two changes of scenes, would fill the memory for nothing. What lies behind a further door waits until that is tapped.
    /// </summary>
    private const int MostPlaces = 2;

    /// <summary>With fewer, the picture that is seen would stop now and then.</summary>
    private const int LeastProcessors = 4;

    /// <summary>Whoever closes the window doesn't wait longer for a place to be cleared away that he has never seen.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(1);

    private readonly Dictionary<string, Task> visits = [];
    private Preview? last;

    public static bool IsPossible => Environment.ProcessorCount >= LeastProcessors;

    public static IDisposable Begin(Stage stage)
    {
        if (!IsPossible)
        {
            return Disposable.Empty;
        }

        var foresight = new Foresight();
        stage.Get<WarmUp>().Begin = foresight.Visit;
        return Disposable.Combine(
            stage.Scenes.Loaded.Do(_ => foresight.visits.Clear()).Select(static scene => Every.Seconds(1).Select(_ => scene))
                .Switch().Subscribe(foresight.Look),
            foresight);
    }

    public static IEnumerable<string> WaysFrom(Scene scene)
    {
        foreach (PlayPackBrowserUIController menu in scene.FindAll<PlayPackBrowserUIController>())
        {
            return menu.SceneInMiddle is { } middle ? [middle] : [];
        }

        return scene.FindAll<WayOut>().SelectMany(static way => way.Targets).Select(UICONST.GetSceneName);
    }

    public void Dispose()
    {
        last?.End();
        last?.Over.Wait(LongestWait);
    }

    private void Look(Scene scene)
    {
        if (visits.Count < MostPlaces && last?.Over.IsCompleted != false
            && WaysFrom(scene).FirstOrDefault(way => !visits.ContainsKey(way)) is { } next)
        {
            Visit(next);
        }
    }

    /// <summary>Also when a curtain closes: it takes long enough. Nobody needs the last one any more then.</summary>
    private Task Visit(string place)
    {
        if (!visits.TryGetValue(place, out Task? visit))
        {
            last?.End();
            last = new Preview(place);
            visit = last.Stands;
            visits.Add(place, visit);
        }

        return visit;
    }
}
