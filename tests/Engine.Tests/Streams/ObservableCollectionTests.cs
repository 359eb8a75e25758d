/*
 * Checks the order and content of what ObservableList and ObservableMap tell their subscribers,
 * also when these change the collection from inside a callback. Each test subscribes, makes
 * changes and compares the lines in told. The list tests share a starting list of "a" and "b".
 */
using R3;

namespace Engine.Tests.Streams;

public sealed class ObservableCollectionTests : StageTest
{
    private readonly ObservableList<string> list = new(["a", "b"]);
    private readonly List<string> told = [];

    [Fact]
    public void A_list_has_changed_before_it_tells_and_removes_the_first_equal_item()
    {
        list.AddedAt.Subscribe(added => told.Add($"+{added.Item}@{added.Index} of {list.Count}"));
        list.RemovedAt.Subscribe(removed => told.Add($"-{removed.Item}@{removed.Index} of {list.Count}"));
        list.ObservedCount.Subscribe(count => told.Add($"{count}"));

        list.Add("a");
        list.Remove("a");
        Assert.False(list.Remove("x"));
        // Clear tells of each item singly and from the end, so the indices stay right: "a" at 1,
        // then "b" at 0. The count follows each removal.
        list.Clear();
        Assert.Equal(["2", "+a@2 of 3", "3", "-a@0 of 2", "2", "-a@1 of 1", "1", "-b@0 of 0", "0"], told);
    }

    [Fact]
    public void Present_items_and_then_later_ones_come_exactly_once_whatever_happens_meanwhile()
    {
        list.Add("c");
        list.Each.Subscribe(item =>
        {
            told.Add(item);
            if (item == "a")
            {
                // "b" and "c" are still waiting for their turn when they are removed, so they must
                // be dropped. The "c" added afterwards is a new item and is told once, after
                // "new".
                list.Add("new");
                list.Remove("b");
                list.Remove("c");
                list.Add("c");
            }
        });
        list.Add("later");
        Assert.Equal(["a", "new", "c", "later"], told);
    }

    [Fact]
    public void A_loop_sees_the_list_as_it_was_when_the_loop_began()
    {
        // Changing an ordinary List inside its own foreach throws. Here the loop keeps to the
        // items it began with, so "aa" and "bb" are not visited.
        foreach (string item in list)
        {
            told.Add(item);
            list.Remove(item);
            list.Add(item + item);
        }

        Assert.Equal(["a", "b"], told);
        Assert.Equal(["aa", "bb"], list);
    }

    [Fact]
    public void A_map_tells_what_comes_and_goes_and_a_new_value_of_a_key_is_both()
    {
        var held = new ObservableMap<string, int>();
        held.Set("cup", 1);
        held.Each.Subscribe(entry => told.Add($"+{entry.Key}{entry.Value}"));
        held.Removed.Subscribe(entry => told.Add($"-{entry.Key}{entry.Value}"));
        held.Set("hat", 2);
        // Replacing a value tells of the removal with the old value first, then of the new entry.
        // A listener that pairs the two can so release what it held for "cup".
        held.Set("cup", 3);
        Assert.True(held.Remove("hat"));
        Assert.False(held.Remove("hat"));

        Assert.Equal(["+cup1", "+hat2", "-cup1", "+cup3", "-hat2"], told);
        Assert.Equal(3, held["cup"]);
    }
}
