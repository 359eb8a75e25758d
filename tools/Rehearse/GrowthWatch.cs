using R3;

namespace Rehearsals;

/// <summary>Finds out what keeps growing while a scene is played. What grows and then stays is fine.</summary>
internal sealed class GrowthWatch(Stage stage)
{
    private const int LeastLooks = 6;

    private readonly List<Counts> looks = [];
    private string scene = "";
    private Dictionary<string, int> firstKinds = [];

    /// <summary>To be called in a moment of rest.</summary>
    public void Look()
    {
        if (stage.Scenes.Active.Name != scene)
        {
            scene = stage.Scenes.Active.Name;
            looks.Clear();
            firstKinds = Kinds();
        }

        looks.Add(Counts.Take(stage, isThorough: true));
    }

    /// <summary>From the first look to the last.</summary>
    public string Summary => $"{looks[0].Objects} → {looks[^1].Objects} objects, {looks[0].Subscriptions} → {looks[^1].Subscriptions} subscriptions, {looks[0].Megabytes} → {looks[^1].Megabytes} MB";

    /// <summary>
    /// Whether anything seems to keep growing. What wakes when it is first played with, such as one mission after the other, has brought
    /// all that it needs after a while: only a longer play tells.
    /// </summary>
    public bool IsSuspicious => FindGrowth() != null;

    /// <exception cref="Breakage">Something keeps growing.</exception>
    public void Judge()
    {
        if (FindGrowth() is { } growth)
        {
            throw new Breakage(growth);
        }
    }

    private string? FindGrowth()
    {
        string? growth = FindGrowth("objects", static look => look.Objects, slack: 20) ?? FindGrowth("megabytes of memory", static look => look.Megabytes, slack: 8);
        bool hasFallenBack = looks.Skip(looks.Count / 3).Any(look => look.SubscriptionsPerPart <= looks[0].SubscriptionsPerPart);

        // Friends have more than things, so the number goes up and down with who is there. Its middle tells.
        return growth != null || hasFallenBack
            ? growth
            : FindGrowth("subscriptions", static look => look.SubscriptionsPerPart, slack: 3, static stretch => stretch.Order().ElementAt(stretch.Length / 2));
    }

    /// <summary>Compares three equal stretches, and whether it still grew in the last one.</summary>
    /// <param name="sum">One number for a stretch; the lowest if not said, so that what comes and goes doesn't count.</param>
    private string? FindGrowth(string what, Func<Counts, float> read, float slack, Func<float[], float>? sum = null)
    {
        if (looks.Count < LeastLooks)
        {
            return null;
        }

        sum ??= Enumerable.Min;
        float[][] stretches = [.. looks.Select(read).Chunk((looks.Count + 2) / 3)];
        float[] sums = [.. stretches.Select(sum)];
        int half = stretches[^1].Length / 2;

        // What was cleared away at first and comes back doesn't grow.
        bool keepsGrowing = sums[2] > read(looks[0]) && sums[1] > sums[0] + slack / 3 && sums[2] > sums[1] + slack / 3 && sums[2] > sums[0] * 1.2f + slack
            && sum(stretches[^1][half..]) > sum(stretches[^1][..half]) + slack / 6;
        return keepsGrowing ? $"The {what} keep growing: {string.Join(", ", looks.Select(read))}. Most of all: {WhatGrew()}." : null;
    }

    private string WhatGrew() => string.Join(", ", Kinds()
        .Select(kind => (kind.Key, More: kind.Value - firstKinds.GetValueOrDefault(kind.Key)))
        .OrderByDescending(kind => kind.More)
        .Take(5)
        .Select(kind => $"{kind.Key} (+{kind.More})"));

    private Dictionary<string, int> Kinds()
    {
        List<string> kinds = [.. SceneCast.All(stage).Select(found => $"'{found.Name}'")];
        ObservableTracker.ForEachActiveTask(state => kinds.Add(state.FormattedType));
        return kinds.CountBy(kind => kind).ToDictionary();
    }
}
