using System.Numerics;

namespace Bravonauts.Effects;

/// <summary>Draws a line through objects of the scene.</summary>
public sealed class DrawLineFromPathPoints : Component
{
    [Required] public LineRenderer? lineRenderer;
    public List<Transform> pathPoints = [];

    /// <summary>Takes the points as their parents see them.</summary>
    public bool isLocalSpace;

    /// <summary>To be called again when the points have moved.</summary>
    public void DrawLines() => lineRenderer!.SetPoints([.. pathPoints.Select(point => isLocalSpace ? point.LocalPosition : point.Position)]);

    protected override void OnStart() => DrawLines();
}

/// <summary>Draws a line along a curve.</summary>
public sealed class DrawLineFromSpline : Component
{
    public LineRenderer? lineRenderer;
    public SplineContainer? splineContainer;

    /// <summary>Points of the line for each knot of the curve, from 1 to 10.</summary>
    public int segments = 6;

    /// <summary>To be called again when the curve has changed.</summary>
    public void DrawLine()
    {
        if (lineRenderer == null || splineContainer is not { knots.Count: > 0 })
        {
            return;
        }

        Vector3 offset = lineRenderer.useWorldSpace ? splineContainer.Transform.Position : Vector3.Zero;
        int count = splineContainer.knots.Count * segments;
        lineRenderer.PointCount = count;
        for (int i = 0; i < count; i++)
        {
            lineRenderer.SetPoint(i, offset + splineContainer.EvaluatePosition((float)i / count));
        }
    }

    protected override void OnStart() => DrawLine();
}

/// <summary>A smooth curve through points beside its object.</summary>
public sealed class SplineContainer : Component
{
    public List<Vector3> knots = [];

    /// <summary>The point at a share of the curve, each stretch between two knots counting alike.</summary>
    public Vector3 EvaluatePosition(float share)
    {
        int last = knots.Count - 1;
        float place = Math.Clamp(share, 0, 1) * last;
        int start = Math.Min((int)place, Math.Max(0, last - 1));
        return Splines.CatmullRom(Knot(start - 1), Knot(start), Knot(start + 1), Knot(start + 2), place - start);

        Vector3 Knot(int index) => knots[Math.Clamp(index, 0, last)];
    }
}
