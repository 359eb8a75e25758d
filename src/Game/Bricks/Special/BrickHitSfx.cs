using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Lets anything be heard when it meets something. Bricks of the wall are heard anyway when they land.</summary>
public sealed class BrickHitSfx : Component
{
    private const float SecondsBetween = 0.2f;

    /// <summary>Counts what comes into it, and not what it touches.</summary>
    public bool isTrigger;
    [Required] public Collider? collider;

    /// <summary>A mask of the layers that count as ground.</summary>
    public int layer = Layers.Everything;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        Observable<Collider> met = isTrigger ? collider!.TriggerEnter : collider!.ContactEnter.Select(static contact => contact.Other);
        met.Where(other => Layers.Contains(layer, other.SceneObject.Layer))
            .ThrottleFirst(SecondsBetween)
            .Subscribe(other => audioService.TriggerCustomEvent("BrickDrop", other.Transform))
            .AddTo(this);
    }
}
