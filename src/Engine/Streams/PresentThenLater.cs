using R3;

namespace Engine;

/// <summary>
/// The present items of a collection, then those that are added. An item that comes or goes meanwhile is told exactly once or not at all.
/// </summary>
internal sealed class PresentThenLater<T>(IEnumerable<T> present, Observable<T> added, Observable<T> removed) : Observable<T>
{
    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        List<T> untold = [.. present];
        IDisposable listening = added.Subscribe(observer, static (item, observer) => observer.OnNext(item));
        if (untold.Count == 0)
        {
            return listening;
        }

        using IDisposable watching = removed.Subscribe(untold, static (item, untold) => untold.Remove(item));
        while (untold.Count > 0 && !observer.IsDisposed)
        {
            T item = untold[0];
            untold.RemoveAt(0);
            observer.OnNext(item);
        }

        return listening;
    }
}
