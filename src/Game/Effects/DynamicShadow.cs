using System.Numerics;

namespace quillory;

/// <summary>A shadow on the ground that gets smaller and paler the higher its caster is.</summary>
[RunOrder(LateUpdate = LateOrder.Followers)]
public class DynamicShadow : Component
{
    private static readonly Quaternion Flat = Rotations.FromEuler(90, 0, 0);

    [Required] public Transform? refPositionTransform;
    public Color shadowColor = Color.White;

    /// <summary>How high above the ground the caster has none any more.</summary>
    public float cutOffHeight = 2;

    /// <summary>At that height.</summary>
    public float minSize = 1;

    /// <summary>On the ground.</summary>
    public float maxSize = 1;
    public float yPosition;

    /// <summary>Of the caster's own middle above its foot.</summary>
    public float casterYOffset;

    private SpriteRenderer? spriteRenderer;

    public void SetReferencePositionTransform(Transform caster) => refPositionTransform = caster;

    public void UpdateShadow()
    {
        spriteRenderer ??= Get<SpriteRenderer>()!;
        Vector3 caster = refPositionTransform!.Position;
        float ground = yPosition + casterYOffset;
        spriteRenderer.Enabled = caster.Y >= ground;
        if (!spriteRenderer.Enabled)
        {
            return;
        }

        float height = Utils.Normalize(caster.Y, ground, ground + cutOffHeight);
        spriteRenderer.color = Color.Lerp(shadowColor, shadowColor.WithAlpha(0), height);
        Transform.LocalScale = new Vector3(float.Lerp(maxSize, minSize, height));
        Transform.SetPositionAndRotation(caster with { Y = yPosition }, Flat);
    }

    protected override void OnLateUpdate() => UpdateShadow();
}
