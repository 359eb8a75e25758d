/*
 * Answers each signal of the trigger source on triggerObject with a celebration and then confetti.
 * That source alone decides what counts as a success; nothing here asks the mission service.
 */
using Bravonauts.Celebrations;
using R3;

namespace Bravonauts.Missions;

/// <summary>Cheers and confetti for every mission that succeeds.</summary>
public sealed class MissionCelebrationController : Component
{
    [Required] public CelebrationActivity? celebrationActivity;
    [Required] public ConfettiOnSceneEventSpawner? confettiSpawner;

    /// <summary>Carries an <see cref="IMissionTriggerSource"/>.</summary>
    [Required] public SceneObject? triggerObject;

    protected override void OnStart() => triggerObject!.Get<IMissionTriggerSource>()!.Triggered.Subscribe(_ =>
    {
        celebrationActivity!.TriggerCelebration();
        confettiSpawner!.TriggerConfetti();
    }).AddTo(this);
}
