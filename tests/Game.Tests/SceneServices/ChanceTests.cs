/*
 * Checks the random helpers by scripting the random source: SetNext fixes the coming draws, so
 * each outcome can be worked out by hand. The weighted pick is tested in its two forms, the array
 * of serialized items and the WeightedList, which must agree. The remaining tests cover empty or
 * missing input, shuffles and subsets, the per-array counter behind Next, and cutting a name.
 */
using Bravonauts.SceneServices;

namespace Bravonauts.Tests.SceneServices;

public sealed class ChanceTests : StageTest
{
    /// <summary>
    /// The weights add up to 5, so the border between "2" and "3" lies at 2 / 5 = 0.4. A draw of
    /// 0.39 gives 1.95 and stays in the first two units, while 0.41 gives 2.05 and falls to "3".
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(0.39, 2)]
    [InlineData(0.41, 3)]
    [InlineData(0.99, 3)]
    public void Weights_decide_what_is_drawn(double draw, int weight)
    {
        SerializedWeightedItem<string>[] items = [new() { item = "never" }, new() { item = "2", weight = 2 }, new() { item = "3", weight = 3 }];
        var list = new WeightedList<string>
        {
            values = [.. items.Select(item =>
            new WeightedObject<string> { element = item.item, weight = item.weight })]
        };

        // Two draws are set because each of the two picks below uses one.
        Rng.Source.SetNext(draw, draw);
        Assert.Equal($"{weight}", RandomiserUtilities.WeightedResult(items)!.Item);
        Assert.Equal($"{weight}", list.GetWeighted());
    }

    [Fact]
    public void Nothing_to_draw_from_gives_nothing()
    {
        Assert.Null(RandomiserUtilities.WeightedResult<string>([new SerializedWeightedItem<string>()]));
        Assert.Null(new WeightedList<string>().GetWeighted());
        Assert.Null(new List<string>().RandomElement());
        Assert.Null(new List<string> { "a" }.SafeGet(1));
        Assert.Null(((string[]?)null).Pick());
    }

    /// <summary>
    /// The chance happens only if the draw times 100 is strictly below the percentage: 0.3 fails at
    /// 30 and passes at 31. That keeps 0 percent from happening even on a draw of 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(0.3, 31, true)]
    [InlineData(0.3, 30, false)]
    [InlineData(1, 100, false)]
    [InlineData(1, 101, true)]
    public void A_percentage_is_a_chance(double draw, float percentage, bool happens)
    {
        Rng.Source.SetNext(draw);
        Assert.Equal(happens, RandomiserUtilities.PercentageChance(percentage));
    }

    [Fact]
    public void Shuffling_keeps_every_item_and_subsets_hold_none_twice()
    {
        int[] numbers = [.. Enumerable.Range(0, 20)];
        IEnumerable<int> shuffled = RandomiserUtilities.GetRandomizedCollection(numbers);
        // The collection is shuffled anew at each enumeration, so two passes over the same
        // variable differ.
        Assert.NotEqual(shuffled.ToArray(), shuffled.ToArray());
        // Asking for 99 out of 20 gives all 20 instead of failing.
        Assert.Equal(numbers, numbers.GetRandomSubset(99).Order());
        Assert.Equal(5, numbers.GetRandomSubset(5).Distinct().Count());
        Assert.Equal(numbers, numbers.ToList().Shuffle().Order());
    }

    [Fact]
    public void Next_goes_round_each_array_by_itself()
    {
        string[] letters = ["a", "b"];
        string[] others = ["x"];
        Assert.Equal("abxa", letters.Next() + letters.Next() + others.Next() + letters.Next());
        // Without this the next letter would be "b", since three calls have already moved that
        // array's index on.
        CoreExtensions.ClearNextIndexes();
        Assert.Equal("a", letters.Next());
    }

    [Theory]
    [InlineData("Pip_Winter", "Pip")]
    [InlineData("_Pip", "")]
    [InlineData("Pip", "")]
    [InlineData(null, "")]
    public void A_name_is_cut_at_its_first_mark(string? name, string expected) => Assert.Equal(expected, name.GetUntilOrEmpty("_"));
}
