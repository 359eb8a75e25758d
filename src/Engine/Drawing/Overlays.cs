namespace Engine;

/// <summary>Something that lies over all cameras' pictures and is painted in screen pixels.</summary>
public interface IOverlay
{
    /// <summary>Higher ones lie on top.</summary>
    int SortingOrder { get; }

    void Paint(Painting painting);
}

/// <summary>What lies over the picture at present.</summary>
public sealed class Overlays : StageSystem
{
    private readonly List<IOverlay> overlays = [];

    /// <summary>From the lowest to the topmost.</summary>
    public IReadOnlyList<IOverlay> InOrder
    {
        get
        {
            for (int i = 1; i < overlays.Count; i++)
            {
                for (int at = i; at > 0 && overlays[at - 1].SortingOrder > overlays[at].SortingOrder; at--)
                {
                    (overlays[at - 1], overlays[at]) = (overlays[at], overlays[at - 1]);
                }
            }

            return overlays;
        }
    }

    public void Add(IOverlay overlay) => overlays.Add(overlay);

    public void Remove(IOverlay overlay) => overlays.Remove(overlay);
}
