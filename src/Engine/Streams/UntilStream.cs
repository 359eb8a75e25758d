using R3;

namespace Engine;

/// <summary>Made for each hand-over of an actor, so it takes little memory.</summary>
internal sealed class UntilStream<T, TOther>(Observable<T> source, Observable<TOther> other) : Observable<T>
{
    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        var relay = new Relay(observer);
        relay.End = other.Subscribe(new Ender(relay));
        return source.Subscribe(relay);
    }

    private sealed class Relay(Observer<T> observer) : Observer<T>
    {
        private IDisposable? end;

        /// <summary>The subscription that ends this one. It may have done so before it is known.</summary>
        public IDisposable End
        {
            set
            {
                end = value;
                if (IsDisposed)
                {
                    value.Dispose();
                }
            }
        }

        protected override void OnNextCore(T value) => observer.OnNext(value);

        protected override void OnErrorResumeCore(Exception error) => observer.OnErrorResume(error);

        protected override void OnCompletedCore(Result result) => observer.OnCompleted(result);

        protected override void DisposeCore() => end?.Dispose();
    }

    private sealed class Ender(Relay relay) : Observer<TOther>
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
