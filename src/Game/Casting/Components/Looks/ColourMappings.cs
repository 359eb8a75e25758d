namespace Bravonauts.Casting;

/// <summary>Colours for actors that have all of some traits.</summary>
[Authored]
public sealed class TraitsColourMapping
{
    private const int NamesShown = 3;

    public List<Trait> traits = [];
    public List<Color> colours = [];

    public string Name
    {
        get
        {
            if (traits.Count == 0)
            {
                return "Unassigned";
            }

            string names = string.Join(", ", traits.Take(NamesShown).Select(trait => trait.Name));
            return traits.Count > NamesShown ? $"{names} ({traits.Count - NamesShown} more)" : names;
        }
    }

    public List<Color>? GetColors(ITraitQueryable actor) => actor.HasAll(traits) ? colours : null;
}

/// <summary>The colours of a kind of food's crumbs.</summary>
[Authored]
public sealed class FoodColorMapping
{
    public Trait? type;
    public Color[] colors = [];
}
