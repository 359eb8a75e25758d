namespace Bravonauts.Places.PartyTower;

/// <summary>Rocks up and down where it is.</summary>
public sealed class BasicObjectLocalBobbing : Component
{
    /// <summary>In radians a second.</summary>
    public float bobFrequency = 2;
    public float bobAmplitude = 0.1f;

    private Vector3 place;

    protected override void OnStart() => place = Transform.LocalPosition;

    protected override void OnUpdate() => Transform.LocalPosition = place + new Vector3(0, bobAmplitude * MathF.Sin(Time.Now * bobFrequency), 0);
}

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

/// <summary>Never turns, whatever its parent does.</summary>
public sealed class FixRotation : Component
{
    private Quaternion originalRotation;

    protected override void OnStart() => originalRotation = Transform.Rotation;

    protected override void OnUpdate() => Transform.Rotation = originalRotation;
}
