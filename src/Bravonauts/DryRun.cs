using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Content;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Shell;
using Bravonauts.Menus;
using Bravonauts.Places;

namespace Bravonauts;

/// <summary>
/// Goes through the first scenes where nobody sees it, while the window opens and the splash shows. So their code is compiled and their
/// shapes are made before the child gets there: all pictures move smoothly, and no first touch is slower than the next.
/// </summary>
internal static class DryRun
{
    private const int Touched = 4;

    /// <summary>By then the real menu stands, or something is wrong with it.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(5);

    /// <summary>The menu is needed as soon as the splash shows, so both are made at the same time.</summary>
    /// <param name="menuStands">Play at the first place waits for it: until then there is enough to do.</param>
    public static Task Begin(Task menuStands) => Task.WhenAll(
        Begin(SceneName.SplashScreens, static _ => DrawFaces()),
        Begin(SceneName.MainMenu, stage => PlayAtHome(stage, menuStands)));

    private static Task Begin(SceneName scene, Action<Stage> goOn) => Begin(stage =>
    {
        Build(scene, stage);
        AllPlaces.Register(stage);
        stage.Scenes.Open(scene);
        stage.Run(0.2f);
        goOn(stage);
    });

    /// <summary>Whatever goes wrong is left to the real stage.</summary>
    public static Task Begin(Action<Stage> play) =>
        Task.Factory.StartNew(() => Play(play), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    private static void Play(Action<Stage> play)
    {
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        using IDisposable quiet = Log.Listen(static _ => { });
        string folder = "";
        try
        {
            folder = Directory.CreateTempSubdirectory("bravonauts").FullName;
            using var stage = new Stage();
            stage.Get<Folders>().Data = folder;
            stage.Scenes.LoadsInOneFrame = true;
            play(stage);
        }
        catch (Exception)
        {
            // Whatever goes wrong here does so again on the real stage, which tells about it.
        }
        finally
        {
            if (folder.Length > 0)
            {
                Guard.Run(() => Directory.Delete(folder, recursive: true));
            }
        }
    }

    /// <summary>Shapes take longest. They need none of the services that a scene finds when it wakes, so nobody waits for those.</summary>
    private static void Build(SceneName scene, Stage stage)
    {
        AppContent.Register(stage);
        ShellScenes.Register(stage, AllPlaces.Tiles);
        stage.Scenes.Load(UICONST.GetSceneName(scene), activate: false).BuildNow();
    }

    /// <summary>That happens for pictures only, and here are none.</summary>
    private static void DrawFaces() => FaceAtlas.Of(FaceStyle.Person).EyesOpen.Draw(0, 0);

    private static void PlayAtHome(Stage stage, Task menuStands)
    {
        menuStands.Wait(LongestWait);
        Scene home = stage.Scenes.Open(AllPlaces.All[0].Name);
        stage.Run(1);
        var finger = new Finger(stage);
        foreach (MonoActor actor in home.FindAll<MonoActor>().Take(Touched))
        {
            finger.Tap(actor.SceneObject).Drag(actor.SceneObject, Spot.Viewport(0.5f, 0.6f));
        }

        stage.Run(1);
    }
}
