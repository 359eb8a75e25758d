using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A target that comes up at the range again and again.</summary>
public interface IShootingRangeSystemEntity
{
    /// <summary>Emits the target each time it leaves the game.</summary>
    Observable<IShootingRangeSystemEntity> Despawned { get; }

    /// <summary>Brings it into the game.</summary>
    /// <param name="onDespawnCallback">Called when it leaves again.</param>
    void Initialize(Action onDespawnCallback);

    void Despawn();

    void SetPosition(Vector3 position);

    /// <summary>What movers move.</summary>
    Transform GetTransform();
}

/// <summary>A way in which targets move.</summary>
public interface IMoveable
{
    /// <summary>Emits once, at the end of the way. Whoever stops listening stops the target.</summary>
    Observable<Unit> Move(Transform objectToMove);
}

/// <summary>Knows which targets are in the game, and how each of them moves.</summary>
public interface IShootableEntityService
{
    /// <summary>Those in the game, then each one that comes.</summary>
    Observable<(IShootingRangeSystemEntity Entity, IMoveable Mover)> EntityStream { get; }

    /// <summary>Until it leaves the game. To be called each time it comes.</summary>
    void Register(IShootingRangeSystemEntity entity, IMoveable moveStrategy);

    void UpdateScoreboard(int score);
}

public sealed class MonoShootableEntityService : MonoInterfaceInstaller<IShootableEntityService>, IShootableEntityService
{
    [Required] public ScoreboardController? scoreboardController;

    private readonly ObservableList<(IShootingRangeSystemEntity Entity, IMoveable Mover)> entities = new();

    public Observable<(IShootingRangeSystemEntity Entity, IMoveable Mover)> EntityStream => entities.Each;

    public void Register(IShootingRangeSystemEntity entity, IMoveable moveStrategy)
    {
        entities.Add((entity, moveStrategy));
        entity.Despawned.Take(1).Subscribe(_ => entities.Remove((entity, moveStrategy))).AddTo(this);
    }

    public void UpdateScoreboard(int score) => scoreboardController!.IncreaseScore(score);
}
