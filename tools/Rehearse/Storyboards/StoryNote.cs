namespace Rehearsals;

/// <summary>One of the times at which something has happened. What is told of it later counts if it was the first.</summary>
internal sealed class StoryNote(Dictionary<string, float> traits, bool isFirst)
{
    /// <summary>Others of its kind that last so much longer or shorter are worth a word.</summary>
    private const float Share = 1.3f;
    private const float Seconds = 0.5f;

    public bool IsFirst => isFirst;

    public void Tell(string trait, float value)
    {
        if (isFirst)
        {
            traits[trait] = value;
        }
    }

    /// <param name="seconds">None if it went on to its own end, or stayed.</param>
    public void TellEnd(float? seconds)
    {
        float lasted = seconds ?? StoryTrait.End;
        float first = traits.GetValueOrDefault(StoryTrait.Lasts, StoryTrait.End);
        if (isFirst)
        {
            traits.TryAdd(StoryTrait.Lasts, lasted);
        }
        else if (lasted > first * Share + Seconds)
        {
            traits[StoryTrait.Longest] = MathF.Max(traits.GetValueOrDefault(StoryTrait.Longest), lasted);
        }
        else if (lasted < first / Share - Seconds)
        {
            traits[StoryTrait.Shortest] = MathF.Min(traits.GetValueOrDefault(StoryTrait.Shortest, StoryTrait.End), lasted);
        }
    }

    /// <summary>It is still there as the story ends.</summary>
    public void TellStay(float seconds)
    {
        if (!isFirst && seconds > traits.GetValueOrDefault(StoryTrait.Lasts, StoryTrait.End) * Share + Seconds)
        {
            TellEnd(null);
        }
    }
}
