namespace Rehearsals;

/// <summary>
/// What happened in one play. For each thing that can happen, such as that Kippo cheers, its traits: when it first did, where, how often.
/// </summary>
internal sealed class StoryNotes
{
    private readonly Dictionary<string, Dictionary<string, float>> all = [];

    public IReadOnlyDictionary<string, Dictionary<string, float>> All => all;

    /// <summary>What is noted again counts once more. All else about it is as it was the first time.</summary>
    public void Note(string what, params ReadOnlySpan<(string Name, float Value)> traits)
    {
        if (all.TryGetValue(what, out Dictionary<string, float>? known))
        {
            known[StoryTrait.Times] = known.GetValueOrDefault(StoryTrait.Times, 1) + 1;
            return;
        }

        all[what] = known = [];
        foreach ((string name, float value) in traits)
        {
            known[name] = value;
        }
    }
}
