namespace Bravonauts.Places.PartyTower;

/// <summary>One piece of a wind tunnel: who can be drawn in there, and the way through it.</summary>
public sealed class WindTunnelSection : Component
{
    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;

    /// <summary>Its children are the points of the way.</summary>
    [Required] public Transform? pathPointParent;
    public Renderer? textureRend;

    public Component? ActorSourceComponent => actorSourceObject.OrNull()?.Get<IActorSource>() as Component;

    public Renderer? TextureRenderer => textureRend;

    public List<Vector3> PathPoints() => pathPointParent!.PointsBelow();
}

internal static class WindPaths
{
    public static List<Vector3> PointsBelow(this Transform parent)
    {
        List<Vector3> points = [];
        foreach (Transform child in parent.Children)
        {
            points.Add(child.Position);
        }

        return points;
    }

    /// <summary>The first of those that are nearest; 0 if there is none.</summary>
    public static int FindClosestPathIndex(IReadOnlyList<Vector3> pathPoints, Vector3 actorPosition, bool forgetFinalPoint = false)
    {
        int nearest = 0;
        for (int i = 1; i < pathPoints.Count - (forgetFinalPoint ? 1 : 0); i++)
        {
            if (Vector3.Distance(pathPoints[i], actorPosition) < Vector3.Distance(pathPoints[nearest], actorPosition))
            {
                nearest = i;
            }
        }

        return nearest;
    }
}
