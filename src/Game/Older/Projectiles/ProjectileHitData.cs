using System.Numerics;

namespace Bravonauts.Older;

/// <summary>How a flight has ended.</summary>
public sealed class ProjectileHitData(Vector3 projectilePos, bool isTargetReached, SceneObject? hitObject, Vector3 hitPoint)
{
    /// <summary>Where the projectile was then.</summary>
    public Vector3 ProjectilePos => projectilePos;

    public bool IsTargetReached => isTargetReached;

    /// <summary>What it hit on its way, and where.</summary>
    public SceneObject? HitObject => hitObject;

    public Vector3 HitPoint => hitPoint;
}
