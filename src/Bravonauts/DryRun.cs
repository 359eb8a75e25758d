using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Content;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Places;

namespace Bravonauts;

/// <summary>
/// Goes through the first scenes where nobody sees it, while the window opens and the splash shows. So their code is compiled and their
/// shapes are made before the child gets there: all pictures move smoothly, and no first touch is slower than the next.
/// </summary>
internal static class DryRun
{
    private const int Touched = 4;

    public static Task Begin() => Task.Factory.StartNew(Play, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    private static void Play()
    {
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        using IDisposable quiet = Log.Listen(static _ => { });
        try
        {
            PlayFirstScenes();
        }
        catch (Exception)
        {
            // Whatever goes wrong here does so again on the real stage, which tells about it.
        }
    }

    private static void PlayFirstScenes()
    {
        using var stage = new Stage();
        string folder = Directory.CreateTempSubdirectory("bravonauts").FullName;
        stage.Get<Folders>().Data = folder;
        stage.Scenes.LoadsInOneFrame = true;
        AllPlaces.Register(stage);
        stage.Scenes.Open(SceneName.SplashScreens);
        stage.Scenes.Open(SceneName.MainMenu);
        stage.Run(0.2f);
        Scene home = stage.Scenes.Open(AllPlaces.All[0].Name);
        stage.Run(1);
        var finger = new Finger(stage);
        foreach (MonoActor actor in home.FindAll<MonoActor>().Take(Touched))
        {
            finger.Tap(actor.SceneObject).Drag(actor.SceneObject, Spot.Viewport(0.5f, 0.6f));
        }

        stage.Run(1);

        // Faces are drawn for pictures only, and here are none.
        FaceAtlas.Of(FaceStyle.Person).EyesOpen.Draw(0, 0);
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
