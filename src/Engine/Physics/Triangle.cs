/*
 * Answers what collision code asks of a single triangle: where a ray hits its front, which of its
 * points is closest, and which corner reaches farthest in a direction, as Jitter's support mapping
 * wants it. The order of the corners decides which side Facing and Meets take for the front, so
 * whoever builds one must keep it.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>One triangle of a mesh in the world, clockwise as seen from its front.</summary>
internal readonly struct Triangle(Vector3 a, Vector3 b, Vector3 c) : IConvex
{
    /// <summary>The way its front looks; the length is not 1.</summary>
    public Vector3 Facing => Vector3.Cross(b - a, c - a);

    public JTriangle In(Placement frame) => new(frame.ToLocal(a), frame.ToLocal(b), frame.ToLocal(c));

    public bool Meets(Vector3 origin, Vector3 direction, out float distance)
    {
        Vector3 toB = b - a;
        Vector3 toC = c - a;
        Vector3 side = Vector3.Cross(direction, toC);
        // This is minus the dot product of direction and Facing, so rays from behind or along the
        // plane end here. The two weights below are scaled by it, which spares a division until a
        // hit is sure.
        float size = Vector3.Dot(toB, side);
        distance = 0;
        if (size <= 0)
        {
            return false;
        }

        Vector3 offset = origin - a;
        float towardB = Vector3.Dot(offset, side);
        Vector3 across = Vector3.Cross(offset, toB);
        float towardC = Vector3.Dot(direction, across);
        if (towardB < 0 || towardC < 0 || towardB + towardC > size)
        {
            return false;
        }

        // Counted in lengths of direction, so it is a true distance only if that has length 1.
        distance = Vector3.Dot(toC, across) / size;
        return distance > 0;
    }

    /// <summary>Looks for the part of the triangle, a corner, an edge or its inside, that the point lies before.</summary>
    public Vector3 ClosestInCore(Vector3 point)
    {
        Vector3 ab = b - a;
        Vector3 ac = c - a;
        float abFromA = Vector3.Dot(ab, point - a);
        float acFromA = Vector3.Dot(ac, point - a);
        if (abFromA <= 0 && acFromA <= 0)
        {
            return a;
        }

        float abFromB = Vector3.Dot(ab, point - b);
        float acFromB = Vector3.Dot(ac, point - b);
        if (abFromB >= 0 && acFromB <= abFromB)
        {
            return b;
        }

        // The unscaled weight of c, not above 0 on or beyond the edge ab. For a (0, 0, 0), b (4,
        // 0, 0), c (0, 4, 0) and the point (1, -2, 0) it is 4 * -8 - -12 * -8 = -128; the share
        // along ab is 4 / 16, which gives (1, 0, 0).
        float besideAb = abFromA * acFromB - abFromB * acFromA;
        if (besideAb <= 0 && abFromA >= 0 && abFromB <= 0)
        {
            return a + ab * (abFromA / (abFromA - abFromB));
        }

        float abFromC = Vector3.Dot(ab, point - c);
        float acFromC = Vector3.Dot(ac, point - c);
        if (acFromC >= 0 && abFromC <= acFromC)
        {
            return c;
        }

        float besideAc = abFromC * acFromA - abFromA * acFromC;
        if (besideAc <= 0 && acFromA >= 0 && acFromC <= 0)
        {
            return a + ac * (acFromA / (acFromA - acFromC));
        }

        float besideBc = abFromB * acFromC - abFromC * acFromB;
        float fromB = acFromB - abFromB;
        float fromC = abFromC - acFromC;
        if (besideBc <= 0 && fromB >= 0 && fromC >= 0)
        {
            return b + (c - b) * (fromB / (fromB + fromC));
        }

        float whole = besideAb + besideAc + besideBc;
        // Each corner is weighed by the edge opposite to it: b by besideAc, c by besideAb.
        return a + ab * (besideAc / whole) + ac * (besideAb / whole);
    }

    void ISupportMappable.SupportMap(in JVector direction, out JVector result)
    {
        Vector3 toward = direction;
        float atA = Vector3.Dot(a, toward);
        float atB = Vector3.Dot(b, toward);
        float atC = Vector3.Dot(c, toward);
        // On a tie a goes before b, and b before c.
        result = atA >= atB && atA >= atC ? a : atB >= atC ? b : c;
    }

    void ISupportMappable.GetCenter(out JVector point) => point = (a + b + c) / 3;
}
