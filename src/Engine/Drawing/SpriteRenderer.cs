using System.Numerics;

namespace Engine;

public enum MaskInteraction
{
    /// <summary>Masks do not concern it.</summary>
    None,
    VisibleInside,
    VisibleOutside,
}

/// <summary>Draws a flat picture in the scene.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? sprite;
    public Color color = Color.White;
    public bool flipX;
    public bool flipY;
    public MaskInteraction maskInteraction;

    /// <summary>The drawn size apart from the scale; none for the picture's own.</summary>
    public Vector2? size;

    public SpriteRenderer() => castsShadow = false;

    public Vector2 DrawnSize => size ?? sprite?.Size ?? Vector2.Zero;

    /// <summary>The drawn rectangle in the object's own space.</summary>
    public Rect LocalRect => sprite?.RectFor(DrawnSize) ?? default;

    public override Bounds Bounds
    {
        get
        {
            Rect rect = LocalRect;
            return new Bounds(new Vector3(rect.Min, 0), new Vector3(rect.Max, 0)).Transformed(Transform.WorldMatrix);
        }
    }

    public override void Paint(Painting painting, Camera camera)
    {
        if (sprite == null || color.A <= 0)
        {
            return;
        }

        Rect picture = sprite.TexturePart;
        if (flipX)
        {
            picture = new Rect(picture.X + picture.Width, picture.Y, -picture.Width, picture.Height);
        }

        if (flipY)
        {
            picture = new Rect(picture.X, picture.Y + picture.Height, picture.Width, -picture.Height);
        }

        painting.Use(new PaintLook(sprite.Texture, SharedMaterial, maskInteraction));
        painting.AddRect(Shown(Transform.WorldMatrix), LocalRect, picture, color);
    }
}
