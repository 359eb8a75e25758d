using R3;

namespace Bravonauts.Casting;

/// <summary>Gives traits and takes them away. Settings that were left empty do nothing.</summary>
internal static class TraitChanges
{
    public static void AddTraits(this ITraited actor, List<Trait> traits)
    {
        foreach (Trait trait in traits)
        {
            actor.AddTrait(trait);
        }
    }

    public static void RemoveTraits(this ITraited actor, List<Trait> traits)
    {
        foreach (Trait trait in traits)
        {
            actor.RemoveTrait(trait);
        }
    }

    public static void Set(this ITraited actor, Trait? trait, bool has)
    {
        if (trait == null || actor.HasNow(trait) == has)
        {
            return;
        }

        if (has)
        {
            actor.AddTrait(trait);
        }
        else
        {
            actor.RemoveTrait(trait);
        }
    }

    /// <summary>Gives the actor a trait until the work ends.</summary>
    public static void Mark(this ITraited actor, Trait? trait, CompositeDisposable work)
    {
        actor.Set(trait, true);
        work.Add(Disposable.Create(() => actor.Set(trait, false)));
    }
}
