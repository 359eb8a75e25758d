namespace Bravonauts.Casting;

/// <summary>Moves one float of an animator toward its goal at an even speed.</summary>
internal sealed class HoldPoseBlend(Animator animator, AnimatorName parameter)
{
    private const float UnitsPerSecond = 4;

    private float value;
    private float target;

    public bool IsMoving => value != target;

    public void AimAt(float newTarget) => target = newTarget;

    public void Step(float seconds)
    {
        value = Scalars.MoveToward(value, target, UnitsPerSecond * seconds);
        animator.SetFloat(parameter, value);
    }
}
