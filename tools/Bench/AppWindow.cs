using Bravonauts;
using Bravonauts.App;
using Bravonauts.Places;
using Engine;
using Engine.Desktop;

namespace Bench;

/// <summary>The app's window as a child finds it behind the splash, with all that works beside it.</summary>
internal sealed class AppWindow : IDisposable
{
    private readonly SoundDevice speaker;
    private readonly IDisposable tidying;
    private readonly IDisposable foresight;

    public AppWindow(string title)
    {
        Tidying.Prepare();

        // No child sees the menu before this is over.
        Task dryRun = DryRun.Begin(Task.CompletedTask);
        dryRun.Wait();
        Stage = new Stage();

        // Nobody touches it for as long as it is measured, and a game that is left alone would rest.
        Stage.Get<Device>().MaySleep = false;
        Window = new GameWindow(Stage, title);
        speaker = new SoundDevice(Stage.Get<SoundSystem>().Mixer);
        AllPlaces.Register(Stage);
        (tidying, foresight) = (Tidying.Begin(Stage, Window), Foresight.Begin(Stage));

        // As in the app: whatever the dry run made waits for two more scenes.
        Stage.Scenes.Open(SceneName.SplashScreens);
        GameLoop.Run(Stage, Window, 1);
    }

    public Stage Stage { get; }

    public GameWindow Window { get; }

    public void Dispose()
    {
        foresight.Dispose();
        tidying.Dispose();
        speaker.Dispose();
        Window.Dispose();
        Stage.Dispose();
    }
}
