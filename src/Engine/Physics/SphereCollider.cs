using System.Numerics;

namespace Engine;

/// <summary>Stays round on a stretched object: the longest side counts.</summary>
public sealed class SphereCollider : SolidCollider
{
    [Authored]
    private float radius = 0.5f;

    public float Radius
    {
        get => radius;
        set => Change(ref radius, value);
    }

    private protected override Solid Place(Vector3 worldCenter, Quaternion rotation, Vector3 scale) =>
        Solid.Sphere(worldCenter, radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
}
