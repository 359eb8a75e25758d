using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>Lets the pattern of a bar run sideways, so that one sees that something goes on.</summary>
public sealed class AnimatedLoadBar : Component
{
    /// <summary>Widths of the picture in a second.</summary>
    public float animationSpeed = 0.05f;

    [Required] public Image? loadBar;
    public Vector2 offset;

    protected override void OnUpdate()
    {
        offset.X += Time.Delta * animationSpeed;
        offset = new Vector2(Scalars.Repeat(offset.X, 1), Scalars.Repeat(offset.Y, 1));
        if (loadBar!.MaterialForDrawing is { } material)
        {
            material.MainTextureOffset = offset;
        }
    }
}
