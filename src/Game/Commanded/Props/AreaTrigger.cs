using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>Tells when another object comes near its own, and when it leaves.</summary>
public sealed class AreaTrigger : Component
{
    public Transform? otherTransform;
    public float radius = 5;
    public DesignerEvent OnOtherTransformEnter = new();
    public DesignerEvent OnOtherTransformExit = new();

    /// <summary>Whoever was here hears then that it is over, also if the other one was never near.</summary>
    public bool invokeExitEventOnDisable;

    private bool triggerEntered;

    public Transform? OtherTransform => otherTransform;

    public void SetOtherTransform(Transform? newOtherTransform) => otherTransform = newOtherTransform;

    public void SetRadius(float newRadius) => radius = newRadius;

    /// <summary>Without telling anybody.</summary>
    public void OverrideTriggerEnteredState(bool isEntered) => triggerEntered = isEntered;

    protected override void OnPhysicsStep()
    {
        if (!otherTransform.Exists())
        {
            return;
        }

        // Exactly on the edge nothing changes.
        float beyond = Vector3.DistanceSquared(otherTransform.Position, Transform.Position) - radius * radius;
        if (triggerEntered ? beyond > 0 : beyond < 0)
        {
            triggerEntered = !triggerEntered;
            (triggerEntered ? OnOtherTransformEnter : OnOtherTransformExit).Raise();
        }
    }

    protected override void OnDisable()
    {
        if (invokeExitEventOnDisable)
        {
            triggerEntered = false;
            OnOtherTransformExit.Raise();
        }
    }
}
