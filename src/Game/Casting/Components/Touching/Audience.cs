/*
 * Passes on what it is told through a subject and counts its subscribers, one up on subscribing
 * and one down on disposal, so that TouchInputComponent can ask whether anybody listens.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Tells whoever listens, and knows whether anybody does.</summary>
internal sealed class Audience : Observable<PointerData>
{
    private readonly Subject<PointerData> subject = new();
    private int listeners;

    public bool IsThere => listeners > 0;

    public void Tell(PointerData data) => subject.OnNext(data);

    protected override IDisposable SubscribeCore(Observer<PointerData> observer)
    {
        listeners++;
        return Disposable.Combine(subject.Subscribe(observer.Wrap()), Disposable.Create(this, static audience => audience.listeners--));
    }
}
