/*
 * Checks how a TweenSequence times its items, calls and pauses, loops, is eased as a whole, and
 * ends. Tests build one from tweens of toy, let the Stage run and compare the toy's place and the
 * calls noted in told, in order.
 */
using System.Numerics;

namespace Engine.Tests.Tweens;

public sealed class TweenSequenceTests : StageTest
{
    private readonly List<string> told = [];
    private readonly Transform toy;

    public TweenSequenceTests() => toy = Scene.Create("Toy").Transform;

    [Fact]
    public void Items_play_one_after_another_or_side_by_side_from_where_the_object_then_is()
    {
        // The first move fills 0 to 0.5 with the second beside it, the call falls at 0.5, the
        // pause lasts until 1 and the last move until 1.5. "early" comes before "x 1" because
        // calls go by time, not by the order they were added in.
        Tween sequence = new TweenSequence()
            .Append(toy.MoveXTo(1, 0.5f))
            .Join(toy.MoveYTo(1, 0.2f).OnComplete(() => told.Add("up")))
            .Call(() => told.Add($"x {toy.Position.X}"))
            .Wait(0.5f)
            .Append(toy.MoveXTo(2, 0.5f).Relative().Ease(Ease.Linear))
            .CallAt(0.3f, () => told.Add("early"))
            .OnComplete(() => told.Add("done"));
        Stage.Run(1);
        Assert.Equal(["up", "early", "x 1"], told);
        Assert.True(toy.Position.IsNear(new Vector3(1, 1, 0)));
        Stage.Run(0.25f);
        Assert.Equal(2, toy.Position.X, 3);
        Stage.Run(0.25f);
        Assert.Equal(["up", "early", "x 1", "done"], told);
        Assert.Equal(3, toy.Position.X);
        Assert.True(sequence.IsCompleted);
    }

    /// <summary>
    /// One loop lasts 1 second. At 1.2 Restart is halfway through its second move, while Yoyo runs
    /// backwards and is still in the pause. By 3.1 seconds Restart has called in four loops, Yoyo
    /// only in its two forward ones.
    /// </summary>
    [Theory]
    [InlineData(TweenLoop.Restart, 0.5f, 4)]
    [InlineData(TweenLoop.Yoyo, 1f, 2)]
    public void A_looping_sequence_keeps_its_pauses_and_its_start_values(TweenLoop loop, float afterLoopAndHalf, int calls)
    {
        new TweenSequence()
            .Call(() => told.Add("go"))
            .Append(toy.MoveXTo(1, 0.4f).Relative().Ease(Ease.Linear))
            .Wait(0.6f)
            .LoopForever(loop);
        Stage.Run(1.2f);
        Assert.Equal(afterLoopAndHalf, toy.Position.X, 3);
        Stage.Run(0.7f);
        Assert.Equal(loop == TweenLoop.Yoyo ? 0.25f : 1, toy.Position.X, 3);
        Stage.Run(1.2f);
        Assert.Equal(calls, told.Count);
    }

    [Fact]
    public void One_ease_can_bend_the_whole()
    {
        new TweenSequence().Append(toy.MoveXTo(1, 0.5f).Ease(Ease.Linear)).Append(toy.MoveXTo(2, 0.5f).Ease(Ease.Linear)).Ease(Ease.InQuad);
        Stage.Run(0.5f);
        // InQuad makes half the time a quarter of the length, 0.25 seconds, which is the middle of
        // the first move.
        Assert.Equal(0.5f, toy.Position.X, 3);
        Stage.Run(0.5f);
        Assert.Equal(2, toy.Position.X);
    }

    [Fact]
    public void A_sequence_of_calls_alone_belongs_to_nobody()
    {
        new TweenSequence().Wait(0.1f).Call(() => told.Add("call"));
        // Without a tween in it the sequence has no object, so ending the toy's tweens doesn't
        // reach it.
        toy.KillTweens();
        Stage.Run(0.2f);
        Assert.Equal(["call"], told);
    }

    [Fact]
    public void Completing_passes_through_everything_that_was_left()
    {
        new TweenSequence()
            .Append(toy.MoveXTo(1, 0.5f))
            .Call(() => told.Add("call"))
            .Append(toy.MoveXTo(1, 0.5f).Relative().OnKill(() => told.Add("item over")))
            .OnComplete(() => told.Add("done"));
        Stage.Step();
        toy.CompleteTweens();
        Assert.Equal(["call", "done", "item over"], told);
        // The relative item still starts from the end of the first, so it lands on 1 + 1.
        Assert.Equal(2, toy.Position.X);
    }

    [Fact]
    public void A_sequence_goes_on_without_an_object_that_ended_and_ends_with_the_last()
    {
        SceneObject other = Scene.Create("Other");
        new TweenSequence().Append(other.Transform.MoveXTo(1, 0.5f)).Append(toy.MoveXTo(1, 0.5f)).Append(toy.MoveXTo(2, 1))
            .OnKill(() => told.Add("over"));
        other.DestroyNow();
        Stage.Run(1);
        // The lost object's half second still passes, so the toy's first move has just ended. If
        // it were skipped, the toy would be on its way to 2.
        Assert.Equal(1, toy.Position.X);
        toy.SceneObject.Destroy();
        Stage.Run(0.1f);
        Assert.Equal(["over"], told);
    }

    [Fact]
    public void What_has_no_known_length_can_not_be_put_in()
    {
        // Later items start where earlier ones end, so an endless loop, or a time that depends on
        // the distance, is refused when it is added.
        Assert.Throws<InvalidOperationException>(() => new TweenSequence().Append(toy.MoveXTo(1, 1).LoopForever()));
        Assert.Throws<InvalidOperationException>(() => new TweenSequence().Append(toy.MoveXTo(1, 1).SpeedBased()));
    }
}
