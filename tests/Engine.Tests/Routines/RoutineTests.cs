/*
 * Checks when routines and named calls run, and what ends them. The routines write into told
 * through Tell, which adds the current frame number, so one comparison covers both order and
 * timing. Each test starts at frame 0 and moves on with Stage.Step for one frame or Stage.Run for
 * a span of time; the expected numbers rest on 60 frames a second, where 0.05 seconds are 3
 * frames.
 */
using System.Collections;
using R3;

namespace Engine.Tests.Routines;

public sealed class RoutineTests : StageTest
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so the list starts empty and the
    /// actor is fresh.
    /// </summary>
    private readonly List<string> told = [];
    private readonly Actor actor;

    public RoutineTests() => actor = Scene.Create("Actor").Add<Actor>();

    [Fact]
    public void The_first_step_runs_inside_the_start_call_and_each_wait_lasts_as_long_as_it_says()
    {
        var bell = new Subject<Unit>();
        Routine routine = actor.StartRoutine(Steps());
        Assert.Equal(["start 0"], told);
        // With the scale at 0 only real time passes during these 6 frames. The real wait therefore
        // ends at frame 4, while the game wait begun there cannot count before frame 7 and ends at
        // frame 9.
        Time.Scale = 0;
        Stage.Run(0.1f);
        Time.Scale = 1;
        Stage.Run(0.2f);
        // The bell rings between frames, after frame 18. The routine only notes it and goes on in
        // the next step, hence "stream 19" and the check that it is not over yet.
        bell.OnNext(Unit.Default);
        Assert.False(routine.IsOver);
        Stage.Step();

        Assert.Equal(["start 0", "frame 1", "real 4", "game 9", "physics 10", "end 10", "condition 15", "stream 19"], told);
        Assert.True(routine.IsOver);

        IEnumerator Steps()
        {
            Tell("start");
            yield return null;
            Tell("frame");
            yield return Wait.RealSeconds(0.05f);
            Tell("real");
            yield return Wait.Seconds(0.05f);
            Tell("game");
            yield return Wait.PhysicsStep;
            Tell("physics");
            yield return Wait.FrameEnd;
            Tell("end");
            yield return Wait.Until(() => Time.Frame == 15);
            Tell("condition");
            yield return Wait.ForFirst(bell);
            Tell("stream");
        }
    }

    [Fact]
    public void Inner_routines_go_over_into_the_outer_one_without_losing_a_frame()
    {
        actor.StartRoutine(Outer());
        Stage.Run(0.1f);
        // When Inner ends, Outer goes on in the same frame: "inner 1" is followed by "outer 1" and
        // the first step of the next Inner. Nothing is over as soon as it starts, so waiting for
        // it costs no frame either and "outer 2" follows "inner 2" directly.
        Assert.Equal(["outer 0", "inner 0", "inner 1", "outer 1", "inner 1", "inner 2", "outer 2"], told);

        IEnumerator Outer()
        {
            Tell("outer");
            yield return actor.StartRoutine(Inner());
            Tell("outer");
            yield return Inner();
            yield return actor.StartRoutine(Nothing());
            Tell("outer");
        }

        IEnumerator Inner()
        {
            Tell("inner");
            yield return null;
            Tell("inner");
        }

        IEnumerator Nothing()
        {
            yield break;
        }
    }

    [Fact]
    public void Hiding_the_object_ends_its_routines_for_good_but_switching_off_the_component_does_not()
    {
        actor.StartRoutine(Count());
        // The disabled component still counts in frame 1. Hiding the object then runs the finally
        // block at once, and showing it again brings nothing back.
        actor.Enabled = false;
        Stage.Step();
        actor.SceneObject.SetActive(false);
        actor.SceneObject.SetActive(true);
        Stage.Step();
        Assert.Equal(["count 0", "count 1", "cleaned up 1"], told);

        actor.SceneObject.SetActive(false);
        // On a hidden object the routine is over from the start and not even its first step runs,
        // so told keeps its 3 entries.
        Assert.True(actor.StartRoutine(Count()).IsOver);
        Assert.Equal(3, told.Count);

        actor.SceneObject.SetActive(true);
        Routine hiddenByParent = actor.StartRoutine(Count());
        SceneObject store = Stage.Scenes.Persistent.Create("Store");
        store.SetActive(false);
        // The actor itself stays switched on here; coming under a hidden parent is enough to end
        // its routine.
        actor.Transform.SetParent(store.Transform);
        Assert.True(hiddenByParent.IsOver);
    }

    [Fact]
    public void Routines_can_be_stopped_from_anywhere_and_a_failing_one_costs_only_itself()
    {
        // StopSelf runs up to its first yield before StartRoutine returns, so it may use self only
        // after that yield. Until then the variable is still null.
        Routine self = null!;
        self = actor.StartRoutine(StopSelf());
        Routine other = actor.StartRoutine(Count());
        Routine waiting = actor.StartRoutine(WaitFor(other));
        actor.StartRoutine(Fail());
        Stage.Step();
        Assert.True(self.IsOver);
        Assert.Contains("Actor", Assert.Single(TakeErrors()));

        Routine outer = actor.StartRoutine(Outer());
        // Stopping a routine runs its finally block at once, and that of an enumerator nested in
        // it too. Whoever waits for the stopped routine is not stopped with it but goes on in the
        // next frame, as "went on 2" shows.
        other.Stop();
        outer.Stop();
        Stage.Step();
        Assert.True(waiting.IsOver);
        Assert.Equal(["count 0", "count 1", "inner 1", "cleaned up 1", "inner cleaned up 1", "went on 2"], told);

        actor.StartRoutine(Count());
        // Destroying takes effect only in the course of the next frame, so the routine counts once
        // more in frame 3 before it is cleaned up.
        actor.SceneObject.Destroy();
        Stage.Run(0.1f);
        Assert.Equal(["count 2", "count 3", "cleaned up 3"], told[6..]);

        IEnumerator StopSelf()
        {
            yield return null;
            self.Stop();
            yield return null;
            Tell("never");
        }

        IEnumerator Outer()
        {
            yield return Inner();
        }

        IEnumerator Inner()
        {
            try
            {
                while (true)
                {
                    Tell("inner");
                    yield return null;
                }
            }
            finally
            {
                Tell("inner cleaned up");
            }
        }

        IEnumerator WaitFor(Routine awaited)
        {
            yield return awaited;
            Tell("went on");
        }

        IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("stuck");
        }
    }

    /// <summary>
    /// The condition is true at once, so the loop never has to wait. The test can finish only if
    /// the stage breaks off such a loop within a frame, here after 1000 rounds at the latest.
    /// </summary>
    [Fact]
    public void A_loop_over_what_is_over_already_does_not_hold_up_the_frame()
    {
        int rounds = 0;
        actor.StartRoutine(Endless());
        Stage.Step();
        Assert.InRange(rounds, 2, 1000);

        IEnumerator Endless()
        {
            while (true)
            {
                rounds++;
                yield return Wait.Until(() => true);
            }
        }
    }

    [Fact]
    public void Named_calls_outlast_hiding_and_end_by_name_or_with_the_object()
    {
        actor.CallLater("once", 0.05f, () => Tell("once"));
        actor.CallRepeatedly("beat", 0, 0.05f, () => Tell("beat"));
        actor.CallRepeatedly("other", 0.1f, 0.1f, () => Tell("other"));
        actor.SceneObject.SetActive(false);
        Stage.Run(0.1f);
        // Repeats keep to the planned times and not to the frame of the last call: the beat is due
        // at 0, 0.05 and 0.1 seconds, which gives frames 1, 3 and 6. Counted from frame 1, the
        // second one would come at frame 4.
        Assert.Equal(["beat 1", "once 3", "beat 3", "beat 6", "other 6"], told);

        Assert.False(actor.HasCall("once"));
        Assert.True(actor.HasCall("beat"));
        actor.CancelCalls("beat");
        Stage.Run(0.1f);
        Assert.Equal(["other 12"], told[5..]);

        actor.SceneObject.Destroy();
        Stage.Run(0.3f);
        Assert.Equal(6, told.Count);
    }

    private IEnumerator Count()
    {
        try
        {
            while (true)
            {
                Tell("count");
                yield return null;
            }
        }
        finally
        {
            Tell("cleaned up");
        }
    }

    private void Tell(string what) => told.Add($"{what} {Time.Frame}");

    private sealed class Actor : Component;
}
