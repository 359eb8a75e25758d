using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Is heard each time that its object bumps into something.</summary>
internal sealed class CollisionSoundTrigger : Component
{
    /// <summary>An audio event.</summary>
    public string audioToTrigger = "BrickDrop";
    [Required] public Transform? audioTransform;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart() =>
        Get<Collider>()!.ContactEnter.Subscribe(_ => audioService.TriggerCustomEvent(audioToTrigger, audioTransform)).AddTo(this);
}
