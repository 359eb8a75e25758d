/*
 * Holds one solid in world space and answers touches, overlaps, casts and closest points with it.
 * Fit builds it through Place, which a derived class supplies, and the internal members read it as
 * the last Fit left it.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>A collider without dents.</summary>
public abstract class SolidCollider : Collider
{
    [Authored]
    private Vector3 center;

    private Solid solid;

    /// <summary>Its middle as seen from its object.</summary>
    public Vector3 Center
    {
        get => center;
        set => Change(ref center, value);
    }

    /// <summary>The shape as it stands in the world.</summary>
    public Solid Solid
    {
        get
        {
            Refit();
            return solid;
        }
    }

    internal override Placement Frame => solid.Placement;

    /// <summary>
    /// Frame already holds the solid's centre and rotation, so the form sits unturned at the
    /// origin; otherwise both would count twice.
    /// </summary>
    internal override Solid Form => solid.At(Placement.Origin);

    internal override IEnumerable<RigidBodyShape> MakeShapes() => [new SolidShape(this, Form)];

    internal override bool Touches(Collider other, float distance) => other.Overlaps(distance == 0 ? solid : solid.Grown(distance));

    internal override bool Overlaps(in Solid other) => Casting.Overlap(solid, other);

    internal override bool Cast(in Solid moving, Vector3 direction, float length, out Meeting meeting) =>
        Casting.Cast(moving, direction, length, solid, out meeting);

    private protected override Bounds Fit(in Matrix4x4 matrix, Vector3 scale)
    {
        // The centre goes through the whole matrix, so the scale shifts it too, while the size is
        // left to Place.
        solid = Place(Vector3.Transform(center, matrix), Transform.Rotation, scale);
        return solid.Bounds;
    }

    private protected override Vector3 FindClosestPoint(Vector3 point) => solid.ClosestPoint(point);

    private protected abstract Solid Place(Vector3 worldCenter, Quaternion rotation, Vector3 scale);
}
