namespace Rehearsals;

/// <summary>What a record says of one trait of a thing: its values, or of very many only how many there are, their middle and their reach.</summary>
internal sealed class TraitRecord
{
    private const int MostTold = 3;
    private const string Between = ", ";

    /// <summary>Up to the dice.</summary>
    private const string Any = "*";

    private readonly string text;

    /// <summary>All that it has been, or what the text says about them.</summary>
    private readonly IReadOnlyList<LookValue> values;

    private TraitRecord(string text, IReadOnlyList<LookValue> values) => (this.text, this.values) = (text, values);

    public bool IsAny => text == Any;

    public static TraitRecord Parse(string text) => new(text, [.. text.Split(Between).Select(LookValue.Parse)]);

    public static TraitRecord Of(IReadOnlyList<LookValue> values)
    {
        List<LookValue> distinct = Distinct(values);
        bool isCrowd = distinct.Count > MostTold && !distinct.Exists(static value => value.IsWord);
        return new TraitRecord(isCrowd ? LookValue.OfCrowd(values).ToString() : string.Join(Between, distinct), distinct);
    }

    /// <param name="dice">What it was with each.</param>
    public static TraitRecord Of(IEnumerable<IReadOnlyList<LookValue>> dice)
    {
        TraitRecord record = Of(dice.First());
        return dice.All(values => values.Count > 0 && Parse(record.text).DifferencesFrom(values).Length == 0) ? record : Parse(Any);
    }

    /// <summary>One that allows what any of them allows, unless those are too many numbers.</summary>
    public static TraitRecord? Either(IEnumerable<TraitRecord> records, int mostNumbers)
    {
        if (records.Any(static record => record.IsAny))
        {
            return Parse(Any);
        }

        List<LookValue> all = Distinct(records.SelectMany(static record => record.values));
        return all.Count(static value => !value.IsWord) > mostNumbers ? null : new TraitRecord(string.Join(Between, all), all);
    }

    /// <param name="mayLack">Not all that is known has to be there: it is so in some places, and nobody knows whether in this one.</param>
    public string[] DifferencesFrom(IReadOnlyList<LookValue> now, bool mayLack = false)
    {
        if (IsAny)
        {
            return [];
        }

        if (values[0].IsCrowd)
        {
            LookValue crowd = LookValue.OfCrowd(now);
            return crowd.IsLike(values[0]) ? [] : [$"{crowd} instead of {text}"];
        }

        List<LookValue> missing = mayLack ? [] : [.. values.Where(value => !now.Any(value.IsLike))];
        List<string> differences = [];
        foreach (LookValue value in Distinct(now.Where(value => !values.Any(value.IsLike))))
        {
            LookValue before = (missing.Count > 0 ? missing : values).MinBy(value.DistanceTo)!;
            missing.Remove(before);
            differences.Add(mayLack ? $"{value} is new; in some places it is {before}" : $"{value} instead of {before}");
        }

        return [.. differences, .. missing.Select(static value => $"no longer {value}")];
    }

    public override string ToString() => text;

    private static List<LookValue> Distinct(IEnumerable<LookValue> values) =>
        [.. values.DistinctBy(static value => value.ToString()).OrderBy(static value => value.ToString(), StringComparer.Ordinal)];
}
