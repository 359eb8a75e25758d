/*
 * A relay carries the source to the listener and owns the subscription to the other stream, whose
 * first value completes it.
 */
using R3;

namespace Engine;

/// <summary>Made for each hand-over of an actor, so it takes little memory.</summary>
internal sealed class UntilStream<T, TOther>(Observable<T> source, Observable<TOther> other) : Observable<T>
{
    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        var relay = new Relay<T>(observer);
        // The other stream comes first: if it emits at once, the relay is already over and lets no
        // source value through.
        relay.Own(other.Subscribe(new Ender(relay)));
        return source.Subscribe(relay);
    }

    private sealed class Ender(Relay<T> relay) : Observer<TOther>
    {
        protected override void OnNextCore(TOther value) => relay.OnCompleted();

        protected override void OnErrorResumeCore(Exception error) => relay.OnErrorResume(error);

        protected override void OnCompletedCore(Result result)
        {
            if (result.IsFailure)
            {
                relay.OnCompleted(result);
            }
        }
    }
}
