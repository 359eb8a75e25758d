namespace Rehearsals;

/// <summary>One of the times at which something has happened, or one of several things that did the same.</summary>
internal sealed class StoryNote(Dictionary<string, StoryValue> traits, bool isFirst)
{
    /// <summary>What is still there lasts as long as the story if it has outlived the first of its kind by so much.</summary>
    private const float Share = 1.3f;
    private const float Seconds = 0.5f;

    public void Count() => Of(StoryTrait.Times).Tell(Of(StoryTrait.Times).First(0) + 1);

    public void Tell(string trait, float value)
    {
        if (isFirst)
        {
            Of(trait).Tell(value);
        }
        else if (trait != StoryTrait.Second)
        {
            Of(trait).TellOther(value);
        }
    }

    /// <param name="seconds">None if it went on to its own end, or stayed.</param>
    public void TellEnd(float? seconds) => Tell(StoryTrait.Lasts, seconds ?? Reach.End);

    /// <summary>It is still there as the story ends.</summary>
    public void TellStay(float seconds)
    {
        if (!isFirst && seconds > Of(StoryTrait.Lasts).First(Reach.End) * Share + Seconds)
        {
            TellEnd(null);
        }
    }

    private StoryValue Of(string trait)
    {
        if (!traits.TryGetValue(trait, out StoryValue? value))
        {
            traits[trait] = value = new StoryValue();
        }

        return value;
    }
}
