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

/// <summary>Never turns, whatever its parent does.</summary>
public sealed class FixRotation : Component
{
    private Quaternion originalRotation;

    protected override void OnStart() => originalRotation = Transform.Rotation;

    protected override void OnUpdate() => Transform.Rotation = originalRotation;
}
