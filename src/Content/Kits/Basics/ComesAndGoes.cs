using System.Numerics;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Grows when it is switched on, and shrinks when it is switched off or taken away: nothing large is there, or gone, from one
/// picture to the next. What also springs under a finger goes below it, or a touch would end the growing half-way.
/// </summary>
public sealed class ComesAndGoes : Component
{
    private Vector3 size;

    protected override void OnWake() => size = Transform.LocalScale;

    protected override void OnEnable() => Transform.GrowIn(size);

    protected override void OnDisable() => Transform.LeaveImage();
}
