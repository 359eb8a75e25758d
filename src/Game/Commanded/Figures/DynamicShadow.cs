using System.Numerics;

namespace quillory.prototyping;

/// <summary>A flat shadow that stays on the ground below what casts it, and fades and changes its size as that rises.</summary>
[RunOrder(LateUpdate = LateOrder.Followers)]
public sealed class DynamicShadow : Component
{
    private static readonly Quaternion fixedRotation = Rotations.FromEuler(90, 0, 0);

    [Required] public Transform? refPositionTransform;
    [Required] public SpriteRenderer? spriteRenderer;
    public Color shadowColor = Color.White;

    /// <summary>So high above the ground there is none left.</summary>
    public float cutOffHeight = 2;

    /// <summary>The size up there.</summary>
    public float minSize = 1;

    /// <summary>The size on the ground.</summary>
    public float maxSize = 1;

    /// <summary>Of the ground.</summary>
    public float yPosition;

    /// <summary>How high the caster's origin is when it rests on the ground.</summary>
    public float casterYOffset;

    public void SetReferencePositionTransform(Transform caster) => refPositionTransform = caster;

    public void UpdateShadow()
    {
        Vector3 caster = refPositionTransform!.Position;
        float lift = Math.Clamp((caster.Y - yPosition - casterYOffset) / cutOffHeight, 0, 1);
        spriteRenderer!.color = Color.Lerp(shadowColor, shadowColor.WithAlpha(0), lift);
        Transform.LocalScale = new Vector3(float.Lerp(maxSize, minSize, lift));
        Transform.SetPositionAndRotation(caster with { Y = yPosition }, fixedRotation);
    }

    protected override void OnLateUpdate() => UpdateShadow();
}
