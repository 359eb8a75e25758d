/*
 * Checks how timers, frame streams, stream operators, awaits and routines follow the stage's
 * clock. The tests subscribe or await, move time on with Stage.Step or Stage.Run, and compare the
 * lines gathered in told, whose order matters as much as their content. The expected frames follow
 * from 60 frames to a second: 0.05 s is 3 frames and 0.2 s is 12.
 */
using System.Collections;
using R3;

namespace Engine.Tests.Streams;

public sealed class GameTimeTests : StageTest
{
    private readonly List<string> told = [];

    [Theory]
    [InlineData(100_000)]
    [InlineData(1e30f)]
    [InlineData(float.NaN)]
    public void No_speed_breaks_the_clock(float scale)
    {
        Time.Scale = scale;
        Stage.Run(1);
        // One second of frames may count as 1 to 101 game seconds. An endless or NaN clock falls
        // outside that range, so such scales must be replaced or limited before they reach the
        // clock.
        Assert.InRange(Time.Now, 1, 101);
    }

    [Fact]
    public void Nothing_that_counts_time_or_frames_runs_in_the_frame_of_the_call()
    {
        Stage.Run(0.5f);
        // The callback runs in the next frame, so that frame's number is the zero point and "+0"
        // means the frame of the call.
        long start = Time.Frame + 1;
        IDisposable once = null!;
        // The callback ends its own subscription first, so that the timers are set up once and not
        // again in later frames.
        once = Stage.On(FramePhase.Update, () =>
        {
            once.Dispose();
            Tell(After.Seconds(0), "0 s");
            Tell(After.Frames(1), "1 frame");
            Tell(Observable.Return(0).DelayFrame(3), "3 frames");
            Tell(Observable.Timer(TimeSpan.FromTicks(2)), "2 ticks");
            Tell(Observable.Timer(TimeSpan.FromTicks(1)), "1 tick");
            Tell(After.Seconds(0.05f), "0.05 s");
            Tell(After.Seconds(4.3f), "4.3 s");
            Tell(Every.Frame.Take(1), "frame stream");
            // Subscribing must not call back on the spot, not even for 0 seconds. The plain frame
            // stream may still come later in this same frame.
            Assert.Empty(told);
        });
        Stage.Run(5);
        // Within a frame, frame counters come before timers, and timers go by due time rather than
        // by subscription: 1 tick precedes 2 ticks though it was subscribed later. 4.3 s is 258
        // frames, which shows that no rounding error adds one.
        Assert.Equal(
            ["frame stream +0", "1 frame +1", "0 s +1", "1 tick +1", "2 ticks +1", "3 frames +3", "0.05 s +3", "4.3 s +258"],
            told);

        void Tell<T>(Observable<T> stream, string name) => stream.Subscribe(_ => told.Add($"{name} +{Time.Frame - start}"));
    }

    /// <summary>
    /// A beat goes off in the first frame at or after its due time, counted from the start and not
    /// from the last firing. A period of 0.02 s is 1.2 frames, so the beats at 1.2, 2.4, 3.6, 4.8,
    /// 6 and 7.2 land in frames 2, 3, 4, 5, 6 and 8. A first delay of 0 lands in frame 1 and leaves
    /// the later beats at 5 and 10.
    /// </summary>
    [Theory]
    [InlineData(0.05f, null, "3 6 9 12")]
    [InlineData(0.02f, null, "2 3 4 5 6 8 9 10 11 12")]
    [InlineData(0.25f / 3, 0f, "1 5 10")]
    [InlineData(0f, null, "1 2 3 4 5 6 7 8 9 10 11 12")]
    public void Repeating_timers_keep_their_beat_and_go_off_at_most_once_a_frame(float period, float? first, string frames)
    {
        Every.Seconds(period, first).Subscribe(_ => told.Add($"{Time.Frame}"));
        Stage.Run(0.2f);
        Assert.Equal(frames, string.Join(' ', told));
    }

    [Fact]
    public void Standing_time_stops_scaled_timers_and_physics_but_no_frames()
    {
        Every.Seconds(0.05f).Subscribe(_ => told.Add("scaled"));
        Every.RealSeconds(0.1f).Subscribe(_ => told.Add("real"));
        Every.PhysicsStep.Subscribe(_ => told.Add("physics"));
        int frames = 0;
        Every.LateFrame.Subscribe(_ => frames++);

        Time.Scale = 0;
        Stage.Run(0.1f);
        Assert.Equal(["real"], told);
        Assert.Equal(6, frames);

        // At half speed 0.1 real seconds are 0.05 game seconds: enough for two physics steps and
        // the first scaled beat, while the real timer reaches its second. The slice leaves out the
        // "real" from before.
        Time.Scale = 0.5f;
        Stage.Run(0.1f);
        Assert.Equal(["physics", "physics", "scaled", "real"], told[1..]);
    }

