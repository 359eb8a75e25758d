using Bravonauts.Sounds;

namespace Bravonauts;

/// <summary>Sounds that mean the same in every place.</summary>
public static class SharedSounds
{
    /// <summary>Heard whenever something shows the child what can be done with it.</summary>
    public static void PlayPrompt(this IAudioService audioService, Transform origin) =>
        audioService.TriggerCustomEvent("byo_ui_brick_prompt", origin);
}
