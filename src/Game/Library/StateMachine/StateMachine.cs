namespace Quillory.StateMachine;

/// <summary>What happens when a state begins, every frame while it lasts, and when it ends.</summary>
public class BehaviourState(Action? enterState = null, Action? loop = null, Action? exitState = null)
{
    public virtual void EnterState() => enterState?.Invoke();

    public virtual void Update() => loop?.Invoke();

    public virtual void ExitState() => exitState?.Invoke();
}

/// <summary>A state that is about something.</summary>
public class BehaviourState<T>(Action? enterState = null, Action? loop = null, Action? exitState = null) : BehaviourState(enterState, loop, exitState)
{
    public T? target;
}

public class StateMachine : Component
{
    private BehaviourState? currentState;

    /// <summary>Null for no state at all.</summary>
    public virtual void ChangeState(BehaviourState? newState)
    {
        if (newState != currentState)
        {
            currentState?.ExitState();
            currentState = newState;
            newState?.EnterState();
        }
    }

    protected override void OnUpdate() => currentState?.Update();
}
