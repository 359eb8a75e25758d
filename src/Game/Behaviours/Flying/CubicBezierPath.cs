using System.Numerics;

namespace Bravonauts.Behaviours;

/// <summary>A curve that leaves its origin backwards and sideways before it goes to its destination.</summary>
public sealed class CubicBezierPath
{
    public float Radius { get; set; }

    public Vector3 Origin { get; set; }

    public Vector3 ControlA { get; set; }

    public Vector3 ControlB { get; set; }

    public Vector3 Destination { get; set; }

    public Vector3 UpDirection { get; set; }

    /// <param name="radius">As a share of the distance.</param>
    public CubicBezierPath UpdatePath(float radius, Vector3 origin, Vector3 destination, Vector3 upDirection)
    {
        (Origin, Destination, UpDirection) = (origin, destination, upDirection);
        Radius = Vector3.Distance(origin, destination) * radius;
        Vector3 back = (origin - destination).Normalized();
        ControlA = origin + back * Radius;
        ControlB = origin + Vector3.Cross(back, upDirection).Normalized() * Radius;
        return this;
    }

    public CubicBezierPath UpdateRadius(float radius) => UpdatePath(radius, Origin, Destination, UpDirection);

    /// <summary>Also before its beginning and past its end.</summary>
    public Vector3 GetPosition(float t) => Splines.CubicBezier(Origin, ControlA, ControlB, Destination, t);
}
