/*
 * Checks when and in what order ObservableValue tells its subscribers. A subscription delivers the
 * current value at once, which is why several tests use Skip(1) to hear only changes. The harder
 * cases set the value or subscribe from inside a notification, where each subscriber must still
 * get the values in order.
 */
using System.Numerics;
using R3;

namespace Engine.Tests.Streams;

public sealed class ObservableValueTests : StageTest
{
    [Fact]
    public void A_subscriber_gets_the_current_value_and_then_each_change_once()
    {
        var value = new ObservableValue<int>(1);
        var heard = new List<int>();
        IDisposable subscription = value.Subscribe(heard.Add);
        // Setting an equal value tells nobody, so 1 is heard once.
        value.Value = 1;
        value.Value = 2;
        subscription.Dispose();
        value.Value = 3;
        Assert.Equal([1, 2], heard);
    }

    [Fact]
    public void A_value_set_from_inside_the_first_call_reaches_the_new_subscriber()
    {
        var value = new ObservableValue<int>(1);
        var heard = new List<int>();
        value.Subscribe(now =>
        {
            heard.Add(now);
            // The second call sets 2 again, which is no change, and so the exchange ends.
            value.Value = 2;
        });
        Assert.Equal([1, 2], heard);
    }

    [Fact]
    public void A_nested_set_first_finishes_the_old_value_and_returns_when_all_know_the_new_one()
    {
        var value = new ObservableValue<int>();
        var told = new List<string>();
        value.Skip(1).Subscribe(now =>
        {
            told.Add($"first {now}");
            if (now == 1)
            {
                // The inner set can't just tell 2 at once, or the second and third subscriber
                // would hear 2 before 1. It first delivers the outstanding 1 to them, then 2 to
                // all three, and only then returns.
                value.Value = 2;
                told.Add("returned");
            }
        });
        value.Skip(1).Subscribe(now => told.Add($"second {now}"));
        value.Skip(1).Subscribe(now => told.Add($"third {now}"));

        value.Value = 1;
        Assert.Equal(["first 1", "second 1", "third 1", "first 2", "second 2", "third 2", "returned"], told);
    }

    [Fact]
    public void Who_subscribes_or_sets_inside_a_notification_still_hears_each_value_once_and_in_order()
    {
        var value = new ObservableValue<int>();
        var late = new List<int>();
        var last = new List<int>();
        value.Subscribe(now =>
        {
            if (now == 1)
            {
                value.Value = 2;
            }
        });
        value.Subscribe(now =>
        {
            if (now == 1)
            {
                // At this point 2 is already set but not yet told to all. The set of 3 works
                // through 1, 2 and 3 before it returns, so the late subscriber starts with 3 and
                // gets no older value.
                value.Value = 3;
                value.Subscribe(late.Add);
            }
        });
        value.Subscribe(last.Add);

        value.Value = 1;
        value.Value = 4;
        Assert.Equal([0, 1, 2, 3, 4], last);
        Assert.Equal([3, 4], late);
    }

    [Fact]
    public void Subscribers_that_answer_each_other_without_end_are_stopped_and_reported()
    {
        var value = new ObservableValue<int>();
        // Each notification sets a higher value, so this would never settle. The chain has to be
        // cut off with a single logged error, and Subscribe has to return.
        value.Subscribe(now => value.Value = now + 1);
        Assert.Contains("circle", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void What_nobody_could_see_differ_is_no_change()
    {
        var place = new ObservableValue<Vector3>(Vector3.One);
        var tint = new ObservableValue<Color>(Color.Red);
        var report = new ObservableValue<object>(new object());
        int changes = 0;
        place.Skip(1).Subscribe(_ => changes++);
        tint.Skip(1).Subscribe(_ => changes++);
        // The floats differ in their last digits, so exact comparison would report a change.
        // Vectors and colours are compared with a tolerance instead.
        place.Value = new Vector3(1, 1, 1.000001f);
        tint.Value = new Color(1, 0.000001f, 0);
        Assert.Equal(0, changes);

        report.Skip(1).Subscribe(_ => changes++);
        // Two plain objects look alike but are different instances, so this does count as a
        // change.
        report.Value = new object();
        Assert.Equal(1, changes);
    }

    [Fact]
    public void A_value_that_was_never_set_is_silent_until_then()
    {
        ObservableValue<bool> value = ObservableValue<bool>.Unset();
        var heard = new List<bool>();
        value.Subscribe(heard.Add);
        Assert.Empty(heard);
        // False is also the default of bool. It must be told all the same, so being unset has to
        // be kept apart from holding the default.
        value.Value = false;
        Assert.Equal([false], heard);
    }
}
