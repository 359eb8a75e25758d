using System.Globalization;
using System.Text.RegularExpressions;

namespace Rehearsals;

/// <summary>A story as a child sees it: where it plays, what a finger does there, and what happens each time, in the order in which it begins.</summary>
internal sealed partial class Storyboard
{
    private const string Maybe = "Maybe ";
    private const string Seldom = "? ";

    private readonly Dictionary<string, StoryTrait[]> always = [];

    /// <summary>What happens in many plays, and how it looks and sounds then. When and where is up to chance.</summary>
    private readonly Dictionary<string, StoryTrait[]> maybe = [];
    private readonly HashSet<string> seldom = [];

    private Storyboard(string[] head)
    {
        Head = head;
        Match place = FirstLine().Match(head[0]);
        if (!place.Success)
        {
            throw new FormatException($"A storyboard begins with its place, as in 'KAH_outdoor from MainMenu at 5 for 20', not with '{head[0]}'.");
        }

        Scene = place.Groups["scene"].Value;
        From = place.Groups["from"] is { Success: true, Value: var from } ? from : null;
        Look = place.Groups["at"] is { Success: true, Value: var at } ? Number(at) : null;
        Dice = place.Groups["dice"] is { Success: true, Value: var dice } ? (int)Number(dice) : null;
        DiceUntil = place.Groups["until"] is { Success: true, Value: var until } ? Number(until) : 0;
        Seconds = Number(place.Groups["for"].Value);
    }

    /// <summary>Whoever writes a new one writes these lines alone: the first one, and what a finger does.</summary>
    public string[] Head { get; }

    /// <summary>For a <see cref="FingerScript"/>, in which each deed has its own line.</summary>
    public IEnumerable<string> Finger => Head.Skip(1).SelectMany(Unroll);

    public string Scene { get; }

    /// <summary>Where the child comes from.</summary>
    public string? From { get; }

    /// <summary>The part of a wide place that is seen.</summary>
    public float? Look { get; }

    /// <summary>They decide what a place shuffles as it opens, so that always the same comes first. None if that doesn't matter.</summary>
    public int? Dice { get; }

    /// <summary>So many seconds all is decided by these dice: until what is to be seen has begun.</summary>
    public float DiceUntil { get; }

    public float Seconds { get; }

    /// <summary>The dice hold to its end, so one play tells all.</summary>
    public bool IsAlwaysAlike => Dice != null && DiceUntil >= Seconds;

    public static Storyboard Read(string file)
    {
        Storyboard story = new([.. File.ReadLines(file).TakeWhile(static line => line.Length > 0)]);
        foreach (string line in File.ReadLines(file).Skip(story.Head.Length + 1))
        {
            if (line.StartsWith(Seldom, StringComparison.Ordinal))
            {
                story.seldom.UnionWith(line[Seldom.Length..].Split("; "));
                continue;
            }

            bool isMaybe = line.StartsWith(Maybe, StringComparison.Ordinal);
            foreach (string one in isMaybe ? line[Maybe.Length..].Split("; ") : [line])
            {
                string[] parts = one.Split(": ", 2);
                (isMaybe ? story.maybe : story.always)[parts[0]] = parts.Length < 2 ? [] : [.. parts[1].Split(", ").SelectMany(StoryTrait.Parse)];
            }
        }

        return story;
    }

    /// <summary>The same story with what happened in several plays of it.</summary>
    /// <param name="adds">What the record allows already is still allowed: these were played on another kind of processor.</param>
    public Storyboard With(StoryNotes[] plays, bool adds)
    {
        Storyboard story = new(Head);
        foreach (string what in plays.SelectMany(static play => play.All.Keys).Concat(adds ? [.. always.Keys, .. maybe.Keys, .. seldom] : []).Distinct())
        {
            Dictionary<string, StoryValue>[] seen = [.. plays.Select(play => play.All.GetValueOrDefault(what)).OfType<Dictionary<string, StoryValue>>()];
            IEnumerable<StoryTrait> traits = seen.SelectMany(static traits => traits.Keys).Distinct()
                .Where(name => StoryTrait.Unsaid(name) != null || Array.TrueForAll(seen, traits => traits.ContainsKey(name)))
                .Select(name => StoryTrait.Of(name, seen));
            StoryTrait[]? before = adds ? always.GetValueOrDefault(what) ?? maybe.GetValueOrDefault(what) : [];
            if (before == null || (!adds && seen.Length * 2 < plays.Length))
            {
                story.seldom.Add(what);
                continue;
            }

            bool isSure = seen.Length == plays.Length && (!adds || always.ContainsKey(what));
            StoryTrait[] now = [.. !adds ? traits : seen.Length == 0 ? before : Widen(before, [.. traits])];
            bool hasOthers = isSure && StoryTrait.HaveFixedNumber(now);
            (isSure ? story.always : story.maybe)[what] = [.. now.Select(trait => hasOthers ? trait : trait with { Other = trait.First })
                .Where(trait => trait.IsTelling && (isSure || !trait.IsOfMoment))];
        }

        return story;
    }

