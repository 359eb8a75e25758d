using System.Numerics;

namespace quillory;

/// <summary>The arc of a jump. It rises and falls in the times that gravity would take.</summary>
public class JumpCurve
{
    private const float LeastHeight = 3;

    public JumpCurve(Vector3 startPos, Vector3 targetPos, float jumpHeightMultiplier = 1)
    {
        (startPoint, endPoint) = (startPos, targetPos);
        float distance = ((startPos - targetPos) with { Y = 0 }).Length();
        Vector3 lift = Vector3.UnitY * (MathF.Max(0.75f * distance, LeastHeight) * jumpHeightMultiplier);
        float top = new Bezier(startPos, startPos + lift, targetPos + lift, targetPos).Points.Max(static point => point.Y);

        float rise = MathF.Sqrt(2 * MathF.Max(top - startPos.Y, 0));
        float fall = MathF.Sqrt(2 * (top - targetPos.Y));

        // A hop on the spot without any height has no time to divide.
        upDurationNormalized = rise + fall > 0 ? rise / (rise + fall) : 0.5f;
        midPoint = Vector3.Lerp(startPos, targetPos, MathF.Min(upDurationNormalized, 1)) with { Y = top };
    }

    public Vector3 startPoint { get; }

    /// <summary>The highest point.</summary>
    public Vector3 midPoint { get; }

    public Vector3 endPoint { get; }

    /// <summary>The share of the time spent rising.</summary>
    public float upDurationNormalized { get; }

    /// <param name="g">Gravity.</param>
    public float CalculateTotalJumpDuration(float g) =>
        Utils.CalculateFallDuration(midPoint.Y - startPoint.Y, g) + Utils.CalculateFallDuration(midPoint.Y - endPoint.Y, g);

    /// <summary>The point after this share of the time.</summary>
    public Vector3 Evaluate(float t)
    {
        if (t < upDurationNormalized)
        {
            float risen = t / upDurationNormalized;
            return Between(startPoint, midPoint, risen, Easing.Quadratic.Out(risen));
        }

        float fallen = upDurationNormalized < 1 ? (t - upDurationNormalized) / (1 - upDurationNormalized) : 1;
        return Between(midPoint, endPoint, fallen, Easing.Quadratic.In(fallen));
    }

    private static Vector3 Between(Vector3 from, Vector3 to, float along, float upwards) =>
        Vector3.Lerp(from, to, Math.Clamp(along, 0, 1)) with { Y = Scalars.Lerp(from.Y, to.Y, upwards) };
}
