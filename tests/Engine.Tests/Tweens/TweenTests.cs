/*
 * Checks single tweens from creation to their end: timing, start and end values, callbacks,
 * clocks, loops, pausing and cleaning up. A test makes tweens on the shared ball or on an object
 * of its own, lets the stage run for a stated time, then compares positions and the told list that
 * the callbacks fill. Making a tween moves nothing unless a start is given; the work is done in
 * the stage's steps, so what is asserted depends on how many steps came before.
 */
using System.Numerics;

namespace Engine.Tests.Tweens;

public sealed class TweenTests : StageTest
{
    private readonly List<string> told = [];
    private readonly Transform ball;

    public TweenTests() => ball = Scene.Create("Ball").Transform;

    /// <summary>
    /// Sixty steps make a second, so 0.7 seconds take 42 frames. Zero and NaN still take one,
    /// because completion comes in a step and not in the call that makes the tween.
    /// </summary>
    [Theory]
    [InlineData(1f, 60)]
    [InlineData(0.7f, 42)]
    [InlineData(0.05f, 3)]
    [InlineData(0f, 1)]
    [InlineData(float.NaN, 1)]
    public void A_move_lasts_its_seconds_and_ends_exactly_on_its_point(float seconds, int frames)
    {
        var point = new Vector3(0.1f, 0.7f, 0.3f);
        Tween move = ball.MoveTo(point, seconds).OnComplete(() => told.Add("done"));
        Assert.Equal(Vector3.Zero, ball.Position);
        // Takes one step fewer than expected, so that the single step below must be the one that
        // completes the move. With frames = 1 the loop does nothing.
        for (int i = 1; i < frames; i++)
        {
            Stage.Step();
        }

        Assert.Empty(told);
        Stage.Step();
        Assert.Equal(["done"], told);
        Assert.Equal(point, ball.Position);
        Assert.True(move is { IsCompleted: true, IsPlaying: false, ElapsedShare: 1 });
    }

    [Fact]
    public void Start_relative_end_and_speed_count_from_where_the_object_is_when_it_first_moves()
    {
        // The start is read after the delay, when y is already 5, so the relative end is 5 + 2 =
        // 7. Two units at a speed of 1 take 2 seconds, which with the delay makes 2.5.
        Tween<float> rise = ball.MoveYTo(2, 1).Relative().SpeedBased().Delay(0.5f);
        // The ball is already at x = 0, so at any speed there is no way to go and the first step
        // completes the move.
        Tween arrived = ball.MoveXTo(0, 3).SpeedBased();
        Stage.Step();
        Assert.True(arrived.IsCompleted);

        ball.Position = new Vector3(0, 5, 0);
        Stage.Run(2.4f);
        Assert.True(rise.IsPlaying);
        Stage.Run(0.1f);
        Assert.True(rise.IsCompleted);
        Assert.Equal(7, ball.Position.Y);
    }

    [Fact]
    public void Only_a_given_start_is_written_at_once()
    {
        Tween<Vector3> move = ball.MoveTo(Vector3.Zero, 1).From(new Vector3(4, 0, 0)).Ease(Ease.Linear);
        Assert.Equal(4, ball.Position.X);
        // The end is replaced before the move has played. Halfway from 4 to 8 on a linear ease is
        // 6.
        move.To(new Vector3(8, 0, 0));
        Stage.Run(0.5f);
        Assert.Equal(6, ball.Position.X, 3);
    }

    [Fact]
    public void Each_axis_can_move_by_itself_and_the_tween_that_began_last_has_the_last_word()
    {
        // Made first but begun last, after its half second of delay, so it writes over the move to
        // -1. If the order of creation decided, x would be exactly -1 after one second.
        ball.MoveXTo(1, 1).Delay(0.5f);
        ball.MoveXTo(-1, 1);
        ball.MoveYTo(2, 1);
        ball.MoveZTo(3, 1);
        Stage.Run(1);
        Assert.Equal(new Vector2(2, 3), new Vector2(ball.Position.Y, ball.Position.Z));
        Assert.True(ball.Position.X > 0);
    }

    [Fact]
    public void Moves_go_beyond_their_end_where_the_ease_says_so()
    {
        float farthest = 0;
        ball.MoveXTo(1, 1).Ease(Ease.OutElastic).OnStep(() => farthest = Math.Max(farthest, ball.Position.X));
        Stage.Run(1);
        // OnStep sees the position only once a frame, so the true peak can fall between two
        // frames; hence the tolerance.
        Assert.Equal(1.373f, farthest, 0.02f);
        Assert.Equal(1, ball.Position.X);
    }

