namespace Engine;

/// <summary>One answer to an event. When it fails, the others still get their turn.</summary>
internal abstract class DesignerCall<T>
{
    public void Run(T argument)
    {
        try
        {
            Answer(argument);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Place);
        }
    }

    protected abstract object? Place { get; }

    protected abstract void Answer(T argument);
}

/// <summary>
/// A call that content has set. Target and operation are kept apart, so that a copy has the same operation on the target's counterpart.
/// </summary>
internal abstract class ContentCall<T> : DesignerCall<T>
{
    public abstract object Target { get; }

    public abstract ContentCall<T> CopyFor(CopyMap map);
}

internal sealed class ContentCall<TTarget, T>(TTarget target, Action<TTarget, T> operation) : ContentCall<T>
    where TTarget : class
{
    public override object Target => target;

    protected override object Place => target;

    public override ContentCall<T> CopyFor(CopyMap map) => new ContentCall<TTarget, T>(map.Of(target), operation);

    protected override void Answer(T argument)
    {
        if (target.Exists())
        {
            operation(target, argument);
        }
    }
}

internal sealed class Listener<T>(Action<T> listener) : DesignerCall<T>
{
    protected override object? Place => listener.Target;

    protected override void Answer(T argument) => listener(argument);
}
