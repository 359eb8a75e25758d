namespace Rehearsals;

/// <summary>
/// How the things of a place look: for each its traits, and for each trait the values that it has. Things of one name that hang on things of one
/// name count as one.
/// </summary>
internal sealed class Looks
{
    /// <summary>On what everything hangs that stands by itself.</summary>
    public const string Here = "/";

    /// <summary>Begins what a place makes for itself as it wakes.</summary>
    public const string Made = Here + "+ ";

    private static readonly SortedDictionary<string, List<LookValue>> None = [];
    private static readonly string[] Worn = ["Form ", "Picture ", "Material ", "Move ", "Asset "];

    private readonly Dictionary<string, SortedDictionary<string, List<LookValue>>> things = [];

    public IEnumerable<string> Things => things.Keys;

    /// <summary>How many values are noted.</summary>
    public int Count { get; private set; }

    /// <summary>Whether it is no thing but what things wear. Any number of them may have the same name.</summary>
    public static bool IsWorn(string thing) => Array.Exists(Worn, kind => thing.StartsWith(kind, StringComparison.Ordinal));

    public IReadOnlyDictionary<string, List<LookValue>> Of(string thing) => things.GetValueOrDefault(thing, None);

    public void Note(string thing, string trait, LookValue value)
    {
        if (!things.TryGetValue(thing, out SortedDictionary<string, List<LookValue>>? traits))
        {
            things[thing] = traits = new SortedDictionary<string, List<LookValue>>(StringComparer.Ordinal);
        }

        if (!traits.TryGetValue(trait, out List<LookValue>? values))
        {
            traits[trait] = values = [];
        }

        values.Add(value);
        Count++;
    }
}
