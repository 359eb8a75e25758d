/*
 * Copies the target's position and rotation each frame, so target must be set.
 */
namespace Bravonauts.Menus;

/// <summary>Stays where another object is.</summary>
public sealed class FollowTransform : Component
{
    [Required] public Transform? target;

    protected override void OnUpdate() => Transform.SetPositionAndRotation(target!.Position, target.Rotation);
}
