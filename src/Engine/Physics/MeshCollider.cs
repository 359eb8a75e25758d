/*
 * Answers overlaps, casts and closest points with the triangles of a mesh and makes the
 * simulation's shapes from them. Fit stores the matrices and fetches the triangle tree, and the
 * other methods work with what it left. FindIn takes a swept box from the world into the mesh's
 * space to search the tree, and TriangleAt brings each triangle found back into the world for the
 * exact test.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// The surface of a mesh, for ground and scenery. It is a skin without an inside and is met from its front only:
/// use the other colliders for triggers and for what moves.
/// </summary>
public sealed class MeshCollider : Collider
{
    [Authored]
    private Mesh? mesh;

    private Matrix4x4 toWorld;
    private Matrix4x4 toLocal;
    private bool isMirrored;
    private Vector3 scale;

    /// <summary>After a change of its corners assign it again.</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set => Change(ref mesh, value);
    }

    internal TriangleTree? Triangles { get; private set; }

    internal override Placement Frame => Placement.Of(Transform);

    /// <summary>A body that physics moves carries its box.</summary>
    internal override Solid Form
    {
        get
        {
            Bounds box = mesh?.Bounds ?? default;
            return Solid.Box(box.Center * scale, box.Extents * scale);
        }
    }

    internal override IEnumerable<RigidBodyShape> MakeShapes()
    {
        if (Triangles is not { Count: > 0 })
        {
            return [];
        }

        Placement frame = Frame;
        var corners = new JTriangle[Triangles.Count];
        for (int i = 0; i < corners.Length; i++)
        {
            corners[i] = TriangleAt(i).In(frame);
        }

        return TriangleShape.CreateAllShapes(new TriangleMesh(corners, ignoreDegenerated: true));
    }

    /// <summary>
    /// Leaves the test to the solid, which asks this mesh's Overlaps in turn. Two meshes never
    /// touch, and without the type check they would ask each other without end.
    /// </summary>
    internal override bool Touches(Collider other, float distance) => other is SolidCollider && other.Touches(this, distance);

    internal override bool Overlaps(in Solid solid)
    {
        foreach (int index in FindIn(new SweptBox(solid.Bounds, Vector3.Zero)))
        {
            if (Casting.Overlap(solid, TriangleAt(index)))
            {
                return true;
            }
        }

        return false;
    }

    internal override bool Cast(in Solid solid, Vector3 direction, float length, out Meeting meeting)
    {
        meeting = default;
        bool meets = false;
        foreach (int index in FindIn(new SweptBox(solid.Bounds, direction * length)))
        {
            if (Casting.Cast(solid, direction, length, TriangleAt(index), out Meeting found))
            {
                meets = true;
                meeting = found;
                // Later triangles have to be nearer to count: after a meeting at 6 of 10 the next
                // cast goes only 6 far, so the last one found is the nearest.
                length = found.Distance;
            }
        }

        return meets;
    }

    internal Triangle TriangleAt(int index) => Triangles!.At(index, toWorld, isMirrored);

    private protected override Bounds Fit(in Matrix4x4 matrix, Vector3 scale)
    {
        this.scale = scale;
        toWorld = matrix;
        isMirrored = matrix.GetDeterminant() < 0;
        // A scale of 0 along an axis leaves no inverse. The tree is then dropped, so that toLocal
        // is not used and nothing is met, and the bounds shrink to a point.
        if (mesh == null || !Matrix4x4.Invert(matrix, out toLocal))
        {
            Triangles = null;
            return new Bounds(matrix.Translation, matrix.Translation);
        }

        Triangles = Stage.Get<PhysicsWorld>().TrianglesOf(mesh);
        return mesh.Bounds.Transformed(matrix);
    }

    private protected override Vector3 FindClosestPoint(Vector3 point)
    {
        // The answer when there are no triangles. Otherwise each triangle is measured, without the
        // tree's help.
        Vector3 closest = Transform.Position;
        float nearest = float.PositiveInfinity;
        for (int i = 0; i < (Triangles?.Count ?? 0); i++)
        {
            Vector3 candidate = TriangleAt(i).ClosestInCore(point);
            float distance = Vector3.DistanceSquared(candidate, point);
            if (distance < nearest)
            {
                nearest = distance;
                closest = candidate;
            }
        }

        return closest;
    }

    private List<int> FindIn(in SweptBox way)
    {
        // The list belongs to the physics world and is emptied here, so a caller has to be done
        // with it before the next search.
        List<int> found = Stage.Get<PhysicsWorld>().FoundTriangles;
        found.Clear();
        Triangles?.Find(way.Transformed(toLocal), found);
        return found;
    }
}
