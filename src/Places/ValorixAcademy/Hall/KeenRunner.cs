using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Is on the treadmill already when the child comes in.</summary>
public sealed class KeenRunner : Component
{
    [Required] public TreadmillActivity? treadmill;

    protected override void OnStart() => After.Frames(2).Subscribe(_ =>
        treadmill!.peggedActivity!.Put(Get<MonoActor>()!, treadmill.steps.snapPeg!)).AddTo(this);
}
