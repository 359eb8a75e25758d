/*
 * Keeps one line of the record and tells how a later look departs from it. Of sums up several
 * plays, Either joins several records into a wider one, and both can be written by ToString and
 * read back by Parse. The line is a mark, the name, and then the traits, each with a space before
 * its values. DifferencesFrom leaves the comparing of values to TraitRecord and itself handles
 * traits that are new or gone.
 */
namespace Rehearsals;

/// <summary>What a record says of one thing, in one line.</summary>
/// <param name="IsMaybe">It isn't always there.</param>
/// <param name="IsEither">It has here this and there that.</param>
internal sealed record ThingRecord(string Name, bool IsMaybe, bool IsEither, IReadOnlyDictionary<string, TraitRecord> Traits)
{
    /// <summary>
    /// Both marks must have the same length, as Parse cuts off the length of this one for either.
    /// </summary>
    private const string Maybe = "? ";
    private const string Some = "* ";
    private const string AfterName = ": ";
    private const string Between = "; ";

    /// <param name="dice">How everything was with each.</param>
    public static ThingRecord Of(string name, IReadOnlyList<Looks> dice)
    {
        // Plays in which the thing has no traits count as plays without it: with three dice and
        // traits in two, it is a maybe.
        IReadOnlyDictionary<string, List<LookValue>>[] known = [.. dice.Select(looks => looks.Of(name)).Where(static traits => traits.Count > 0)];
        // A trait that lacks in one of the remaining plays gives an empty list there, which
        // TraitRecord turns into one that allows anything.
        return new ThingRecord(name, known.Length < dice.Count, IsEither: false, known.SelectMany(static traits => traits.Keys).Distinct().ToDictionary(
            static trait => trait, trait => TraitRecord.Of(known.Select(traits => traits.GetValueOrDefault(trait, [])))));
    }

    public static ThingRecord Parse(string line)
    {
        bool isEither = line.StartsWith(Some, StringComparison.Ordinal);
        bool isMaybe = isEither || line.StartsWith(Maybe, StringComparison.Ordinal);
        string[] parts = line[(isMaybe ? Maybe.Length : 0)..].Split(AfterName, 2);
        if (parts.Length < 2)
        {
            throw new FormatException($"The record of looks has a line that is none, maybe from a merge: '{line}'. To renew it: ./rehearse --looks");
        }

        // Only the first space parts a trait from its values, so values may have spaces but a
        // trait's name may not.
        return new ThingRecord(parts[0], isMaybe, isEither, parts[1].Split(Between).Select(static trait => trait.Split(' ', 2))
            .ToDictionary(static trait => trait[0], static trait => TraitRecord.Parse(trait[1])));
    }

    /// <summary>One that allows what any of them allows, unless those are too many numbers.</summary>
    public static ThingRecord? Either(IReadOnlyList<ThingRecord> all, int mostNumbers)
    {
        Dictionary<string, TraitRecord> traits = [];
        foreach (IGrouping<string, TraitRecord> trait in all.SelectMany(static one => one.Traits)
            .GroupBy(static trait => trait.Key, static trait => trait.Value))
        {
            // One trait with too many numbers gives up the whole record, not just that trait.
            if (TraitRecord.Either(trait, mostNumbers) is not { } either)
            {
                return null;
            }

            traits[trait.Key] = either;
        }

        return new ThingRecord(all[0].Name, IsMaybe: true, IsEither: true, traits);
    }

    public IEnumerable<string> DifferencesFrom(IReadOnlyDictionary<string, List<LookValue>> now)
    {
        foreach (string trait in Traits.Keys.Union(now.Keys).Order(StringComparer.Ordinal))
        {
            if (!Traits.TryGetValue(trait, out TraitRecord? record))
            {
                yield return $"{Name}: {trait} is new: {TraitRecord.Of(now[trait])}";
            }
            else if (now.TryGetValue(trait, out List<LookValue>? values))
            {
                // IsMaybe has no say here: whether the thing may be absent altogether is for the
                // caller to judge.
                foreach (string difference in record.DifferencesFrom(values, IsEither))
                {
                    yield return $"{Name}: {trait} {difference}";
                }
            }
            else if (!IsEither && !record.IsAny)
            {
                yield return $"{Name}: no {trait} instead of {record}";
            }
        }
    }

    public override string ToString()
    {
        IEnumerable<string> traits = Traits.Select(static trait => $"{trait.Key} {trait.Value}").Order(StringComparer.Ordinal);
        // IsEither is asked first, because such a record is also a maybe and would otherwise lose
        // its own mark.
        return (IsEither ? Some : IsMaybe ? Maybe : "") + Name + AfterName + string.Join(Between, traits);
    }
}
