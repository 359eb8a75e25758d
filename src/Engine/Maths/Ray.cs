using System.Numerics;

namespace Engine;

/// <summary>A point and a direction of length 1.</summary>
public readonly record struct Ray
{
    public Ray(Vector3 origin, Vector3 direction)
    {
        Origin = origin;
        Direction = direction.Normalized();
    }

    public Vector3 Origin { get; }

    public Vector3 Direction { get; }

    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>
    /// How far along the ray the plane lies; negative behind the origin. False when the ray runs beside the plane
    /// or when the plane lies behind.
    /// </summary>
    public bool Meets(Plane plane, out float distance)
    {
        float toward = Vector3.Dot(Direction, plane.Normal);
        float above = -Vector3.Dot(Origin, plane.Normal) - plane.D;
        if (Scalars.AreNear(toward, 0))
        {
            distance = 0;
            return false;
        }

        distance = above / toward;
        return distance > 0;
    }
}

public static class Planes
{
    public static Plane Through(Vector3 point, Vector3 normal)
    {
        Vector3 unit = normal.Normalized();
        return new Plane(unit, -Vector3.Dot(unit, point));
    }
}
