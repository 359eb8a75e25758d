using System.Numerics;

namespace quillory.prototyping;

/// <summary>Lets a vehicle's body sway when it starts, stops and turns: a point lags behind it on a spring.</summary>
public sealed class DynamicSuspension : Component
{
    [Required] public Animator? animator;
    public AnimatorName fronToBackParameterName = "gFrontBack";
    public AnimatorName sideToSideParameterName = "gLeftRight";
    public float damping = 0.1f;

    /// <summary>How far the point can lag behind. There the body sways as far as it can.</summary>
    public float springRange = 5;
    public float springForce = 10;

    private Vector3 laggingPoint;
    private Vector3 velocity;

    protected override void OnStart() => laggingPoint = Transform.Position;

    protected override void OnUpdate()
    {
        Vector3 place = Transform.Position;
        velocity = (velocity + (place - laggingPoint) * Time.Delta) * (1 - damping * Time.Delta);
        Vector3 behind = laggingPoint + velocity * Time.Delta * springForce - place;
        behind = Vectors.MoveToward(Vector3.Zero, behind, springRange);
        laggingPoint = place + behind;
        Vector3 sway = Vector3.Transform(behind, Quaternion.Inverse(Transform.Rotation)) / springRange;
        animator!.SetFloat(fronToBackParameterName, sway.Z);
        animator.SetFloat(sideToSideParameterName, sway.X);
    }
}
