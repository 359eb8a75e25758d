namespace Engine;

/// <summary>
/// Fingers touch its object wherever one sees it. Colliders are made for those who walk around a thing, and many end at their knees.
/// Ground and walls don't need it: whoever misses all else finds them anyway, and they would be slow to ask.
/// </summary>
public sealed class TouchedAsSeen : Component
{
    private const float LargestThing = 25;

    private MeshRenderer[] parts = [];

    internal void Cast(SceneCaster caster, Ray sight, float farthest, int layerMask, List<PointerHit> hits)
    {
        foreach (MeshRenderer part in parts)
        {
            if (part is { IsDestroyed: false, IsOn: true }
                && Layers.Contains(layerMask, part.SceneObject.Layer)
                && part.Bounds.IsMetBy(sight.Origin, sight.Direction * farthest)
                && part.DistanceAlong(sight, farthest) is { } distance)
            {
                hits.Insert(CountBefore(distance, hits), new PointerHit(part.SceneObject, sight.At(distance), distance, caster));
            }
        }
    }

    /// <summary>Every finger asks in every frame, so there is no lambda: it would cost memory for each part, hit or not.</summary>
    private static int CountBefore(float distance, List<PointerHit> hits)
    {
        int count = 0;
        while (count < hits.Count && hits[count].Distance <= distance)
        {
            count++;
        }

        return count;
    }

    protected internal override void OnEnable()
    {
        parts = [.. SceneObject.GetAllInChildren<MeshRenderer>().Where(static part => part.Bounds.Size.Length() < LargestThing)];
        Stage.Get<Pointers>().Add(this);
    }

    protected internal override void OnDisable() => Stage.Get<Pointers>().Remove(this);
}
