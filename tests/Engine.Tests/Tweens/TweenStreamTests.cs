/*
 * Checks a tween handed out as an R3 stream: when it starts, what its subscribers hear, and what
 * leaving does to it. The tests move the shared toy, subscribe through Watch and advance the stage
 * by hand. Tween callbacks and stream notifications write into the same told list, so its order is
 * the order of events.
 */
using R3;

namespace Engine.Tests.Tweens;

public sealed class TweenStreamTests : StageTest
{
    private readonly List<string> told = [];
    private readonly Transform toy;

    public TweenStreamTests() => toy = Scene.Create("Toy").Transform;

    [Fact]
    public void A_tween_waits_for_its_first_subscriber_and_every_subscriber_gets_the_end()
    {
        Tween tween = toy.MoveXTo(1, 0.5f).OnComplete(() => told.Add("own callback"));
        Observable<Tween> stream = tween.ToObservable();
        Stage.Run(1);
        // The stage ran for twice the tween's length and nothing moved, since ToObservable holds
        // the tween back until someone subscribes.
        Assert.Equal(0, toy.Position.X);

        Watch(stream);
        Watch(stream);
        Stage.Run(1);
        // "own callback" stands here once: both subscribers share a single run of the tween.
        Assert.Equal(["own callback", "value", "end", "value", "end"], told);
        Assert.Equal(1, toy.Position.X);

        told.Clear();
        Watch(stream);
        // Subscribing after completion gives no value, only a failed result whose message Watch
        // writes down.
        Assert.Equal(["Can't transform a completed tween in a observable"], told);
    }

    [Theory]
    [InlineData(false, "end")]
    [InlineData(true, "value end")]
    public void Being_killed_ends_the_stream_with_a_value_only_where_asked(bool emitOnKill, string expected)
    {
        Tween tween = toy.MoveXTo(1, 0.5f);
        Observable<Tween> stream = tween.ToObservable(emitOnKill);
        Watch(stream);
        Stage.Step();
        toy.KillTweens();
        Assert.Equal(expected, string.Join(' ', told));

        told.Clear();
        Watch(stream);
        Assert.Equal(expected, string.Join(' ', told));
    }

    [Fact]
    public void Leaving_early_kills_the_tween_where_it_stands_and_says_nothing()
    {
        Tween tween = toy.MoveXTo(1, 0.5f).OnKill(() => told.Add("killed"));
        IDisposable subscription = Watch(tween.ToObservable(emitOnKill: true));
        Stage.Run(0.2f);
        float place = toy.Position.X;
        subscription.Dispose();
        Stage.Run(1);
        Assert.Equal(["killed"], told);
        Assert.Equal(place, toy.Position.X);
        Assert.False(tween.IsCompleted);
    }

    private IDisposable Watch(Observable<Tween> stream) =>
        stream.Subscribe(_ => told.Add("value"), result => told.Add(result.Exception?.Message ?? "end"));
}
