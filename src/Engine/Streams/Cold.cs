using R3;

namespace Engine;

/// <summary>Streams that begin anew for each subscriber.</summary>
public static class Cold
{
    /// <summary>
    /// Asks for the stream only when somebody subscribes. One that can't be made throws there and then, so that it costs the subscriber one value;
    /// a stream that fails would end the <c>SelectMany</c> or <c>Switch</c> around it.
    /// </summary>
    public static Observable<T> Defer<T>(Func<Observable<T>> make) => new ColdStream<T>(observer => make().Subscribe(observer));

    /// <summary>Runs the function for each subscriber. What it returns is disposed when the stream ends or is left.</summary>
    public static Observable<T> Create<T>(Func<Observer<T>, IDisposable> subscribe) => new ColdStream<T>(subscribe);

    /// <summary>
    /// Begins what somebody else has made, for those who must go on whatever becomes of it: if it can't begin, or fails, that is logged
    /// and the stream just ends.
    /// </summary>
    public static Observable<T> Attempt<T>(Func<Observable<T>> make, object? place = null) => Create<T>(observer =>
    {
        try
        {
            return make().Subscribe(observer.OnNext, observer.OnErrorResume, result => End(result.Exception));
        }
        catch (Exception exception)
        {
            End(exception);
            return Disposable.Empty;
        }

        void End(Exception? failure)
        {
            if (failure != null)
            {
                Log.Exception(failure, place);
            }

            observer.OnCompleted();
        }
    });

    /// <summary>This value first, then the stream.</summary>
    public static Observable<T> StartWith<T>(this Observable<T> source, T first) => new ColdStream<T>(observer =>
    {
        observer.OnNext(first);
        return source.Subscribe(observer);
    });

    /// <summary>Ends by itself. Whoever listens may still be busy with the last value, so it must not be ended too.</summary>
    private sealed class ColdStream<T>(Func<Observer<T>, IDisposable> subscribe) : Observable<T>
    {
        protected override IDisposable SubscribeCore(Observer<T> observer)
        {
            var relay = new Relay<T>(observer);
            relay.Own(subscribe(relay));
            return relay;
        }
    }
}
