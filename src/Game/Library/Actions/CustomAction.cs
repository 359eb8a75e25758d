/*
 * Runs an action's life: Start, Update and Cancel keep the state and raise the events, while
 * CustomStart, CustomUpdate and CustomCancel do the work. Start has to come first, because Update
 * does nothing unless the action is in progress. Action fills in the work with two delegates and
 * adds nothing to a cancel.
 */
using Quillory.Events;

namespace Quillory.ActionManagement;

/// <summary>The ground of all actions: it keeps the state and tells how it ended.</summary>
public abstract class CustomAction(bool canCancel) : IAction
{
    private readonly EventSlot finished = new();
    private readonly EventSlot failed = new();
    private readonly EventSlot<bool> cancelled = new();

    /// <summary>
    /// Idle until the first Start, being the enum's default value.
    /// </summary>
    public ActionState State { get; private set; }

    public bool CanCancel => canCancel;

    public IEventRegister Finished => finished;

    public IEventRegister Failed => failed;

    public IEventRegister<bool> Cancelled => cancelled;

    public void Start()
    {
        State = ActionState.InProgress;
        CustomStart();
    }

    public void Update()
    {
        if (State != ActionState.InProgress)
        {
            return;
        }

        // Stored before any event is raised, so listeners already read the final state.
        State = CustomUpdate();
        if (State == ActionState.Success)
        {
            finished.Trigger();
        }
        else if (State == ActionState.Failure)
        {
            failed.Trigger();
        }
        else if (State == ActionState.Cancelled)
        {
            cancelled.Trigger(false);
        }
    }

    public void Cancel(bool forceCancel)
    {
        // Otherwise the call is ignored without a word: state stays, and no event comes.
        if (canCancel || forceCancel)
        {
            State = ActionState.Cancelled;
            CustomCancel(forceCancel);
            cancelled.Trigger(forceCancel);
        }
    }

    protected abstract void CustomStart();

    protected abstract ActionState CustomUpdate();

    protected virtual void CustomCancel(bool forceCancel) { }
}

/// <summary>An action given as two functions.</summary>
public sealed class Action(System.Action? start, Func<ActionState> update, bool canCancel) : CustomAction(canCancel)
{
    protected override void CustomStart() => start?.Invoke();

    protected override ActionState CustomUpdate() => update();
}
