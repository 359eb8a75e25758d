/*
 * Checks traits against three lists that must all agree; both overloads, for a given set and for a
 * live query, end in the same test.
 */
using Bravonauts.Casting;

namespace Bravonauts.SceneServices;

/// <summary>A test of traits. An empty list does not restrict.</summary>
[Authored]
public sealed class TraitFilter
{
    public List<Trait> mustHaveAllTraits = [];
    public List<Trait> canHaveAnyTraits = [];
    public List<Trait> cannotHaveAnyTraits = [];

    public bool PassesFilter(IEnumerable<ITrait> traits)
    {
        HashSet<ITrait> present = [.. traits];
        return Passes(present.Contains);
    }

    public bool PassesFilter(ITraitQueryable traitQueryable) => Passes(traitQueryable.HasNow);

    /// <summary>
    /// On an empty list TrueForAll is true and Exists is false, so only the middle list needs its
    /// count checked.
    /// </summary>
    private bool Passes(Predicate<Trait> isPresent) =>
        mustHaveAllTraits.TrueForAll(isPresent)
        && (canHaveAnyTraits.Count == 0 || canHaveAnyTraits.Exists(isPresent))
        && !cannotHaveAnyTraits.Exists(isPresent);
}
