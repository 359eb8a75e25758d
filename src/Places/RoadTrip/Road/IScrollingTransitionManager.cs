using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The endless road: which pieces it is made of, and who comes next.</summary>
public interface IScrollingTransitionManager
{
    /// <summary>In the order in which they were added.</summary>
    ReadOnlyObservableList<ScrollableModule> Modules { get; }

    /// <summary>All that are there, for the first who listens, then each that is added.</summary>
    Observable<ScrollableModule> ModulesStream { get; }

    /// <summary>Each that has gone by and was put back to the end of the road.</summary>
    Observable<ScrollableModule> ResetModules { get; }

    /// <summary>Each that has left the road. Its object still exists.</summary>
    Observable<ScrollableModule> RemovedModules { get; }

    /// <summary>Behind the last one that has come near.</summary>
    void SpawnNext(ScrollableModuleData moduleData);

    void SpawnAtEnd(ScrollableModuleData moduleData);

    void SpawnAfter(ScrollableModuleData moduleData, ScrollableModule module);

    /// <summary>For one that stands in the scene already.</summary>
    void RegisterModuleAtEnd(ScrollableModule module);

    void RemoveAndUnloadModule(ScrollableModule module);
}

public static class ScrollingTransitionManagerExtensions
{
    /// <summary>All to the right of it.</summary>
    public static IEnumerable<ScrollableModule> GetNextModules(this IScrollingTransitionManager road, ScrollableModule module) =>
        road.Modules.Where(other => other != module && other.X > module.X);

    /// <summary>All to the left of it.</summary>
    public static IEnumerable<ScrollableModule> GetPreviousModules(this IScrollingTransitionManager road, ScrollableModule module) =>
        road.Modules.Where(other => other != module && other.X < module.X);

    public static ScrollableModule? GetModuleClosestTo(this IScrollingTransitionManager road, Vector3 position) =>
        road.Modules.MinBy(module => Vector3.Distance(module.Transform.Position, position));
}
