using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.InView;

/// <summary>
/// Finds posts, tents and all other scenery behind which the child wouldn't see somebody, also what no finger and no walker notices.
/// </summary>
public sealed class SceneryBefore
{
    /// <summary>Of the spots.</summary>
    private const int FewestSeen = 2;

    /// <summary>On head and chest, as shares of half the body's width and of its height.</summary>
    private static readonly Vector2[] Spots = [new(-0.4f, 0.85f), new(0.4f, 0.6f), new(0.4f, 0.85f), new(-0.4f, 0.6f)];

    private readonly Camera camera;
    private readonly Predicate<MeshRenderer> isScenery;

    public SceneryBefore(Camera camera) => (this.camera, isScenery) = (camera, IsScenery);

    /// <param name="place">Where he would stand.</param>
    public bool Hides(IActor actor, Vector3 place)
    {
        if (((Component)actor).Get<Collider>() is not { Bounds: var body })
        {
            return false;
        }

        Visibility sight = camera.Stage.Get<Visibility>();
        Vector3 middle = body.Center + place - actor.Place();
        int seen = 0;
        foreach (Vector2 spot in Spots)
        {
            Vector3 point = middle + new Vector3(spot.X * body.Extents.X, (spot.Y - 0.5f) * body.Size.Y, 0);
            seen += sight.Between(camera, point, isScenery) == null ? 1 : 0;
            if (seen == FewestSeen)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Neither somebody else, nor what the child holds before its eyes for a while.</summary>
    private bool IsScenery(MeshRenderer candidate) =>
        candidate.SceneObject.GetInParents<IActor>() == null && !candidate.Transform.IsBelow(camera.Transform);
}
