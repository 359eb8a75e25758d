using System.Numerics;

namespace quillory;

/// <summary>A way from one point to another that winds about the upright axis.</summary>
public class SpiralCurve
{
    public SpiralCurve(Vector3 startPos, Vector3 endPos, float startRadius, float endRadius, float rotations, Vector3 upVector)
    {
        (StartPosition, EndPosition) = (startPos, endPos);
        (StartRadius, EndRadius, Rotations) = (startRadius, endRadius, rotations);
        UpVector = upVector.IsNear(Vector3.Zero) ? Vector3.UnitY : upVector;
        Direction = (endPos - startPos).Normalized();
        Vector3 side = Vector3.Cross(UpVector, endPos - startPos).Normalized();
        Normal = side == Vector3.Zero ? Vector3.UnitX : side;
    }

    public Vector3 StartPosition { get; }

    public Vector3 EndPosition { get; }

    public float StartRadius { get; }

    public float EndRadius { get; }

    /// <summary>How many whole turns.</summary>
    public float Rotations { get; }

    public Vector3 UpVector { get; }

    /// <summary>To which side of the straight way it begins.</summary>
    public Vector3 Normal { get; }

    public Vector3 Direction { get; }

    public Vector3 Evaluate(float t, bool clamp = true) => EvaluateRay(t, clamp).Origin;

    /// <summary>The point and the direction in which the spiral runs there.</summary>
    public Ray EvaluateRay(float t, bool clamp = true)
    {
        float share = clamp ? Math.Clamp(t, 0, 1) : t;
        Quaternion turn = Engine.Rotations.About(Vector3.UnitY, share * Rotations * 360);
        Vector3 radius = Vector3.Transform(Normal, turn) * Scalars.LerpUnclamped(StartRadius, EndRadius, share);
        Vector3 point = StartPosition + (EndPosition - StartPosition) * share + radius;
        return new Ray(point, Vector3.Transform(radius, Engine.Rotations.About(Direction, -90)));
    }
}
