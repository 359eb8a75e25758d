using System.Numerics;

namespace Bravonauts.SceneServices;

/// <summary>Goes along with something, but only in the directions that are locked.</summary>
public sealed class FixPositionToTarget : Component
{
    public Transform? target;
    public bool lockX;
    public bool lockY;
    public bool lockZ;

    /// <summary>From the target; as it stands at the start, if there is one.</summary>
    public Vector3 positionOffset;

    protected override void OnStart() => positionOffset = target.Exists() ? Transform.Position - target!.Position : positionOffset;

    protected override void OnLateUpdate()
    {
        if (target.Exists())
        {
            Vector3 place = target!.Position + positionOffset;
            Vector3 own = Transform.Position;
            Transform.Position = new Vector3(lockX ? place.X : own.X, lockY ? place.Y : own.Y, lockZ ? place.Z : own.Z);
        }
    }
}
