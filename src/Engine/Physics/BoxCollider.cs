/*
 * Gives a collider the form of a box: its edge lengths, times the world scale and halved, become
 * the solid's half extents.
 */
using System.Numerics;

namespace Engine;

public sealed class BoxCollider : SolidCollider
{
    [Authored]
    private Vector3 size = Vector3.One;

    public Vector3 Size
    {
        get => size;
        set => Change(ref size, value);
    }

    private protected override Solid Place(Vector3 worldCenter, Quaternion rotation, Vector3 scale) =>
        Solid.Box(worldCenter, size * scale / 2, rotation);
}