    [Fact]
    public void A_fade_leaves_the_colour_to_others()
    {
        var sprite = ball.SceneObject.Add<SpriteRenderer>(added => added.color = Color.Red);
        var material = new Material("Glow", Shaders.Unlit);
        sprite.FadeTo(0, 1);
        material.FloatTo("_Strength", 3, 1);
        Stage.Run(0.5f);
        // Recolours in mid-fade but keeps the alpha reached so far. The blue survives to the end
        // because the fade writes alpha alone.
        sprite.color = Color.Blue.WithAlpha(sprite.color.A);
        Stage.Run(0.5f);
        Assert.Equal(Color.Blue.WithAlpha(0), sprite.color);
        Assert.Equal(3, material.Values.GetFloat("_Strength"));
    }

    [Theory]
    [InlineData("kill", 0.5f, "killed")]
    [InlineData("complete", 1f, "stepped done killed")]
    [InlineData("complete quietly", 1f, "killed")]
    public void A_tween_can_be_ended_from_outside(string how, float end, string callbacks)
    {
        Tween move = ball.MoveXTo(1, 1).Ease(Ease.Linear);
        Stage.Run(0.5f);
        // Attached halfway, so the steps of the first half are not told. Completing writes the end
        // value and calls step, complete and kill in that order; the quiet way still writes the
        // end value but calls only kill.
        move.OnStep(() => told.Add("stepped")).OnComplete(() => told.Add("done")).OnKill(() => told.Add("killed"));
        switch (how)
        {
            case "kill": ball.KillTweens(); break;
            case "complete": ball.CompleteTweens(); break;
            default: ball.CompleteTweens(callbacks: false); break;
        }

        Stage.Run(1);
        Assert.Equal(callbacks, string.Join(' ', told));
        Assert.Equal(end, ball.Position.X, 3);
    }

    [Fact]
    public void Callbacks_may_end_and_start_tweens_in_the_middle_of_the_step()
    {
        Tween self = null!;
        // Completes itself from its own step callback, then kills the ball's other tween and
        // starts a new one, all while the tweens are being stepped. The new tween has no length,
        // yet "next" is told only in the following step.
        self = ball.MoveXTo(1, 1).OnStep(() => self.Complete()).OnComplete(() =>
        {
            told.Add("self");
            ball.KillTweens();
            ball.MoveZTo(1, 0).OnComplete(() => told.Add("next"));
        });
        ball.MoveYTo(1, 1).OnKill(() => told.Add("other"));

        Stage.Step();
        Assert.Equal(["self", "other"], told);
        Stage.Step();
        Assert.Equal(["self", "other", "next"], told);
        Assert.Equal(0, Stage.Get<Tweener>().Count);
    }

    [Fact]
    public void A_tween_ends_with_what_it_moves_or_belongs_to_after_the_subscriptions_of_that()
    {
        SceneObject actor = Scene.Create("Actor");
        actor.Add<Owner>().Own(R3.Disposable.Create(() => told.Add("subscription")));
        // The tween moves the ball but belongs to the actor, so destroying the actor kills it
        // although the ball lives on. "done" is not told, and the ball stays where one step had
        // brought it.
        ball.MoveXTo(1, 1).Target(actor.Transform).OnComplete(() => told.Add("done")).OnKill(() => told.Add("killed"));
        Stage.Step();
        actor.Destroy();
        Stage.Run(1);
        Assert.Equal(["subscription", "killed"], told);
        Assert.True(ball.Position.X < 0.1f);
    }

    [Fact]
    public void A_tween_follows_its_clock_and_its_own_pace()
    {
        Tween game = ball.MoveXTo(1, 1).Ease(Ease.Linear);
        // Runs on real time because it drives Time.Scale itself: on the scaled clock it would slow
        // down with the value it writes.
        Tween real = Engine.Tweens.Value(() => Time.Scale, scale => Time.Scale = scale, 0, 0.5f).Clock(TweenClock.Real);
        Tween physics = ball.MoveYTo(1, 1).Ease(Ease.Linear).Clock(TweenClock.Physics);
        game.TimeScale = 0;
        Stage.Run(0.5f);
        Assert.True(real.IsCompleted);
        Assert.Equal(0, Time.Scale);
        Assert.Equal(0, ball.Position.X);
        float height = ball.Position.Y;
        // A physics step is 0.02 seconds and the move is linear at one unit a second, so the
        // height is the number of physics steps times 0.02.
        Assert.Equal(0.02f * Stage.Clock.PhysicsSteps, height, 4);

        game.TimeScale = 2;
        Stage.Run(1);
        // With Time.Scale at 0 neither the doubled pace nor the physics clock gets anywhere.
        Assert.Equal((0, height), (ball.Position.X, ball.Position.Y));
        Time.Scale = 1;
        Stage.Run(0.25f);
        // A quarter of a second at double pace covers half of the way.
        Assert.Equal(0.5f, ball.Position.X, 3);
        Assert.True(physics.IsPlaying);
    }

