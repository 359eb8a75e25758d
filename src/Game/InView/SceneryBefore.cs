using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Commanded;

namespace Bravonauts.InView;

/// <summary>
/// Finds posts, tents and all other scenery behind which the child wouldn't see somebody, also what no finger and no walker notices.
/// </summary>
public sealed class SceneryBefore
{
    /// <summary>The share of somebody that is to be seen wherever he is sent: he should not step from one post behind the next.</summary>
    public const float Well = 0.75f;

    private const int Columns = 3;
    private const int Rows = 5;

    /// <summary>Of the spots all over the body. Whoever shows no more than a hat or a shoulder is lost for a child.</summary>
    private const int FewestSeen = 8;

    /// <summary>Of the body's width: arms are thin, and may be hidden.</summary>
    private const float Trunk = 0.6f;

    /// <summary>How far below the middle it is, as a share of the height. Whom the picture cuts off there is as good as hidden.</summary>
    private const float Waist = 0.08f;

    /// <summary>How far above the middle it is.</summary>
    private const float Head = 0.3f;

    private readonly Camera camera;
    private readonly Predicate<MeshRenderer> isScenery;

    public SceneryBefore(Camera camera) => (this.camera, isScenery) = (camera, IsScenery);

    /// <summary>Whether less than half of him is to be seen.</summary>
    /// <param name="place">Where he would stand.</param>
    public bool Hides(IActor actor, Vector3 place) => ShareSeen((Component)actor, place - actor.Place()) == 0;

    /// <summary>How much of somebody the child would see, from 0 to 1. Less than half is as good as nothing.</summary>
    /// <param name="way">How far he would stand from where he is now.</param>
    public float ShareSeen(Component figure, Vector3 way)
    {
        if (figure.Get<Collider>() is not { Bounds: var body })
        {
            return 1;
        }

        // Who is elsewhere isn't hidden, and a near view shows only heads and shoulders of those in front.
        Vector3 middle = body.Center + way;
        if (!camera.Sees(middle + new Vector3(0, Head * body.Size.Y, 0)))
        {
            return 1;
        }

        if (camera.WorldToViewport(middle - new Vector3(0, Waist * body.Size.Y, 0)).Y < 0)
        {
            return 0;
        }

        Span<Vector3> spots = stackalloc Vector3[Columns * Rows];
        int count = 0;
        for (int i = 0; i < Columns * Rows; i++)
        {
            var share = new Vector3(((i % Columns + 0.5f) / Columns - 0.5f) * Trunk, (i / Columns + 0.5f) / Rows - 0.5f, 0);
            Vector3 spot = middle + share * body.Size;

            // Feet below the picture's edge are as good as hidden.
            if (camera.WorldToViewport(spot).Y > 0)
            {
                spots[count++] = spot;
            }
        }

        return camera.Stage.Get<Visibility>().CountSeen(camera, spots[..count], FewestSeen, isScenery) / (float)(Columns * Rows);
    }

    /// <summary>Neither somebody else, nor what the child holds before its eyes for a while. Vehicles are parked for long.</summary>
    private bool IsScenery(MeshRenderer candidate) =>
        candidate.SceneObject.GetInParents<IActor>()?.Has(Traits.Vehicle) != false && candidate.SceneObject.GetInParents<Puppet>() == null
            && !candidate.Transform.IsBelow(camera.Transform);
}
