using R3;

namespace Engine;

/// <summary>
/// A value that can be watched. A subscriber gets the current value at once, then each later change once and in order,
/// wherever it subscribed from. It never completes.
/// </summary>
public abstract class ReadOnlyObservableValue<T> : Observable<T>
{
    private protected ReadOnlyObservableValue() { }

    public T Value => Latest;

    private protected abstract T Latest { get; }

    public override string ToString() => $"{Value}";
}
