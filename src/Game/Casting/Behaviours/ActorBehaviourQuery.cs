using System.Collections.Immutable;

namespace Bravonauts.Casting;

/// <summary>Picks the behaviour of a kind that fits best.</summary>
public interface IActorBehaviourQuery
{
    IActorBehaviourQuery AddTag(IBehaviourTag tag, bool mustHave);

    IActorBehaviourQueryResult<T> Run<T>(IActor target) where T : class, IActorBehaviour;
}

public interface IActorBehaviourQueryResult<out T> where T : class, IActorBehaviour
{
    /// <summary>The chosen behaviour, or none.</summary>
    T? Behaviour { get; }

    IReadOnlySet<IBehaviourTag> FullfilledTags { get; }
}

public sealed class ActorBehaviourQueryResult<T>(T? behaviours, IReadOnlySet<IBehaviourTag> fullfilledTags) : IActorBehaviourQueryResult<T>
    where T : class, IActorBehaviour
{
    public T? Behaviour => behaviours;

    public IReadOnlySet<IBehaviourTag> FullfilledTags => fullfilledTags;
}

/// <summary>
/// A behaviour needs every must-have and no cannot-have tag. Among these the first one wins, unless a later one
/// carries strictly more of the nice-to-have tags.
/// </summary>
public sealed class ActorBehaviourQuery(
    ImmutableList<IBehaviourTag> mustHaves,
    ImmutableList<IBehaviourTag>? niceToHaves = null,
    ImmutableList<IBehaviourTag>? cannotHaves = null) : IActorBehaviourQuery
{
    public static readonly ActorBehaviourQuery Empty = new();

    private readonly ImmutableList<IBehaviourTag> niceToHaves = niceToHaves ?? [];
    private readonly ImmutableList<IBehaviourTag> cannotHaves = cannotHaves ?? [];

    public ActorBehaviourQuery()
        : this([])
    {
    }

    public IActorBehaviourQuery AddTag(IBehaviourTag tag, bool mustHave) => mustHave
        ? new ActorBehaviourQuery(mustHaves.Add(tag), niceToHaves, cannotHaves)
        : new ActorBehaviourQuery(mustHaves, niceToHaves.Add(tag), cannotHaves);

    public IActorBehaviourQueryResult<T> Run<T>(IActor target) where T : class, IActorBehaviour
    {
        T? best = FindBestFit(target.GetActorBehaviours<T>(), out List<IBehaviourTag> found);
        var fullfilled = new HashSet<IBehaviourTag>(mustHaves);
        fullfilled.UnionWith(found);
        return new ActorBehaviourQueryResult<T>(best, fullfilled);
    }

    public bool IsMissingMustHaves(IActorBehaviour behaviour) => mustHaves.Exists(tag => !behaviour.Tags.Contains(tag));

    public bool HasCannotHave(IActorBehaviour behaviour) => cannotHaves.Exists(behaviour.Tags.Contains);

    public List<IBehaviourTag> SearchNiceToHaves(IActorBehaviour behaviour) => [.. niceToHaves.Where(behaviour.Tags.Contains)];

    public T? FindBestFit<T>(IReadOnlyList<T> allBehaviours, out List<IBehaviourTag> niceToHavesFound) where T : class, IActorBehaviour
    {
        T? best = null;
        niceToHavesFound = [];
        foreach (T behaviour in allBehaviours)
        {
            if (IsMissingMustHaves(behaviour) || HasCannotHave(behaviour))
            {
                continue;
            }

            List<IBehaviourTag> found = SearchNiceToHaves(behaviour);
            if (best == null || found.Count > niceToHavesFound.Count)
            {
                best = behaviour;
                niceToHavesFound = found;
            }

            if (niceToHavesFound.Count == niceToHaves.Count)
            {
                break;
            }
        }

        return best;
    }
}
