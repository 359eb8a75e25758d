namespace Rehearsals;

/// <summary>What is otherwise in a play than the storyboard tells.</summary>
/// <param name="Trait">None if it has come, or not come, at all.</param>
/// <param name="IsMaybe">It doesn't happen in each play.</param>
internal sealed record StoryDifference(string What, string Trait, string Text, bool IsMaybe)
{
    public bool IsLike(StoryDifference other) => (What, Trait) == (other.What, other.Trait);
}
