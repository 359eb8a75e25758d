namespace Bravonauts.Casting;

/// <summary>The fixed traits by which other activities know one.</summary>
[Authored]
public sealed class ActivityTraits : ITraitQueryable
{
    public List<Trait> traits = [];

    private TraitCache? traitCache;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => (traitCache ??= new TraitCache(traits)).GetTrait(trait);
}
