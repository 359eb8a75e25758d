/*
 * Gives the physics library a solid as a shape on a rigid body: its farthest point in a direction,
 * its bounds and its mass. The solid lies in the body's space with its own offset and rotation,
 * and the body's placement is added only for the bounding box.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A collider as the simulation sees it: a solid somewhere on a rigid body.</summary>
internal sealed class SolidShape : RigidBodyShape
{
    private readonly Solid solid;
    private readonly Quaternion toSolid;

    public SolidShape(Collider collider, Solid solid)
    {
        Collider = collider;
        this.solid = solid;
        toSolid = Quaternion.Conjugate(solid.Rotation);
        UpdateWorldBoundingBox();
    }

    public Collider Collider { get; }

    /// <summary>
    /// At least 0.002 along each axis, so that a flat box still has a mass above 0.
    /// </summary>
    private Vector3 Size => Vector3.Max(solid.Half + new Vector3(solid.Radius), new Vector3(1e-3f)) * 2;

    public override void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 toward = Vector3.Transform(direction, toSolid);
        // The signs of the direction pick the corner of the box, and the radius then carries it on
        // along the direction.
        Vector3 point = Vector3.CopySign(solid.Half, toward);
        if (solid.Radius > 0)
        {
            point += toward * (solid.Radius / toward.Length());
        }

        result = solid.Center + Vector3.Transform(point, solid.Rotation);
    }

    public override void GetCenter(out JVector point) => point = solid.Center;

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        Bounds bounds = solid.At(new Placement(position, orientation).ToWorld(solid.Placement)).Bounds;
        box = new JBoundingBox(bounds.Min, bounds.Max);
    }

    /// <summary>Of a box of this size, or of a ball.</summary>
    public override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector com, out float mass)
    {
        Vector3 size = Size;
        mass = size.X * size.Y * size.Z;
        com = solid.Center;
        Vector3 squares = size * size;
        // A ball of radius 1 has size 2, and 4 / 10 is the 2/5 of a solid ball. A capsule counts
        // as its box.
        Vector3 turning = solid.IsRound
            ? new Vector3(squares.X / 10)
            : new Vector3(squares.Y + squares.Z, squares.X + squares.Z, squares.X + squares.Y) / 12;
        JSymmetricMatrix own = JSymmetricMatrix.Transform(JSymmetricMatrix.CreateScale(turning), JMatrix.CreateFromQuaternion(solid.Rotation));
        // This is the squared distance, used to move the inertia from the solid's centre to the
        // body's origin: a centre at (0, 2, 0) adds 4 about x and z and nothing about y, before
        // the mass is multiplied in.
        float distance = solid.Center.LengthSquared();
        JSymmetricMatrix offset = JSymmetricMatrix.Identity * distance - JSymmetricMatrix.Outer(com);
        inertia = (own + offset) * mass;
    }
}
