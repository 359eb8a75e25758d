namespace Bravonauts.Places.PartyTower;

/// <summary>Knows everything that floats in the endless sky, and takes it along when the sky jumps back to its middle.</summary>
public interface IInfinityBackgroundObjectsController
{
    ReadOnlyObservableList<Transform> Objects { get; }

    SceneObject InstantiateToSystem(SceneObject template, Vector3 position, Quaternion rotation, Transform? parent);

    /// <summary>Until it is destroyed or removed.</summary>
    void Add(Transform obj);

    /// <summary>Lets it be; it isn't destroyed.</summary>
    void Remove(Transform obj);

    /// <summary>Those add themselves.</summary>
    List<InfinitySystemSpawnPoint> ManualSpawnPoints { get; }
}