    public void Write(string file)
    {
        IEnumerable<string> told = always
            .OrderBy(static one => Reach.Round(SecondIn(one.Value)))
            .ThenBy(static one => one.Key, StringComparer.Ordinal).Select(Line);
        IEnumerable<string> chance = maybe.Where(static one => one.Value.Length > 0).OrderBy(static one => one.Key, StringComparer.Ordinal)
            .Select(static one => Maybe + Line(one));
        IEnumerable<string> usual = maybe.Where(static one => one.Value.Length == 0).Select(static one => one.Key);
        File.WriteAllLines(file, [.. Head, "", .. told, .. chance, .. List(Maybe, usual), .. List(Seldom, seldom)]);
    }

    /// <summary>What is otherwise than in any play before.</summary>
    public IEnumerable<StoryDifference> DifferencesFrom(StoryNotes play)
    {
        foreach (string what in always.Keys.Where(what => !play.All.ContainsKey(what)))
        {
            yield return new StoryDifference(what, "", $"{what} never comes", IsMaybe: false, SecondIn(always[what]));
        }

        foreach ((string what, Dictionary<string, StoryValue> now) in play.All)
        {
            bool isMaybe = maybe.TryGetValue(what, out StoryTrait[]? traits);
            if (!isMaybe && !always.TryGetValue(what, out traits))
            {
                if (!seldom.Contains(what))
                {
                    yield return new StoryDifference(what, "", $"{what} is new", IsMaybe: false, SecondIn(now));
                }

                continue;
            }

            IEnumerable<StoryTrait> unsaid = now.Keys.Except(traits!.Select(static trait => trait.Name)).Select(StoryTrait.Unsaid).OfType<StoryTrait>();
            bool withOthers = !isMaybe && StoryTrait.HaveFixedNumber(traits!);
            foreach (StoryTrait trait in traits!.Concat(unsaid.Where(trait => !isMaybe || !trait.IsOfMoment)))
            {
                StoryTrait played = StoryTrait.In(now, trait.Name);
                if (!trait.Allows(played, withOthers))
                {
                    bool isFromBeginning = trait.IsOfBeginning && !trait.Allows(played, withOthers: false);
                    float second = isFromBeginning ? MathF.Min(SecondIn(now), SecondIn(traits!)) : Reach.End;
                    yield return new StoryDifference(what, trait.Name, $"{what}: {played} instead of {trait}", isMaybe, second);
                }
            }
        }
    }

    private static float SecondIn(StoryTrait[] traits) =>
        Array.Find(traits, static trait => trait.Name == StoryTrait.Second) is { Name: not null } second ? second.First.Least : Reach.End;

    private static float SecondIn(Dictionary<string, StoryValue> play) => play.GetValueOrDefault(StoryTrait.Second)?.First(Reach.End) ?? Reach.End;

    private static IEnumerable<string> List(string begin, IEnumerable<string> names) =>
        names.Any() ? [begin + string.Join("; ", names.Order(StringComparer.Ordinal))] : [];

    private static string Line(KeyValuePair<string, StoryTrait[]> one)
    {
        string[] traits = [.. one.Value.Where(static trait => !trait.IsLoose).Select(static trait => trait.ToString()), .. StoryTrait.Loose(one.Value)];
        return traits.Length == 0 ? one.Key : $"{one.Key}: {string.Join(", ", traits)}";
    }

    private static IEnumerable<StoryTrait> Widen(StoryTrait[] before, StoryTrait[] now)
    {
        foreach (string name in before.Concat(now).Select(static trait => trait.Name).Distinct())
        {
            if (Find(before, name) is { } was && Find(now, name) is { } noted)
            {
                yield return was.Including(noted);
            }
        }
    }

    private static StoryTrait? Find(StoryTrait[] traits, string name)
    {
        int place = Array.FindIndex(traits, trait => trait.Name == name);
        return place < 0 ? StoryTrait.Unsaid(name) : traits[place];
    }

    /// <summary>"5..9 tap Kippo every 2" means at 5, 7 and 9.</summary>
    private static IEnumerable<string> Unroll(string line)
    {
        if (Again().Match(line) is not { Success: true } again)
        {
            yield return line;
            yield break;
        }

        float last = Number(again.Groups["last"].Value);
        for (float at = Number(again.Groups["first"].Value); at <= last; at += Number(again.Groups["every"].Value))
        {
            yield return string.Create(CultureInfo.InvariantCulture, $"{at:0.##} {again.Groups["deed"].Value}");
        }
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^(?<scene>\w+)( from (?<from>\w+))?( at (?<at>-?[\d.]+))?( with dice (?<dice>\d+)( until (?<until>[\d.]+))?)? for (?<for>[\d.]+)$")]
    private static partial Regex FirstLine();

    [GeneratedRegex(@"^(?<first>[\d.]+)\.\.(?<last>[\d.]+) (?<deed>.+) every (?<every>[\d.]+)$")]
    private static partial Regex Again();
}
