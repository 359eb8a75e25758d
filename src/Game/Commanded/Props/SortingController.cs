/*
 * Keeps a layer and an order of its own and copies them to the renderer on waking and whenever a
 * property is set; a later write to the fields alone doesn't reach the renderer.
 */
namespace Bravonauts.Commanded;

/// <summary>Says when a renderer is drawn: later ones cover earlier ones.</summary>
public sealed class SortingController : Component
{
    [Required] public Renderer? renderer;
    public int sortingLayer;
    public int sortingOrder;

    public int Sortinglayer
    {
        get => sortingLayer;
        set => renderer!.sortingLayer = sortingLayer = value;
    }

    public int SortingOrder
    {
        get => sortingOrder;
        set => renderer!.sortingOrder = sortingOrder = value;
    }

    protected override void OnWake() => (renderer!.sortingLayer, renderer.sortingOrder) = (sortingLayer, sortingOrder);
}
