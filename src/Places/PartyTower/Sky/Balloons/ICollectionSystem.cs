using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Counts what is collected, batch by batch.</summary>
public interface ICollectionSystem
{
    /// <summary>How many of each kind make a batch.</summary>
    IReadOnlyDictionary<string, int> EntireCollection { get; }

    void Register(ICollectable collectable);

    /// <summary>Of the batch that is being collected.</summary>
    ReadOnlyObservableList<ICollectable> Collection { get; }

    /// <summary>Emits for each full batch.</summary>
    Observable<Unit> OnComplete { get; }
}

/// <summary>Something to be collected.</summary>
public interface ICollectable
{
    string Key { get; set; }

    Observable<ICollectable> OnCollected { get; }

    void Collect();
}

/// <summary>Shows on the screen how much of a batch is there.</summary>
public interface ICollectionSystemUI
{
    /// <summary>Begins a new row.</summary>
    void Setup();

    void UpdateUI(string id);

    ICollectionSystem CollectionSystem { get; }
}

/// <summary>One icon of the row.</summary>
public interface ICollectableUI
{
    string Key { get; }

    void Enable();

    void Disable();

    void Destroy();

    Transform Transform { get; }

    bool IsEnabled { get; }
}
