using Bravonauts.Behaviours;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Lets a body give way under a finger, also when nothing else comes of it.</summary>
public sealed class TickledByTouch : Component
{
    [Required] public SoftBody? body;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
    {
        body!.Squash();
        Transform.PlaySound("sfx_boing_small");
    }).AddTo(this);
}
