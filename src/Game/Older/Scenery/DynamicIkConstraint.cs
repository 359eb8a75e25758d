using System.Numerics;

namespace Bravonauts.Older;

/// <summary>A joint that turns about its own y axis, and only between two angles.</summary>
public sealed class HingeLimit : Component
{
    /// <summary>In degrees.</summary>
    public float min;
    public float max;

    protected override void OnLateUpdate()
    {
        float angle = Rotations.DeltaAngle(0, Transform.LocalEulerAngles.Y);
        float allowed = Math.Clamp(angle, min, MathF.Max(min, max));
        if (angle != allowed)
        {
            Transform.LocalEulerAngles = new Vector3(0, allowed, 0);
        }
    }
}

/// <summary>
/// How far another joint has turned within its own limits says how far this one may: a knee that bends the more, the higher the thigh is.
/// Nothing of today does this.
/// </summary>
public sealed class DynamicIkConstraint : Component
{
    private const float DegreesPerCurveUnit = 1000;

    [Required] public HingeLimit? queryBoneLimit;

    /// <summary>What comes to the smallest angle, in thousands of degrees, by how far the other is from its largest one, from 0 to 1.</summary>
    public Curve minLimitOffset = Curve.Constant(0);
    public float minLimitAtZero = 1;

    /// <summary>The same for the largest angle.</summary>
    public Curve maxLimitOffset = Curve.Constant(0);
    public float maxLimitAtZero = 1;

    private HingeLimit ownLimit = null!;

    protected override void OnWake() => ownLimit = Get<HingeLimit>()!;

    protected override void OnUpdate()
    {
        float span = MathF.Abs(Rotations.DeltaAngle(queryBoneLimit!.min, queryBoneLimit.max));
        if (span == 0)
        {
            return;
        }

        float angle = Rotations.DeltaAngle(0, queryBoneLimit.Transform.LocalEulerAngles.Y);
        float progress = 1 - (angle - queryBoneLimit.min) / span;
        ownLimit.min = minLimitOffset.Evaluate(progress) * DegreesPerCurveUnit + minLimitAtZero;
        ownLimit.max = maxLimitOffset.Evaluate(progress) * DegreesPerCurveUnit + maxLimitAtZero;
    }
}
