using Bravonauts.Sounds;

namespace Bravonauts.Menus;

/// <summary>Keeps a scene without music if the parents want it so. Every scene with music has one.</summary>
public sealed class MusicToggleSettings : Component
{
    internal const string musicKey = "MUSIC_SETTINGS_KEY";

    [Inject]
    private readonly IAudioService audioService = null!;

    public void RegisterPlay() => Store(1);

    public void RegisterStop() => Store(0);

    internal static bool IsMusicOn(Stage stage) => stage.Get<Preferences>().GetInt(musicKey, 1) == 1;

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

    private void Store(int value)
    {
        Preferences preferences = Stage.Get<Preferences>();
        preferences.SetInt(musicKey, value);
        preferences.Save();
    }
}
