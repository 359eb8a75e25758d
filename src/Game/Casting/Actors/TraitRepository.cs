namespace Bravonauts.Casting;

public interface ITraitRepository
{
    ITrait FindTrait(string traitId);
}

/// <summary>Finds traits by name. Of two with one name the later holds.</summary>
public sealed class TraitRepository : Component, ITraitRepository, IInstaller
{
    private readonly Dictionary<string, ITrait> traits = [];

    public void Install(Container container)
    {
        container.Bind<ITraitRepository>(this);
        foreach (Trait trait in Stage.Get<Resources>().GetAll<Trait>("Traits"))
        {
            traits[trait.Name] = trait;
        }
    }

    public ITrait FindTrait(string traitId) => traits[traitId];
}
