using Bravonauts.Behaviours;
using Bravonauts.Commanded;

namespace Bravonauts.Content.Kits;

/// <summary>Tells the body of a commanded figure when a finger has it.</summary>
[RunOrder(LateUpdate = LateOrder.Camera)]
internal sealed class HangsFromFinger : Component
{
    [Required] public Puppet? figure;

    private SoftBody body = null!;
    private DragAgent finger = null!;
    private IPeggable seated = null!;

    protected override void OnStart() => (body, finger, seated) = (Get<SoftBody>()!, Get<DragAgent>()!, Get<IPeggable>()!);

    protected override void OnLateUpdate()
    {
        // Who is only led by a finger doesn't hang from it, and a seat that has him holds him instead.
        bool isHeld = figure!.IsDragged && finger.IsDragged && !seated.AttachedPeg.Exists();
        body.Hold(isHeld, hangs: isHeld && figure.IsInAir);
    }
}
