/*
 * Keeps two counts of the same catches: a stored total, set to zero when the hunt starts, and the
 * current batch, which is emptied whenever it is full. Balloons get this system injected under its
 * id and call Register; their OnCollected then leads to Count, which updates both.
 */
using Bravonauts.Flights;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Counts caught balloons in batches, and remembers for the roof how many there were since the hunt began.</summary>
public sealed class HummeraBalloonCollectionSystem : Component, ICollectionSystem, IInstaller, IStory
{
    /// <summary>
    /// Serves as the binding's name, the storage key and the key of EntireCollection. Balloons ask
    /// for TowerMemory.Balloons, so another id here would not reach them.
    /// </summary>
    public string id = TowerMemory.Balloons;

    /// <summary>Balloons in a batch.</summary>
    public int target = 3;

    private readonly Dictionary<string, int> entireCollection = [];
    private readonly ObservableList<ICollectable> collection = new();
    private readonly Subject<Unit> onComplete = new();

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    public IReadOnlyDictionary<string, int> EntireCollection => entireCollection;

    public ReadOnlyObservableList<ICollectable> Collection => collection;

    public Observable<Unit> OnComplete => onComplete;

    object? IStory.Progress => collection.Count;

    /// <summary>The sky behind all balloons: a finger sends their hunter there.</summary>
    IEnumerable<object?>? IStory.Toys => SceneObject.Scene!.FindAll<InfinityFlyingActivityAction>().SelectMany(static flight => flight.detectors);

    public void Install(Container container) => container.Bind<ICollectionSystem>(this, id);

    public void Register(ICollectable collectable) => collectable.OnCollected.Subscribe(Count).AddTo(this);

    protected override void OnWake() => entireCollection[id] = target;

    /// <summary>
    /// Also creates the entry that Count needs, since Count raises a stored number and doesn't make
    /// one.
    /// </summary>
    protected override void OnStart() => keyValueStorage.Write(id, 0);

    private void Count(ICollectable collected)
    {
        if (keyValueStorage.Read(id, out int caught))
        {
            keyValueStorage.Write(id, caught + 1);
        }

        // Comes after the write, so whoever watches Collection can already read the new total.
        collection.Add(collected);
        // With a target of 3, seven catches store 7, complete two batches and leave one balloon in
        // the collection. A target of 0 is never met, as the count is 1 at the first check.
        if (collection.Count == target)
        {
            // Emitted before Clear, so subscribers still see the full batch.
            onComplete.OnNext(Unit.Default);
            collection.Clear();
        }
    }
}
