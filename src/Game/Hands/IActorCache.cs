using Bravonauts.Casting;

namespace Bravonauts.Hands;

/// <summary>Keeps things that were used up, to bring them back later instead of making new ones.</summary>
public interface IActorCache
{
    /// <summary>Answers whether it took the actor; then it owns it.</summary>
    bool TryAddToCache(IActor actor);

    /// <summary>The one of this identity that was put away last, awake and free again; none if there is none.</summary>
    IActor? TryGet(string id);

    /// <summary>Ends what it keeps beyond what the scene can still carry.</summary>
    void Sanitize();
}

public static class IActorCacheExtensions
{
    /// <summary>Puts a thing away that was eaten, drunk or broken: into the scene's cache if it has one with room, else for good.</summary>
    public static void PutAway(this IActorCache? cache, IActor actor)
    {
        if (cache?.TryAddToCache(actor) != true)
        {
            actor.DestroyIt();
        }
    }
}
