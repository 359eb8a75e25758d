namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Puts levels into the scene, one at a time.</summary>
public interface ILevelSpawner
{
    /// <summary>False while the last one is still there.</summary>
    bool TrySpawnLevel(out SceneObject? spawnedLevel);

    void DespawnActiveLevel();
}

/// <summary>A level that has something to put in order before it goes.</summary>
public interface IObstacleCourseLevel
{
    void Despawn();
}

/// <summary>Gives out its levels in their order, again and again.</summary>
public sealed class RandomCompletableLevelSpawner : Component, ILevelSpawner
{
    [Required] public List<SceneObject> completableLevelPrefabs = [];

    /// <summary>On which the levels hang.</summary>
    [Required] public Transform? root;

    private SceneObject? activeLevel;
    private int index;

    public bool TrySpawnLevel(out SceneObject? spawnedLevel)
    {
        spawnedLevel = null;
        if (activeLevel.Exists())
        {
            return false;
        }

        // The templates sleep in the scene itself.
        activeLevel = spawnedLevel = completableLevelPrefabs[index].Spawn(root, static level => level.SetActive(true));
        index = (index + 1) % completableLevelPrefabs.Count;
        return true;
    }

    public void DespawnActiveLevel()
    {
        if (!activeLevel.Exists())
        {
            return;
        }

        if (activeLevel.Get<IObstacleCourseLevel>() is { } course)
        {
            course.Despawn();
        }
        else
        {
            activeLevel.Destroy();
        }

        activeLevel = null;
    }
}

/// <summary>How far a level reaches, for the camera and for whoever is carried about.</summary>
public sealed class LevelBoundarySettings : Component
{
    /// <summary>At the lower left.</summary>
    [Required] public Transform? minCameraBoundary;

    /// <summary>At the upper right.</summary>
    [Required] public Transform? maxCameraBoundary;

    public float MinX => minCameraBoundary!.Position.X;

    public float MaxX => maxCameraBoundary!.Position.X;

    public float MinY => minCameraBoundary!.Position.Y;

    public float MaxY => maxCameraBoundary!.Position.Y;
}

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
        Vector2 apart = (new Vector2(MathF.Abs(picture.X), MathF.Abs(picture.Y)) + new Vector2(Beyond)) * Share;
        List<Vector3> taken = [];
        foreach (Transform candidate in spawnPositions)
        {
            Vector3 place = candidate.Position;
            if (taken.TrueForAll(other => MathF.Abs(place.X - other.X) > apart.X || MathF.Abs(place.Y - other.Y) > apart.Y))
            {
                taken.Add(place);
            }
        }

        return taken;
    }
}
