using System.Globalization;
using System.Text.RegularExpressions;

namespace Rehearsals;

/// <summary>A story as a child sees it: where it plays, what a finger does there, and what happens each time, in the order in which it begins.</summary>
internal sealed partial class Storyboard
{
    private const string Maybe = "? ";

    private readonly Dictionary<string, StoryTrait[]> always = [];
    private readonly HashSet<string> maybe = [];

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

    public float Seconds { get; }

    public static Storyboard Read(string file)
    {
        string[] lines = File.ReadAllLines(file);
        int end = Array.IndexOf(lines, "");
        Storyboard story = new(end < 0 ? lines : lines[..end]);
        foreach (string line in end < 0 ? [] : lines[(end + 1)..])
        {
            if (line.StartsWith(Maybe, StringComparison.Ordinal))
            {
                story.maybe.UnionWith(line[Maybe.Length..].Split("; "));
                continue;
            }

            string[] parts = line.Split(": ", 2);
            story.always[parts[0]] = parts.Length < 2 ? [] : [.. parts[1].Split(", ").Select(StoryTrait.Parse)];
        }

        return story;
    }

    /// <summary>The same story with what happened in several plays of it.</summary>
    public Storyboard With(StoryNotes[] plays)
    {
        Storyboard story = new(Head);
        foreach (string what in plays.SelectMany(static play => play.All.Keys).Distinct())
        {
            Dictionary<string, float>[] seen = [.. plays.Select(play => play.All.GetValueOrDefault(what)).OfType<Dictionary<string, float>>()];
            if (seen.Length < plays.Length)
            {
                story.maybe.Add(what);
                continue;
            }

            story.always[what] = [.. seen.SelectMany(static traits => traits.Keys).Distinct()
                .Select(name => StoryTrait.Of(name, seen.Select(traits => traits.GetValueOrDefault(name, name == StoryTrait.Times ? 1 : 0))))
                .Where(static trait => trait.IsTelling)];
        }

        return story;
    }

    public void Write(string file)
    {
        IEnumerable<string> told = always
            .OrderBy(static one => Array.Find(one.Value, static trait => trait.Name == StoryTrait.Second) is { Name: not null } second ? second.Least : 999)
            .ThenBy(static one => one.Key, StringComparer.Ordinal)
            .Select(static one => one.Value.Length == 0 ? one.Key : $"{one.Key}: {string.Join(", ", one.Value)}");
        string[] chance = maybe.Count == 0 ? [] : [Maybe + string.Join("; ", maybe.Order(StringComparer.Ordinal))];
        File.WriteAllLines(file, [.. Head, "", .. told, .. chance]);
    }

    /// <summary>What is otherwise than in any play before, each with what it is compared with.</summary>
    public Dictionary<string, string> DifferencesFrom(StoryNotes play)
    {
        Dictionary<string, string> differences = [];
        foreach ((string what, StoryTrait[] traits) in always)
        {
            if (!play.All.TryGetValue(what, out Dictionary<string, float>? now))
            {
                differences[what] = $"{what} never comes";
                continue;
            }

            foreach (StoryTrait trait in traits)
            {
                float value = now.GetValueOrDefault(trait.Name, trait.Name == StoryTrait.Times ? 1 : 0);
                if (!trait.Allows(value))
                {
                    differences[$"{what}, {trait.Name}"] = $"{what}: {trait with { Least = value, Most = value }} instead of {trait}";
                }
            }
        }

        foreach (string what in play.All.Keys.Where(what => !always.ContainsKey(what) && !maybe.Contains(what)))
        {
            differences[what] = $"{what} is new";
        }

        return differences;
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

    [GeneratedRegex(@"^(?<scene>\w+)( from (?<from>\w+))?( at (?<at>-?[\d.]+))? for (?<for>[\d.]+)$")]
    private static partial Regex FirstLine();

    [GeneratedRegex(@"^(?<first>[\d.]+)\.\.(?<last>[\d.]+) (?<deed>.+) every (?<every>[\d.]+)$")]
    private static partial Regex Again();
}
