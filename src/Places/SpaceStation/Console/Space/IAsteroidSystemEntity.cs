using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Whatever flies through the asteroid game.</summary>
public interface IAsteroidSystemEntity
{
    /// <summary>Emits the entity each time it leaves the game.</summary>
    Observable<IAsteroidSystemEntity> Despawned { get; }

    /// <summary>Takes it into the game.</summary>
    /// <param name="onDespawnCallback">Called when it leaves again.</param>
    void Initialize(Action onDespawnCallback);

    void Despawn();

    void SetPosition(Vector3 position);

    T? GetAsteroidEntityComponent<T>() where T : class, IAsteroidSystemEntityComponent;
}

/// <summary>What an entity may be able to do.</summary>
public interface IAsteroidSystemEntityComponent;

public interface IAsteroidEntityMovementComponent : IAsteroidSystemEntityComponent
{
    Vector3 Position { get; }

    /// <summary>How far outside the picture its journey ends.</summary>
    float DespawnDistance { get; }

    /// <summary>Emits once on arrival. Whoever stops listening stops the journey.</summary>
    Observable<Unit> Move(Vector3 targetPosition);
}

public interface IAsteroidEntityCollectableComponent : IAsteroidSystemEntityComponent
{
    /// <summary>The child has pressed it.</summary>
    Observable<Unit> Targeted { get; }

    Vector3 Position { get; }

    /// <summary>Emits once on arrival.</summary>
    /// <param name="pullSpeed">Units per second.</param>
    Observable<Unit> TractorBeamPull(Vector3 position, float pullSpeed);

    /// <summary>Turns it into the actor that it brings.</summary>
    IActor Collect(Vector3 position);
}

/// <summary>Knows what flies through the game now.</summary>
public interface IAsteroidEntityService
{
    /// <summary>Those in the game, then each one that comes.</summary>
    Observable<IAsteroidSystemEntity> EntityStream { get; }

    /// <summary>Until it leaves. To be called on each journey.</summary>
    void Register(IAsteroidSystemEntity entity);

    void UpdateScoreboard(int score);
}
