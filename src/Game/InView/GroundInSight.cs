using System.Numerics;

namespace Bravonauts.InView;

/// <summary>Keeps whom a finger sends behind a hut before the child's eyes: he goes to the nearest ground where he is seen.</summary>
internal sealed class GroundInSight(Camera camera, NavigationWorld ground)
{
    private const float Step = 0.8f;
    private const int MostSteps = 4;
    private const float Beside = 0.3f;

    /// <summary>First to the front, where the least is in the way. Never to the back.</summary>
    private static readonly Vector3[] Ways = [new(0, 0, -1), new(-1, 0, 0), new(1, 0, 0), new(-1, 0, -1), new(1, 0, -1)];

    /// <summary>So near to where one has just looked, the same is in the way.</summary>
    private const float SameSight = 0.4f;

    private readonly SceneryBefore scenery = new(camera);
    private (Component? Figure, Vector3 Place, Vector3 Seen) lately;

    /// <summary>As <see cref="Near"/>, for a finger that leads him on bit by bit: to look for ground at each of them would take too long.</summary>
    public Vector3 Lead(Component figure, Vector3 from, Vector3 place)
    {
        if (lately.Figure != figure || Vector3.Distance(lately.Place, place) > SameSight)
        {
            lately = (figure, place, Near(figure, from, place));
        }

        return lately.Seen + (place - lately.Place);
    }

    /// <summary>To be called when a finger comes down: since the last one the picture may have moved.</summary>
    public void LookAnew() => lately = default;

    /// <param name="figure">Has a collider as large as it is.</param>
    /// <param name="from">Where it is now.</param>
    /// <returns>The same place if it is seen there, or nowhere near it.</returns>
    public Vector3 Near(Component figure, Vector3 from, Vector3 place)
    {
        if (scenery.ShareSeen(figure, place - from) > 0)
        {
            return place;
        }

        Vector3? halfSeen = null;
        for (int steps = 1; steps <= MostSteps; steps++)
        {
            foreach (Vector3 way in Ways)
            {
                if (ground.TryFindNearest(place + way * (steps * Step), Beside, out Vector3 free) && camera.Sees(free))
                {
                    float seen = scenery.ShareSeen(figure, free - from);
                    if (seen >= SceneryBefore.Well)
                    {
                        return free;
                    }

                    halfSeen ??= seen > 0 ? free : null;
                }
            }
        }

        return halfSeen ?? place;
    }
}
