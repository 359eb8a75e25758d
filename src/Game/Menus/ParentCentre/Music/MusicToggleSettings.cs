using Bravonauts.Sounds;

namespace Bravonauts.Menus;

/// <summary>Keeps a scene without music if the parents want it so. Every scene with music has one.</summary>
public sealed class MusicToggleSettings : Component
{
    internal const string musicKey = "MUSIC_SETTINGS_KEY";

    private static readonly ParentChoice Choice = new(musicKey);

    [Inject]
    private readonly IAudioService audioService = null!;

    public void RegisterPlay() => Choice.Store(Stage, true);

    public void RegisterStop() => Choice.Store(Stage, false);

    internal static bool IsMusicOn(Stage stage) => Choice.IsOn(stage);

    protected override void OnStart()
    {
        if (IsMusicOn(Stage))
        {
            RegisterPlay();
            return;
        }

        audioService.TriggerCustomEvent("StopMusic", Transform);
        RegisterStop();
    }
}
