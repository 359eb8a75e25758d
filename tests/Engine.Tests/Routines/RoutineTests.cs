using System.Collections;
using Engine;
using R3;

namespace Engine.Tests.Routines;

public sealed class RoutineTests : StageTest
{
    private readonly List<string> told = [];
    private readonly Actor actor;

    public RoutineTests() => actor = Scene.Create("Actor").Add<Actor>();

    [Fact]
    public void The_first_step_runs_inside_the_start_call_and_the_next_in_the_next_frame()
    {
        Stage.Step();
        Routine routine = actor.StartRoutine(Steps());
        Assert.Equal(["one"], told);
        Stage.Step();
        Assert.Equal(["one", "two"], told);
        Stage.Step();
        Assert.True(routine.IsOver);

        IEnumerator Steps()
        {
            told.Add("one");
            yield return null;
            told.Add("two");
            yield return null;
        }
    }

    private sealed class Actor : Component;
}
