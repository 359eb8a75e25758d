/*
 * Checks the random helpers for exact results, repeatability and even spread. For exact results
 * SetNext fixes the shares that the coming draws return, and Draws then shows how many were used.
 */
namespace Engine.Tests.Randomness;

public sealed class RandomSourceTests : StageTest
{
    /// <summary>
    /// Share 1 gives the last number allowed: 4 for 2 to 5, and 3 for 5 to 2. Equal bounds still
    /// cost one draw.
    /// </summary>
    [Theory]
    [InlineData(2, 5, 0, 2)]
    [InlineData(2, 5, 1, 4)]
    [InlineData(3, 3, 1, 3)]
    [InlineData(5, 2, 0, 5)]
    [InlineData(5, 2, 1, 3)]
    [InlineData(int.MinValue, int.MaxValue, 1, int.MaxValue - 1)]
    public void Whole_numbers_exclude_the_second_bound(int a, int b, double share, int expected)
    {
        Rng.Source.SetNext(share);
        Assert.Equal(expected, Rng.Range(a, b));
        Assert.Equal(1, Rng.Source.Draws);
    }

    [Fact]
    public void A_child_repeats_with_the_seed_and_takes_no_draw()
    {
        var one = new RandomSource(7);
        var other = new RandomSource(7);
        float[] children = [one.Child().Value, one.Child().Value];
        Assert.Equal((children[0], children[1]), (other.Child().Value, other.Child().Value));
        Assert.NotEqual(children[0], children[1]);
        Assert.Equal(one.Value, new RandomSource(7).Value);
    }

    [Fact]
    public void Shuffling_swaps_from_the_back_with_one_draw_less_than_there_are_items()
    {
        List<string> list = ["a", "b", "c"];
        // Share 0 swaps "c" with "a", then share 1 leaves "b" where it is. The list of one item
        // below draws nothing.
        Rng.Source.SetNext(0, 1);
        Rng.Shuffle(list);
        Rng.Shuffle(list[..1]);
        Assert.Equal(["c", "b", "a"], list);
        Assert.Equal(2, Rng.Source.Draws);
    }

    [Fact]
    public void Points_fill_their_shapes_evenly()
    {
        const int count = 20000;
        // Half the radius holds 0.5² = 0.25 of a disc and 0.5³ = 0.125 of a ball. The cap above Z
        // = 0.5 has a quarter of the sphere's surface.
        double inner = Enumerable.Range(0, count).Count(_ => Rng.InDisc().Length() < 0.5f);
        double core = Enumerable.Range(0, count).Count(_ => Rng.InBall().Length() < 0.5f);
        double cap = Enumerable.Range(0, count).Count(_ => Rng.OnSphere().Z > 0.5f);
        Assert.InRange(inner / count, 0.24, 0.26);
        Assert.InRange(core / count, 0.115, 0.135);
        Assert.InRange(cap / count, 0.24, 0.26);
    }
}
