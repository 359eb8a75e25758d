using Bulka;

namespace Bravonauts.SceneServices;

public static class ListExtensions
{
    /// <summary>Puts the list itself into random order.</summary>
    public static void FisherYatesShuffle<T>(this IList<T> list) => Rng.Shuffle(list);

    /// <summary>The items in random order; the list stays as it is.</summary>
    public static List<T> GetShuffled<T>(this IList<T> originalList) => [.. RandomiserUtilities.GetRandomizedCollection(originalList)];

    /// <summary>So many different items in random order, or all if there are fewer.</summary>
    public static List<T> GetRandomSubset<T>(this IList<T> originalList, int size) =>
        [.. RandomiserUtilities.GetRandomizedCollection(originalList).Take(size)];

    /// <summary>Draws an element by weight; the type's default if nothing weighs anything.</summary>
    public static T? GetWeighted<T>(this WeightedList<T> originalList) =>
        Rng.Pick(originalList.values, static entry => entry.weight) is { } drawn ? drawn.element : default;

    /// <summary>Draws an element by weight out of a sum that may be greater than theirs: what is missing leaves its share to the first.</summary>
    public static T? DrawOutOf<T>(this IReadOnlyList<T> present, float sum, Func<T, float> weight)
    {
        float rest = Rng.Range(0, sum);
        foreach (T candidate in present)
        {
            rest -= weight(candidate);
            if (rest <= 0)
            {
                return candidate;
            }
        }

        return present.FirstOrDefault();
    }

    /// <summary>The item, or the type's default where there is none.</summary>
    public static T? SafeGet<T>(this List<T> list, int index) => index >= 0 && index < list.Count ? list[index] : default;

    /// <summary>Any item, all equally likely; the type's default if there is none.</summary>
    public static T? RandomElement<T>(this IList<T> originalList) => IEnumerableExtensions.RandomElement(originalList);
}
