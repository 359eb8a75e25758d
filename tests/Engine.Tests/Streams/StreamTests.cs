/*
 * Checks how R3 streams and the helpers Cold, After, Join, Until and Since order their values,
 * end, fail and clean up. A test subscribes through Listen, which writes values and ends under a
 * name into told, then pushes values through a Subject and compares the list, where order counts
 * as much as content. Streams that wait for time or frames move on while the Stage is stepped or
 * run. xUnit builds the class anew for each test, so told starts empty.
 */
using R3;

namespace Engine.Tests.Streams;

public sealed class StreamTests : StageTest
{
    private readonly List<string> told = [];

    [Fact]
    public void Subjects_tell_in_order_of_subscription_and_newcomers_only_from_the_next_value_on()
    {
        var subject = new Subject<int>();
        IDisposable leaving = subject.Subscribe(value => told.Add($"leaving {value}"));
        subject.Subscribe(value =>
        {
            told.Add($"first {value}");
            if (value == 1)
            {
                // This subscription came first and has had 1 already, so 2 is the first value it
                // misses.
                leaving.Dispose();
                subject.Subscribe(later => told.Add($"new {later}"));
                // Sent while 1 is still on its way. It passes through first, second and new before
                // the outer call goes on, so second hears 2 before 1, and new, which joined during
                // 1, doesn't hear 1 at all.
                subject.OnNext(2);
            }
        });
        subject.Subscribe(value => told.Add($"second {value}"));

        subject.OnNext(1);
        Assert.Equal(["leaving 1", "first 1", "first 2", "second 2", "new 2", "second 1"], told);
    }

    [Fact]
    public void A_shared_stream_runs_once_for_all_and_anew_when_the_last_has_left()
    {
        int runs = 0;
        var source = new Subject<int>();
        // The factory runs once for each subscription to the deferred stream. Share makes one for
        // a, which b joins, drops it when both have left and makes another for c: two runs. The
        // late listener is told of the end without a third.
        Observable<int> shared = Cold.Defer(() =>
        {
            runs++;
            return source;
        }).Share();

        IDisposable[] subscriptions = [Listen(shared, "a"), Listen(shared, "b")];
        source.OnNext(1);
        Disposable.Dispose(subscriptions);
        // Nobody listens now, so 2 is lost and isn't kept for c.
        source.OnNext(2);
        Listen(shared, "c");
        source.OnNext(3);
        source.OnCompleted();
        Listen(shared, "late");

        Assert.Equal(2, runs);
        Assert.Equal(["a 1", "b 1", "c 3", "c ends", "late ends"], told);
    }

    [Fact]
    public void What_follows_the_last_value_of_a_stream_goes_on_when_the_stream_has_ended()
    {
        var source = new Subject<int>();
        int undone = 0;
        // Each stream gives 1 and completes in the same moment. The wait begun by that value has
        // to outlive the end of its stream. The last stream gives 0 beforehand, whose entries
        // aren't counted below.
        Observable<int>[] streams =
        [
            source.Take(1),
            Cold.Defer(() => source.Take(1)),
            Cold.Create<int>(observer => new CompositeDisposable(source.Take(1).Subscribe(observer), Disposable.Create(() => undone++))),
            source.Take(1).StartWith(0),
        ];
        foreach (Observable<int> stream in streams)
        {
            Listen(stream.SelectMany(value => After.Seconds(0.1f).Select(_ => value)), "then");
            Listen(stream.Delay(0.1f), "later");
        }

        source.OnNext(1);
        // The created stream has two listeners, then and later. Both clean-ups have run before any
        // delayed value arrives.
        Assert.Equal(2, undone);
        for (int frame = 0; frame < 10; frame++)
        {
            Stage.Step();
        }

        Assert.Equal(4, told.Count(text => text == "then 1"));
        Assert.Equal(4, told.Count(text => text == "later 1"));
        Assert.Equal(8, told.Count(text => text.EndsWith("ends")));
    }

