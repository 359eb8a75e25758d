using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts;

/// <summary>Sounds that mean the same in every place.</summary>
public static class SharedSounds
{
    /// <summary>Heard whenever something shows the child what can be done with it.</summary>
    /// <param name="toy">What the child is to look at, not who keeps the rules: it is lit, and the sound comes from there.</param>
    public static void PlayPrompt(this IAudioService audioService, Transform toy) => audioService.TriggerCustomEvent("byo_ui_brick_prompt", toy);

    /// <inheritdoc cref="PlayPrompt(IAudioService, Transform)"/>
    public static void PlayPrompt(this IAudioService audioService, IActor toy) => audioService.PlayPrompt(((Component)toy).Transform);
}
