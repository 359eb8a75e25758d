namespace Bravonauts.Places.RoadTrip;

/// <summary>One piece of the road as it lies there. The road comes towards the heroes from the right.</summary>
public sealed class ScrollableModule(SceneObject sceneObject, IEnumerable<ITrait> traits, float width, float pivotPercent, float stopOffset)
{
    private readonly HashSet<ITrait> traits = [.. traits];
    private readonly ObservableValue<bool> isActive = new();

    public SceneObject SceneObject { get; } = sceneObject;

    public Transform Transform { get; } = sceneObject.Transform;

    public IReadOnlyCollection<ITrait> Traits => traits;

    public float LeftWidth { get; } = width * pivotPercent;

    public float RightWidth { get; } = width - width * pivotPercent;

    public float TotalWidth { get; } = width;

    public float StopOffset { get; } = stopOffset;

    /// <summary>It has come near.</summary>
    public ReadOnlyObservableValue<bool> IsActive => isActive;

    internal float X => Transform.Position.X;

    /// <summary>For the scroller alone.</summary>
    public void UpdateActiveState(bool active) => isActive.Value = active;
}

public static class ScrollableModuleExtensions
{
    public static bool HasTrait(this ScrollableModule module, Trait? trait) => trait != null && module.Traits.Contains(trait);
}
