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

        return actors.Where(actor => actor.Has(heroTrait)).Nearest(place) ?? actors.Nearest(place);
    }

    /// <summary>Whom to send on an errand, in order: the heroes first, then the others, and of each the nearest first.</summary>
    public static IEnumerable<IActor> ForErrand(this IEnumerable<IActor> actors, Trait? heroTrait, Vector3 place, string anchor = "base") => actors
        .OrderBy(actor => actor.Has(heroTrait) ? 0 : 1)
        .ThenBy(actor => Vector3.DistanceSquared(actor.Place(anchor), place));
}
