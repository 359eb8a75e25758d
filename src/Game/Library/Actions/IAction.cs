using Quillory.Events;

namespace Quillory.ActionManagement;

public enum ActionState
{
    Idle,
    InProgress,
    Success,
    Failure,
    Cancelled,
}

/// <summary>Something that takes a while: it is started and then ticked until it ends.</summary>
public interface IAction : IUpdatable
{
    ActionState State { get; }

    bool CanCancel { get; }

    IEventRegister Finished { get; }

    IEventRegister Failed { get; }

    /// <summary>Tells whether it was forced.</summary>
    IEventRegister<bool> Cancelled { get; }

    void Start();

    void Cancel(bool forceCancel);
}

/// <summary>Who acts, such as a character.</summary>
public interface IActionAgent
{
    bool IsValid { get; }
}
