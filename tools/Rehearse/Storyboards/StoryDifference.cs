namespace Rehearsals;

/// <summary>What is otherwise in a play than the storyboard tells.</summary>
/// <param name="Trait">None if it has come, or not come, at all.</param>
/// <param name="IsMaybe">It doesn't happen in each play.</param>
/// <param name="Second">When it began to be otherwise; <see cref="Reach.End"/> if nobody noted that.</param>
internal sealed record StoryDifference(string What, string Trait, string Text, bool IsMaybe, float Second)
{
    public bool IsLike(StoryDifference other) => (What, Trait) == (other.What, other.Trait);

    public override string ToString() => Second == Reach.End ? Text : $"at {new Reach(Second)}: {Text}";
}
