using System.Numerics;

namespace Engine;

/// <summary>The room that an obstacle takes up: a box, a column with round sides, or both in one.</summary>
internal readonly record struct Footprint(Vector3 Center, Quaternion Rotation, Vector3 Half, float Radius)
{
    /// <summary>The widest it reaches from its centre, seen from above.</summary>
    public float Reach => Radius + MathF.Sqrt(Half.X * Half.X + Half.Z * Half.Z);

    public bool IsNear(in Footprint other, float distance) =>
        Vector3.DistanceSquared(Center, other.Center) <= distance * distance
        && Rotations.Angle(Rotation, other.Rotation) * MathF.PI / 180 * Reach <= distance
        && Vector3.DistanceSquared(Half, other.Half) <= distance * distance
        && MathF.Abs(Radius - other.Radius) <= distance;

    public Bounds Bounds()
    {
        Bounds box = new Bounds(-Half, Half).Transformed(Matrix4x4.CreateFromQuaternion(Rotation));
        var sides = new Vector3(Radius, 0, Radius);
        return new Bounds(Center + box.Min - sides, Center + box.Max + sides);
    }

    /// <summary>Whether someone this wide would touch it at this place, seen from above.</summary>
    public bool Touches(float x, float z, float radius)
    {
        Vector3 point = Vector3.Transform(new Vector3(x - Center.X, 0, z - Center.Z), Quaternion.Inverse(Rotation));
        Vector3 away = point - Vector3.Clamp(point, -Half, Half);
        return away.X * away.X + away.Z * away.Z < (radius + Radius) * (radius + Radius);
    }
}
