using System.Numerics;

namespace Bravonauts.Rides;

public sealed record PathPoint(Vector3 Position);

/// <summary>A piece of a pipe: the points through which its middle runs.</summary>
public sealed class VivadPipeNode : Component
{
    public List<Transform> pathPoints = [];

    public IEnumerable<Vector3> Path => pathPoints.Select(point => point.Position);
}

/// <summary>Joins pieces into one pipe. Where two meet, both may name the same point.</summary>
public sealed class VivadPipePathBuilder(IEnumerable<VivadPipeNode> nodes)
{
    private readonly PathPoint[] path = [.. nodes.SelectMany(node => node.Path).Select(place => new PathPoint(place))];

    public IReadOnlyList<PathPoint> BuildPath() => path;
}
