using System.Numerics;

namespace Engine;

/// <summary>Two solid colliders that touch, as one of them sees it.</summary>
public readonly struct Contact(Collider own, Collider other)
{
    public Collider Own => own;

    public Collider Other => other;

    /// <summary>A point where they touch now.</summary>
    public Vector3 Point => (own, other) switch
    {
        (SolidCollider mine, SolidCollider theirs) => Casting.TouchingPoint(mine.Solid, theirs.Solid),
        (SolidCollider mine, _) => other.ClosestPoint(mine.Solid.Center),
        _ => own.ClosestPoint(other.Bounds.Center),
    };
}
