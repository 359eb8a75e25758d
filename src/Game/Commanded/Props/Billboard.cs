using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>Stands beside an object, on the side of another one, and faces that.</summary>
public sealed class Billboard : Component
{
    [Required] public Transform? refTransform;

    /// <summary>From the one towards the other.</summary>
    public float offset;
    [Required] public Transform? lookAtTransform;

    public void SetRefTransform(Transform newRefTransform) => refTransform = newRefTransform;

    public void SetLookAtTransform(Transform targetTransform) => lookAtTransform = targetTransform;

    public void SetOffset(float newOffset) => offset = newOffset;

    protected override void OnLateUpdate()
    {
        if (refTransform.Exists() && lookAtTransform.Exists())
        {
            Vector3 way = (lookAtTransform!.Position - refTransform!.Position).Normalized();
            Transform.SetPositionAndRotation(refTransform.Position + way * offset, Rotations.Look(way));
        }
    }
}
