/*
 * Combines filters that sit on other scene objects. The adapter collects them in OnWake, and its
 * subclasses ask them in list order, stopping at the first answer that settles the matter. The
 * decorator turns round the answer of a single filter, which it looks up on first use and then
 * keeps.
 */
namespace Bravonauts.Casting;

/// <summary>Several filters as one. Objects without a filter don't count.</summary>
public abstract class ActorFilterAdapter : Component, IActorFilter
{
    public List<SceneObject> actorFilters = [];

    protected List<IActorFilter> Filters { get; private set; } = [];

    public abstract bool IsAllowed(IActor actor);

    /// <summary>
    /// Objects added to actorFilters after this are not asked. Until it has run, Filters is empty.
    /// </summary>
    protected override void OnWake() => Filters = [.. actorFilters.Select(carrier => carrier.OrNull()?.Get<IActorFilter>()).OfType<IActorFilter>()];
}

/// <summary>All must agree.</summary>
public sealed class AndActorFilterAdapter : ActorFilterAdapter
{
    public override bool IsAllowed(IActor actor)
    {
        foreach (IActorFilter filter in Filters)
        {
            if (!filter.IsAllowed(actor))
            {
                return false;
            }
        }

        // With no filters at all, everybody is let in.
        return true;
    }
}

/// <summary>One must agree.</summary>
public sealed class OrActorFilterAdapter : ActorFilterAdapter
{
    public override bool IsAllowed(IActor actor)
    {
        foreach (IActorFilter filter in Filters)
        {
            if (filter.IsAllowed(actor))
            {
                return true;
            }
        }

        // With no filters at all, nobody is let in, unlike with the And adapter.
        return false;
    }
}

/// <summary>Lets in whom another filter keeps out.</summary>
public sealed class InvertActorFilterDecorator : Component, IActorFilter
{
    /// <summary>Carries the other filter.</summary>
    [Required] public SceneObject? actorFilterObject;

    private IActorFilter? actorFilter;

    public bool IsAllowed(IActor actor) => !(actorFilter ??= actorFilterObject!.Get<IActorFilter>()!).IsAllowed(actor);
}
