namespace Engine;

/// <summary>A <see cref="DesignerEvent"/> that says what happened. A call may take that, or something fixed, or nothing.</summary>
public sealed class DesignerEvent<T> : ICopyable<DesignerEvent<T>>
{
    private readonly List<IDesignerCall<T>> calls = [];
    private Action<T>[] listeners = [];

    /// <summary>Calls the target and drops the argument, or gives a fixed one: <c>onHit.Call(lamp, l => l.SetBrightness(0.5f))</c>.</summary>
    public DesignerEvent<T> Call<TTarget>(TTarget target, Action<TTarget> operation) where TTarget : class =>
        Call(target, (called, _) => operation(called));

    /// <summary>Passes the event's argument on.</summary>
    public DesignerEvent<T> Call<TTarget>(TTarget target, Action<TTarget, T> operation) where TTarget : class
    {
        ArgumentNullException.ThrowIfNull(target);
        calls.Add(new DesignerCall<TTarget, T>(target, operation));
        return this;
    }

    /// <inheritdoc cref="DesignerEvent.Listen"/>
    public IDisposable Listen(Action<T> listener)
    {
        listeners = [.. listeners, listener];
        return R3.Disposable.Create(() => listeners = [.. listeners.Where(other => other != listener)]);
    }

    /// <inheritdoc cref="DesignerEvent.RemoveAllListeners"/>
    public void RemoveAllListeners() => listeners = [];

    public void Raise(T argument)
    {
        for (int i = 0; i < calls.Count; i++)
        {
            Run(calls[i].Run, argument);
        }

        foreach (Action<T> listener in listeners)
        {
            Run(listener, argument);
        }
    }

    DesignerEvent<T> ICopyable<DesignerEvent<T>>.CopyFor(CopyMap map)
    {
        var copy = new DesignerEvent<T>();
        foreach (IDesignerCall<T> call in calls)
        {
            copy.calls.Add(call.CopyFor(map));
        }

        return copy;
    }

    /// <summary>One answer that fails doesn't keep the others from theirs.</summary>
    private static void Run(Action<T> answer, T argument)
    {
        try
        {
            answer(argument);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, answer.Target);
        }
    }
}
