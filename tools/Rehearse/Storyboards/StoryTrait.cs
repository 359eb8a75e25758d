using System.Globalization;

namespace Rehearsals;

/// <summary>From where to where something was in all plays that the record knows, and how far it may be from there.</summary>
internal readonly record struct StoryTrait(string Name, float Least, float Most)
{
    public const string Second = "second";
    public const string Times = "times";
    public const string Lasts = "lasts";
    public const string Longest = "longest";
    public const string Shortest = "shortest";
    public const string Loud = "loud";

    /// <summary>What goes less far above where it ends up doesn't hop.</summary>
    public const float LeastHop = 0.15f;

    /// <summary>A sound lasts to its own end, a thing stays as long as the story goes.</summary>
    public const float End = 999;
    private const string EndWord = "end";
    private const string AnyWord = "*";
    private static readonly string[] OfMoment = [Second, Times, "x", "y", "z", "face", "right", "up", "back", "off"];

    /// <summary>Larger numbers are written without their tenths.</summary>
    private const float ShortFrom = 10;

    private static readonly Kind Way = new(0.1f, 0.2f, 3, Usual: 0, Unseen: 0.08f);
    private static readonly Kind Tint = new(0.15f, 0.2f, 0.7f, Usual: 0, Unseen: 0.12f);

    private static readonly Dictionary<string, Kind> Kinds = new()
    {
        [Second] = new(0.4f, 0.06f, 8),
        [Times] = new(1, 0.3f, 12, Usual: 1),
        [Lasts] = new(0.4f, 0.15f, float.MaxValue, Usual: End),
        [Longest] = new(0.4f, 0.15f, float.MaxValue),
        [Shortest] = new(0.4f, 0.15f, float.MaxValue),
        [Loud] = new(0.1f, 0.25f, 0.8f, Usual: 1, Unseen: 0.3f),
        ["x"] = new(0.6f, 0, 4),
        ["y"] = new(0.35f, 0, 2),
        ["z"] = new(0.6f, 0, 4),
        ["face"] = new(0.4f, 0, 1),
        ["count"] = new(2, 0.3f, 40),
        ["turn"] = new(7, 0.2f, 60, Usual: 0, Unseen: 6),
        ["right"] = Way,
        ["up"] = Way,
        ["back"] = Way,
        ["off"] = Way,
        ["top"] = Way,
        ["size"] = new(0.06f, 0.15f, 1, Usual: 1, Unseen: 0.05f),
        ["above"] = new(0.4f, 0, float.MaxValue, Usual: 0, Unseen: 0.4f),
        ["covered"] = new(0.4f, 0, 1, Usual: 0, Unseen: 0.4f),
        ["tall"] = new(4, 0.2f, 30),
        ["flat"] = new(4, 0.2f, 30),
        ["red"] = Tint,
        ["green"] = Tint,
        ["blue"] = Tint,
    };

    /// <summary>Whether it is worth a word.</summary>
    public bool IsTelling => Kinds[Name].Usual == null ? !IsLoose : !IsUsual(Name, Least) || !IsUsual(Name, Most);

    /// <summary>When and where, which is up to chance where a thing itself is.</summary>
    public bool IsOfMoment => OfMoment.Contains(Name);

    /// <summary>What is different each time could be anything.</summary>
    public bool IsLoose => Most - Least >= Kinds[Name].Loose;

    /// <summary>How it is where a line says nothing about it; none if that could be anything.</summary>
    public static StoryTrait? Unsaid(string name) => Kinds[name].Usual is { } usual ? new StoryTrait(name, usual, usual) : null;

    public static bool IsUsual(string name, float value) => Kinds[name] is not { Usual: { } usual, Unseen: var unseen } || MathF.Abs(value - usual) <= unseen;

    public static float In(IReadOnlyDictionary<string, float> traits, string name) => traits.GetValueOrDefault(name, Kinds[name].Usual ?? 0);

    public static StoryTrait Of(string name, IEnumerable<float> values) => new(name, values.Min(), values.Max());

    /// <summary>"turn 5..7" as well as "* up off", which tells what could be anything.</summary>
    public static IEnumerable<StoryTrait> Parse(string text)
    {
        string[] words = text.Split(' ');
        if (words[0] == AnyWord)
        {
            return words.Skip(1).Select(static name => new StoryTrait(name, float.NegativeInfinity, float.PositiveInfinity));
        }

        float[] ends = [.. words[1].Split("..").Select(static number => number == EndWord ? End : float.Parse(number, CultureInfo.InvariantCulture))];
        return [new StoryTrait(words[0], ends[0], ends[^1])];
    }

    /// <summary>Says of all that could be anything that it could.</summary>
    public static IEnumerable<string> Loose(IEnumerable<StoryTrait> traits)
    {
        string[] names = [.. traits.Where(static trait => trait.IsLoose).Select(static trait => trait.Name)];
        return names.Length == 0 ? [] : [$"{AnyWord} {string.Join(' ', names)}"];
    }

    public StoryTrait Including(StoryTrait other) => new(Name, MathF.Min(Least, other.Least), MathF.Max(Most, other.Most));

    public bool Allows(float value)
    {
        if (float.IsInfinity(Most))
        {
            return true;
        }

        (float slack, float share, _, _, _) = Kinds[Name];
        float largest = MathF.Max(MathF.Abs(Least), Most == End ? 0 : MathF.Abs(Most));
        float spread = Most == End ? 0 : Most - Least;
        float room = slack + share * largest + spread / 4 + (largest < ShortFrom ? 0.05f : 0.5f);
        return value >= Least - room && value <= Most + room;
    }

    public override string ToString()
    {
        (string least, string most) = (Short(Least), Short(Most));
        return least == most ? $"{Name} {least}" : $"{Name} {least}..{most}";
    }

    /// <summary>As exactly as it is written.</summary>
    public static float Round(float value) => MathF.Round(value, MathF.Abs(value) < ShortFrom ? 1 : 0) + 0f;

    private static string Short(float value) => value == End ? EndWord : Round(value).ToString("0.#", CultureInfo.InvariantCulture);

    /// <summary>How a trait is compared.</summary>
    /// <param name="Slack">What a child hardly notices.</param>
    /// <param name="Share">The same as a share of all of it.</param>
    /// <param name="Loose">A spread that tells nothing.</param>
    /// <param name="Usual">How it mostly is. Only what is otherwise gets a word.</param>
    /// <param name="Unseen">What is so near to it is as usual.</param>
    private sealed record Kind(float Slack, float Share, float Loose, float? Usual = null, float Unseen = 0);
}
