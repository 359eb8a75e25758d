using System.Numerics;

namespace Rehearsals;

/// <summary>
/// What happened in one play. For each thing that can happen, such as that Kippo cheers, its traits: when it first did, where, how often.
/// </summary>
internal sealed class StoryNotes
{
    private readonly Dictionary<string, Dictionary<string, StoryValue>> all = [];

    public IReadOnlyDictionary<string, Dictionary<string, StoryValue>> All => all;

    /// <summary>What is noted again counts once more.</summary>
    public StoryNote Note(string what, params ReadOnlySpan<(string Name, float Value)> traits)
    {
        bool isFirst = !all.TryGetValue(what, out Dictionary<string, StoryValue>? known);
        if (known == null)
        {
            all[what] = known = [];
        }

        StoryNote note = new(known, isFirst);
        foreach ((string name, float value) in traits)
        {
            note.Tell(name, value);
        }

        note.Count();
        return note;
    }

    public StoryNote Note(string what, float second, Vector3 place) =>
        Note(what, (StoryTrait.Second, second), ("x", place.X), ("y", place.Y), ("z", place.Z));
}
