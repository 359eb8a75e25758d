namespace Bravonauts.Places.Park;

/// <summary>However a hand turns, what it holds stands upright and shows the child its front.</summary>
internal sealed class HeldUpright : Component
{
    protected override void OnLateUpdate() => Transform.Rotation = Quaternion.Identity;
}
