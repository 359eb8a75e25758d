using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A point, sphere, capsule or box in the world: what most colliders are made of, and what casts and overlaps ask with.
/// </summary>
public readonly struct Solid : IConvex
{
    // All four are boxes with rounded edges: a sphere is all rounding, a capsule has a line in it, a plain box no rounding.
    internal readonly Vector3 Center;
    internal readonly Quaternion Rotation;
    internal readonly Vector3 Half;
    internal readonly float Radius;

    internal Solid(Vector3 center, Quaternion rotation, Vector3 half, float radius)
    {
        Center = center;
        Rotation = rotation;
        Half = half;
        Radius = radius;
    }

    public Bounds Bounds
    {
        get
        {
            Vector3 reach = new Vector3(Radius)
                + Vector3.Abs(Vector3.Transform(Vector3.UnitX, Rotation)) * Half.X
                + Vector3.Abs(Vector3.Transform(Vector3.UnitY, Rotation)) * Half.Y
                + Vector3.Abs(Vector3.Transform(Vector3.UnitZ, Rotation)) * Half.Z;
            return new Bounds(Center - reach, Center + reach);
        }
    }

    internal Placement Placement => new(Center, Rotation);

    internal bool IsRound => Half == Vector3.Zero;

    /// <summary>Of the box around it, as it lies.</summary>
    internal float Volume
    {
        get
        {
            Vector3 size = 2 * (Half + new Vector3(Radius));
            return size.X * size.Y * size.Z;
        }
    }

    internal bool IsPoint => IsRound && Radius == 0;

    public static Solid Point(Vector3 place) => new(place, Quaternion.Identity, Vector3.Zero, 0);

    public static Solid Sphere(Vector3 center, float radius) => new(center, Quaternion.Identity, Vector3.Zero, MathF.Abs(radius));

    /// <summary>The two points are the centres of its round ends.</summary>
    public static Solid Capsule(Vector3 end, Vector3 otherEnd, float radius) =>
        new((end + otherEnd) / 2, Rotations.FromTo(Vector3.UnitY, otherEnd - end),
            new Vector3(0, Vector3.Distance(end, otherEnd) / 2, 0), MathF.Abs(radius));

    public static Solid Box(Vector3 center, Vector3 halfSize, Quaternion rotation) => new(center, rotation, Vector3.Abs(halfSize), 0);

    public static Solid Box(Vector3 center, Vector3 halfSize) => Box(center, halfSize, Quaternion.Identity);

    /// <summary>The nearest point of the solid; the point itself if it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        Vector3 local = Vector3.Transform(point - Center, Quaternion.Conjugate(Rotation));
        Vector3 inBox = Vector3.Clamp(local, -Half, Half);
        float distance = Vector3.Distance(local, inBox);
        return distance <= Radius
            ? point
            : Center + Vector3.Transform(inBox + (local - inBox) * (Radius / distance), Rotation);
    }

    internal Solid At(Placement pose) => new(pose.Position, pose.Rotation, Half, Radius);

    internal Solid Moved(Vector3 by) => new(Center + by, Rotation, Half, Radius);

    internal Solid Grown(float by) => new(Center, Rotation, Half, Radius + by);

    Vector3 IConvex.ClosestInCore(Vector3 point)
    {
        Vector3 local = Vector3.Transform(point - Center, Quaternion.Conjugate(Rotation));
        return Center + Vector3.Transform(Vector3.Clamp(local, -Half, Half), Rotation);
    }

    void ISupportMappable.SupportMap(in JVector direction, out JVector result)
    {
        Vector3 toward = direction;
        Vector3 corner = Vector3.CopySign(Half, toward);
        result = Radius > 0 ? corner + toward * (Radius / toward.Length()) : corner;
    }

    void ISupportMappable.GetCenter(out JVector point) => point = default;
}

/// <summary>Something without dents, so that two of them touch in one place.</summary>
internal interface IConvex : ISupportMappable
{
    /// <summary>The nearest point of what remains when the rounding is taken off.</summary>
    Vector3 ClosestInCore(Vector3 point);
}
