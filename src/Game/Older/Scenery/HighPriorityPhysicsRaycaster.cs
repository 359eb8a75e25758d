using System.Numerics;

namespace Bravonauts.Older;

/// <summary>
/// On a camera: what is on certain layers takes a touch before all that stands in front of it. A single thing is easier to reach by a larger
/// collider in front of the others.
/// </summary>
public sealed class HighPriorityPhysicsRaycaster : SceneCaster
{
    /// <summary>A mask of the layers that come first.</summary>
    public int priorityLayers;

    public override void Cast(Vector2 screenPoint, List<PointerHit> hits)
    {
        int before = hits.Count;
        base.Cast(screenPoint, hits);
        PointerHit[] sorted = [.. hits.Skip(before)
            .Select(hit => Layers.Contains(priorityLayers, hit.Object!.Layer) ? hit with { Distance = 0 } : hit)
            .OrderBy(static hit => hit.Distance)];
        hits.RemoveRange(before, hits.Count - before);
        hits.AddRange(sorted);
    }
}
