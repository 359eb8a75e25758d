using System.Numerics;

namespace Engine;

/// <summary>A line through points that can be walked at an even speed.</summary>
internal sealed class Route
{
    private const float Nearby = 0.01f;

    /// <summary>How many straight pieces measure the length of one segment of a curve.</summary>
    private const int PiecesOfCurve = 10;

    private readonly Vector3[] points;
    private readonly PathType type;
    private readonly int pieces;
    private readonly float[] distances;

    /// <param name="points">The start and the points that follow.</param>
    public Route(Vector3[] points, PathType type)
    {
        this.points = points;
        bool lacksControls = type == PathType.CubicBezier && (points.Length - 1) % 3 != 0;
        this.type = lacksControls ? PathType.CatmullRom : type;
        pieces = this.type == PathType.Linear ? 1 : PiecesOfCurve;
        Segments = (points.Length - 1) / PointsPerSegment;
        distances = new float[Segments * pieces + 1];
        Vector3 last = points[0];
        for (int i = 1; i < distances.Length; i++)
        {
            Vector3 next = OnSegments((float)i / pieces);
            distances[i] = distances[i - 1] + Vector3.Distance(last, next);
            last = next;
        }
    }

    public int Segments { get; }

    public float Length => distances[^1];

    /// <summary>How many of the given points belong to one segment: its controls, if it has any, and its end.</summary>
    public int PointsPerSegment => type == PathType.CubicBezier ? 3 : 1;

    /// <summary>The share of the length at which a segment ends.</summary>
    public float EndOf(int segment) => Length > 0 ? distances[(segment + 1) * pieces] / Length : 1;

    /// <summary>The point after this share of the length. Beyond the ends the line goes straight on.</summary>
    public Vector3 At(float share)
    {
        if (share == 1 || Length <= 0)
        {
            return points[^1];
        }

        if (share is < 0 or > 1)
        {
            float end = share < 0 ? 0 : 1;
            float inside = share < 0 ? Nearby : 1 - Nearby;
            return At(end) + (At(end) - At(inside)) * (MathF.Abs(share - end) / Nearby);
        }

        float distance = share * Length;
        int next = Array.BinarySearch(distances, distance);
        next = Math.Clamp(next < 0 ? ~next : next, 1, distances.Length - 1);
        float length = distances[next] - distances[next - 1];
        return OnSegments((next - 1 + (length > 0 ? (distance - distances[next - 1]) / length : 1)) / pieces);
    }

    private Vector3 OnSegments(float place)
    {
        int segment = Math.Min((int)place, Segments - 1);
        float share = place - segment;
        int first = segment * PointsPerSegment;
        return type switch
        {
            PathType.CubicBezier => Splines.CubicBezier(points[first], points[first + 1], points[first + 2], points[first + 3], share),
            PathType.CatmullRom => Splines.CatmullRom(PointOrBeyond(first - 1), points[first], points[first + 1], PointOrBeyond(first + 2), share),
            _ => Vector3.Lerp(points[first], points[first + 1], share),
        };
    }

    /// <summary>The curve needs a point before the first and one after the last: it finds them straight ahead.</summary>
    private Vector3 PointOrBeyond(int index) =>
        index < 0 ? 2 * points[0] - points[1]
        : index >= points.Length ? 2 * points[^1] - points[^2]
        : points[index];
}
