namespace Quillory.ActionManagement;

/// <summary>All at once. It has succeeded when all have ended, however they did.</summary>
public class ActionGroup(bool canCancel, params IAction[] actions) : CustomAction(canCancel)
{
    protected override void CustomStart() => Array.ForEach(actions, static action => action.Start());

    protected override ActionState CustomUpdate()
    {
        Array.ForEach(actions, static action => action.Update());
        return Array.Exists(actions, static action => action.State == ActionState.InProgress) ? ActionState.InProgress : ActionState.Success;
    }

    protected override void CustomCancel(bool forceCancel) => Array.ForEach(actions, action => action.Cancel(forceCancel));
}

/// <summary>All at once, until a leading one ends. How that ends decides.</summary>
public sealed class PriotisedActionGroup(bool canCancel, int priorityIndex, params IAction[] actions) : ActionGroup(canCancel, actions)
{
    private readonly IAction leader = actions[priorityIndex];

    public PriotisedActionGroup(bool canCancel, params IAction[] actions) : this(canCancel, 0, actions)
    {
    }

    protected override ActionState CustomUpdate()
    {
        base.CustomUpdate();
        return leader.State;
    }
}

/// <summary>One after another, each a tick after the one before. Fails with the first that fails.</summary>
public sealed class ActionSequence(bool canCancel, params IAction[] actions) : ActionRow(canCancel, ActionState.Success, actions);

/// <summary>One after another until one succeeds.</summary>
public sealed class ActionSelector(bool canCancel, params IAction[] actions) : ActionRow(canCancel, ActionState.Failure, actions);

/// <summary>One after another, as long as each ends in the same way.</summary>
public abstract class ActionRow(bool canCancel, ActionState goesOnAfter, IAction[] actions) : CustomAction(canCancel)
{
    private int index;
    private bool isNextDue;

    protected override void CustomStart()
    {
        (index, isNextDue) = (0, false);
        actions.FirstOrDefault()?.Start();
    }

    protected override ActionState CustomUpdate()
    {
        if (actions.Length == 0)
        {
            return goesOnAfter;
        }

        IAction current = actions[index];
        if (isNextDue)
        {
            isNextDue = false;
            current.Start();
            return ActionState.InProgress;
        }

        current.Update();
        if (current.State != goesOnAfter || index == actions.Length - 1)
        {
            return current.State;
        }

        index++;
        isNextDue = true;
        return ActionState.InProgress;
    }

    protected override void CustomCancel(bool forceCancel) => actions.ElementAtOrDefault(index)?.Cancel(forceCancel);
}
