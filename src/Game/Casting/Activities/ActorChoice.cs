using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>Picks one of several actors.</summary>
public static class ActorChoice
{
    public static IActor? Nearest(this IEnumerable<IActor> actors, Vector3 place, string anchor = "base") =>
        actors.MinBy(actor => Vector3.DistanceSquared(actor.Place(anchor), place));

    /// <summary>Whom to send on an errand, in order: the heroes first, then the others, and of each the nearest first.</summary>
    public static IEnumerable<IActor> ForErrand(this IEnumerable<IActor> actors, Trait? heroTrait, Vector3 place, string anchor = "base") => actors
        .OrderBy(actor => actor.Has(heroTrait) ? 0 : 1)
        .ThenBy(actor => Vector3.DistanceSquared(actor.Place(anchor), place));
}
