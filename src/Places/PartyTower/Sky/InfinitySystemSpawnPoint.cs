namespace Bravonauts.Places.PartyTower;

/// <summary>A fixed place in the endless sky, where one of several things waits for the flyer.</summary>
public sealed class InfinitySystemSpawnPoint : Component
{
    /// <summary>Templates.</summary>
    public WeightedList<SceneObject> spawnableObjects = new();

    [Inject]
    private readonly IInfinityBackgroundObjectsController controller = null!;

    /// <summary>What is here at the moment.</summary>
    public SceneObject? CurrentObject { get; set; }

    public Vector3 GetObjectPointOrSpawnPoint() => CurrentObject.OrNull()?.Transform.Position ?? Transform.Position;

    public SceneObject? GetWeighted() => spawnableObjects.GetWeighted();

    protected override void OnWake() => controller.ManualSpawnPoints.Add(this);
}
