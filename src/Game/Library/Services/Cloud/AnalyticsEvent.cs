namespace Quillory.Analytics;

/// <summary>Something that happened, and what there is to say about it.</summary>
public sealed class AnalyticsEvent(string name)
{
    public string Name => name;

    public Dictionary<string, string> Values { get; } = [];

    /// <summary>A second value of the same name takes the place of the first.</summary>
    public void Add(string key, string value) => Values[key] = value;
}
