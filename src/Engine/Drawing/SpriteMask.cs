namespace Engine;

/// <summary>Shows or hides sprites where its own picture is less transparent than the cut-off.</summary>
public sealed class SpriteMask : Component
{
    public Sprite? sprite;
    public float alphaCutoff = 0.2f;

    /// <summary>Only sprites of these sorting orders are masked.</summary>
    public int fromSortingOrder = int.MinValue;
    public int toSortingOrder = int.MaxValue;

    protected internal override void OnEnable() => Stage.Get<Visibility>().Add(this);

    protected internal override void OnDisable() => Stage.Get<Visibility>().Remove(this);

    internal bool Concerns(Renderer renderer) => renderer.sortingOrder >= fromSortingOrder && renderer.sortingOrder <= toSortingOrder;

    internal void Paint(Painting painting)
    {
        if (sprite != null)
        {
            painting.Use(new PaintLook(sprite.Texture, Change: MaskChange.OpenForSprites, IsHidden: true, Cutoff: alphaCutoff));
            painting.AddRect(Transform.WorldMatrix, sprite.RectFor(sprite.Size), sprite.TexturePart, Color.White);
        }
    }
}
