namespace Quillory.Events;

/// <summary>The side of an event that is handed out. In new code take a stream.</summary>
public interface IEventRegister
{
    void AddListener(Action action);

    void RemoveListener(Action action);
}

public interface IEventRegister<T> : IEventRegister
{
    void AddListener(Action<T> action);

    void RemoveListener(Action<T> action);
}

public interface IEventRegister<T1, T2> : IEventRegister
{
    void AddListener(Action<T1, T2> action);

    void RemoveListener(Action<T1, T2> action);
}

/// <summary>The side of an event that its owner keeps.</summary>
public interface IEventTrigger
{
    void Trigger();
}

public interface IEventTrigger<T>
{
    void Trigger(T arg);
}

public interface IEventTrigger<T1, T2>
{
    void Trigger(T1 arg1, T2 arg2);
}

/// <summary>Listeners in the order in which they came. One that is added by another is called in the same go.</summary>
public class EventSlot : IEventRegister, IEventTrigger
{
    private readonly List<Action> actions = [];

    public void AddListener(Action action) => actions.Add(action);

    public void RemoveListener(Action action) => actions.Remove(action);

    public void Trigger()
    {
        for (int i = 0; i < actions.Count; i++)
        {
            actions[i]();
        }
    }
}

/// <summary>Calls those first who don't want the value.</summary>
public sealed class EventSlot<T> : EventSlot, IEventRegister<T>, IEventTrigger<T>
{
    private readonly List<Action<T>> actions = [];

    public void AddListener(Action<T> action) => actions.Add(action);

    public void RemoveListener(Action<T> action) => actions.Remove(action);

    public void Trigger(T arg)
    {
        Trigger();
        for (int i = 0; i < actions.Count; i++)
        {
            actions[i](arg);
        }
    }
}

/// <inheritdoc cref="EventSlot{T}"/>
public sealed class EventSlot<T1, T2> : EventSlot, IEventRegister<T1, T2>, IEventTrigger<T1, T2>
{
    private readonly List<Action<T1, T2>> actions = [];

    public void AddListener(Action<T1, T2> action) => actions.Add(action);

    public void RemoveListener(Action<T1, T2> action) => actions.Remove(action);

    public void Trigger(T1 arg1, T2 arg2)
    {
        Trigger();
        for (int i = 0; i < actions.Count; i++)
        {
            actions[i](arg1, arg2);
        }
    }
}
