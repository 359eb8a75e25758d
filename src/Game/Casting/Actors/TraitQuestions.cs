namespace Bravonauts.Casting;

/// <summary>What traits actors, props and activities have at this moment.</summary>
public static class TraitQuestions
{
    /// <summary>Nobody has a trait that was left unset.</summary>
    public static bool Has(this ITraitQueryable asked, ITrait? trait) => trait != null && asked.HasNow(trait);

    /// <summary>An empty list demands nothing.</summary>
    public static bool HasAll(this ITraitQueryable asked, List<Trait> traits)
    {
        foreach (Trait trait in traits)
        {
            if (!asked.HasNow(trait))
            {
                return false;
            }
        }

        return true;
    }

    public static bool HasAny(this ITraitQueryable asked, List<Trait> traits)
    {
        foreach (Trait trait in traits)
        {
            if (asked.HasNow(trait))
            {
                return true;
            }
        }

        return false;
    }
}
