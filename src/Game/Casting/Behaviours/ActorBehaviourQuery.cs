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

/// <summary>Asked for all the time, and hardly ever for the tags: these are looked up when somebody wants them.</summary>
public sealed class ActorBehaviourQueryResult<T>(T? behaviour, ActorBehaviourQuery query) : IActorBehaviourQueryResult<T>
    where T : class, IActorBehaviour
{
    public T? Behaviour => behaviour;

    public IReadOnlySet<IBehaviourTag> FullfilledTags => field ??= query.FindFullfilledTags(behaviour);
}

/// <summary>
/// A behaviour needs every must-have and no cannot-have tag. Among these the first one wins, unless a later one
/// carries strictly more of the nice-to-have tags.
/// </summary>
public sealed class ActorBehaviourQuery(
    IBehaviourTag[] mustHaves,
    IBehaviourTag[]? niceToHaves = null,
    IBehaviourTag[]? cannotHaves = null) : IActorBehaviourQuery
{
    public static readonly ActorBehaviourQuery Empty = new();

    private readonly IBehaviourTag[] niceToHaves = niceToHaves ?? [];
    private readonly IBehaviourTag[] cannotHaves = cannotHaves ?? [];

    public ActorBehaviourQuery()
        : this([])
    {
    }

    public IActorBehaviourQuery AddTag(IBehaviourTag tag, bool mustHave) => mustHave
        ? new ActorBehaviourQuery([.. mustHaves, tag], niceToHaves, cannotHaves)
        : new ActorBehaviourQuery(mustHaves, [.. niceToHaves, tag], cannotHaves);

    public IActorBehaviourQueryResult<T> Run<T>(IActor target) where T : class, IActorBehaviour =>
        new ActorBehaviourQueryResult<T>(FindBestFit(target.GetActorBehaviours<T>()), this);

    public bool IsMissingMustHaves(IActorBehaviour behaviour) => Count(mustHaves, behaviour) < mustHaves.Length;

    public bool HasCannotHave(IActorBehaviour behaviour) => Count(cannotHaves, behaviour) > 0;

    public IEnumerable<IBehaviourTag> SearchNiceToHaves(IActorBehaviour behaviour) => niceToHaves.Where(behaviour.Tags.Contains);

    internal HashSet<IBehaviourTag> FindFullfilledTags(IActorBehaviour? behaviour) =>
        [.. mustHaves, .. behaviour == null ? [] : SearchNiceToHaves(behaviour)];

    private static int Count(IBehaviourTag[] tags, IActorBehaviour behaviour)
    {
        int count = 0;
        foreach (IBehaviourTag tag in tags)
        {
            count += behaviour.Tags.Contains(tag) ? 1 : 0;
        }

        return count;
    }

    private T? FindBestFit<T>(IReadOnlyList<T> behaviours) where T : class, IActorBehaviour
    {
        T? best = null;
        int most = -1;
        for (int i = 0; i < behaviours.Count && most < niceToHaves.Length; i++)
        {
            T behaviour = behaviours[i];
            if (!IsMissingMustHaves(behaviour) && !HasCannotHave(behaviour) && Count(niceToHaves, behaviour) is int found && found > most)
            {
                (best, most) = (behaviour, found);
            }
        }

        return best;
    }
}
