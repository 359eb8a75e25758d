using System.Numerics;
using Ways = quillory.prototyping.Utils;

namespace Bravonauts.DeveloperTools;

/// <summary>Tries out a way: draws it, and moves a mark to its point nearest to this object.</summary>
public sealed class LineTest : Component
{
    [Required] public Transform[]? lineRefs;
    [Required] public Transform? closestRef;
    public LineRenderer? lineRenderer;

    protected override void OnUpdate()
    {
        Vector3[] points = [.. lineRefs!.Select(static point => point.Position)];
        lineRenderer?.SetPoints(points);
        closestRef!.Position = Ways.FindClosestPointOnPath(Transform.Position, points);
    }
}
