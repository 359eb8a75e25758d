using System.Diagnostics.CodeAnalysis;
using Bravonauts.Casting;

namespace Bravonauts.BrickBuilding;

/// <summary>Parked actors, a stack for each identity. When it is full, the largest stack gives way.</summary>
public sealed class ActorCache(int maximumAllowedActors)
{
    /// <summary>In the order in which their first one came. Of two equal ones the earlier gives way.</summary>
    private readonly List<Stack<IActor>> allCaches = [];
    private readonly Dictionary<string, Stack<IActor>> cachesById = [];

    public int TotalCachedActors { get; private set; }

    public bool Contains(string id) => cachesById.TryGetValue(id, out Stack<IActor>? pool) && pool.Count > 0;

    /// <summary>Takes out the one that was parked last.</summary>
    public bool TryGetCachedActor(string id, [NotNullWhen(true)] out IActor? actor)
    {
        actor = null;
        if (!cachesById.TryGetValue(id, out Stack<IActor>? pool) || !pool.TryPop(out actor))
        {
            return false;
        }

        TotalCachedActors--;
        Log.Info($"[Cache] Removing {actor} from cache! TotalCachedActors {TotalCachedActors}");
        return true;
    }

    /// <summary>
    /// Answers whom the caller has to end: nobody while there is room; else the one that gave way, which is the new one itself
    /// if there are most of its kind.
    /// </summary>
    public IActor? TryAddToCache(string id, IActor actor)
    {
        if (!cachesById.TryGetValue(id, out Stack<IActor>? pool))
        {
            pool = new Stack<IActor>();
            cachesById.Add(id, pool);
            allCaches.Add(pool);
        }

        IActor? evicted = null;
        if (TotalCachedActors < maximumAllowedActors)
        {
            TotalCachedActors++;
            Log.Info($"[Cache] Adding {actor} to cache! TotalCachedActors {TotalCachedActors}");
        }
        else if (GetFullerCache() is { } fullest && fullest != pool)
        {
            evicted = fullest.Pop();
            Log.Info($"[Cache] Adding {actor} to and Removing {evicted} from cache! TotalCachedActors {TotalCachedActors}");
        }
        else
        {
            return actor;
        }

        pool.Push(actor);
        return evicted;
    }

    /// <summary>Takes out so many, always from the largest stack. The caller ends them.</summary>
    public List<IActor> Remove(int amount)
    {
        List<IActor> removed = [];
        while (removed.Count < amount && TotalCachedActors > 0)
        {
            removed.Add(GetFullerCache()!.Pop());
            TotalCachedActors--;
        }

        Log.Info($"[Cache] Clearing {removed.Count} actors from cache! TotalCachedActors {TotalCachedActors}");
        return removed;
    }

    private Stack<IActor>? GetFullerCache() => allCaches.MaxBy(static pool => pool.Count);
}
