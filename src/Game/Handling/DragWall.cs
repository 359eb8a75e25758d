using System.Numerics;

namespace Bravonauts.Handling;

/// <summary>Keeps dragged things out of walls.</summary>
internal static class DragWall
{
    private const float FarOutside = 100;

    /// <summary>
    /// Moves a point that lies in a wall along the axis to the wall's nearer face. Answers false when no face is found:
    /// the thing should stay where it is.
    /// </summary>
    public static bool PushOut(List<Collider> walls, Vector3 axis, ref Vector3 point)
    {
        foreach (Collider wall in walls)
        {
            if (Vector3.DistanceSquared(wall.ClosestPoint(point), point) >= 1e-10f)
            {
                continue;
            }

            float way = Vector3.Dot(point - wall.Bounds.Center, axis) >= 0 ? FarOutside : -FarOutside;
            var back = new Ray(point + axis * way, -axis * MathF.Sign(way));
            if (!wall.Raycast(back, out Hit hit, MathF.Abs(way + 1)))
            {
                return false;
            }

            point = hit.Point;
            return true;
        }

        return true;
    }
}
