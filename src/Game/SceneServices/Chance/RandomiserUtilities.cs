namespace Bravonauts.SceneServices;

public static class RandomiserUtilities
{
    /// <summary>True so many times in a hundred.</summary>
    public static bool PercentageChance(float percentage) => Rng.Range(0f, 100f) < percentage;

    /// <summary>The items in random order, in another one each time it is gone through.</summary>
    public static IEnumerable<T> GetRandomizedCollection<T>(IEnumerable<T> source)
    {
        RandomSource random = Rng.Child();
        return source.OrderBy(_ => random.Value);
    }

    /// <summary>Draws an item by weight; none if nothing weighs anything.</summary>
    public static IWeightedItem<T>? WeightedResult<T>(IEnumerable<IWeightedItem<T>> weightedItems)
    {
        int rest = Rng.Range(0, weightedItems.Sum(item => item.Weight));
        foreach (IWeightedItem<T> item in weightedItems)
        {
            rest -= item.Weight;
            if (rest < 0)
            {
                return item;
            }
        }

        Log.Info("Returning null item, no item in list");
        return null;
    }
}
