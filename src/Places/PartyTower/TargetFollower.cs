/*
 * Puts itself at the target's position plus an offset in each late update, overwriting whatever
 * else moved or turned it.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>Stays beside something that moves, and doesn't turn with it.</summary>
public sealed class TargetFollower : Component
{
    /// <summary>
    /// Must be set before the first late update.
    /// </summary>
    [Required] public Transform? target;
    public Vector3 positionOffset;

    /// <summary>In degrees.</summary>
    public Vector3 rotationOffset;

    /// <summary>
    /// Both offsets follow the world's axes, and the rotation is the whole one, not added to the
    /// target's.
    /// </summary>
    public void UpdateOffset(Vector3 positionOffset, Vector3 rotationOffset) =>
        (this.positionOffset, this.rotationOffset) = (positionOffset, rotationOffset);

    public void UpdatePositionOffset(Vector3 positionOffset) => this.positionOffset = positionOffset;

    protected override void OnLateUpdate() =>
        Transform.SetPositionAndRotation(target!.Position + positionOffset, Rotations.FromEuler(rotationOffset));
}
