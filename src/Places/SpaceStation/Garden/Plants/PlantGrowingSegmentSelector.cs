using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A piece of a plant.</summary>
[Authored]
public sealed class PlantSegment
{
    public SceneObject? segment;

    /// <summary>So far does the plant rise when this piece grows.</summary>
    public float height;
}

/// <summary>Hands out the pieces of a plant one after the other.</summary>
public abstract class PlantGrowingSegmentSelector : Component
{
    /// <summary>Tells after each question whether there is more. Silent before the first one.</summary>
    public abstract Observable<bool> HasNextSegment { get; }

    /// <param name="growths">1 for the first piece.</param>
    public abstract bool TryGetNextSegment(int growths, out PlantSegment? segment);

    /// <summary>Hides them all.</summary>
    public abstract void DisableSegments();
}

public sealed class ConfigurableLengthPlantGrowingSegmentSelector : PlantGrowingSegmentSelector
{
    public List<PlantSegment> plantSegments = [];

    private readonly Subject<bool> hasNextSegment = new();
    private int attempts;

    public override Observable<bool> HasNextSegment => hasNextSegment.DistinctUntilChanged();

    public override bool TryGetNextSegment(int growths, out PlantSegment? segment)
    {
        segment = plantSegments.ElementAtOrDefault(growths - 1);
        hasNextSegment.OnNext(++attempts < plantSegments.Count);
        return segment != null;
    }

    public override void DisableSegments() => plantSegments.ForEach(static piece => piece.segment!.SetActive(false));
}
