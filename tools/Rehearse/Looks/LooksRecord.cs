namespace Rehearsals;

/// <summary>
/// A folder of text files that tell how everything looks, a thing a line: one file for each place, and one for what several places have.
/// </summary>
internal sealed class LooksRecord
{
    private const string Everywhere = "Everywhere";

    /// <summary>Of a trait that is not alike in all places. If there are more, each place tells its own.</summary>
    private const int MostShared = 16;

    /// <summary>Where a thing isn't alike in so few places, each tells how it is there. Otherwise a neighbour's value would do, or none.</summary>
    private const int FewPlaces = 3;

    /// <summary>For each file what it says of each thing.</summary>
    private readonly Dictionary<string, Dictionary<string, ThingRecord>> files;

    private LooksRecord(Dictionary<string, Dictionary<string, ThingRecord>> files) => this.files = files;

    public static LooksRecord Read(string folder) => new(Directory.GetFiles(folder, "*.txt").ToDictionary(
        static file => Path.GetFileNameWithoutExtension(file),
        static file => File.ReadLines(file).Select(ThingRecord.Parse).ToDictionary(static thing => thing.Name)));

    /// <param name="places">How everything was there with several dice.</param>
    public static LooksRecord Of(IReadOnlyDictionary<string, Looks[]> places)
    {
        Dictionary<string, Dictionary<string, ThingRecord>> files = places.ToDictionary(
            static place => place.Key, static place => place.Value.SelectMany(static looks => looks.Things).Distinct()
                .ToDictionary(static thing => thing, thing => ThingRecord.Of(thing, place.Value)));
        (HashSet<string>, HashSet<string>)[] known = [.. files.Values.Select(static file => (file.Keys.ToHashSet(), HoldersIn(file.Keys)))];
        Dictionary<string, ThingRecord> shared = [];
        ThingRecord[] all = [.. files.Values.SelectMany(static file => file.Values)];
        foreach (IGrouping<string, ThingRecord> thing in all.GroupBy(static thing => thing.Name))
        {
            if (thing.Count() > 1 && Share([.. thing], known) is { } common)
            {
                shared[thing.Key] = common;
                foreach (Dictionary<string, ThingRecord> file in files.Values)
                {
                    file.Remove(thing.Key);
                }
            }
        }

        files[Everywhere] = shared;
        return new LooksRecord(files);
    }

    public void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        Array.ForEach(Directory.GetFiles(folder, "*.txt"), File.Delete);
        foreach ((string name, Dictionary<string, ThingRecord> things) in files)
        {
            File.WriteAllLines(Path.Combine(folder, $"{name}.txt"),
                things.Values.OrderBy(static thing => thing.Name, StringComparer.Ordinal).Select(static thing => thing.ToString()));
        }
    }

    public IEnumerable<string> DifferencesIn(string place, Looks now)
    {
        Dictionary<string, ThingRecord> own = files.GetValueOrDefault(place, []);
        foreach (string thing in now.Things.Order(StringComparer.Ordinal))
        {
            if ((own.GetValueOrDefault(thing) ?? files[Everywhere].GetValueOrDefault(thing)) is not { } record)
            {
                yield return $"{thing} is new";
                continue;
            }

            foreach (string difference in record.DifferencesFrom(now.Of(thing)))
            {
                yield return difference;
            }
        }

        HashSet<string> holders = HoldersIn(now.Things);
        foreach (ThingRecord thing in own.Values.Concat(files[Everywhere].Values.Where(thing => HangsOnOneOf(holders, thing.Name))))
        {
            if (!thing.IsMaybe && now.Of(thing.Name).Count == 0)
            {
                yield return $"{thing.Name} is gone";
            }
        }
    }

    /// <summary>What to say of it in the file for all places, if anything.</summary>
    /// <param name="places">What there is, and on what something may hang.</param>
    private static ThingRecord? Share(ThingRecord[] alike, (HashSet<string> Things, HashSet<string> Holders)[] places)
    {
        string name = alike[0].Name;
        if (name.StartsWith(Looks.Here, StringComparison.Ordinal))
        {
            return null;
        }

        if (Array.TrueForAll(alike, one => one.ToString() == alike[0].ToString()))
        {
            return alike[0] with { IsMaybe = alike[0].IsMaybe || Array.Exists(places, LacksIt) };
        }

        return Looks.IsWorn(name) ? ThingRecord.Either(alike, int.MaxValue)
            : alike.Length > FewPlaces ? ThingRecord.Either(alike, MostShared)
            : null;

        bool LacksIt((HashSet<string> Things, HashSet<string> Holders) place) => !place.Things.Contains(name) && HangsOnOneOf(place.Holders, name);
    }

    private static HashSet<string> HoldersIn(IEnumerable<string> things) => [.. things.Select(static thing => thing.Split('/')[^1])];

    private static bool HangsOnOneOf(HashSet<string> holders, string thing) => thing.Split('/') is [var holder, _] && holders.Contains(holder);
}
