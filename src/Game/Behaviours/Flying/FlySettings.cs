using System.Numerics;

namespace Bravonauts.Behaviours;

public enum MoveMode
{
    /// <summary>About the world's origin.</summary>
    Slerp = 0,
    Lerp = 1,
}

/// <summary>How somebody flies. Content sets shares from 0 to 1 where it says so; the flight reads what they stand for.</summary>
[Authored]
public sealed class FlySettingsVo
{
    private const float OverallMaxVelocity = 10;

    // Shares.
    public float moveSpeed = 0.5f;
    public float moveSmoothing = 0.5f;
    public float normalizedVelocitySmoothing = 0.5f;
    public float gravity;
    public float turnSmoothing = 0.8f;

    /// <summary>How far its own turn goes back when it stands still: 1 for who comes to rest upright.</summary>
    public float idleRotateBack = 0.5f;
    public float leanAmount = 0.5f;

    public MoveMode movementLerpMode = MoveMode.Slerp;

    /// <summary>So slowly it flies as long as it looks elsewhere.</summary>
    public float turnThreshold = 0.1f;

    /// <summary>On top of its heading: as it is, it flies head first.</summary>
    public Vector3 rotationOffset = new(90, 0, 0);
    public Vector3 stationaryRotation = new(0, 180, 0);
    public bool avoidCollisions;
    public bool repelActors;
    public float spherecastRadius = 2;
    public int obstacleMask;
    public int repelMask;
    public float startDeceleratingDistance = 0.4f;

    /// <summary>Units a second, for those who go straight there.</summary>
    public float followSpeed = 10;

    public float MaxVelocity => OverallMaxVelocity * Math.Clamp(moveSpeed, 0, 1);

    public float MoveSpeed => MaxVelocity;

    public float MoveSmoothing => 10 * Math.Clamp(1 - moveSmoothing, 0, 1);

    public float VelocitySmoothing => 10 * Math.Clamp(1 - normalizedVelocitySmoothing, 0, 1);

    public float Gravity => 100 * Math.Clamp(gravity, 0, 1);

    public float IdleRotateBack => 1 - idleRotateBack;

    public float TurnThreshold => turnThreshold;

    public float TurnSmoothing => 10 * Math.Clamp(1 - turnSmoothing, 0, 1);

    public float DecelerationDistance => startDeceleratingDistance;

    public void ToggleCollisions(bool avoid) => avoidCollisions = avoid;

    public void SetGravity(float newGravity) => gravity = newGravity;

    public void SetFollowSpeed(float newSpeed) => followSpeed = newSpeed;

    public void SetTurnSmoothing(float newSmoothing) => turnSmoothing = newSmoothing;
}

/// <summary>Shared by all who fly alike: a change holds for each of them.</summary>
public sealed class FlySettingsSo : DataAsset
{
    public FlySettingsVo flySettings = new();

    public FlySettingsVo FlySettings => flySettings;
}