    [Fact]
    public void Values_are_thinned_out_and_gathered_by_game_time()
    {
        var source = new Subject<int>();
        source.ThrottleFirst(0.05f).Subscribe(value => told.Add($"first {value}"));
        source.Debounce(0.05f).Subscribe(value => told.Add($"quiet {value}"));
        source.Sample(Every.Seconds(0.1f)).Subscribe(value => told.Add($"sample {value}"));
        source.BatchByFrame().Subscribe(batch => told.Add($"batch {string.Join('+', batch)}"));
        // Two values enter before each of four frames. The throttle opens at 0 and again after 3
        // frames, so it passes 0 and 3. The last value, 30, comes after frame 3 and is quiet for
        // 0.05 s by frame 6, when the sampler also fires. Later samples have nothing new and stay
        // silent.
        for (int i = 0; i < 4; i++)
        {
            source.OnNext(i);
            source.OnNext(i * 10);
            Stage.Step();
        }

        Stage.Run(0.5f);
        Assert.Equal(
            ["first 0", "batch 0+0", "batch 1+10", "batch 2+20", "first 3", "batch 3+30", "sample 30", "quiet 30"],
            told);
    }

    [Fact]
    public void A_stream_that_stays_silent_times_out_from_its_subscription_on()
    {
        Observable.Never<int>().Timeout(0.05f, fallback: 7).Subscribe(value => told.Add($"{value} in {Time.Frame}"));
        // Without a fallback the timeout ends the stream with an exception, which arrives in the
        // completion handler.
        Observable.Never<int>().Timeout(0.1f).Subscribe(_ => { }, result => told.Add($"{result.Exception!.GetType().Name} in {Time.Frame}"));
        Stage.Run(0.2f);
        Assert.Equal(["7 in 3", "TimeoutException in 6"], told);
    }

    [Fact]
    public void Awaited_code_goes_on_in_the_frame_unless_cancelled_or_in_another_scene()
    {
        int thread = Environment.CurrentManagedThreadId;
        using var cancellation = new CancellationTokenSource();
        _ = Play("game", GameTime.Wait(0.05f));
        _ = Play("real", GameTime.WaitReal(0.1f));
        _ = Play("cancelled", GameTime.Wait(0.1f, cancellation.Token));
        _ = Play("left", GameTime.Wait(0.2f));
        Stage.Step();
        // Cancelling happens between frames 1 and 2, and the waiting code hears of it in frame 2,
        // not inside this call.
        cancellation.Cancel();
        Stage.Run(0.15f);
        // The clock stands at frame 10 here, before the wait of 12 frames is over. The code
        // waiting in the closed scene must neither go on nor get an exception, so "left" never
        // shows up.
        Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { }));
        Stage.Run(1);
        Assert.Equal(["cancelled OperationCanceledException in 2", "game in 3", "real in 6"], told);

        async Task Play(string name, GameWait wait)
        {
            try
            {
                await wait;
                // A failure here would vanish in the discarded task, but the line after it would
                // then be missing from told.
                Assert.Equal(thread, Environment.CurrentManagedThreadId);
                told.Add($"{name} in {Time.Frame}");
            }
            catch (OperationCanceledException exception)
            {
                told.Add($"{name} {exception.GetType().Name} in {Time.Frame}");
            }
        }
    }

    [Fact]
    public void Tasks_awaited_inside_a_frame_come_back_to_the_stages_thread()
    {
        int thread = Environment.CurrentManagedThreadId;
        var answer = new TaskCompletionSource();
        After.Frames().Subscribe(_ => Ask());
        Stage.Step();
        // The result is set on a foreign thread. Without the stage's synchronization context the
        // rest of Ask would run right there, so told must still be empty after the join.
        var elsewhere = new Thread(answer.SetResult);
        elsewhere.Start();
        elsewhere.Join();
        Assert.Empty(told);
        Stage.Step();
        Assert.Equal(["answer"], told);
        // An exception that leaves an async void method is posted to its synchronization context.
        // This step gives it its turn to be logged, and TakeErrors keeps it from failing the test.
        Stage.Step();
        Assert.Contains("lost", Assert.Single(TakeErrors()));

        async void Ask()
        {
            await answer.Task;
            Assert.Equal(thread, Environment.CurrentManagedThreadId);
            told.Add("answer");
            throw new InvalidOperationException("lost");
        }
    }

    [Fact]
    public void Running_frame_streams_timers_and_routines_allocate_nothing()
    {
        int count = 0;
        for (int i = 0; i < 300; i++)
        {
            Every.Frame.Select(static _ => 1).Subscribe(_ => count++);
        }

        for (int i = 0; i < 100; i++)
        {
            Every.Seconds(0.05f + i * 0.001f).Subscribe(_ => count++);
        }

        Ticker ticker = Scene.Create("Clock").Add<Ticker>();
        for (int i = 0; i < 50; i++)
        {
            ticker.StartRoutine(CountFrames());
        }

        // Two seconds of warm-up let all timers fire, the slowest having a period of 0.149 s, so
        // that first-time allocations are over before the measuring starts.
        Stage.Run(2);
        Assert.Equal(0, Garbage.Of(() => Stage.Run(1)));

        IEnumerator CountFrames()
        {
            while (true)
            {
                count++;
                yield return null;
            }
        }
    }

    private sealed class Ticker : Component;
}
