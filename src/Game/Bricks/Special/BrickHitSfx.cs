using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Lets a brick be heard when it lands.</summary>
public sealed class BrickHitSfx : Component
{
    private const float SecondsBetween = 0.2f;

    public bool isTrigger;
    [Required] public Collider? collider;

    /// <summary>The layers that count as ground.</summary>
    public int layer = ~0;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        Observable<Collider> met = isTrigger ? collider!.TriggerEnter : collider!.ContactEnter.Select(static contact => contact.Other);
        met.Where(other => (layer & 1 << other.SceneObject.Layer) != 0)
            .ThrottleFirst(SecondsBetween)
            .Subscribe(other => audioService.TriggerCustomEvent("BrickDrop", other.Transform))
            .AddTo(this);
    }
}
