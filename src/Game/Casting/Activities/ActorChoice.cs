using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>Picks one of several actors.</summary>
public static class ActorChoice
{
    public static IActor? Nearest(this IEnumerable<IActor> actors, Vector3 place) =>
        actors.MinBy(actor => Vector3.DistanceSquared(actor.Place(), place));

    /// <summary>The hero whom the child used last, else the actor it used last, else the nearest hero, else the nearest.</summary>
    public static IActor? Favourite(this IReadOnlyCollection<IActor> actors, IActorActivityTracker tracker, ITrait? heroTrait, Vector3 place)
    {
        if (tracker.LastActiveHero.Value?.Actor is { } hero && actors.Contains(hero))
        {
            return hero;
        }

        if (tracker.LastActiveActor() is { } last && actors.Contains(last))
        {
            return last;
        }

        return actors.Where(actor => heroTrait != null && actor.GetTrait(heroTrait).Value).Nearest(place) ?? actors.Nearest(place);
    }

    /// <summary>Where its feet are.</summary>
    public static Vector3 Place(this IActor actor) => actor.GetActorComponent<IAnchoringComponent>()?.GetPosition("base") ?? Vector3.Zero;
}
