using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Menus;

/// <summary>Lets something move, and be heard, when a scene event goes out.</summary>
public sealed class TriggerAnimationOnSceneEvent : Component
{
    [Required] public SceneEvent? sceneEventTrigger;
    [Required] public Animator? animator;
    public string trigger = "";

    /// <summary>A custom event of the sound lists; empty for none.</summary>
    public string soundId = "";

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart() => sceneEventsController.When(sceneEventTrigger)
        .Subscribe(_ => Answer())
        .AddTo(this);

    private void Answer()
    {
        animator!.SetTrigger(trigger);
        if (soundId.Length > 0)
        {
            Log.Info($"{audioService}");
            Log.Info($"{Transform}");
            audioService.TriggerCustomEvent(soundId, Transform);
        }
    }
}
