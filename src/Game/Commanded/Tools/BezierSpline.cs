using System.Numerics;
using quillory;

namespace Bravonauts.Commanded;

/// <summary>A curved way through nodes, measured once, so that it can be walked by the distance from its beginning.</summary>
public class BezierSpline
{
    private Bezier[] bezierSegments = [];

    public BezierSpline() { }

    public BezierSpline(BezierNode[] splineNodes, int quality = 10) => SetNodes(splineNodes, quality);

    public BezierNode[] Nodes { get; private set; } = [];

    /// <summary>The whole way in straight pieces, each joint once.</summary>
    public Vector3[] Points { get; private set; } = [];

    public float length { get; private set; }

    /// <summary>Reads where the nodes are now. To follow nodes that move, set them again.</summary>
    public void SetNodes(BezierNode[] splineNodes, int quality = 10)
    {
        Nodes = splineNodes;
        bezierSegments = [.. splineNodes.Zip(splineNodes.Skip(1), (from, to) =>
            new Bezier(from.NodePosition, from.TangentRight, to.TangentLeft, to.NodePosition, quality))];
        length = bezierSegments.Sum(static segment => segment.length);
        Points = [.. bezierSegments.SelectMany(static (segment, number) => segment.Points.Skip(number == 0 ? 0 : 1))];
    }

    /// <summary>Beyond both ends the way goes straight on. Without nodes it is zero.</summary>
    public Vector3 GetPoint(float distanceFromSplineBegin) =>
        SegmentAt(ref distanceFromSplineBegin)?.GetPoint(distanceFromSplineBegin) ?? Vector3.Zero;

    public Ray GetRay(float distanceFromSplineBegin) => SegmentAt(ref distanceFromSplineBegin)?.GetRay(distanceFromSplineBegin) ?? default;

    private Bezier? SegmentAt(ref float distance)
    {
        for (int i = 0; i < bezierSegments.Length - 1; i++)
        {
            if (distance < bezierSegments[i].length)
            {
                return bezierSegments[i];
            }

            distance -= bezierSegments[i].length;
        }

        return bezierSegments.Length > 0 ? bezierSegments[^1] : null;
    }
}
