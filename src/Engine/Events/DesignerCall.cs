namespace Engine;

internal interface IDesignerCall<T>
{
    void Run(T argument);

    IDesignerCall<T> CopyFor(CopyMap map);
}

/// <summary>Target and operation apart, so that a copy can have the same operation on the target's counterpart.</summary>
internal sealed class DesignerCall<TTarget, T>(TTarget target, Action<TTarget, T> operation) : IDesignerCall<T>
    where TTarget : class
{
    public void Run(T argument)
    {
        if (target.Exists())
        {
            operation(target, argument);
        }
    }

    public IDesignerCall<T> CopyFor(CopyMap map) => new DesignerCall<TTarget, T>(map.Of(target), operation);

    public override string ToString() => $"a call to {target}";
}
