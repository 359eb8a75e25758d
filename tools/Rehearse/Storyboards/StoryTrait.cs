using System.Globalization;

namespace Rehearsals;

/// <summary>From where to where something was in all plays that the record knows, and how far it may be from there.</summary>
internal readonly record struct StoryTrait(string Name, float Least, float Most)
{
    public const string Second = "second";
    public const string Times = "times";

    /// <summary>Larger numbers are written without their tenths.</summary>
    private const float ShortFrom = 10;

    /// <summary>For each trait how much a child hardly notices, also as a share of all of it, and from which spread on it tells nothing.</summary>
    private static readonly Dictionary<string, (float Slack, float Share, float Loose)> Kinds = new()
    {
        [Second] = (0.4f, 0.06f, 8),
        [Times] = (1, 0.3f, 12),
        ["x"] = (0.6f, 0, 4),
        ["y"] = (0.35f, 0, 2),
        ["z"] = (0.6f, 0, 4),
        ["face"] = (0.4f, 0, 1),
        ["turn"] = (5, 0.2f, 60),
        ["right"] = (0.1f, 0.2f, 3),
        ["up"] = (0.1f, 0.2f, 3),
        ["back"] = (0.1f, 0.2f, 3),
        ["off"] = (0.1f, 0.2f, 3),
        ["size"] = (0.06f, 0.15f, 1),
    };

    /// <summary>Whether it is worth a word: what is different each time could be anything.</summary>
    public bool IsTelling => Most - Least < Kinds[Name].Loose;

    public static StoryTrait Of(string name, IEnumerable<float> values) => new(name, values.Min(), values.Max());

    public static StoryTrait Parse(string text)
    {
        string[] words = text.Split(' ');
        float[] ends = [.. words[1].Split("..").Select(static number => float.Parse(number, CultureInfo.InvariantCulture))];
        return new StoryTrait(words[0], ends[0], ends[^1]);
    }

    public bool Allows(float value)
    {
        (float slack, float share, _) = Kinds[Name];
        float largest = MathF.Max(MathF.Abs(Least), MathF.Abs(Most));
        float room = slack + share * largest + (Most - Least) / 4 + (largest < ShortFrom ? 0.05f : 0.5f);
        return value >= Least - room && value <= Most + room;
    }

    public override string ToString()
    {
        (string least, string most) = (Short(Least), Short(Most));
        return least == most ? $"{Name} {least}" : $"{Name} {least}..{most}";
    }

    private static string Short(float value) =>
        (MathF.Round(value, MathF.Abs(value) < ShortFrom ? 1 : 0) + 0f).ToString("0.#", CultureInfo.InvariantCulture);
}
