using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>A curved way through nodes that can be walked along, and seen if it has a line.</summary>
public sealed class BezierRibbon : Component
{
    public BezierNode[] splineNodes = [];
    public LineRenderer? lineRenderer;

    /// <summary>From the nodes to the line.</summary>
    public Vector3 offset;

    public BezierSpline Spline { get; private set; } = new();

    /// <summary>Shows only with the next update.</summary>
    public void SetNodes(BezierNode[] nodes) => splineNodes = nodes;

    public void UpdateRibbon(int quality = 10) => UpdateRibbon(new BezierSpline(splineNodes, quality));

    /// <summary>Lifts the spline's points by the offset. Its own walk stays where the nodes are.</summary>
    public void UpdateRibbon(BezierSpline newSpline)
    {
        (Spline, splineNodes) = (newSpline, newSpline.Nodes);
        foreach (ref Vector3 point in newSpline.Points.AsSpan())
        {
            point += offset;
        }

        lineRenderer?.SetPoints(newSpline.Points);
    }

    /// <summary>The ribbon as a surface, to be touched. Its line has to lie flat.</summary>
    public void BakeMesh(Mesh mesh, Vector3 offset)
    {
        lineRenderer!.Bake(mesh);
        foreach (ref Vector3 corner in mesh.Positions.AsSpan())
        {
            corner += offset;
        }

        mesh.MarkChanged();
    }

    protected override void OnWake() => UpdateRibbon();
}
