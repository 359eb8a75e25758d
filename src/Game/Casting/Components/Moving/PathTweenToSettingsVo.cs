using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>A flight along a path. Content sets shares from 0 to 1; the flight reads what they stand for.</summary>
[Authored]
public sealed class PathTweenToSettingsVo
{
    public float pathEndDrift = 8;
    public float driftSpeed = 0.5f;
    public float speed = 0.5f;
    public float rotateSmoothing = 0.5f;
    public float moveSmoothing = 0.5f;
    public PathType pathType = PathType.CatmullRom;
    public Ease easing = Ease.Linear;
    public List<Vector3> waypoints = [];

    public float Speed => 100 * Math.Clamp(speed, 0, 1);

    public float DriftSpeed => 10 * Math.Clamp(driftSpeed, 0, 1);

    public float RotateSmoothing => 100 * Math.Clamp(1 - rotateSmoothing, 0, 1);

    public float MoveSmoothing => 100 * Math.Clamp(1 - moveSmoothing, 0, 1);

    public float LookAhead => 0.01f;
}

/// <summary>A flight along a path that several actors share.</summary>
public sealed class PathTweenSettingsSo : DataAsset
{
    public PathTweenToSettingsVo settings = new();
}
