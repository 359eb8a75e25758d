/*
 * Checks random choice, shuffling, defaults for empty rows, replaying a row in time, and a ring of
 * fixed size. Chance is taken out by handing Rng.Source the next draws beforehand, and its Draws
 * counter shows how many were used. The replay depends on the stage's clock, so it is read between
 * runs of the stage.
 */
using Bulka;
using quillory.utils;
using R3;

namespace Bravonauts.Tests.Library;

public sealed class CollectionsTests : StageTest
{
    /// <summary>
    /// The weights add up to 5. A draw of 0.4 lands on 2, the border after A, and still gives A;
    /// 0.5 lands on 2.5 and gives C. B weighs nothing and is passed over.
    /// </summary>
    [Theory]
    [InlineData(0.4, "A")]
    [InlineData(0.5, "C")]
    [InlineData(0, "A")]
    [InlineData(1, "C")]
    public void A_weighted_choice_on_a_border_takes_the_earlier_item(double draw, string expected)
    {
        (string, float)[] items = [("A", 2), ("B", 0), ("C", 3)];
        Rng.Source.SetNext(draw);
        Assert.Equal(expected, items.GetWeightedRandomValue());
    }

    [Fact]
    public void Weights_of_zero_or_of_changing_mind_give_the_first_item_and_none_is_an_error()
    {
        Assert.Equal("A", new[] { ("A", 0f), ("B", 0f) }.GetWeightedRandomValue());
        Rng.Source.SetNext(1);
        int asked = 0;
        // The first two questions, one for each item, answer 1 and make a total of 2. Asked again,
        // the weights are 0, so the drawn place is not reached and the first item is the fallback.
        Assert.Equal("A", new[] { "A", "B" }.GetWeightedRandomValue(_ => asked++ < 2 ? 1 : 0));
        Assert.ThrowsAny<ArgumentOutOfRangeException>(() => Array.Empty<string>().GetWeightedRandomValue(_ => 1));
    }

    [Fact]
    public void Shuffling_works_on_the_list_itself_with_one_draw_less_than_it_has_items()
    {
        List<int> list = [1, 2, 3];
        long before = Rng.Source.Draws;
        Rng.Source.SetNext(0, 0);
        Assert.Same(list, list.InPlaceSuffle());
        // Two draws of 0 match swapping the last and then the middle item with the first: [3, 2,
        // 1], then [2, 3, 1].
        Assert.Equal([2, 3, 1], list);
        Assert.Equal(2, Rng.Source.Draws - before);
    }

    [Fact]
    public void An_empty_row_gives_the_default_without_a_draw()
    {
        long before = Rng.Source.Draws;
        Assert.Equal((7, 7, 7), (Enumerable.Empty<int>().RandomElement(7), Enumerable.Empty<int>().FirstElement(7),
            Enumerable.Empty<int>().LastElement(7)));
        Assert.Equal(before, Rng.Source.Draws);
    }

    [Fact]
    public void A_row_can_be_replayed_in_time()
    {
        List<string?> told = [];
        // The values fit a first item at 0.5 seconds and the others 0.2 apart: A at 0.5, B at 0.7,
        // then the second round at 0.9 and 1.1.
        new[] { "A", "B" }.SetInterval(0.2f, 0.5f, 2).Subscribe(told.Add, _ => told.Add("end"));
        Stage.Run(0.45f);
        Assert.Empty(told);
        Stage.Run(0.3f);
        Assert.Equal(["A", "B"], told);
        Stage.Run(0.5f);
        Assert.Equal(["A", "B", "A", "B", "end"], told);

        told.Clear();
        Array.Empty<string>().SetInterval(1, 1, 3).Subscribe(told.Add, _ => told.Add("end"));
        new[] { "A" }.SetInterval(1, 1, 0).Subscribe(told.Add, _ => told.Add("end"));
        // Without any stage time, an empty row gives one null and ends, while zero rounds just
        // end.
        Assert.Equal([null, "end", "end"], told);
    }

    [Fact]
    public void A_ring_holds_its_number_of_items_from_both_ends()
    {
        var ring = new NonAllocCollection<string>(3);
        ring.Unshift("A");
        ring.Unshift("B");
        ring.Push("C");
        Assert.Equal(["B", "A", "C"], Items());
        Assert.Throws<IndexOutOfRangeException>(() => ring.Push("D"));
        Assert.Throws<IndexOutOfRangeException>(() => ring[3]);

        ring[1] = "a";
        // The named index stays in both calls: PopFrom(2) drops what follows index 2, here
        // nothing, and PopTo(1) drops what precedes index 1, here "B".
        ring.PopFrom(2);
        ring.PopTo(1);
        Assert.Equal(["a", "C"], Items());
        ring.PopFrom(0);
        Assert.Equal(["a"], Items());
        ring.Clear();
        Assert.Throws<IndexOutOfRangeException>(() => ring.Pop());
        Assert.Throws<IndexOutOfRangeException>(() => ring.LastIndex);
        // Seven pushes through three slots make the ring wrap around. In the first round PopTo
        // gets -1, which must be accepted; from the third on it drops the oldest item.
        for (int i = 0; i < 7; i++)
        {
            ring.Push($"{i}");
            ring.PopTo(ring.Count - 2);
        }

        Assert.Equal(["5", "6"], Items());

        IEnumerable<string> Items() => Enumerable.Range(0, ring.Count).Select(index => ring[index]);
    }
}
