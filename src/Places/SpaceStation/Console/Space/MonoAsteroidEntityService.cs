/*
 * Keeps the list of entities in the game, from which the stream is fed, hands points on to the
 * scoreboard, and holds in a second component whether the game is being played.
 */
using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.SpaceStation;

public sealed class MonoAsteroidEntityService : MonoInterfaceInstaller<IAsteroidEntityService>, IAsteroidEntityService
{
    [Required] public ScoreboardController? scoreboardController;

    private readonly ObservableList<IAsteroidSystemEntity> entities = new();

    public Observable<IAsteroidSystemEntity> EntityStream => entities.Each;

    public void Register(IAsteroidSystemEntity entity)
    {
        entities.Add(entity);
        // Entities return for further journeys and are registered each time, so without Take(1)
        // the old subscriptions would pile up.
        entity.Despawned.Take(1).Subscribe(_ => entities.Remove(entity)).AddTo(this);
    }

    public void UpdateScoreboard(int score) => scoreboardController!.IncreaseScore(score);
}

/// <summary>Whether the child plays at the console.</summary>
public sealed class AsteroidStateController : Component
{
    private readonly ObservableValue<bool> isPuzzleActive = new();

    public ReadOnlyObservableValue<bool> IsPuzzleActive => isPuzzleActive;

    public void SetActive(bool isActive) => isPuzzleActive.Value = isActive;
}
