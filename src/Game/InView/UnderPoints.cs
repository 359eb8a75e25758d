using System.Numerics;
using System.Runtime.InteropServices;

namespace Bravonauts.InView;

/// <summary>
/// What a finger would find under points of the picture. Whoever compares many places asks for the same points again and again,
/// so each is looked up only once a frame.
/// </summary>
internal sealed class UnderPoints(Camera camera)
{
    private readonly List<PointerHit> look = [];
    private readonly List<PointerHit> hits = [];
    private readonly Dictionary<Vector2, Range> looks = [];
    private long frame = -1;

    /// <summary>The foremost first. Good until the next frame.</summary>
    public ReadOnlySpan<PointerHit> At(Vector2 point)
    {
        if (frame != Time.Frame)
        {
            frame = Time.Frame;
            hits.Clear();
            looks.Clear();
        }

        if (!looks.TryGetValue(point, out Range found))
        {
            // Each look sorts all that is in its list.
            look.Clear();
            SceneCaster.Of(camera).Cast(point, look);
            looks[point] = found = hits.Count..(hits.Count + look.Count);
            hits.AddRange(look);
        }

        return CollectionsMarshal.AsSpan(hits)[found];
    }
}
