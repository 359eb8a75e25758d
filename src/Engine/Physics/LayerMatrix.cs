/*
 * Keeps a 32-bit mask per layer, whose set bits are the layers it touches, and writes each change
 * for both layers, so that their order doesn't matter to the answer.
 */
namespace Engine;

/// <summary>Which layers touch which. At first all do.</summary>
public sealed class LayerMatrix
{
    private readonly int[] partners = new int[32];

    public LayerMatrix() => Array.Fill(partners, Layers.Everything);

    public bool this[int layer, int other]
    {
        get => Layers.Contains(partners[layer], other);
        set
        {
            Set(layer, other, value);
            Set(other, layer, value);
        }
    }

    public void Set(string layer, string other, bool touch) => this[Layers.Named(layer), Layers.Named(other)] = touch;

    /// <summary>
    /// Changes one side only, which is why the indexer calls it twice.
    /// </summary>
    private void Set(int layer, int other, bool touch) =>
        partners[layer] = touch ? partners[layer] | (1 << other) : partners[layer] & ~(1 << other);
}