    [Fact]
    public void A_failing_subscriber_or_operator_costs_one_value_and_an_inner_failure_ends_only_what_does_not_catch_it()
    {
        var source = new Subject<int>();
        // 6 / 0 throws in the selector. That costs the value 0 only: the subscription lives on,
        // and 2 gives 3.
        Listen(source.Select(value => 6 / value), "operator");
        Listen(source.SelectMany(value => Cold.Defer(() => Observable.Return(6 / value))), "begun by each value");
        // The failure is caught inside the inner stream, so Switch sees an empty one that ended
        // well, and "refused" must not turn up among the errors.
        Listen(source.Select(_ => Observable.Throw<int>(new InvalidOperationException("refused")).Catch(Observable.Empty<int>())).Switch(), "caught");
        source.OnNext(0);
        source.OnNext(2);

        Assert.Equal(["operator 3", "begun by each value 3"], told);
        Assert.All(TakeErrors(), error => Assert.Contains("DivideByZero", error));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_attempt_just_ends_if_it_cannot_begin_or_fails(bool fails)
    {
        // The two ways to go wrong: the function throws before there is a stream, or it returns a
        // stream that fails.
        Observable<int> attempt =
            Cold.Attempt(() => fails ? Observable.Throw<int>(new InvalidOperationException()) : throw new InvalidOperationException());
        // DefaultIfEmpty puts in its 1 if the attempt ends well without a value, so a failure let
        // through would show as "attempt fails".
        Listen(attempt.DefaultIfEmpty(1), "attempt");
        Assert.Equal(["attempt 1", "attempt ends"], told);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Clean_up_runs_once_however_a_stream_ends()
    {
        Listen(CleaningUp(Observable.Return(1)), "done");
        Listen(CleaningUp(Observable.Throw<int>(new InvalidOperationException())), "failing");
        Listen(CleaningUp(Observable.Never<int>()), "left").Dispose();
        // The end is told before the clean-up. A listener that leaves by itself is told no end, so
        // the third stream adds the clean-up alone.
        Assert.Equal(["done 1", "done ends", "cleaned up", "failing fails", "cleaned up", "cleaned up"], told);

        Observable<int> CleaningUp(Observable<int> stream) => stream.Do(onDispose: () => told.Add("cleaned up"));
    }

    [Fact]
    public void Only_a_value_of_the_other_stream_begins_or_ends_this_one()
    {
        var source = new Subject<int>();
        var other = new Subject<Unit>();
        Listen(source.Until(other), "until");
        // An empty stream completes without a value, which neither ends Until here nor opens Since
        // below.
        Listen(source.Until(Observable.Empty<int>()), "for ever");
        Listen(source.Since(other), "since");
        Listen(source.Since(Observable.Empty<int>()), "never");

        source.OnNext(1);
        other.OnNext(Unit.Default);
        source.OnNext(2);
        Assert.Equal(["until 1", "for ever 1", "until ends", "for ever 2", "since 2"], told);
    }

    [Fact]
    public void Joins_wait_for_all_and_know_an_empty_set()
    {
        var moves = new Subject<int>[] { new(), new() };
        Listen(Join.AllEnded(moves), "all ended");
        Listen(Join.LastOfAll(moves), "last");
        // With nothing to wait for, AllEnded answers during the subscription, while LastOfAll has
        // no value to give and fails.
        Listen(Join.AllEnded<int>([]), "none ended");
        Listen(Join.LastOfAll<int>([]), "none last");
        Assert.Equal(["none ended ()", "none ended ends", "none last fails"], told);

        told.Clear();
        // 5 belongs to the stream that ends last, but 7 is the value given last, and 7 is what
        // LastOfAll tells once both have ended.
        moves[1].OnNext(5);
        moves[0].OnNext(7);
        moves[0].OnCompleted();
        Assert.Empty(told);
        moves[1].OnCompleted();
        Assert.Equal(["all ended ()", "all ended ends", "last 7", "last ends"], told);
    }

    [Fact]
    public void Rounds_repeat_with_what_is_new_in_each_and_never_hold_up_the_frame()
    {
        int round = 0;
        // Defer calls the factory again for each round, so the rounds wait 1, 2 and 3 frames.
        // These six fit into the seven frames run below.
        Listen(Cold.Defer(() => After.Frames(++round).Select(_ => round)).Repeat().Take(3), "round");
        Stage.Run(7 / 60f);
        Assert.Equal(["round 1", "round 2", "round 3", "round ends"], told);

        int endless = 0;
        // Each round ends at once, so a plain loop would never come back from Subscribe. Getting
        // to the next line with a bounded count shows that Repeat pauses between rounds.
        Observable.Return(1).Repeat().Subscribe(_ => endless++);
        Assert.InRange(endless, 1, 1000);
    }

    [Fact]
    public void A_component_lets_go_of_subscriptions_that_have_ended()
    {
        var owner = Scene.Create("Toy").Add<Toy>();
        var reference = new WeakReference(null);
        var staying = new Subject<int>();
        Listen(staying, "staying").AddTo(owner);
        SubscribeOnce();
        for (int i = 0; i < 100; i++)
        {
            Observable.Return(i).Subscribe().AddTo(owner);
        }

        GC.Collect();
        Assert.False(reference.IsAlive);
        staying.OnNext(1);
        owner.SceneObject.Destroy();
        Stage.Step();
        staying.OnNext(2);
        // The owner is gone, so this subscription is ended as it is added and 3 goes unheard.
        Listen(staying, "too late").AddTo(owner);
        staying.OnNext(3);
        Assert.Equal(["staying 1"], told);

        // Inlined, the local variable could live on in the test's own frame and keep the
        // subscription from being collected.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        void SubscribeOnce()
        {
            IDisposable ended = Observable.Return(0).Subscribe();
            reference.Target = ended;
            ended.AddTo(owner);
        }
    }

    /// <summary>
    /// Writes a successful end as "ends" and a failed one as "fails". An exception thrown on the
    /// way to a listener isn't an end in R3, so it leaves no entry here; the tests fetch it with
    /// TakeErrors.
    /// </summary>
    private IDisposable Listen<T>(Observable<T> stream, string name) => stream.Subscribe(
        value => told.Add($"{name} {value}"),
        result => told.Add($"{name} {(result.IsSuccess ? "ends" : "fails")}"));

    private sealed class Toy : Component;
}
