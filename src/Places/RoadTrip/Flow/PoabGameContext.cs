using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>One leg of the trip: a drive, a stop, a chase. It brings its pieces of road along and tells when it is over.</summary>
public abstract class PoabGameContext : Component
{
    /// <summary>The first group for a landscape counts, or simply the first one.</summary>
    public List<ScrollableModuleDataGroup> scrollableModuleDataGroups = [];

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    public IReadOnlyList<ScrollableModuleDataGroup> ScrollableModuleDataGroups => scrollableModuleDataGroups;

    protected IScrollingTransitionManager Road => road;

    /// <summary>Begins, and emits when it is over.</summary>
    public abstract Observable<Unit> Activate();

    /// <summary>Puts its pieces to the end of the road, in this landscape.</summary>
    public virtual void LoadModulesByTrait(ITrait landscape)
    {
        if ((scrollableModuleDataGroups.Find(group => group.Traits.Contains(landscape)) ?? scrollableModuleDataGroups.FirstOrDefault()) is { } pieces)
        {
            foreach (ScrollableModuleData piece in pieces.ScrollableModuleDatas)
            {
                road.SpawnAtEnd(piece);
            }
        }
    }
}
