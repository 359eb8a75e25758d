/*
 * Draws a prize by weight and sets it adrift at a given position. SpawnCollectable copies the
 * drawn template, gives the copy its own Destroy as callback and registers it with the entity
 * service. A prize that has reached its limit moves from the weighted list to the removed one, and
 * the reset event moves it back. Instance lets other code reach the spawner between its waking and
 * its destruction.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>What a golden asteroid may have inside.</summary>
[Authored]
public sealed class Collectable
{
    /// <summary>Carries an <see cref="IAsteroidSystemEntity"/>.</summary>
    public SceneObject? item;
    /// <summary>
    /// Unless this is set, limit is ignored and the prize stays in the draw.
    /// </summary>
    public bool hasSpawnableLimit;
    public int limit;

    public int CurrentCount { get; private set; }

    public void IncreaseCount() => CurrentCount++;
}

/// <summary>Lets a prize go where a golden asteroid has burst. Some come only so often, until the scene puts them back.</summary>
public sealed class GoldenAsteroidCollectableSpawner : Component
{
    public List<SerializedWeightedItem<Collectable>> weightedCollectables = [];
    public SceneEvent? resetCollectablesSceneEvent;

    private readonly List<SerializedWeightedItem<Collectable>> removedCollectables = [];

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly IAsteroidEntityService entityService = null!;

    /// <summary>That of the playing scene.</summary>
    public static GoldenAsteroidCollectableSpawner? Instance => OneOfAKind<GoldenAsteroidCollectableSpawner>.Instance;

    public void SpawnCollectable(Vector3 position)
    {
        // The empty list is ruled out before drawing. In that case, or if the draw yields nothing,
        // no prize appears.
        if (weightedCollectables.Count == 0
            || RandomiserUtilities.WeightedResult(weightedCollectables) is not SerializedWeightedItem<Collectable> drawn)
        {
            return;
        }

        Collectable prize = drawn.item;
        SceneObject made = prize.item!.Spawn(position, Quaternion.Identity);
        IAsteroidSystemEntity entity = made.Get<IAsteroidSystemEntity>()!;
        // Comes before Register, so that the callback is in place by the time the service knows
        // the entity. It destroys the copy and leaves the template alone.
        entity.Initialize(made.Destroy);
        entityService.Register(entity);
        prize.IncreaseCount();
        // Checked after counting: with a limit of 2 the second copy still appears, and then the
        // entry leaves the draw, weight and all.
        if (prize.hasSpawnableLimit && prize.CurrentCount >= prize.limit)
        {
            weightedCollectables.Remove(drawn);
            removedCollectables.Add(drawn);
        }
    }

    protected override void OnWake() => OneOfAKind<GoldenAsteroidCollectableSpawner>.Set(this);

    protected override void OnStart() => sceneEvents.When(resetCollectablesSceneEvent).Subscribe(_ =>
    {
        weightedCollectables.AddRange(removedCollectables);
        // Without this a second reset would add the same entries again and so raise their chances.
        removedCollectables.Clear();
    }).AddTo(this);

    protected override void OnDestroy() => OneOfAKind<GoldenAsteroidCollectableSpawner>.Clear(this);
}
