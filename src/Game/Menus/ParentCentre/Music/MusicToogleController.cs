/*
 * Sets its switch to the stored choice, then listens: each change is stored through a
 * MusicToggleSettings and followed by the event that starts or stops the music.
 */
using Bravonauts.Sounds;

namespace Bravonauts.Menus;

/// <summary>The parents' switch for music, beside its <see cref="ToggleComponent"/>.</summary>
public sealed class MusicToogleController : Component
{
    public MusicToggleSettings? musicSettings;

    [Inject]
    private readonly IAudioService audioService = null!;

    private ToggleComponent toggle = null!;

    protected override void OnStart()
    {
        toggle = Get<ToggleComponent>()!;
        // Set before the listener is attached, so that showing the stored choice doesn't count as
        // a change and start or stop music.
        toggle.UpdateValue(MusicToggleSettings.IsMusicOn(Stage) ? 1 : 0);
        toggle.SetListener(ChangeMusicState);
    }

    private void ChangeMusicState()
    {
        // Looked up at the first change if none was assigned, and again if that one is gone.
        musicSettings = musicSettings.OrNull() ?? Stage.Scenes.Active.FindAll<MusicToggleSettings>().FirstOrDefault();
        if (musicSettings == null)
        {
            return;
        }

        // Whoever turns a switch wants to hear what it does.
        if (toggle.GetValue() == 1)
        {
            musicSettings.RegisterPlay();
            audioService.TriggerCustomEvent("PlayMusic", Transform);
        }
        else
        {
            musicSettings.RegisterStop();
            audioService.TriggerCustomEvent("StopMusic", Transform);
        }
    }
}
