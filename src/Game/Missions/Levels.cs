namespace Bravonauts.Missions;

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
