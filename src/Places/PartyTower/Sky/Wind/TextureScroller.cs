/*
 * Adds up one offset over time and writes it to each listed renderer's material in every update,
 * so that a surface added late runs in step with the others.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>Lets pictures run over surfaces, all at the same speed.</summary>
public sealed class TextureScroller : Component
{
    public List<Renderer> targetRenderers = [];

    /// <summary>Pictures a second.</summary>
    public Vector2 scrollSpeed = new(0.1f, 0.1f);

    private Vector2 textureOffset;

    public void Add(Renderer renderer) => targetRenderers.Add(renderer);

    protected override void OnUpdate()
    {
        textureOffset += scrollSpeed * Time.Delta;
        foreach (Renderer surface in targetRenderers)
        {
            // A surface may be destroyed while it is still in the list. It is passed over then,
            // not removed.
            if (surface.Exists())
            {
                surface.Material.MainTextureOffset = textureOffset;
            }
        }
    }
}
