/*
 * Makes each subscriber a work item in the FrameTurn that turnOf picks from the Timekeeper current
 * at subscription.
 */
using R3;

namespace Engine;

/// <summary>Emits at every turn of one phase, beginning with the next one.</summary>
internal sealed class FrameStream(Func<Timekeeper, FrameTurn> turnOf) : Observable<Unit>
{
    protected override IDisposable SubscribeCore(Observer<Unit> observer)
    {
        var subscription = new Subscription(observer);
        turnOf(Timekeeper.Current).Add(subscription);
        return subscription;
    }

    private sealed class Subscription(Observer<Unit> observer) : IFrameRunnerWorkItem, IDisposable
    {
        private bool hasEnded;

        public bool MoveNext(long frameCount)
        {
            if (!hasEnded)
            {
                observer.OnNext(Unit.Default);
            }

            // Read again after OnNext, because the observer may have disposed meanwhile; false
            // makes FrameTurn drop the entry.
            return !hasEnded;
        }

        public void Dispose() => hasEnded = true;
    }
}
