using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>Picks one of several actors.</summary>
public static class ActorChoice
{
    public static IActor? Nearest(this IEnumerable<IActor> actors, Vector3 place, string anchor = "base") =>
        actors.MinBy(actor => Vector3.DistanceSquared(actor.Place(anchor), place));

    /// <summary>
    /// Whom to send on an errand, in order: the one that the child used last, then heroes, then the others, and of each the nearest first.
    /// </summary>
    public static IEnumerable<IActor> ForErrand(this IEnumerable<IActor> actors, IActor? lastUsed, Trait? heroTrait, Vector3 place,
        string anchor = "base") => actors
        .OrderBy(actor => actor != lastUsed)
        .ThenBy(actor => !actor.Has(heroTrait))
        .ThenBy(actor => Vector3.DistanceSquared(actor.Place(anchor), place));
}
