/*
 * Turns a camera's matrices into six inward-facing planes, against which points and boxes are
 * tested. The constructor takes a snapshot, so a camera that moves afterwards needs a new value,
 * as Visibility makes in each refresh. Both tests ask all six sides and stop at the first that
 * fails; the layer check is separate and callers must combine it themselves.
 */
using System.Numerics;

namespace Engine;

/// <summary>The six planes around what a camera has in view.</summary>
public readonly struct ViewPlanes
{
    private readonly Side left;
    private readonly Side right;
    private readonly Side bottom;
    private readonly Side top;
    private readonly Side near;
    private readonly Side far;
    private readonly int layerMask;

    public ViewPlanes(Camera camera)
    {
        Matrix4x4 toClip = camera.ViewMatrix * camera.ProjectionMatrix;
        // Vectors are rows here, so each clip coordinate is a point's dot product with one column
        // of the matrix.
        var x = new Vector4(toClip.M11, toClip.M21, toClip.M31, toClip.M41);
        var y = new Vector4(toClip.M12, toClip.M22, toClip.M32, toClip.M42);
        var z = new Vector4(toClip.M13, toClip.M23, toClip.M33, toClip.M43);
        var w = new Vector4(toClip.M14, toClip.M24, toClip.M34, toClip.M44);
        left = new Side(w + x);
        right = new Side(w - x);
        bottom = new Side(w + y);
        top = new Side(w - y);
        // In view means -w <= x <= w and likewise for y, but 0 <= z <= w: the projection must give
        // depths that start at 0.
        near = new Side(z);
        far = new Side(w - z);
        layerMask = camera.layerMask;
    }

    public bool Draws(int layer) => Layers.Contains(layerMask, layer);

    public bool Contains(Vector3 point) =>
        left.Reaches(point, Vector3.Zero) && right.Reaches(point, Vector3.Zero) && near.Reaches(point, Vector3.Zero)
            && far.Reaches(point, Vector3.Zero) && bottom.Reaches(point, Vector3.Zero) && top.Reaches(point, Vector3.Zero);

    /// <summary>Whether the box lies at least partly in view. Near corners of the view it may say yes too soon.</summary>
    public bool Touches(in Bounds box)
    {
        Vector3 center = box.Center;
        Vector3 extents = box.Extents;
        return left.Reaches(center, extents) && right.Reaches(center, extents)
            && near.Reaches(center, extents) && far.Reaches(center, extents)
            && bottom.Reaches(center, extents) && top.Reaches(center, extents);
    }

    /// <summary>A plane that has the view before it.</summary>
    private readonly struct Side(Vector4 plane)
    {
        private readonly Vector3 inward = new(plane.X, plane.Y, plane.Z);
        private readonly Vector3 reach = Vector3.Abs(new Vector3(plane.X, plane.Y, plane.Z));
        private readonly float distance = plane.W;

        /// <summary>
        /// Adds the box's half-width along the normal, so its innermost corner decides. With the
        /// plane x + 1 &gt;= 0, centre -3 and extent 2.5 give 0.5: it reaches. Only the sign
        /// counts, so the plane needs no unit length.
        /// </summary>
        public bool Reaches(Vector3 center, Vector3 extents) =>
            Vector3.Dot(inward, center) + Vector3.Dot(reach, extents) + distance >= 0;
    }
}
