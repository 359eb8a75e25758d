using Bravonauts.Casting;
using R3;

namespace Bravonauts.Stalls;

// A stall is one of each: who comes, what there is, and how the one gets the other.

/// <summary>Makes things and puts them on a counter.</summary>
public interface IStallItemSource
{
    ReadOnlyObservableValue<bool> ItemAvailable { get; }

    /// <summary>On the counter, the first made first.</summary>
    ReadOnlyObservableList<IActor> AvailableItems { get; }
}

/// <summary>Finds customers.</summary>
public interface IStallPatronStrategy
{
    Observable<IActor> GainedPatrons { get; }

    /// <summary>Whoever stands in front, now and whenever it is somebody else.</summary>
    Observable<IActor> PatronReadyToServe { get; }

    /// <summary>Each once, served or not.</summary>
    Observable<IActor> LostPatron { get; }
}

/// <summary>Hands the things over.</summary>
public interface IStallServiceStrategy
{
    /// <summary>All who are leaving now, then whoever is next.</summary>
    Observable<IActor> ServedPatrons { get; }
}
