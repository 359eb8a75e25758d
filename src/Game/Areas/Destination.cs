using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Areas;

/// <summary>An area with room for a few.</summary>
[Authored]
public sealed class Destination
{
    [Required] public MonoArea? area;
    public int maxCapacity = 1;

    /// <summary>Who is nearest to it comes first.</summary>
    [Required] public Transform? referencePoint;

    /// <summary>Where one can stand there.</summary>
    [Required] public List<Transform> destinations = [];

    public bool HasCapacity => area!.ContainedActors.Count < maxCapacity;

    public Vector3 ReferencePoint => referencePoint!.Position;

    /// <summary>Whoever fills the last place, and all who are there when it is full already.</summary>
    public Observable<IActor> ActorFilledCapacity => area!.ContainedActors.Each.Where(_ => !HasCapacity);

    public bool ContainsActor(IActor actor) => area!.ContainedActors.Contains(actor);
}

/// <summary>Places to fill, the most important first.</summary>
[Authored]
public sealed class DestinationSource
{
    [Required] public List<PrioritizedDestinationMapping> prioritizedDestinationSources = [];

    /// <summary>The best that has room now, and a better one as soon as there is one.</summary>
    public Observable<Destination> TopDestinations => Observable.Merge(prioritizedDestinationSources.Select(static mapping =>
        Changes(mapping.destination.area!.ContainedActors)))
        .StartWith(Unit.Default)
        .Select(_ => GetTopDestination())
        .OfType<Destination?, Destination>()
        .DistinctUntilChanged();

    /// <summary>Of several that are equally important, any.</summary>
    public Destination? GetTopDestination()
    {
        List<PrioritizedDestinationMapping> free = prioritizedDestinationSources.FindAll(static mapping => mapping.destination.HasCapacity);
        if (free.Count == 0)
        {
            return null;
        }

        int highest = free.Max(static mapping => mapping.priority);
        return Rng.Pick(free.FindAll(mapping => mapping.priority == highest)).destination;
    }

    public bool TryGetDestination([NotNullWhen(true)] out Destination? destination) => (destination = GetTopDestination()) != null;

    public bool ContainsActor(IActor actor) => prioritizedDestinationSources.Exists(mapping => mapping.destination.ContainsActor(actor));

    private static Observable<Unit> Changes(ReadOnlyObservableList<IActor> actors) => actors.Each.Merge(actors.Removed).AsUnitObservable();
}

[Authored]
public sealed class PrioritizedDestinationMapping
{
    public Destination destination = new();

    /// <summary>Higher comes first.</summary>
    public int priority;
}
