using System.Collections;

namespace Engine;

/// <summary>What a component does over time by itself. Streams and tweens are the other ways.</summary>
public abstract partial class Component
{
    private List<Routine>? routines;
    private NamedCalls? calls;

    /// <summary>
    /// Runs the method up to its first <c>yield return</c> inside this call, and on from there in later frames: see <see cref="Wait"/>.
    /// It ends for good when the object is hidden or destroyed, but not when this component alone is switched off.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        RoutineRunner runner = Stage.Get<RoutineRunner>();
        var routine = new Routine(this, runner, steps);
        if (!SceneObject.ActiveInHierarchy || hasEnded)
        {
            Log.Warning($"{this} is hidden or has ended and can't start a routine.");
            routine.Stop();
            return routine;
        }

        routines ??= [];
        routines.RemoveAll(static old => old.IsOver);
        routines.Add(routine);
        routine.GoOn();
        if (!routine.IsOver)
        {
            runner.Add(routine);
        }

        return routine;
    }

    public void StopAllRoutines()
    {
        for (int i = 0; i < routines?.Count; i++)
        {
            routines[i].Stop();
        }
    }

    /// <summary>Calls the action once after this much game time. It goes on while the object is hidden, until it is destroyed.</summary>
    /// <param name="name">For <see cref="CancelCalls"/>; several calls may share it.</param>
    public void CallLater(string name, float seconds, Action action) => AddCall(name, seconds, null, action);

    /// <summary>As <see cref="CallLater"/>, and then again and again.</summary>
    public void CallRepeatedly(string name, float first, float period, Action action) => AddCall(name, first, period, action);

    public void CancelCalls(string name) => calls?.Cancel(name);

    public void CancelAllCalls() => calls?.Dispose();

    public bool HasCall(string name) => calls?.Has(name) == true;

    private void AddCall(string name, float first, float? period, Action action)
    {
        if (!hasEnded)
        {
            (calls ??= new NamedCalls(this)).Add(name, first, period, action);
        }
    }
}
