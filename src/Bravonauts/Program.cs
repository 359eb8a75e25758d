using Bravonauts;
using Bravonauts.App;
using Bravonauts.Content;
using Bravonauts.Content.Shell;
using Engine.Desktop;

Task dryRun = DryRun.Begin();
using var stage = new Stage();
using IDisposable listening = Log.Listen(message =>
{
    if (message.Level > LogLevel.Info)
    {
        Console.Error.WriteLine(message.Text);
    }
});
Rng.Source.Seed(DateTime.UtcNow.Ticks);
stage.Get<Preferences>().KeepIn(Path.Combine(stage.Get<Folders>().Data, "preferences.json"));
try
{
    using var window = new GameWindow(stage, "Bravonauts", isFullScreen: args.Contains("--full-screen"));
    using var speaker = new SoundDevice(stage.Get<SoundSystem>().Mixer);
    stage.Get<Device>().LaunchLink = args.FirstOrDefault(argument => argument.StartsWith("bravonauts://", StringComparison.Ordinal)) ?? "";
    stage.Get<WarmUp>().Work = dryRun;
    GameContent.Register(stage);
    using IDisposable tidying = Tidying.Begin(stage);
    stage.Scenes.Open(ShellScenes.First);
    GameLoop.Run(stage, window, args.Contains("--first-picture") ? 1 : int.MaxValue);
    return 0;
}
catch (GraphicsException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
