namespace Bravonauts.Places.RoadTrip;

/// <summary>Parks the vehicles at a stop.</summary>
public interface IStopPathController
{
    void Register(StopPathData stopPathData);
}

/// <summary>The ways to a stop's parking places. It belongs to the piece of road.</summary>
public sealed class StopPathData : Component
{
    public List<LocalPath> stopPaths = [];

    [Inject]
    private readonly IStopPathController controller = null!;

    public IReadOnlyList<LocalPath> StopPaths => stopPaths;

    protected override void OnStart() => controller.Register(this);
}

/// <summary>A way along points, as their piece of road sees them. They lie directly below it.</summary>
[Authored]
public sealed class LocalPath
{
    public List<Transform> pathPoints = [];

    public Vector3[] Path => field ??= [.. pathPoints.Select(static point => point.LocalPosition)];

    public float GetDistance() => Splines.LengthOf(Path);
}
