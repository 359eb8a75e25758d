using System.Numerics;

namespace Engine;

/// <summary>
/// Names a stretch of ground, so that queries and agents can leave it out by its bit: everything inside this box.
/// See <see cref="NavigationWorld.AreaBit"/>.
/// </summary>
public sealed class NavArea : Component
{
    public string areaName = "";

    public Vector3 center;

    public Vector3 size = Vector3.One;

    /// <summary>Nobody walks here at all.</summary>
    public bool isClosed;

    internal Bounds Bounds => Engine.Bounds.FromCenter(center, size).Transformed(Transform.WorldMatrix);

    internal bool Contains(Vector3 point)
    {
        Vector3 away = Vector3.Abs(Transform.ToLocalPoint(point) - center);
        return away.X <= size.X / 2 && away.Y <= size.Y / 2 && away.Z <= size.Z / 2;
    }
}
