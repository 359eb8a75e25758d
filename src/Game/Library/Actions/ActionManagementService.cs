using Quillory.Events;

namespace Quillory.ActionManagement;

public interface IActionManagementService
{
    IEventRegister<IActionAgent, IAction> FinishedAction { get; }

    IEventRegister<IActionAgent, IAction> FailedAction { get; }

    /// <summary>To be done when all before it is.</summary>
    void Enqueue(IActionAgent agent, IAction action);

    /// <summary>In place of all that waits, and of what runs if that can be cancelled.</summary>
    void SetAction(IActionAgent agent, IAction action);

    int Count(IActionAgent agent);
}

/// <summary>Gives each agent a row of actions to do. It has to be ticked: see <see cref="Core.ServiceUpdater"/>.</summary>
public sealed class ActionManagementService : IActionManagementService, IUpdatable
{
    private readonly Dictionary<IActionAgent, Queue<IAction>> enqueuedActions = [];
    private readonly EventSlot<IActionAgent, IAction> finishedAction = new();
    private readonly EventSlot<IActionAgent, IAction> failedAction = new();

    public IEventRegister<IActionAgent, IAction> FinishedAction => finishedAction;

    public IEventRegister<IActionAgent, IAction> FailedAction => failedAction;

    public void Enqueue(IActionAgent agent, IAction action)
    {
        if (!enqueuedActions.TryGetValue(agent, out Queue<IAction>? queue))
        {
            enqueuedActions[agent] = queue = new Queue<IAction>();
        }

        queue.Enqueue(action);
    }

    public void SetAction(IActionAgent agent, IAction action)
    {
        // One that is just telling how it ended is neither cancelled nor kept.
        if (enqueuedActions.Remove(agent, out Queue<IAction>? queue) && queue.TryPeek(out IAction? head)
            && head.State is ActionState.Idle or ActionState.InProgress)
        {
            if (head.CanCancel)
            {
                head.Cancel(false);
            }
            else
            {
                Enqueue(agent, head);
            }
        }

        Enqueue(agent, action);
    }

    public int Count(IActionAgent agent) => enqueuedActions.GetValueOrDefault(agent)?.Count ?? 0;

    public void Update()
    {
        foreach (IActionAgent agent in enqueuedActions.Keys.ToArray())
        {
            if (enqueuedActions.GetValueOrDefault(agent) is { } queue && queue.TryPeek(out IAction? head))
            {
                Tick(agent, queue, head);
            }
        }
    }

    private void Tick(IActionAgent agent, Queue<IAction> queue, IAction head)
    {
        if (!agent.IsValid)
        {
            head.Cancel(true);
            enqueuedActions.Remove(agent);
            return;
        }

        if (head.State == ActionState.Idle)
        {
            head.Start();
            return;
        }

        head.Update();
        if (head.State == ActionState.InProgress)
        {
            return;
        }

        // Its own listeners may have given the agent something else to do.
        if (queue.TryPeek(out IAction? still) && still == head)
        {
            queue.Dequeue();
        }

        if (head.State == ActionState.Success)
        {
            finishedAction.Trigger(agent, head);
        }
        else if (head.State == ActionState.Failure)
        {
            failedAction.Trigger(agent, head);
        }
    }
}
