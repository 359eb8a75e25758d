using System.Numerics;

namespace quillory.prototyping;

/// <summary>Turns a figure's head to what interests it, or lets it look here and there.</summary>
public sealed class MyLookingController : Component
{
    public Transform? neckJointTransform;
    public Animator? animator;

    /// <summary>Up and down, and to the sides, in degrees.</summary>
    public Vector2 maxLookAngles = new(10, 45);
    public Transform? objectOfInterest;
    public float lookingAroundSmoothing = 0.55f;
    public float lookingAtTargetSmoothing = 0.15f;

    public Transform? ObjectOfInterest => objectOfInterest;

    /// <summary>Here and there, until told otherwise.</summary>
    public void LookAround() => objectOfInterest = null;

    public void SetTemporaryObjectOfInterest(Transform target, float duration = 2.5f) => objectOfInterest = duration > 0 ? target : null;

    public void SetObjectOfInterestIndefinitely(Transform target) => SetTemporaryObjectOfInterest(target, float.PositiveInfinity);

    public void SetTemporaryPointOfInterest(Vector3 point, float duration) => LookAround();

    public void SetPointOfInterestIndefinitely(Vector3 point) => LookAround();

    /// <summary>The head goes back to where it belongs.</summary>
    public void Stop() => Enabled = false;

    public void ResetNeckRotation() { }
}
