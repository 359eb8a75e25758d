namespace Engine;

/// <summary>A <see cref="DesignerEvent"/> that says what happened. A call may take that, or something fixed, or nothing.</summary>
public sealed class DesignerEvent<T> : ICopyable<DesignerEvent<T>>, ICallsContent
{
    private readonly List<ContentCall<T>> calls = [];
    private Listener<T>[] listeners = [];

    public IEnumerable<object> Targets => calls.Select(static call => call.Target);

    public bool IsHeard => calls.Count + listeners.Length > 0;

    /// <summary>Calls the target without the argument, or with a fixed one: <c>onHit.Call(lamp, l => l.SetBrightness(0.5f))</c>.</summary>
    public DesignerEvent<T> Call<TTarget>(TTarget target, Action<TTarget> operation) where TTarget : class =>
        Call(target, (called, _) => operation(called));

    /// <summary>Passes the event's argument on.</summary>
    public DesignerEvent<T> Call<TTarget>(TTarget target, Action<TTarget, T> operation) where TTarget : class
    {
        ArgumentNullException.ThrowIfNull(target);
        calls.Add(new ContentCall<TTarget, T>(target, operation));
        return this;
    }

    /// <inheritdoc cref="DesignerEvent.Listen"/>
    public IDisposable Listen(Action<T> listener)
    {
        var added = new Listener<T>(listener);
        listeners = [.. listeners, added];
        return R3.Disposable.Create(() => listeners = [.. listeners.Where(other => other != added)]);
    }

    /// <inheritdoc cref="DesignerEvent.RemoveAllListeners"/>
    public void RemoveAllListeners() => listeners = [];

    public void Raise(T argument)
    {
        for (int i = 0; i < calls.Count; i++)
        {
            calls[i].Run(argument);
        }

        // Who comes or goes meanwhile makes a new array.
        foreach (Listener<T> listener in listeners)
        {
            listener.Run(argument);
        }
    }

    DesignerEvent<T> ICopyable<DesignerEvent<T>>.CopyFor(CopyMap map)
    {
        var copy = new DesignerEvent<T>();
        copy.calls.AddRange(calls.Select(call => call.CopyFor(map)));
        return copy;
    }
}
