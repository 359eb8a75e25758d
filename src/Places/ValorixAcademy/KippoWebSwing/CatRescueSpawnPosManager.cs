/*
 * Picks a random subset of the candidates, no two of which fit closely into one camera picture.
 * The list must not be empty, as its first entry gives the depth for measuring.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Chooses where the cats of a level are, each in a picture of its own.</summary>
public sealed class CatRescueSpawnPosManager : Component
{
    private const float Beyond = 2;
    private const float Share = 0.85f;

    /// <summary>Where a cat can be.</summary>
    [Required] public List<Transform> spawnPositions = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public IReadOnlyList<Vector3> GetSpawnPositions()
    {
        Rng.Shuffle(spawnPositions);
        float depth = MathF.Abs(mainCamera.Transform.Position.Z - spawnPositions[0].Position.Z);
        Vector3 picture = mainCamera.ViewportToWorld(new Vector3(1, 1, depth)) - mainCamera.ViewportToWorld(new Vector3(0, 0, depth));
        // A picture 16 wide gives (16 + 2) * 0.85 = 15.3.
        Vector2 apart = (new Vector2(MathF.Abs(picture.X), MathF.Abs(picture.Y)) + new Vector2(Beyond)) * Share;
        List<Vector3> taken = [];
        foreach (Transform candidate in spawnPositions)
        {
            Vector3 place = candidate.Position;
            // Being far enough apart on one axis is enough. The first candidate after the shuffle
            // is taken in any case, and it rules out its neighbours.
            if (taken.TrueForAll(other => MathF.Abs(place.X - other.X) > apart.X || MathF.Abs(place.Y - other.Y) > apart.Y))
            {
                taken.Add(place);
            }
        }

        return taken;
    }
}
