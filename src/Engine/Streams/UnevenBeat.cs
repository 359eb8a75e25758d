/*
 * Each subscription gets a beat of its own, whose one-shot timer is set anew with a freshly drawn
 * pause after every emission. The first emission also waits for a pause, and the stream goes on
 * until it is disposed.
 */
using R3;

namespace Engine;

/// <summary>Emits again and again, after pauses by chance. One timer does for all of them.</summary>
internal sealed class UnevenBeat(float shortest, float longest) : Observable<Unit>
{
    protected override IDisposable SubscribeCore(Observer<Unit> observer) => new Beat(observer, shortest, longest);

    private sealed class Beat : IDisposable
    {
        private readonly Observer<Unit> observer;
        private readonly float shortest;
        private readonly float longest;
        private readonly ITimer timer;
        private bool isOver;

        public Beat(Observer<Unit> observer, float shortest, float longest)
        {
            (this.observer, this.shortest, this.longest) = (observer, shortest, longest);
            timer = GameTime.Scaled.CreateTimer(static beat => ((Beat)beat!).GoOff(), this, NextPause(), Timeout.InfiniteTimeSpan);
        }

        public void Dispose()
        {
            isOver = true;
            timer.Dispose();
        }

        private void GoOff()
        {
            observer.OnNext(Unit.Default);
            // The listener may have unsubscribed during the call above. Disposing only takes a
            // timer out of its queue, so changing it now would put it back and the beat would go
            // on.
            if (!isOver)
            {
                timer.Change(NextPause(), Timeout.InfiniteTimeSpan);
            }
        }

        private TimeSpan NextPause() => GameTime.Span(Rng.Range(shortest, longest));
    }
}
