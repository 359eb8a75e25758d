/*
 * Wraps a Subject and counts its subscriptions, up on subscribing and down on disposal, which is
 * what IsThere answers from.
 */
using R3;

namespace Engine;

/// <summary>Tells whoever listens, and knows whether anybody does.</summary>
public sealed class Audience<T> : Observable<T>
{
    private readonly Subject<T> subject = new();
    private int listeners;

    public bool IsThere => listeners > 0;

    public void Tell(T value) => subject.OnNext(value);

    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        listeners++;
        // Disposable.Create runs its action once, so disposing twice lowers the count once.
        return Disposable.Combine(subject.Subscribe(observer.Wrap()), Disposable.Create(this, static audience => audience.listeners--));
    }
}
