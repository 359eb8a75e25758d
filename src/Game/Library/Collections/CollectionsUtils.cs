namespace quillory.utils;

public static class CollectionsUtils
{
    /// <summary>Picks one item; those of greater weight more often. There must be at least one.</summary>
    public static T GetWeightedRandomValue<T>(this IEnumerable<(T Item, float Weight)> items) =>
        items.GetWeightedRandomValue(static item => item.Weight).Item;

    /// <inheritdoc cref="GetWeightedRandomValue{T}(IEnumerable{ValueTuple{T, float}})"/>
    public static T GetWeightedRandomValue<T>(this IEnumerable<T> items, Func<T, float> weight)
    {
        List<T> choices = [.. items];
        float rest = Rng.Range(0, choices.Sum(weight));
        T fallback = choices[0];
        foreach (T choice in choices)
        {
            rest -= weight(choice);
            if (rest <= 0)
            {
                return choice;
            }
        }

        return fallback;
    }

    /// <summary>Puts the list itself into random order and answers it.</summary>
    public static IList<T> InPlaceSuffle<T>(this IList<T> list)
    {
        Rng.Shuffle(list);
        return list;
    }
}
