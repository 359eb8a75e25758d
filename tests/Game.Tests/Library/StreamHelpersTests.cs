/*
 * Checks the stream filters for truth values and the side effects that travel with a stream until
 * a subscriber at its end runs them.
 */
using quillory.reactiveExtensions;
using R3;

namespace Bravonauts.Tests.Library;

public sealed class StreamHelpersTests
{
    private readonly List<string> told = [];

    [Fact]
    public void Truth_can_be_waited_for()
    {
        new[] { false, true, true, false }.ToObservable().WhereTrue().Subscribe(value => told.Add($"{value}"));
        new[] { false, true, true, false }.ToObservable().WhereFalse().Subscribe(value => told.Add($"{value}"));
        Assert.Equal(["True", "True", "False", "False"], told);
    }

    [Fact]
    public void Only_what_reaches_the_end_acts_and_only_once()
    {
        using var source = new Subject<int>();
        Observable<ISideEffect<int>> stream = source.WithSideEffect(value => told.Add($"act {value}"));
        // The filter drops 1 before the end, so "act 1" is never told. For 2 the effect runs
        // before the subscriber gets the value.
        stream.Where(record => record.Value > 1).SubscribeSidEffect(value => told.Add($"value {value}"));
        source.OnNext(1);
        source.OnNext(2);
        Assert.Equal(["act 2", "value 2"], told);

        told.Clear();
        var shared = new SideEffects.SideEffect<string>("twice", told.Add);
        // The same record arrives twice through the merge but acts once.
        shared.Merge(shared).RunSideEffect();
        "once".Return(told.Add).SubscribeSidEffect();
        Assert.Equal(["twice", "once"], told);
    }
}
