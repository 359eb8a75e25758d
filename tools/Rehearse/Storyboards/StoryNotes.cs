using System.Numerics;

namespace Rehearsals;

/// <summary>
/// What happened in one play. For each thing that can happen, such as that Kippo cheers, its traits: when it first did, where, how often.
/// </summary>
internal sealed class StoryNotes
{
    private readonly Dictionary<string, Dictionary<string, float>> all = [];

    public IReadOnlyDictionary<string, Dictionary<string, float>> All => all;

    /// <summary>What is noted again counts once more. All else about it is as it was the first time.</summary>
    /// <returns>The traits, for whatever is known only later; none if it was noted before.</returns>
    public Dictionary<string, float>? Note(string what, params ReadOnlySpan<(string Name, float Value)> traits)
    {
        if (all.TryGetValue(what, out Dictionary<string, float>? known))
        {
            known[StoryTrait.Times] = known.GetValueOrDefault(StoryTrait.Times, 1) + 1;
            return null;
        }

        all[what] = known = [];
        foreach ((string name, float value) in traits)
        {
            known[name] = value;
        }

        return known;
    }

    public Dictionary<string, float>? Note(string what, float second, Vector3 place) =>
        Note(what, (StoryTrait.Second, second), ("x", place.X), ("y", place.Y), ("z", place.Z));
}
