using Bravonauts.Behaviours;
using quillory.prototyping;

namespace Bravonauts.Content.Kits;

/// <summary>Tells the body of a commanded figure when a finger has it.</summary>
[RunOrder(LateUpdate = LateOrder.Camera)]
internal sealed class HangsFromFinger : Component
{
    [Required] public Brickling? figure;

    private SoftBody body = null!;

    protected override void OnStart() => body = Get<SoftBody>()!;

    protected override void OnLateUpdate() => body.Hold(figure!.IsDragged, hangs: figure.IsDragged && figure.IsInAir);
}
