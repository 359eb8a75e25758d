/*
 * Each subscription puts a watch with a one-shot timer between source and listener, and the watch
 * fails the stream when the timer goes off. With 3 s allowed and values at 1 s and 2 s, it fails
 * at 5 s.
 */
using R3;

namespace Engine;

internal sealed class TimeoutStream<T>(Observable<T> source, TimeSpan longest, TimeProvider clock) : Observable<T>
{
    protected override IDisposable SubscribeCore(Observer<T> observer) => source.Subscribe(new Watch(observer, longest, clock));

    private sealed class Watch : Relay<T, T>
    {
        private readonly TimeSpan longest;
        private readonly ITimer timer;

        public Watch(Observer<T> observer, TimeSpan longest, TimeProvider clock)
            : base(observer)
        {
            this.longest = longest;
            timer = clock.CreateTimer(static state => ((Watch)state!).GiveUp(), this, longest, System.Threading.Timeout.InfiniteTimeSpan);
        }

        protected override void OnNextCore(T value)
        {
            // Set again before the listener hears the value: if the listener unsubscribes in that
            // call, nothing starts the timer afterwards.
            timer.Change(longest, System.Threading.Timeout.InfiniteTimeSpan);
            Listener.OnNext(value);
        }

        protected override void DisposeCore() => timer.Dispose();

        private void GiveUp() => OnCompleted(Result.Failure(new TimeoutException($"Nothing came for {longest.TotalSeconds} s.")));
    }
}
