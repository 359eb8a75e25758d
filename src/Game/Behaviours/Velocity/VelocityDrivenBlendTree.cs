using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

[Authored]
public sealed class VelocityDrivenBlendTreeDependencies
{
    public string paramName = "Unassigned";

    /// <summary>The parameter's value for each speed, as a share of the highest.</summary>
    public Curve? blendCurve;

    /// <summary>
    /// How strongly a falling speed pulls the value below 0, where the pose for braking is. Without it the value follows the curve at once.
    /// </summary>
    public float brakeRate = 1000;
    public float smoothing = 1;
}

/// <summary>Shows a speed in one parameter of the animator.</summary>
public sealed class VelocityDrivenBlendTree(VelocityDrivenBlendTreeDependencies dependencies)
{
    private const float BrakeDivisor = 10;

    private float lastValue;
    private bool disabled;

    public void Enable() => disabled = false;

    public void Disable() => disabled = true;

    public void Update(IAnimatorComponent animator, float normalizedSpeed)
    {
        if (!disabled)
        {
            animator.SetFloat(dependencies.paramName,
                dependencies.brakeRate <= 0
                    ? Blend(normalizedSpeed) : Approach(animator.GetFloat(dependencies.paramName), normalizedSpeed));
        }
    }

    private float Approach(float current, float normalizedSpeed)
    {
        float value = Blend(normalizedSpeed);
        float brake = (value - lastValue) * dependencies.brakeRate / BrakeDivisor;
        lastValue = value;
        return Scalars.Lerp(current, brake < 0 ? brake : value, Math.Clamp(Blend(dependencies.smoothing * Time.Delta), 0, 1));
    }

    private float Blend(float normalizedSpeed) => dependencies.blendCurve?.Evaluate(normalizedSpeed) ?? normalizedSpeed;
}