    /// <summary>
    /// Repeat(2) means two rounds in all. At 1.5 seconds the second round is half done: again at
    /// 0.5, on its way back at 0.5, or at 1 + 0.5.
    /// </summary>
    [Theory]
    [InlineData(TweenLoop.Restart, 0.5f, 1)]
    [InlineData(TweenLoop.Yoyo, 0.5f, 0)]
    [InlineData(TweenLoop.Incremental, 1.5f, 2)]
    public void Loops_begin_again_come_back_or_add_up(TweenLoop loop, float middle, float end)
    {
        ball.MoveXTo(1, 1).Ease(Ease.Linear).Repeat(2, loop);
        Stage.Run(1.5f);
        Assert.Equal(middle, ball.Position.X, 3);
        Stage.Run(0.5f);
        Assert.Equal(end, ball.Position.X);
        Assert.Equal(0, Stage.Get<Tweener>().Count);
    }

    [Fact]
    public void All_tweens_of_a_target_can_be_held_but_resuming_starts_none_that_never_played()
    {
        Tween move = ball.MoveXTo(1, 1);
        Tween waiting = ball.MoveYTo(1, 1);
        // Paused by itself before its first step, so ResumeTweens leaves it alone and y remains 0.
        // newborn has not been stepped either, but it was held by PauseTweens and does come back.
        waiting.Pause();
        Stage.Step();
        Tween newborn = ball.MoveZTo(1, 0.5f);
        ball.PauseTweens();
        Stage.Run(2);
        Assert.True(move is { IsPlaying: false, IsAlive: true });

        ball.ResumeTweens();
        Stage.Run(1);
        Assert.True(move.IsCompleted && newborn.IsCompleted);
        Assert.Equal(0, ball.Position.Y);
    }

    [Fact]
    public void A_broken_setter_or_callback_is_logged_once_and_harms_nobody_else()
    {
        // The throwing setter kills its tween, so one second of frames logs one error. A throwing
        // callback does not keep the next one from being called, hence "done" and the second
        // error.
        ball.Tween(static _ => 0f, static (_, _) => throw new InvalidOperationException("setter"), 1, 1).OnKill(() => told.Add("killed"));
        ball.MoveXTo(1, 0.5f).OnComplete(() => throw new InvalidOperationException("callback")).OnComplete(() => told.Add("done"));
        Stage.Run(1);
        Assert.Equal(["killed", "done"], told);
        Assert.Equal(2, TakeErrors().Length);
    }

    [Fact]
    public void Running_tweens_make_no_garbage()
    {
        for (int i = 0; i < 20; i++)
        {
            Transform toy = Scene.Create("Toy").Transform;
            toy.MoveTo(Vector3.One, 1).LoopForever(TweenLoop.Yoyo).OnStep(static () => { });
            toy.RotateTo(new Vector3(0, 360, 0), 1, RotateMode.Beyond360).LoopForever(TweenLoop.Incremental);
            toy.MoveAlong([Vector3.One, Vector3.UnitX, Vector3.UnitY], 1, PathType.CatmullRom).FaceAlong(0.1f).LoopForever();
            toy.PunchScale(Vector3.One, 1).LoopForever();
            new TweenSequence().Append(toy.JumpTo(Vector3.One, 1, 0.5f)).Wait(0.2f).LoopForever(TweenLoop.Yoyo);
        }

        // Lets the loops turn over a few times first, so that what is allocated on first use is
        // not measured.
        Stage.Run(3);
        Assert.Equal(0, Garbage.Of(() => Stage.Run(2)));
    }

    [Fact]
    public void A_punch_can_be_played_again_and_ends_at_rest_each_time()
    {
        Transform toy = Scene.Create("Toy").Transform;
        SwingTween punch = toy.PunchScale(Vector3.One, 0.4f).OnComplete(() => told.Add("rests"));
        Stage.Run(0.1f);
        // Restarts in mid-swing, with the scale away from rest. The end must still be the rest
        // scale, and the run that was cut short tells no "rests".
        punch.Again();
        Stage.Run(0.1f);
        Assert.NotEqual(Vector3.One, toy.LocalScale);
        Stage.Run(0.4f);
        Assert.Equal(Vector3.One, toy.LocalScale);

        punch.Again();
        Stage.Run(0.1f);
        Assert.NotEqual(Vector3.One, toy.LocalScale);
        Stage.Run(0.4f);
        Assert.Equal(Vector3.One, toy.LocalScale);
        Assert.Equal(["rests", "rests"], told);
    }

    [Fact]
    public void A_routine_can_wait_for_a_tween()
    {
        Scene.Create("Actor").Add<Owner>().StartRoutine(Steps());
        Stage.Run(0.4f);
        Assert.Empty(told);
        Stage.Run(0.2f);
        Assert.Equal(["there"], told);

        System.Collections.IEnumerator Steps()
        {
            // Yielding the tween holds the routine until it ends: not yet after 0.4 seconds, but
            // by 0.6.
            yield return ball.MoveXTo(1, 0.5f);
            told.Add("there");
        }
    }

    private sealed class Owner : Component;
}
