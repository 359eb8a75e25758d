using R3;

namespace quillory.reactiveExtensions;

/// <summary>An item that carries an action, to be run only if the item reaches the end of its stream.</summary>
public interface ISideEffect<out T>
{
    T Value { get; }

    void RunSideEffect();
}

/// <summary>
/// Lets a stream decide which of several candidates acts: give each its action with <see cref="WithSideEffect"/>, switch, merge
/// and filter them, and end with <see cref="SubscribeSidEffect{T}(Observable{ISideEffect{T}})"/>. What was dropped on the way never acts.
/// </summary>
public static class SideEffects
{
    public static Observable<ISideEffect<T>> WithSideEffect<T>(this Observable<T> stream, Action<T> sideEffect) =>
        stream.Select(sideEffect, static (value, sideEffect) => (ISideEffect<T>)new SideEffect<T>(value, sideEffect));

    public static Observable<ISideEffect<T>> Return<T>(this T val, Action<T> action) =>
        Observable.Return<ISideEffect<T>>(new SideEffect<T>(val, action));

    /// <summary>One record with the first one's value that runs both.</summary>
    public static ISideEffect<T> Merge<T, K>(this ISideEffect<T> me, ISideEffect<K> other) => new MergedSideEffect<T, K>(me, other);

    public static IDisposable SubscribeSidEffect<T>(this Observable<ISideEffect<T>> stream) =>
        stream.Subscribe(static record => record.RunSideEffect());

    public static IDisposable SubscribeSidEffect<T>(this Observable<ISideEffect<T>> stream, Action<T> func) =>
        stream.Subscribe(func, static (record, func) =>
        {
            record.RunSideEffect();
            func(record.Value);
        });

    /// <summary>Acts once, however many subscribers or merges it reaches.</summary>
    public sealed class SideEffect<T>(T value, Action<T> sideEffect) : ISideEffect<T>
    {
        private bool sideEffectAlreadyRun;

        public T Value => value;

        public void RunSideEffect()
        {
            if (!sideEffectAlreadyRun)
            {
                sideEffectAlreadyRun = true;
                sideEffect(value);
            }
        }
    }

    public sealed class MergedSideEffect<T, K>(ISideEffect<T> main, ISideEffect<K> other) : ISideEffect<T>
    {
        public T Value => main.Value;

        public void RunSideEffect()
        {
            main.RunSideEffect();
            other.RunSideEffect();
        }
    }
}
