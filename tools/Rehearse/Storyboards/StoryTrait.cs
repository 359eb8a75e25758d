namespace Rehearsals;

/// <summary>From where to where something was in all plays that the record knows, and how far it may be from there.</summary>
/// <param name="First">Of several with the same name.</param>
/// <param name="Other">The one of them that is least like the first.</param>
internal readonly record struct StoryTrait(string Name, Reach First, Reach Other)
{
    public const string Second = "second";
    public const string Times = "times";
    public const string Lasts = "lasts";
    public const string Loud = "loud";

    /// <summary>What goes less far above where it ends up doesn't hop.</summary>
    public const float LeastHop = 0.15f;

    private static readonly string[] OfBeginning = [Second, "x", "y", "z", "face"];
    private static readonly string[] OfMoment = [.. OfBeginning, Times, "right", "up", "back", "off", "until"];

    /// <summary>Of several, one that is nearly as different from the first as is allowed gets a word, so that a little more is no surprise.</summary>
    private const float WorthAWord = 0.7f;

    private static readonly Kind Way = new(0.1f, 0.2f, 3, Usual: 0, Unseen: 0.08f);
    private static readonly Kind Tint = new(0.15f, 0.2f, 0.7f, Usual: 0, Unseen: 0.12f);

    private static readonly Dictionary<string, Kind> Kinds = new()
    {
        [Second] = new(0.4f, 0.06f, 8),
        [Times] = new(0.4f, 0.02f, 12, Usual: 1),
        [Lasts] = new(0.4f, 0.15f, float.MaxValue, Usual: Reach.End),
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
        ["side"] = new(0.5f, 0, 2, Usual: 1, Unseen: 0.5f),
        ["way"] = new(0.5f, 0.2f, 3, Usual: 1, Unseen: 0.5f),
        ["swing"] = new(0.8f, 0.2f, 3, Usual: 1, Unseen: 0.8f),
        ["until"] = new(0.5f, 0.06f, 6, Usual: Reach.End),
        ["number"] = new(0.4f, 0, 10, Usual: 0, Unseen: 0.4f),
        ["reach"] = new(0.1f, 0.2f, 3, Usual: 0, Unseen: 0.1f),
        ["softer"] = new(0.1f, 0.2f, 0.5f, Usual: 0, Unseen: 0.1f),
        ["pitch"] = new(0.06f, 0.04f, 1, Usual: 1, Unseen: 0.08f),
        ["bend"] = new(0.1f, 0.2f, 1, Usual: 0, Unseen: 0.1f),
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
    public bool IsTelling => Kinds[Name].Usual == null ? !IsLoose : !IsUsual(Name, First.Least) || !IsUsual(Name, First.Most) || HasOthers;

    /// <summary>When and where, which is up to chance where a thing itself is.</summary>
    public bool IsOfMoment => OfMoment.Contains(Name);

    /// <summary>Known as soon as it begins. All else may have become otherwise later.</summary>
    public bool IsOfBeginning => OfBeginning.Contains(Name);

    /// <summary>What is different each time could be anything.</summary>
    public bool IsLoose => IsLooseIn(First);

    /// <summary>Whether one of those who share a name is not like the first.</summary>
    private bool HasOthers => !IsNear(Other.Least, Told, WorthAWord) || !IsNear(Other.Most, Told, WorthAWord);

    /// <summary>What a reader knows of the first: what is usual isn't written, and tenths may be missing.</summary>
    private Reach Told => Kinds[Name].Usual is { } usual && IsUsual(Name, First.Least) && IsUsual(Name, First.Most) ? new Reach(usual) : First.Rounded;

    /// <summary>How it is where a line says nothing about it; none if that could be anything.</summary>
    public static StoryTrait? Unsaid(string name) => Kinds[name].Usual is { } usual ? new StoryTrait(name, new Reach(usual), new Reach(usual)) : null;

    public static bool IsUsual(string name, float value) => Kinds[name] is not { Usual: { } usual, Unseen: var unseen } || MathF.Abs(value - usual) <= unseen;

    public static StoryTrait Of(string name, IEnumerable<IReadOnlyDictionary<string, StoryValue>> plays)
    {
        StoryTrait[] all = [.. plays.Select(play => In(play, name))];
        return new StoryTrait(name, Reach.Of(all.Select(static one => one.First.Least)), Reach.Of(all.Select(static one => one.Other.Least)));
    }

    /// <summary>Where chance decides how many share a name, only the first of them is always the same.</summary>
    public static bool HaveFixedNumber(StoryTrait[] traits) => !Array.Exists(traits, static trait => trait.Name == Times && trait.First.Least != trait.First.Most);

    /// <summary>How it was in one play.</summary>
    public static StoryTrait In(IReadOnlyDictionary<string, StoryValue> play, string name)
    {
        float usual = Kinds[name].Usual ?? 0;
        return play.TryGetValue(name, out StoryValue? value)
            ? new StoryTrait(name, new Reach(value.First(usual)), new Reach(value.Other(usual))) : new StoryTrait(name, new Reach(usual), new Reach(usual));
    }

    /// <summary>"turn 5..7" and "turn 5 to 40" as well as "* up off", which tells what could be anything.</summary>
    public static IEnumerable<StoryTrait> Parse(string text)
    {
        string[] words = text.Split(' ');
        if (words[0] == Reach.AnyWord)
        {
            return words.Skip(1).Select(static name => new StoryTrait(name, Reach.Any, Reach.Any));
        }

        var first = Reach.Parse(words[1]);
        return [new StoryTrait(words[0], first, words.Length > 2 ? Reach.Parse(words[3]) : first)];
    }

    /// <summary>Says of all that could be anything that it could.</summary>
    public static IEnumerable<string> Loose(IEnumerable<StoryTrait> traits)
    {
        string[] names = [.. traits.Where(static trait => trait.IsLoose).Select(static trait => trait.Name)];
        return names.Length == 0 ? [] : [$"{Reach.AnyWord} {string.Join(' ', names)}"];
    }

    public StoryTrait Including(StoryTrait other) => new(Name, First.Including(other.First), Other.Including(other.Other));

    /// <param name="now">How it was in one play.</param>
    /// <param name="withOthers">Whether it is always the same ones that share the name.</param>
    public bool Allows(StoryTrait now, bool withOthers) => IsNear(now.First.Least, First) && (!withOthers || IsNear(now.Other.Least, HasOthers ? Other : First));

    public override string ToString()
    {
        (string first, string other) = ($"{First}", IsLooseIn(Other) ? Reach.AnyWord : $"{Other}");
        return HasOthers && other != first ? $"{Name} {first} to {other}" : $"{Name} {first}";
    }

    private bool IsLooseIn(Reach reach) => reach.Spread >= Kinds[Name].Loose;

    /// <param name="share">Of what is allowed.</param>
    private bool IsNear(float value, Reach reach, float share = 1)
    {
        if (reach == Reach.Any)
        {
            return true;
        }

        (float slack, float more, _, _, _) = Kinds[Name];
        float room = share * (slack + more * reach.Largest + (reach.Most == Reach.End ? 0 : reach.Spread / 4) + (Name == Times ? 0 : reach.Rounding));
        return value >= reach.Least - room && value <= reach.Most + room;
    }

    /// <summary>How a trait is compared.</summary>
    /// <param name="Slack">What a child hardly notices.</param>
    /// <param name="Share">The same as a share of all of it.</param>
    /// <param name="Loose">A spread that tells nothing.</param>
    /// <param name="Usual">How it mostly is. Only what is otherwise gets a word.</param>
    /// <param name="Unseen">What is so near to it is as usual.</param>
    private sealed record Kind(float Slack, float Share, float Loose, float? Usual = null, float Unseen = 0);
}
