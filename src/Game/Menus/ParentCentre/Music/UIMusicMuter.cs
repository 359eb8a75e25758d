/*
 * Posts the event that stops or plays music, as muteAction says, when it starts or when
 * ToggleMainMenuMusic is called.
 */
using Bravonauts.Sounds;

namespace Bravonauts.Menus;

public enum MusicMuteAction
{
    DoNothing,
    Mute,
    Unmute,
}

/// <summary>Begins or ends the menu's music, unless the parents have switched music off.</summary>
public sealed class UIMusicMuter : Component
{
    public MusicMuteAction muteAction;
    public bool runOnStart = true;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>
    /// It doesn't alternate: muteAction alone picks the event, so a second call posts the same one
    /// again.
    /// </summary>
    public void ToggleMainMenuMusic()
    {
        if (muteAction != MusicMuteAction.DoNothing && MusicToggleSettings.IsMusicOn(Stage))
        {
            audioService.TriggerCustomEvent(muteAction == MusicMuteAction.Mute ? "StopMusic" : "PlayMusic", Transform);
        }
    }

    protected override void OnStart()
    {
        if (runOnStart)
        {
            ToggleMainMenuMusic();
        }
    }
}
