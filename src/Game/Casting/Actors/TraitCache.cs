/*
 * Keeps one observable flag per trait, made by the first GetTrait or AddTrait that names it. Both
 * go through Property, so whoever asked before the trait was given holds the very flag that
 * AddTrait later switches on. HasNow and RemoveTrait only look a flag up and make none.
 */
namespace Bravonauts.Casting;

/// <summary>The traits of one actor, prop or activity.</summary>
public sealed class TraitCache : ITraited
{
    public TraitCache()
    {
    }

    public TraitCache(IEnumerable<ITrait> traits)
    {
        foreach (ITrait trait in traits)
        {
            AddTrait(trait);
        }
    }

    public Dictionary<ITrait, ObservableValue<bool>> Traits { get; } = [];

    /// <summary>
    /// A fresh list, so traits may change while a caller walks it.
    /// </summary>
    public List<ITrait> ActiveTraits => [.. Traits.Where(entry => entry.Value.Value).Select(entry => entry.Key)];

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => Property(trait);

    public bool HasNow(ITrait trait) => Traits.TryGetValue(trait, out ObservableValue<bool>? property) && property.Value;

    public void AddTrait(ITrait trait) => Property(trait).Value = true;

    public bool RemoveTrait(ITrait trait)
    {
        if (Traits.TryGetValue(trait, out ObservableValue<bool>? property))
        {
            // The entry stays, so subscribers hear the change and also a later return.
            property.Value = false;
        }

        return true;
    }

    private ObservableValue<bool> Property(ITrait trait)
    {
        if (!Traits.TryGetValue(trait, out ObservableValue<bool>? property))
        {
            Traits.Add(trait, property = new ObservableValue<bool>(false));
        }

        return property;
    }
}
