using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Takes every free prop and puts it at rest. It gives a prop to whoever asks.</summary>
public sealed class IdlePropOwner : Component, IPropOwner
{
    /// <summary>A prop carries it while it rests.</summary>
    public Trait? idleTrait = Traits.Idle;

    private readonly Subject<IProp> released = new();

    /// <summary>Lets the prop come to rest at the end of the frame, unless somebody takes it first.</summary>
    public void HandleOrphanedProp(IProp prop) =>
        Every.FrameEnd.Take(1)
            .Until(released.Where(gone => gone == prop))
            .Until(prop.Destroyed)
            .Subscribe(_ => Rest(prop))
            .AddTo(this);

    public HoldPropResponse RequestProp(IProp prop, ISnapPeg? snapPeg, IPropOwner newOwner, bool urgent)
    {
        released.OnNext(prop);
        prop.GetPropComponent<IPropBehaviourActivator>()?.ActivateIdleBehaviours(false);
        prop.RemoveTrait(idleTrait!);
        return new HoldPropResponse(true, prop);
    }

    public IActivity? GetOwningActivity() => null;

    private void Rest(IProp prop)
    {
        prop.GetPropComponent<IPropBehaviourActivator>()?.ActivateIdleBehaviours(true);
        prop.GetPropComponent<IAnchoringComponent>()?.SetRotationRelativeTo(Quaternion.Identity, "base");
        prop.GetPropComponent<PropObstacleComponent>()?.SetEnable(true);
        prop.AddTrait(idleTrait!);
    }
}
