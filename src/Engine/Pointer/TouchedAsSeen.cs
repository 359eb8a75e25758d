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
                int behind = hits.FindIndex(hit => hit.Distance > distance);
                hits.Insert(behind < 0 ? hits.Count : behind, new PointerHit(part.SceneObject, sight.At(distance), distance, caster));
            }
        }
    }

    protected internal override void OnEnable()
    {
        parts = [.. SceneObject.GetAllInChildren<MeshRenderer>().Where(static part => part.Bounds.Size.Length() < LargestThing)];
        Stage.Get<Pointers>().Add(this);
    }

    protected internal override void OnDisable() => Stage.Get<Pointers>().Remove(this);
}
